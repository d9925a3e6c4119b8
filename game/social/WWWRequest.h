#pragma once

#include "plugins/online/Transfer.h"

// Forms for the friends' and the weekly challenge's servers.
struct WWWRequest {
    using Form = std::vector<std::pair<std::string, std::string>>;   // names and values, in the order of sending
    using OnReply = std::function<void(const std::string& text)>;

    // The callback comes only when the server answers, and in time.
    static void POST(const std::string& url, const Form& post, OnReply callback, double timeout = 0);   // seconds
};

// For those who need an answer in any case: after so many seconds of the game it is an empty one.
struct QxWWWRequester {
    static Task wwwRequestWithTimeout(Transfer::Request www, double timeout, WWWRequest::OnReply callback);
};
