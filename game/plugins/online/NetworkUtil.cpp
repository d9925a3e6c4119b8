/*
 * Sends requests over Transfer and hands back what came. The private helpers prepare the ground:
 * one shapes a request, one names a reason not to send, and one is the logged GET shared by the
 * file and image downloads. The WebRequest overload that takes a log prefix wraps the other, which
 * does the exchange and measures its time. The HEAD calls fetch headers alone, so a local file can
 * be compared with the server's by ETag. The last two methods wait for the transfer themselves
 * instead of awaiting it, and they report failure by an empty body or false.
 */
#include "plugins/online/NetworkUtil.h"

#include "picture/picture.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/core/QxPluginsLogs.h"
#include "plugins/core/Util.h"
#include "plugins/core/Workers.h"
#include "plugins/online/Answer.h"

namespace {

constexpr int usualTimeout = 20;   // seconds

// Strips the quotes and dashes that an ETag may carry: "\"5d-41\"" becomes "5d41". The unsigned
// char matters, because isalnum must not be given a negative number.
std::string onlyLettersAndDigits(std::string text) {
    std::erase_if(text, [](unsigned char c) { return c >= 128 || !std::isalnum(c); });
    return text;
}

// A GET has no body, so its data is joined to the url just as it is; the caller brings any "?"
// along. The content type counts for a POST only.
Transfer::Request requestOf(std::string url, std::string data, int timeout, HTTPMethod method,
                            std::string contentType) {
    // Zero or a negative number means that the caller has no wish, and 20 seconds are taken.
    if (timeout <= 0) timeout = usualTimeout;
    if (method == HTTPMethod::GET) return {.url = url + data, .timeout = double(timeout)};
    return {.url = std::move(url),
            .method = "POST",
            .body = std::move(data),
            .contentType = std::move(contentType),
            .timeout = double(timeout)};
}

// Why nothing can be sent; none when it can.
std::string obstacle(const std::string& url) {
    // The network is asked first, so an empty url is reported only while there is a connection.
    if (!Util::IsNetworkAvailable()) return "Network is Not Available";
    return url.empty() ? "Url is null or empty" : "";
}

// A GET without a limit, which tells the log what became of it.
Task download(std::string url, std::string what, std::string logPrefix, Reply& reply) {
    // The reply belongs to the caller and is filled by reference, so the caller has to await this
    // task and keep the reply alive until it ends. An empty error afterwards means that the body
    // can be used.
    const double start = realTime();
    reply.error = obstacle(url);
    if (reply.error.empty()) {
        QxPluginsLogs::Log(logPrefix + "Downloading" + what + " From Url: " + url);
        Transfer transfer({.url = url});
        co_await transfer;
        // Moves out the Reply part only; the transfer itself ends with this block. It also
        // overwrites the error that was set above.
        reply = std::move(static_cast<Reply&>(transfer));
        if (!reply.error.empty()) QxPluginsLogs::Log(logPrefix + "Error in network connection, Error: " + reply.error);
    } else {
        QxPluginsLogs::Log(logPrefix + reply.error);
    }
    QxPluginsLogs::Log(logPrefix + "Time Consumed In Network Call: " + std::to_string(realTime() - start));
}

}   // namespace

std::string ResponseHeader::Date() const {
    const auto date = headers.find("Date");
    return date == headers.end() ? "" : date->second;
}

Task NetworkUtil::WebRequest(std::string url, std::string dataToSend, int timeoutInSec, Callback callback,
                             std::string contentType, HTTPMethod method) {
    // The callback is reached on each path: with an obstacle the transfer is skipped, and the
    // response carries the reason and status 0.
    const double start = realTime();
    ResponseHeader response{.error = obstacle(url)};
    Body body;
    if (response.error.empty()) {
        Transfer transfer(requestOf(url, dataToSend, timeoutInSec, method, contentType));
        co_await transfer;
        // Headers and status are taken before the error is looked at, so a failed exchange still
        // passes on whatever they hold.
        response.headers = std::move(transfer.headers);
        response.statusCode = transfer.status;
        response.connectionResult = nameOf(transfer.result);
        // An empty answer is a body with no letters in it, while a failure leaves no body at all.
        // Callers can tell the two apart by the optional.
        if (transfer.error.empty())
            body = std::move(transfer.body);
        else
            response.error = "Error in network connection, Error:" + transfer.error;
    }
    response.elaspedTimeInSec = realTime() - start;
    if (callback) callback(std::move(body), response);
}

// The same, but the log is told what went wrong, and the callback isn't.
Task NetworkUtil::WebRequest(std::string url, std::string dataToSend, int timeoutInSec, Callback callback,
                             HTTPMethod method, std::string logPrefix, std::string contentType) {
    QxPluginsLogs::Log(logPrefix + "Url: " + url + ", dataToSend: " + dataToSend);
    // Captures by reference are enough here: this coroutine awaits the exchange below, so its
    // callback and prefix outlive the call.
    const auto answer = [&](Body body, const ResponseHeader& full) {
        ResponseHeader response = full;
        if (full.IsError()) QxPluginsLogs::Log(logPrefix + full.error);
        QxPluginsLogs::Log(logPrefix +
                           "Time Consumed In Network Call (Seconds): " + std::to_string(full.elaspedTimeInSec));
        // With the error cleared, IsError() is false for the callback even after a failure. It has
        // to look at whether there is a body.
        response.error.clear();
        response.connectionResult.clear();
        if (callback) callback(std::move(body), response);
    };
    // The order of the last two arguments, content type before method, is what picks the other
    // overload rather than this one again.
    Task exchange = WebRequest(url, dataToSend, timeoutInSec, answer, contentType, method);
    co_await std::move(exchange);
}

