#include "social/WWWRequest.h"

#include "plugins/core/QxPluginHost.h"

static Task send(Transfer::Request request, WWWRequest::OnReply callback) {
    Transfer transfer(request);
    co_await transfer;
    if (transfer.error.empty())
        callback(transfer.body);
    else
        logNote("WWW Error: " + transfer.error);
}

Transfer::Request WWWRequest::request(const std::string& url, const Form& post, double timeout) {
    std::string body;
    for (const auto& [name, value] : post)
        body += (body.empty() ? "" : "&") + Transfer::escaped(name) + "=" + Transfer::escaped(value);
    return {.url = url,
            .method = "POST",
            .body = body,
            .contentType = "application/x-www-form-urlencoded",
            .timeout = timeout};
}

void WWWRequest::POST(const std::string& url, const Form& post, OnReply callback, double timeout) {
    QxPluginHost::hostComponent->startTask(send(request(url, post, timeout), std::move(callback)));
}

Task QxWWWRequester::wwwRequestWithTimeout(Transfer::Request www, double timeout, WWWRequest::OnReply callback) {
    Transfer transfer(www);
    const double end = gameTime() + timeout;
    co_await until([&] { return transfer.over() || gameTime() >= end; });
    if (!transfer.error.empty()) logProblem("QxPlugins: " + transfer.error);
    callback(transfer.error.empty() ? transfer.body : "");
}
