#include "plugins/online/QxTickerSystem.h"

#include "plugins/core/DeviceInfoManager.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPluginHost.h"
#include "plugins/online/Answer.h"
#include "plugins/online/GameBalancingPlugin.h"

#include <algorithm>
#include <mutex>

namespace QxPlugins {

namespace {

constexpr Coded packed{.base64 = true, .zlib = true};
constexpr std::size_t few = 2;   // messages left: time to ask for more
constexpr int mostShown = 500;   // far more than a server hands out again

// A file of members by key.
struct Store {
    const char* name;

    std::string path() const { return QxPluginHost::GetQxPluginsDataFolderPath() + "/TickerSystem/" + name; }
    Value::Record read() const {
        const Value kept = Util::ReadObjectFromStorage(path());
        const auto* members = kept.as<Value::Record>();
        return members ? *members : Value::Record();
    }
    void write(const Value::Record& members) const { Util::WriteObjectToStorage(members, path()); }
};
constexpr Store received{"ticker_messages.txt"};
constexpr Store shown{"ticker_messages_shown_already.txt"};   // the keys of those handed out
constexpr Store notSent{"ticker_messages_not_sent.txt"};

std::string textIn(const Value& message, const char* key) { return Util::GetStringFromJson(message, key, ""); }
double timeOf(const Value& message) { return double(Util::ConvertStringToLong(textIn(message, "timeStamp"), 0)); }

Value::Record toBeShown() {
    const Value done = shown.read();
    Value::Record messages = received.read();
    std::erase_if(messages, [&](const Value::Member& message) { return done.find(message.key); });
    return messages;
}

// In seconds: older messages are of no interest any more.
double oldestTime() {
    const int hours = GameBalancingPlugin::GetVariableValue("TICKER_MESSAGE_VALID_TIME_IN_HOURS", 24);
    return double(Util::GetMilliSeconds(Util::UtcNow())) / 1000 - hours * 3600.;
}

void keepFresh(Value::Record messages, double oldest) {
    std::erase_if(messages, [&](const Value::Member& message) { return timeOf(message.value) < oldest; });
    received.write(messages);
}

std::string address(const char* operation) { return ProjectManager::GetInstance().tickerSystemUrl + operation; }

// These two work on the files, one after the other, on threads of their own.
std::mutex files;

bool addReceived(const std::string& reply, double oldest) {
    const auto fresh = QxJsonHelper::Deserialize<Value::List>(reply, "ticker");
    if (!fresh) return false;
    const std::lock_guard alone(files);
    Value messages = toBeShown();
    const Value done = shown.read();
    for (const Value& message : *fresh) {
        const std::string md5 = textIn(message, "md5"), data = textIn(message, "data");
        if (!md5.empty() && !data.empty() && !done.find(md5))
            messages.set(md5, Value::Record{{"md5", md5}, {"data", data}, {"timeStamp", textIn(message, "timestamp")}});
    }
    keepFresh(*messages.as<Value::Record>(), oldest);
    return true;
}

std::string takeNext(double oldest) {
    const std::lock_guard alone(files);
    Value::Record messages = toBeShown();
    const auto next =
        std::ranges::min_element(messages, {}, [](const Value::Member& message) { return timeOf(message.value); });
    if (next == messages.end()) return {};
    Value::Record done = shown.read();
    done.push_back({next->key, next->key});
    if (done.size() > mostShown) done.erase(done.begin(), done.end() - mostShown);
    shown.write(done);
    const auto posted = QxJsonHelper::Deserialize<Value>(textIn(next->value, "data"), "ticker message");
    messages.erase(next);
    keepFresh(messages, oldest);
    return posted ? textIn(*posted, "data") : "";
}

Task SyncMessagesFromServer() {
    Background counting([] { return toBeShown().size(); });
    const std::size_t left = co_await counting;
    if (left > few || GameBalancingPlugin::GetVariableValue("TICKER_UNSUCCESSFUL_SERVER_REQUEST_COUNT", 3) <= 0)
        co_return;
    const int count = GameBalancingPlugin::GetVariableValue("QX_TICKER_MSG_MAX_ROW_COUNT", 20);
    const std::string query = "?gameId=" + ProjectManager::GameId() +
                              "&deviceId=" + DeviceInfoManager::GetDeviceUniqueIdentifier() +
                              "&latest=" + std::to_string(count);
    Answer answer("Ticker", get(address("getMsg") + query), packed,
                  [oldest = oldestTime()](const std::string& text) { return addReceived(text, oldest); });
    co_await answer;
}

Task handOut(std::function<void(const std::string& text)> callback) {
    Background taking([oldest = oldestTime()] { return takeNext(oldest); });
    const std::string text = co_await taking;
    if (callback) callback(text);
    QxTickerSystem::RefreshTickerMessagesFromServer();
}

// Kept until a server has taken it, then gone with all that went out with it.
Task PostUserData(std::string userData) {
    const Value::Record message{{"timeStamp", std::to_string(Util::GetMilliSeconds(Util::UtcNow()))},
                                {"data", userData}};
    Value waiting = notSent.read();
    waiting.set(md5(toJson(Value(message))), message);
    const Value::Record carried = *waiting.as<Value::Record>();
    notSent.write(carried);

    Value::List texts;
    for (const Value::Member& one : carried) texts.push_back(toJson(one.value));
    const Value body = Value::Record{{"gameId", ProjectManager::GameId()},
                                     {"deviceId", DeviceInfoManager::GetDeviceUniqueIdentifier()},
                                     {"data", texts}};
    Transfer::Request request = get(address("sendMsg"));
    request.method = "POST";
    request.body = encode(toJson(body), packed).value_or("");
    request.contentType = "text/plain";
    Answer answer("TickerPost", request, packed, saysOk);
    if (!co_await answer) co_return;

    Value::Record left = notSent.read();
    std::erase_if(left, [&](const Value::Member& one) { return std::ranges::find(carried, one) != carried.end(); });
    notSent.write(left);
}

}   // namespace

void QxTickerSystem::PostUserDataToServer(const std::string& userData) {
    QxPluginHost::hostComponent->startTask(PostUserData(userData));
}

Value QxTickerSystem::ReadAllTickerMessage() { return toBeShown(); }

void QxTickerSystem::RefreshTickerMessagesFromServer() {
    QxPluginHost::hostComponent->startTask(SyncMessagesFromServer());
}

void QxTickerSystem::GetTickerMessage(std::function<void(const std::string& text)> callback) {
    QxPluginHost::hostComponent->startTask(handOut(std::move(callback)));
}

}   // namespace QxPlugins
