#include "plugins/online/Answer.h"

#include "plugins/core/QxJsonHelper.h"
#include "plugins/online/IgnoringCase.h"

static constexpr Coded kept{.base64 = true, .aes = true};

Transfer::Request get(const std::string& url, const char* method) { return {.url = url, .method = method}; }

Transfer::Request post(const std::string& url, const Value::Record& json, double timeout) {
    Transfer::Request request = get(url);
    request.method = "POST";
    request.body = toJson(Value(json));
    request.contentType = "application/json";
    request.timeout = timeout;
    return request;
}

std::string unpacked(const std::string& name, const Reply& reply, Coded coded) {
    if (!reply.error.empty()) QxPluginsLogs::Log(name + "->>" + reply.error);
    if (!reply.error.empty() || reply.body.empty()) return {};
    std::optional<std::string> text = decode(reply.body, coded);
    if (!text) QxPluginsLogs::Log(name + "->>The answer can't be unpacked");
    if (text && coded.base64) QxPluginsLogs::SaveServerResponse(name, *text);
    return std::move(text).value_or("");
}

std::optional<std::string> enciphered(const std::string& text) { return encode(text, kept); }
std::string deciphered(const std::string& bytes) { return decode(bytes, kept).value_or(""); }

std::string readEnciphered(const std::string& path) { return deciphered(Util::ReadAllBytes(path)); }

bool writeEnciphered(const std::string& path, const std::string& text) {
    const std::optional<std::string> bytes = enciphered(text);
    return bytes && Util::WriteFile(path, *bytes);
}

bool saysOk(const std::string& reply) {
    const auto record = QxJsonHelper::Deserialize<Value>(reply, "answer");
    return record && IgnoringCase::same(Util::GetStringFromJson(*record, "status", ""), "ok");
}
