#include "social/WWWRequest.h"

#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Transfer.h"

static Task send(Transfer::Request request, WWWRequest::OnReply callback) {
    Transfer transfer(request);
    co_await transfer;
    if (transfer.error.empty())
        callback(transfer.body);
    else
        logNote("WWW Error: " + transfer.error);
}

void WWWRequest::POST(const std::string& url, const Form& post, OnReply callback, double timeout) {
    std::string body;
    for (const auto& [name, value] : post)
        body += (body.empty() ? "" : "&") + Transfer::escaped(name) + "=" + Transfer::escaped(value);
    QxPluginHost::hostComponent->startTask(send({.url = url,
                                                 .method = "POST",
                                                 .body = body,
                                                 .contentType = "application/x-www-form-urlencoded",
                                                 .timeout = timeout},
                                                std::move(callback)));
}
