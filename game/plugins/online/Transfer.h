// One exchange with a web server. A task waits for it, and the game goes on meanwhile:
//
//     Transfer page({.url = address});
//     co_await page;
//     if (page.error.empty()) show(page.body);
//
// Whoever drops it breaks it off.
#pragma once

#include "engine.h"

#include <functional>
#include <map>

struct IgnoringCase {
    using is_transparent = void;
    bool operator()(std::string_view left, std::string_view right) const;
};

class Transfer final : public Wait {
public:
    using Headers = std::map<std::string, std::string, IgnoringCase>;

    struct Request {
        std::string url = {}, method = "GET", body = {}, contentType = {}, accept = {};
        double timeout = 0;   // seconds for the whole exchange; 0: as long as something comes
    };

    enum class Result { Success, ConnectionError, ProtocolError, DataProcessingError };

    static constexpr std::size_t longestBody = 64 << 20;
    STATIC(double, longestSilence) = 20;   // seconds

    explicit Transfer(const Request& request);
    ~Transfer();
    Transfer(const Transfer&) = delete;

    bool await_ready() { return begin(), over_; }
    bool over() override;

    // On a thread of its own: blocks until the exchange is over, or until `stop` says true.
    void finish(const std::function<bool()>& stop = [] { return false; });

    // When it is over:
    std::string body, error;   // an error is also a status from 400 on
    Headers headers;
    long status = 0;   // 0: the server gave no answer
    Result result = Result::ConnectionError;

private:
    friend struct TransferLine;
    void begin();
    void end(int code);
    void fail(std::string text, Result how);
    static std::size_t takeBody(char* data, std::size_t one, std::size_t size, Transfer* self);
    static std::size_t takeHeader(char* data, std::size_t one, std::size_t size, Transfer* self);

    void* easy_ = nullptr;   // the library's handle, none for an address that can't be asked
    void* requestLines_ = nullptr;
    struct TransferLine* line_ = nullptr;   // on which it goes on
    bool over_ = false;
};
