// One exchange with a web server. A task waits for it, and the game goes on meanwhile:
//
//     Transfer page({.url = address});
//     co_await page;
//     if (page.error.empty()) show(page.body);
//
// It begins at once; whoever drops it breaks it off.
#pragma once

#include "plugins/online/IgnoringCase.h"

#include "engine.h"

#include <functional>
#include <map>
#include <memory>

// What came back.
struct Reply {
    using Headers = std::map<std::string, std::string, IgnoringCase>;
    enum class Result { Success, ConnectionError, ProtocolError, DataProcessingError };

    std::string body, error;   // an error is also a status from 400 on
    Headers headers;
    long status = 0;   // 0: the server gave no answer
    Result result = Result::ConnectionError;
};

class Transfer final : public Wait, public Reply {
public:
    struct Request {
        std::string url = {}, method = "GET", body = {}, contentType = {}, accept = {};
        double timeout = 0;   // seconds for the whole exchange; 0: as long as something comes, an hour at most
        bool fresh = false;   // from the server itself, never from a cache on the way
    };

    static constexpr std::size_t longestBody = 128 << 20;
    STATIC(double, longestSilence) = 20;   // seconds

    explicit Transfer(const Request& request);   // while the game believes that there is no network, it only fails
    ~Transfer();
    Transfer(const Transfer&) = delete;

    static std::string escaped(std::string_view text);   // as a value in an address

    bool await_ready() { return over(); }
    bool over() override;

    // On a thread of its own: blocks until the exchange is over, or until `stop` says true.
    void finish(const std::function<bool()>& stop = [] { return false; });

private:
    std::shared_ptr<struct Exchange> exchange_;   // none once it is over
};
