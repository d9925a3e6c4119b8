#include "phone/Phone.h"

#include <algorithm>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <random>

COMPONENT(Phone);

Phone& Phone::current() {
    if (!instance) {
        Object* object = makeObject("Phone");
        keepAcrossScenes(object);
        instance = object->add<Phone>();
    }
    return *instance;
}

std::string localTime(std::int64_t utc) {
    const std::time_t time = utc / 1000 + localOffsetMinutes() * 60;
    char text[32];
    std::strftime(text, sizeof text, "%F %T", std::gmtime(&time));
    return text;
}

static std::string randomDigits(int count) {   // the game's own chance would be different after a first start
    std::random_device device;
    std::string digits;
    while (int(digits.size()) < count) digits += "0123456789abcdef"[device() % 16];
    return digits;
}

std::string randomId() {   // as 8-4-4-4-12 digits
    std::string id = randomDigits(36);
    for (const int at : {8, 13, 18, 23}) id[std::size_t(at)] = '-';
    return id;
}

// What is noted may grow to 1 MB, and twice that with what was noted before.
static void keepNotesShort(const std::string& folder) {
    std::error_code none;
    for (const char* name : {"/log.txt", "/events.txt", "/analytics.txt"})
        if (const auto size = std::filesystem::file_size(folder + name, none); !none && size > 1 << 20)
            std::filesystem::rename(folder + name, folder + name + ".old", none);
}

// The first start writes all facts down, so that the file shows what there is to change.
void Phone::onCreate() {
    if (!app().dataFolder.empty()) {
        folder = app().dataFolder + "/phone";
        std::error_code none;
        std::filesystem::create_directories(folder + "/shared", none);
        facts.open(folder + "/phone.json");
        keepNotesShort(folder);
    }
    const auto begin = [this](std::string_view name, const auto& value) {
        if (!facts.has(name)) facts.set(name, value);
    };
    begin("android id", randomDigits(16));
    begin("advertiser id", randomId());
    begin("api level", 33);
    begin("manufacturer", "Pellwin Works");
    begin("model", "Pocket One");
    begin("answers", "ask");   // the player; else "yes", "no" or "never" to whatever the phone asks
    begin("answers without a window", "yes");
    begin("first video network", "play");   // or at once "watched", "closed", "failed"; "none" has no video
    begin("second video network", "play");
    begin("a video loads for", 2);                                   // seconds, in the second one
    begin("android.permission.WRITE_EXTERNAL_STORAGE", "granted");   // or "not asked", "refused", "never"
    begin("android.permission.POST_NOTIFICATIONS", "granted");
    facts.saveQuickly();
}

void Phone::remember(std::string_view fact, const std::string& value) {
    facts.set(fact, value);
    facts.save();
}

void Phone::answer(const std::string& objectName, const std::string& message, const std::string& text) {
    startTask(deliver(objectName, message, text));
}

Task Phone::deliver(std::string objectName, std::string message, std::string text) {
    co_await nextFrame();
    if (const auto receiver = findObject(objectName, Hidden::Include)) receiver->send(message, text);
}

void Phone::note(const std::string& file, std::string line) const {
    if (folder.empty()) return;
    std::ranges::replace(line, '\n', ' ');
    std::ofstream(folder + "/" + file, std::ios::app) << localTime(utcMilliseconds()) << "  " << line << '\n';
}

void Phone::log(const std::string& line) const {
    note("log.txt", line);
    if (debug) logNote(line);
}
