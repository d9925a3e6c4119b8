// The suite's exchanges with its servers. Each call is one transfer; its callback comes exactly once, in a later
// frame, or at once when nothing can be sent.
#pragma once

#include "plugins/online/Transfer.h"

#include <optional>

namespace picture {
struct Image;
}

enum class HTTPMethod { POST, GET };

// How an exchange went.
struct ResponseHeader {
    Transfer::Headers headers;     // their names ignore letter case
    std::int64_t statusCode = 0;   // 0: nothing was sent, or nothing came back
    double elaspedTimeInSec = 0;
    std::string error, connectionResult;   // filled by the second WebRequest only

    bool IsSuccess() const { return statusCode == 200; }
    bool IsError() const { return !error.empty(); }
    std::string Date() const;
};

struct NetworkUtil {
    using Body = std::optional<std::string>;   // none when the exchange failed
    using Callback = std::function<void(Body body, const ResponseHeader& response)>;

    // Tasks, to be started on any component or awaited.
    static Task WebRequest(std::string url, std::string dataToSend, int timeoutInSec, Callback callback,
                           HTTPMethod method, std::string logPrefix, std::string contentType);
    static Task WebRequest(std::string url, std::string dataToSend, int timeoutInSec, Callback callback,
                           std::string contentType, HTTPMethod method);   // tells its failures in the response
    static Task DownloadFile(std::string url, std::function<void(Body text, std::string eTag, bool success)> callback,
                             std::string logPrefix);
    static Task DownloadImage(std::string url, std::function<void(picture::Image, std::string eTag)> callback,
                              std::string logPrefix);   // the image is empty when there is none
    static Task HeadRequest(std::string url, std::function<void(const Transfer::Headers&)> callback,
                            std::string logMsg);
    static Task IsFileChangeOnServer(std::string url, std::string localMD5, std::function<void(bool changed)> callback);

    // These start by themselves.
    static void WebRequest_Post(const std::string& url, const std::string& dataToSend, int timeoutInSec,
                                Callback callback, const std::string& logPrefix, const std::string& contentType);
    static void WebRequest_Post_With_Bytes(const std::string& url, const std::string& dataToSend, int timeoutInSec,
                                           Callback callback, const std::string& logPrefix,
                                           const std::string& contentType) {
        WebRequest_Post(url, dataToSend, timeoutInSec, std::move(callback), logPrefix, contentType);
    }

    static bool IsFileChangedOnServer(const Reply& head, const std::string& localMD5);   // true: it is the same
    static std::string GetServerETag(const Reply& reply);                                // letters and digits only

    // These block: never call them on the main thread.
    static Body WebClientMethod(const std::string& url, const std::string& dataToSend, HTTPMethod method,
                                int timeoutInSec, const std::string& contentType = "application/json",
                                const std::string& acceptType = "text/plain");
    static bool DownloadFileByWebClient(const std::string& url, const std::string& localPath, int timeOutInSeconds);
};
