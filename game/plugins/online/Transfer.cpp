#include "plugins/online/Transfer.h"

#include <curl/curl.h>

#include <chrono>
#include <cstring>

// Several transfers that go on together: the main thread's, or the one of a thread that waits for it.
struct TransferLine {
    CURLM* handle = curl_multi_init();
    std::int64_t frame = -1;

    ~TransferLine() { curl_multi_cleanup(handle); }
    void move();
    bool moreIsThere();
    void moveOnceAFrame();
};

namespace {

constexpr auto shareOfAFrame = std::chrono::microseconds(500);

TransferLine& mainLine() {
    static TransferLine line;
    return line;
}

bool hasHost(const std::string& url) {
    const auto host = url.find("://");
    return (url.starts_with("http://") || url.starts_with("https://")) && host + 3 < url.size() &&
           url[host + 3] != '/' && url[host + 3] != '?';
}

std::string trimmed(std::string_view text) {
    const auto from = text.find_first_not_of(" \t\r\n");
    if (from == text.npos) return "";
    return std::string(text.substr(from, text.find_last_not_of(" \t\r\n") - from + 1));
}

}   // namespace

bool IgnoringCase::operator()(std::string_view left, std::string_view right) const {
    return std::lexicographical_compare(
        left.begin(), left.end(), right.begin(), right.end(),
        [](unsigned char a, unsigned char b) { return std::tolower(a) < std::tolower(b); });
}

void TransferLine::move() {
    int running = 0, left = 0;
    curl_multi_perform(handle, &running);
    while (const CURLMsg* message = curl_multi_info_read(handle, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->end(message->data.result);
    }
}

bool TransferLine::moreIsThere() {
    int ready = 0;
    return curl_multi_wait(handle, nullptr, 0, 0, &ready) == CURLM_OK && ready > 0;
}

// One call reads one buffer; a long file gets more of them as long as the frame can spare the time.
void TransferLine::moveOnceAFrame() {
    if (std::exchange(frame, frameCount()) == frameCount()) return;
    const auto end = std::chrono::steady_clock::now() + shareOfAFrame;
    do move();
    while (std::chrono::steady_clock::now() < end && moreIsThere());
}

Transfer::Transfer(const Request& request) {
    static const bool ready = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
    if (!ready || !hasHost(request.url)) {
        fail("The address has no scheme or host: " + request.url, Result::ConnectionError);
        return;
    }

    easy_ = curl_easy_init();
    const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(easy_, option, value); };
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);   // a name look-up that hangs doesn't hold up the end of the game
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_BUFFERSIZE, 128L << 10);
    set(CURLOPT_CONNECTTIMEOUT_MS, long(longestSilence * 1000));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, std::max(1L, long(longestSilence)));
    set(CURLOPT_TIMEOUT_MS, long(request.timeout * 1000));
    set(CURLOPT_WRITEFUNCTION, &takeBody);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_HEADERFUNCTION, &takeHeader);
    set(CURLOPT_HEADERDATA, this);

    if (request.method == "HEAD") set(CURLOPT_NOBODY, 1L);
    if (request.method == "POST") {
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
        set(CURLOPT_COPYPOSTFIELDS, request.body.c_str());
    }
    curl_slist* lines = curl_slist_append(nullptr, "Expect:");   // nothing here is worth asking first
    if (!request.contentType.empty())
        lines = curl_slist_append(lines, ("Content-Type: " + request.contentType).c_str());
    if (!request.accept.empty()) lines = curl_slist_append(lines, ("Accept: " + request.accept).c_str());
    set(CURLOPT_HTTPHEADER, lines);
    requestLines_ = lines;
}

Transfer::~Transfer() {
    if (line_) curl_multi_remove_handle(line_->handle, easy_);
    if (easy_) curl_easy_cleanup(easy_);
    curl_slist_free_all(static_cast<curl_slist*>(requestLines_));
}

void Transfer::begin() {
    if (over_ || line_) return;
    line_ = &mainLine();
    curl_multi_add_handle(line_->handle, easy_);
}

bool Transfer::over() {
    if (!over_) line_->moveOnceAFrame();
    return over_;
}

void Transfer::finish(const std::function<bool()>& stop) {
    if (over_) return;
    TransferLine own;
    line_ = &own;
    curl_multi_add_handle(own.handle, easy_);
    for (own.move(); !over_ && !stop(); own.move()) curl_multi_poll(own.handle, nullptr, 0, 100, nullptr);
    curl_multi_remove_handle(own.handle, easy_);
    line_ = nullptr;
    if (!over_) fail("Stopped", Result::ConnectionError);
}

void Transfer::end(int code) {
    curl_easy_getinfo(easy_, CURLINFO_RESPONSE_CODE, &status);
    if (code != CURLE_OK)
        fail(curl_easy_strerror(CURLcode(code)),
             code == CURLE_WRITE_ERROR ? Result::DataProcessingError : Result::ConnectionError);
    else if (status >= 400)
        fail("The server answered " + std::to_string(status), Result::ProtocolError);
    else
        result = Result::Success;
    over_ = true;
}

void Transfer::fail(std::string text, Result how) {
    error = std::move(text);
    result = how;
    over_ = true;
}

std::size_t Transfer::takeBody(char* data, std::size_t, std::size_t size, Transfer* self) {
    std::string& body = self->body;
    if (body.empty()) {
        curl_off_t expected = 0;
        curl_easy_getinfo(self->easy_, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expected);
        body.reserve(std::size_t(std::clamp<curl_off_t>(expected, 0, longestBody)));
    }
    if (body.size() + size > longestBody) return 0;   // tells the library to give up
    body.append(data, size);
    return size;
}

std::size_t Transfer::takeHeader(char* data, std::size_t, std::size_t size, Transfer* self) {
    const std::string_view line(data, size);
    if (line.starts_with("HTTP/")) self->headers.clear();   // a new answer, after a redirection
    if (const auto colon = line.find(':'); colon != line.npos)
        self->headers.insert_or_assign(trimmed(line.substr(0, colon)), trimmed(line.substr(colon + 1)));
    return size;
}
