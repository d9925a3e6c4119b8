// Short messages between players, by way of a server: posted here, handed out there, each one once.
#pragma once

#include "plugins/core/Value.h"

#include "engine.h"

#include <functional>

namespace QxPlugins {

struct QxTickerSystem {
    static void PostUserDataToServer(const std::string& userData);   // what fails goes out with the next one
    static void GetTickerMessage(std::function<void(const std::string& text)> callback);   // later; empty: none is left
    static Value ReadAllTickerMessage();             // those still to be shown: md5, data and timeStamp of each, by md5
    static void RefreshTickerMessagesFromServer();   // when few are left
};

}   // namespace QxPlugins
