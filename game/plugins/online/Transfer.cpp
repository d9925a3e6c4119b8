#include "plugins/online/Transfer.h"

#include "plugins/core/Value.h"

#include "core/world.h"

#include <curl/curl.h>

#include <atomic>
#include <chrono>
#include <mutex>
#include <thread>

#include <strings.h>

// What the network thread works on. It belongs to that thread until it is over.
struct Exchange {
    Reply reply;
    std::atomic<bool> over = false, dropped = false;
    CURL* easy = curl_easy_init();
    curl_slist* lines = nullptr;   // of the request's head

    Exchange() = default;
    Exchange(const Exchange&) = delete;
    ~Exchange() {
        curl_easy_cleanup(easy);
        curl_slist_free_all(lines);
    }
    template<class Value> void set(CURLoption option, Value value) { curl_easy_setopt(easy, option, value); }
    void line(const std::string& name, const std::string& value) {
        if (!value.empty()) lines = curl_slist_append(lines, (name + ": " + value).c_str());
    }
    void end(CURLcode code);
};

namespace {

using namespace std::chrono_literals;

// All exchanges go on together on one thread: reading the certificates alone takes longer than a frame.
class Network {
public:
    static Network& get() {
        static Network network;
        return network;
    }

    void begin(const std::shared_ptr<Exchange>& exchange) {
        const std::lock_guard held(lock_);
        coming_.push_back(exchange);
        wake();
    }
    void wake() { curl_multi_wakeup(multi_); }

private:
    Network() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        multi_ = curl_multi_init();
        curl_multi_setopt(multi_, CURLMOPT_MAX_HOST_CONNECTIONS, 6L);   // the others wait their turn
#if LIBCURL_VERSION_NUM >= 0x081400   // 8.20: what each exchange says of it, below, is no longer enough
        curl_multi_setopt(multi_, CURLMOPT_QUICK_EXIT, 1L);
#endif
        thread_ = std::thread([this] { run(); });
    }
    ~Network() {
        stopping_ = true;
        wake();
        thread_.join();
        curl_multi_cleanup(multi_);
    }

    void run() {
        while (!stopping_) {
            takeComing();
            int still = 0;
            curl_multi_perform(multi_, &still);
            while (const CURLMsg* message = curl_multi_info_read(multi_, &still))
                if (message->msg == CURLMSG_DONE) end(message->easy_handle, message->data.result);
            std::erase_if(running_, [this](const auto& exchange) {
                if (exchange->dropped) curl_multi_remove_handle(multi_, exchange->easy);
                return exchange->dropped.load();
            });
            curl_multi_poll(multi_, nullptr, 0, 1000, nullptr);
        }
        for (const auto& exchange : running_) curl_multi_remove_handle(multi_, exchange->easy);
    }

    void takeComing() {
        const std::lock_guard held(lock_);
        for (auto& exchange : coming_) {
            curl_multi_add_handle(multi_, exchange->easy);
            running_.push_back(std::move(exchange));
        }
        coming_.clear();
    }

    void end(CURL* easy, CURLcode code) {
        const auto found = std::find_if(running_.begin(), running_.end(),
                                        [easy](const auto& exchange) { return exchange->easy == easy; });
        curl_multi_remove_handle(multi_, easy);
        const auto exchange = std::move(*found);
        running_.erase(found);
        exchange->end(code);
    }

    CURLM* multi_;
    std::atomic<bool> stopping_ = false;
    std::mutex lock_;
    std::vector<std::shared_ptr<Exchange>> coming_, running_;
    std::thread thread_;
};

// Without the blanks that people type before, behind and within an address.
std::string tidied(const std::string& typed) {
    std::string url;
    for (const char letter : trimmed(typed)) url += letter == ' ' ? "%20" : std::string(1, letter);
    return url;
}

bool isSecure(const std::string& url) { return strncasecmp(url.c_str(), "https://", 8) == 0; }

bool hasHost(const std::string& url) {
    const std::size_t host = isSecure(url) ? 8 : 7;
    return (isSecure(url) || strncasecmp(url.c_str(), "http://", 7) == 0) && host < url.size() && url[host] != '/' &&
           url[host] != '?';
}

std::size_t takeBody(char* data, std::size_t, std::size_t size, Reply* reply) {
    if (reply->body.size() + size > Transfer::longestBody) return 0;   // tells the library to give up
    reply->body.append(data, size);
    return size;
}

