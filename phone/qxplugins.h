// The native library of the service suite. It takes in the in-house analytics; this one writes them to events.txt
// in the phone's folder, one line each, instead of sending them.
#pragma once

#include <cstdint>

extern "C" {
void _InitializePluginsManager(const char* gameId);
void _InitializePluginsManagerWithBlockedDevices(const char* gameId, const char* blockedDevices);
void _SetDebugFlag(std::int32_t value);
void _SetCustomHeadersForQxA(const char* jsonArrayOfHeaders);
void _InitializeQxA(const char* gameId, const char* qxaCheckUrl, const char* defaultUrlToSendQxA,
                    const char* configDataForInit);
void _SendEvent(const char* eventName, const char* subEvent, const char* currencyName, const char* currencyValue,
                const char* accountBalance);
void _SetPBUserId(const char* pbUserId);
void _OnPause();
void _OnResume();
void _OnApplicationQuit();
void _PrintNativeLog(const char* msg);
std::int64_t _GetMillisecondsSinceBoot();
}
