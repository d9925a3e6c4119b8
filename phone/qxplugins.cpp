#include "phone/qxplugins.h"

#include "phone/Phone.h"

#include <ctime>

static void note(const std::string& line) { Phone::current().note("events.txt", line); }

// The configuration only matters to a library that sends.
void _InitializePluginsManager(const char*) { note("started"); }
void _InitializePluginsManagerWithBlockedDevices(const char*, const char*) { note("started"); }
void _SetCustomHeadersForQxA(const char* headers) { note(std::string("headers ") + headers); }
void _InitializeQxA(const char* gameId, const char*, const char* address, const char*) {
    note("ready, game " + std::string(gameId) + (*address ? std::string(", for ") + address : ""));
}
void _SetPBUserId(const char* id) { note(std::string("user ") + id); }

void _SendEvent(const char* name, const char* subEvent, const char* currency, const char* value, const char* balance) {
    std::string line = std::string(name) + " " + subEvent;
    if (*currency) line += std::string(" currency ") + currency + ": " + value + ", now " + balance;
    note(line);
}

void _OnPause() { note("paused"); }
void _OnResume() { note("resumed"); }
void _OnApplicationQuit() { note("quit"); }

void _SetDebugFlag(std::int32_t value) { Phone::current().debug = value; }
void _PrintNativeLog(const char* msg) { Phone::current().log(msg); }

std::int64_t _GetMillisecondsSinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time.tv_sec * 1000 + time.tv_nsec / 1'000'000;
}