std::size_t takeHeader(char* data, std::size_t, std::size_t size, Reply* reply) {
    const std::string_view line(data, size);
    if (line.starts_with("HTTP/")) reply->headers.clear();   // a new answer, after a redirection
    if (const auto colon = line.find(':'); colon != line.npos)
        reply->headers.insert_or_assign(std::string(trimmed(line.substr(0, colon))),
                                        std::string(trimmed(line.substr(colon + 1))));
    return size;
}

void setRules(Exchange& exchange, double timeout) {
    exchange.set(CURLOPT_NOSIGNAL, 1L);
    exchange.set(CURLOPT_QUICK_EXIT, 1L);   // a name look-up that hangs doesn't hold up the end of the game
    exchange.set(CURLOPT_PROTOCOLS_STR, "http,https");
    exchange.set(CURLOPT_FOLLOWLOCATION, 1L);
    exchange.set(CURLOPT_MAXREDIRS, 5L);
    exchange.set(CURLOPT_CONNECTTIMEOUT_MS, long(Transfer::longestSilence * 1000));
    exchange.set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    exchange.set(CURLOPT_LOW_SPEED_TIME, std::max(1L, long(Transfer::longestSilence)));
    exchange.set(CURLOPT_TIMEOUT_MS, long((timeout > 0 ? timeout : 3600) * 1000));
}

void setMessage(Exchange& exchange, const std::string& url, const Transfer::Request& request) {
    exchange.set(CURLOPT_URL, url.c_str());
    exchange.set(CURLOPT_REDIR_PROTOCOLS_STR, isSecure(url) ? "https" : "http,https");   // a secret stays one
    if (request.method == "HEAD") exchange.set(CURLOPT_NOBODY, 1L);
    if (request.method == "POST") {
        exchange.set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        exchange.set(CURLOPT_COPYPOSTFIELDS, request.body.c_str());
    }
    exchange.lines = curl_slist_append(nullptr, "Expect:");   // nothing here is worth asking first
    exchange.line("Content-Type", request.contentType);
    exchange.line("Accept", request.accept);
    exchange.line("Cache-Control", request.fresh ? "no-cache" : "");
    exchange.set(CURLOPT_HTTPHEADER, exchange.lines);
}

}   // namespace

void Exchange::end(CURLcode code) {
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &reply.status);
    if (code != CURLE_OK) {
        reply.error = curl_easy_strerror(code);
        reply.body = {};   // half a file is of no use to anybody
        reply.result = code == CURLE_WRITE_ERROR ? Reply::Result::DataProcessingError : Reply::Result::ConnectionError;
    } else if (reply.status >= 400) {
        reply.error = "The server answered " + std::to_string(reply.status);
        reply.result = Reply::Result::ProtocolError;
    } else {
        reply.result = Reply::Result::Success;
    }
    over = true;
}

Transfer::Transfer(const Request& request) {
    const std::string url = tidied(request.url);
    if (!hasHost(url)) error = "The address has no scheme or host: " + url;
    if (World::exists() && !app().online) error = "There is no network";
    if (!error.empty()) return;
    Network& network = Network::get();
    exchange_ = std::make_shared<Exchange>();
    setRules(*exchange_, request.timeout);
    setMessage(*exchange_, url, request);
    exchange_->set(CURLOPT_WRITEFUNCTION, &takeBody);
    exchange_->set(CURLOPT_WRITEDATA, &exchange_->reply);
    exchange_->set(CURLOPT_HEADERFUNCTION, &takeHeader);
    exchange_->set(CURLOPT_HEADERDATA, &exchange_->reply);
    network.begin(exchange_);
}

Transfer::~Transfer() {
    if (!exchange_) return;
    exchange_->dropped = true;
    Network::get().wake();
}

bool Transfer::over() {
    if (exchange_ && exchange_->over) {
        static_cast<Reply&>(*this) = std::move(exchange_->reply);
        exchange_ = nullptr;
    }
    return !exchange_;
}

std::string Transfer::escaped(std::string_view text) {
    std::string plain;
    for (const unsigned char c : text) {
        if (c < 128 && (std::isalnum(c) || c == '-' || c == '.' || c == '_' || c == '~'))
            plain += char(c);
        else
            plain += {'%', "0123456789ABCDEF"[c >> 4], "0123456789ABCDEF"[c & 15]};
    }
    return plain;
}

void Transfer::finish(const std::function<bool()>& stop) {
    while (!over() && !stop()) std::this_thread::sleep_for(5ms);
    if (!over()) error = "Stopped";
}
