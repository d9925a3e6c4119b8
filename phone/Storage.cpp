// The phone's files: the app's own, those that are packed with it, and the shared storage.
#include "core/world.h"
#include "phone/Java.h"
#include "phone/Phone.h"
#include "phone/Question.h"

#include <filesystem>
#include <fstream>
#include <sstream>

using namespace phone;
namespace fs = std::filesystem;

static std::string appFolder() { return app().dataFolder.empty() ? "" : app().dataFolder + "/plugins"; }

static std::string sharedFolder() {
    const std::string& own = Phone::current().folder;
    return own.empty() ? "" : own + "/shared";
}

static fs::path sharedFile(const std::string& name) {
    const fs::path path = fs::path(name).lexically_normal();
    if (sharedFolder().empty() || path.is_absolute() || path.begin()->string() == "..")
        throw std::runtime_error("no file of the shared storage: " + name);
    return sharedFolder() / path;
}

static std::string readShared(Context, const std::string& name) {
    std::ostringstream text;
    if (std::ifstream file{sharedFile(name), std::ios::binary}) text << file.rdbuf();
    return text.str();
}

static std::string writeShared(const std::string& name, const std::string& text) {
    const fs::path file = sharedFile(name);
    fs::create_directories(file.parent_path());
    return std::ofstream(file, std::ios::binary) << text << std::flush ? file : "";
}

static std::string readPacked(Context, const std::string& path) {
    std::string text;
    World::current().readFile("data/" + path, text);
    return text;
}

const JavaClass storage("com.velmoragames.plugins.utilities.Util",
                        {
                            {"getAppDataDir", [](Context) { return appFolder(); }},
                            {"getExternalStoragePath", [](Context) { return sharedFolder(); }},
                            {"getExternalStoragePath", sharedFolder},
                            {"readFileFromExternalStorage", readShared},
                            {"writeFileInExternalStorage", writeShared},
                            {"readFileFromAsset", readPacked},
                        });

// The share sheet. The only app that it offers keeps everything in the shared storage.
static void send(Context, const std::string& picture, const std::string& subject, const std::string&,
                 const std::string& words) {
    Question::ask(words, {"SHARE", "CANCEL", ""}, [=](int button) {
        if (button != 0 || sharedFolder().empty()) return;
        std::error_code none;   // the picture may be missing: then the words go alone
        fs::create_directories(sharedFolder());
        fs::copy_file(picture, sharedFile(fs::path(picture).filename()), fs::copy_options::overwrite_existing, none);
        Phone::current().note("shared/posts.txt", subject + ": " + words);
    });
}

const JavaClass intent("android.content.Intent", {{"send", send}});
