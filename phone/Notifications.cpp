// Notifications of both kinds. Those that the game has planned stand in notifications.json until it takes them back
// or, once they are due, clears them away. A file push.json there, a list of payloads, is what the player has tapped.
#include "core/files.h"
#include "core/json.h"
#include "phone/Java.h"
#include "phone/Phone.h"

#include <filesystem>
#include <fstream>

using namespace phone;

namespace {

std::string path(const char* file) { return Phone::current().folder + "/" + file; }

std::string read(const std::string& file) {
    std::ifstream in(file);
    return {std::istreambuf_iterator<char>(in), {}};
}

// Changes the list of planned notifications.
void change(const std::function<void(Json&)>& change) {
    if (Phone::current().folder.empty()) return;
    const std::string file = path("notifications.json"), text = read(file);
    Json planned = Json::array();
    if (!text.empty() && (!parseJson(text, file, planned) || !planned.is_array())) planned = Json::array();
    const Json before = planned;
    change(planned);
    if (planned != before) replaceFile(file, planned.dump(1, ' ', false, Json::error_handler_t::replace));
}

// People may have written in the file.
std::int64_t number(const Json& record, const char* name, std::int64_t fallback) {
    const auto found = record.find(name);
    return found != record.end() && found->is_number() ? found->get<std::int64_t>() : fallback;
}

void remove(Json& planned, const std::function<bool(const Json&)>& gone) {
    for (std::size_t i = planned.size(); i-- > 0;)
        if (gone(planned[i])) planned.erase(i);
}

void cancel(Context, int id) {
    change([id](Json& planned) { remove(planned, [id](const Json& one) { return number(one, "pnid", 0) == id; }); });
}

void schedule(Context, const std::string& payload, std::int64_t delay, const std::string& picture) {
    Json notification;
    if (!parseJson(payload, "a notification", notification) || !notification.is_object()) return;
    const std::int64_t due = utcMilliseconds() + delay;
    notification["due"] = localTime(due), notification["dueMilliseconds"] = due;
    if (!picture.empty()) notification["picture"] = picture;
    cancel({}, int(number(notification, "pnid", 0)));
    change([&](Json& planned) { planned.push_back(notification); });
}

void clearDue(Context) {
    const std::int64_t now = utcMilliseconds();
    change([now](Json& planned) {
        remove(planned, [now](const Json& one) { return number(one, "dueMilliseconds", now) <= now; });
    });
}

std::string takeTapped(Context) {
    if (Phone::current().folder.empty()) return "";
    const std::string file = path("push.json"), text = read(file);
    std::error_code none;
    std::filesystem::remove(file, none);
    return text;
}

std::string token() { return app().online ? "token-" + Phone::current().facts.getText("android id") : ""; }

std::string registerApp() {
    Phone::current().answer("QxPluginManager", "OnPushNotificationRegistration", token());
    return token();
}

bool isEnabled(Context) {
    const Settings& facts = Phone::current().facts;
    return facts.getText("notifications") == "on" &&
           facts.getText("android.permission.POST_NOTIFICATIONS") == "granted";
}

const JavaClass push(
    "com.velmoragames.plugins.pushnotification.QxPushNotification",
    {
        {"registerForGCM", [](Context, std::string, std::string, std::string) { return registerApp(); }},
        {"registerForADM", [](Context, std::string, std::string) { return registerApp(); }},
        {"getPushNotificationToken", [](Context) { return token(); }},
        {"setPushNotificationState",
         [](Context, bool on) { Phone::current().remember("notifications", on ? "on" : "off"); }},
        {"isNotificationEnabled", isEnabled},
        {"clearNotifications", clearDue},
        {"setIsGameInBackground",
         [](Context, bool away) { Phone::current().log(away ? "game in the background" : "game in front"); }},
        {"getSavedPushPayloadData", takeTapped},
        {"updateNotificationConfigData",
         [](Context, std::string hours) { Phone::current().remember("quiet hours", hours); }},
    });
const JavaClass local("com.velmoragames.plugins.pushnotification.QxLocalNotification",
                      {{"scheduleLocalNotification", schedule}, {"cancelLocalNotification", cancel}});

}   // namespace