void NetworkUtil::WebRequest_Post(const std::string& url, const std::string& dataToSend, int timeoutInSec,
                                  Callback callback, const std::string& logPrefix, const std::string& contentType) {
    // The task may run on after this function has returned. That works with references as
    // parameters because WebRequest takes its own by value.
    QxPluginHost::hostComponent->startTask(
        WebRequest(url, dataToSend, timeoutInSec, std::move(callback), HTTPMethod::POST, logPrefix, contentType));
}

Task NetworkUtil::DownloadFile(std::string url, std::function<void(Body, std::string, bool)> callback,
                               std::string logPrefix) {
    Reply reply;
    co_await download(url, "File", logPrefix, reply);
    // Success is read from the error before the body is moved away. The ETag comes from the
    // headers, which the move leaves alone.
    const bool success = reply.error.empty();
    Body text;
    if (success) text = std::move(reply.body);
    if (callback) callback(std::move(text), GetServerETag(reply), success);
}

Task NetworkUtil::DownloadImage(std::string url, std::function<void(picture::Image, std::string)> callback,
                                std::string logPrefix) {
    Reply reply;
    co_await download(url, "Image", logPrefix, reply);
    picture::Image image;
    if (reply.error.empty()) {
        // The job takes the bytes with it, as the read is given only a pointer and a length into
        // them. The headers stay behind for the ETag.
        Background decoded([file = std::move(reply.body)] {
            return picture::Image::read({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
        });
        image = co_await decoded;
    }
    if (callback) callback(std::move(image), GetServerETag(reply));
}

Task NetworkUtil::HeadRequest(std::string url, std::function<void(const Transfer::Headers&)> callback,
                              std::string logMsg) {
    if (url.empty()) {
        if (callback) callback({});
        co_return;
    }
    // An error is only logged; the callback gets the headers of the transfer either way. The
    // message is logged even when it is empty.
    QxPluginsLogs::Log(logMsg + "Hitting Url: " + url);
    Transfer head(get(url, "HEAD"));
    co_await head;
    QxPluginsLogs::Log(logMsg + "Error Msg : " + head.error);
    if (callback) callback(head.headers);
}

// An empty url counts as unchanged and sends nothing.
Task NetworkUtil::IsFileChangeOnServer(std::string url, std::string localMD5, std::function<void(bool)> callback) {
    bool changed = false;
    if (!url.empty()) {
        Transfer head(get(url, "HEAD"));
        co_await head;
        // The helper answers true for equal files, hence the negation. With ETag "\"5d41\"" and
        // local "5d41" the helper gives true and changed is false. A failed request or a missing
        // ETag makes the helper false, so changed is true.
        changed = !IsFileChangedOnServer(head, localMD5);
        QxPluginsLogs::Log("NetworkUtil.IsFileChangeOnServer()->>Is File Updated on Server, Url: " + url +
                           ", Result: " + (changed ? "True" : "False"));
    }
    if (callback) callback(changed);
}

// Letter case counts in the comparison, and the ETag has lost its punctuation by then, so localMD5
// must be bare letters and digits to match.
bool NetworkUtil::IsFileChangedOnServer(const Reply& head, const std::string& localMD5) {
    const std::string eTag = GetServerETag(head);
    return head.error.empty() && !eTag.empty() && eTag == localMD5;
}

std::string NetworkUtil::GetServerETag(const Reply& reply) {
    const auto eTag = reply.headers.find("ETag");
    return eTag == reply.headers.end() ? "" : onlyLettersAndDigits(eTag->second);
}

NetworkUtil::Body NetworkUtil::WebClientMethod(const std::string& url, const std::string& dataToSend, HTTPMethod method,
                                               int timeoutInSec, const std::string& contentType,
                                               const std::string& acceptType) {
    QxPluginsLogs::Log("WebClientMethod()->>TimeOut:{0}, Url:{1}, dataToSend:{2}", timeoutInSec, url, dataToSend);
    Transfer::Request request = requestOf(url, dataToSend, timeoutInSec, method, contentType);
    // The accepted type is set for a POST only; for a GET acceptType has no effect.
    if (method == HTTPMethod::POST) request.accept = acceptType;
    Transfer transfer(request);
    // Waits here until the transfer is over, which is why this must stay off the main thread.
    transfer.finish();
    if (transfer.error.empty()) return std::move(transfer.body);
    logProblem("NetworkUtil.WebClientMethod()->>Error in Downloading data " + transfer.error);
    return {};
}

// Being offline returns before the local file is touched, so an earlier copy survives. After a
// failed download or write the file is deleted, so that neither a partial nor an outdated one is
// taken for the new.
bool NetworkUtil::DownloadFileByWebClient(const std::string& url, const std::string& localPath, int timeOutInSeconds) {
    if (!Util::IsNetworkAvailable()) {
        QxPluginsLogs::Log("Internet Is Not Available, So not Downloading File");
        return false;
    }
    // The data is empty because a GET would append it to the url.
    const Body body = WebClientMethod(url, "", HTTPMethod::GET, timeOutInSeconds);
    if (body && Util::WriteFile(localPath, *body, "DownloadFileByWebClient->>")) return true;
    if (Util::DeleteFile(localPath)) QxPluginsLogs::Log("Delete File " + localPath + ", Because error in reading file");
    return false;
}
