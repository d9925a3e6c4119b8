#pragma once

#include "engine.h"

#include <functional>

// Forms for the friends' and the weekly challenge's servers.
struct WWWRequest {
    using Form = std::vector<std::pair<std::string, std::string>>;   // names and values, in the order of sending
    using OnReply = std::function<void(const std::string& text)>;

    // The callback comes only when the server answers, and in time.
    static void POST(const std::string& url, const Form& post, OnReply callback, double timeout = 0);   // seconds
};
