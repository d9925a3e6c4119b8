#pragma once

#include "plugins/online/Transfer.h"

// Forms for the weekly challenge's server.
struct WWWRequest {
    using Form = std::vector<std::pair<std::string, std::string>>;   // names and values, in the order of sending
    using OnReply = std::function<void(const std::string& text)>;

    static Transfer::Request request(const std::string& url, const Form& post, double timeout = 0);   // seconds

    // The callback comes only when the server answers, and in time.
    static void POST(const std::string& url, const Form& post, OnReply callback, double timeout = 0);
};

// For those who need an answer in any case: after so many seconds of the game it is an empty one.
struct QxWWWRequester {
    static Task wwwRequestWithTimeout(Transfer::Request www, double timeout, WWWRequest::OnReply callback);
};
