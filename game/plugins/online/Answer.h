// A question to one of the suite's servers. A thread of its own unpacks the answer and makes of it what is wanted;
// only that comes back:
//
//     Answer answer("Prices", post(address, {{"gameId", id}}), {.base64 = true, .aes = true}, readPrices);
//     const auto prices = co_await answer;
//
// The reader gets an empty text when nothing came that can be unpacked. Without a network nothing is sent.
#pragma once

#include "plugins/core/Codec.h"
#include "plugins/core/Value.h"
#include "plugins/online/Background.h"
#include "plugins/online/Transfer.h"

Transfer::Request get(const std::string& url, const char* method = "GET");   // "HEAD": only its headers
Transfer::Request post(const std::string& url, const Value::Record& json, double timeout = 0);   // seconds

std::string unpacked(const std::string& name, const Reply& reply, Coded coded);

template<class Read> class Answer final : public Wait {
public:
    using Result = std::invoke_result_t<Read, const std::string&>;

    Answer(std::string name, const Transfer::Request& question, Coded coded, Read read)
        : name_(std::move(name)), transfer_(question), coded_(coded), read_(std::move(read)) {}

    std::string error;   // why no answer came

    bool over() override {
        if (!reading_ && transfer_.over()) {
            error = transfer_.error;
            reading_.emplace([name = name_, reply = std::move(static_cast<Reply&>(transfer_)), coded = coded_,
                              read = read_] { return read(unpacked(name, reply, coded)); });
        }
        return reading_ && reading_->over();
    }
    Result await_resume() { return reading_->await_resume(); }

private:
    std::string name_;   // for the log
    Transfer transfer_;
    Coded coded_;
    Read read_;
    std::optional<Background<Result>> reading_;
};

// What only this game reads again is kept enciphered. Any thread may call.
std::optional<std::string> enciphered(const std::string& text);
std::string deciphered(const std::string& bytes);      // empty when damaged
std::string readEnciphered(const std::string& path);   // empty when there is none, or a damaged one
bool writeEnciphered(const std::string& path, const std::string& text);

bool saysOk(const std::string& reply);   // a JSON record whose "status" is "ok", in any letters
