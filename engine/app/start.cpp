// From the program's words to a running game.
#include "app/program.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <ifaddrs.h>
#include <langinfo.h>
#include <net/if.h>
#include <unistd.h>
#include <algorithm>
#include <clocale>
#include <ctime>
#include <fstream>
#include <random>
#include <sstream>

namespace engine {

constexpr std::int64_t seededDate = 1'780'300'800'000;   // on which rides with a seed begin: 1 June 2026, 8:00

// The models that the game's files name, so that they can be read together.
static std::vector<std::string> modelsNamedIn(const std::filesystem::path& folder) {
    std::vector<std::string> names;
    std::error_code none;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder, none)) {
        if (file.path().extension() != ".json") continue;
        std::ifstream in(file.path());
        const std::string text(std::istreambuf_iterator<char>(in), {});
        for (std::size_t end = 0; (end = text.find(".glb\"", end)) != text.npos; ++end) {
            const std::size_t begin = text.rfind('"', end) + 1;
            names.push_back(text.substr(begin, end + 4 - begin));
        }
    }
    std::sort(names.begin(), names.end());
    names.erase(std::unique(names.begin(), names.end()), names.end());
    return names;
}

// The beginning.

Program::Program(const Game& game)
    : files(option("files") ? *option("files") : game.files),
      assets(option("assets") ? *option("assets") : game.assets),
      game_(game),
      headless_(option("headless") || option("check")),
      fast_(option("fast")),
      saved_(game.title) {
    if (!headless_ || option("shot") || option("profile")) openScreen();
    if (screen_) renderer_ = std::make_unique<picture::Renderer>(screen_->width, screen_->height, assets / "models");
    stage_ = std::make_unique<Stage>(assets, renderer_.get());
    const std::string* record = option("record");
    mixer_ = std::make_unique<Mixer>(assets / "sounds",
                                     record      ? SoundOutput::File
                                     : headless_ ? SoundOutput::None
                                                 : SoundOutput::Device,
                                     record ? *record : "");
    interface_ = std::make_unique<Interface>(assets);
    world_ = std::make_unique<World>(worldOptions());
    describeMachine();
    fit();
    if (renderer_) {
        canvas_ = std::make_unique<Canvas>(*interface_);
        glReleaseShaderCompiler();   // no shader is made later
        stage_->load(modelsNamedIn(files / "scenes"));
    }
    if (const std::string* touches = option("touch")) gestures_ = Gestures(*touches);
    if (const std::string* shot = option("shot")) planShots(*shot);
    end_ = numberOption("for", end_);
}

// "ride.png@1.5,3": a single one keeps its name, else the time joins it.
void Program::planShots(const std::string& wish) {
    const std::size_t at = wish.find('@');
    const std::filesystem::path file = wish.substr(0, at);
    std::istringstream times(at == wish.npos ? std::to_string(numberOption("for", 1)) : wish.substr(at + 1));
    const bool several = wish.find(',') != wish.npos;
    for (std::string time; std::getline(times, time, ',');) {
        const std::string name = file.stem().string() + (several ? "_" + time : "") + file.extension().string();
        shots_.push_back({std::strtod(time.c_str(), nullptr), std::filesystem::path(file).replace_filename(name)});
    }
    std::stable_sort(shots_.begin(), shots_.end(), [](const Shot& a, const Shot& b) { return a.time < b.time; });
    if (headless_ && !shots_.empty()) end_ = shots_.back().time + World::frameLength;
}

// As tall as a small display allows; on a large one it still leaves room for others. A tenth is for the title bar and
// the desktop's panels, whose height nobody tells under Wayland.
static int usualHeight(bool headless) {
    constexpr int usual = 1280;
    SDL_Rect room;
    const bool hasRoom =
        !headless && SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GetDisplayUsableBounds(0, &room) == 0;
    return hasRoom ? std::clamp(usual, room.h * 17 / 20, room.h * 9 / 10) : usual;
}

void Program::openScreen() {
    int height = usualHeight(headless_), width = height * 9 / 16;
    if (const std::string* size = option("size")) std::sscanf(size->c_str(), "%dx%d", &width, &height);
    if (headless_) return void(screen_ = std::make_unique<picture::Screen>(width, height));
    screen_ = std::make_unique<picture::Screen>(game_.title, width, height);
    if (!game_.icon.empty()) screen_->setIcon(picture::Image::read(assets / game_.icon));
}

// With a seed, or when it runs faster than time, the game lives by its own clocks.
WorldOptions Program::worldOptions() {
    WorldOptions options;
    options.folder = files;
    options.settingsFile = saved_.path / "settings.json";
    options.seed = option("seed") ? std::uint64_t(numberOption("seed", 1)) : std::random_device()();
    if (!option("seed") && !fast_) return options;
    const std::int64_t date = option("seed") ? seededDate : std::time(nullptr) * 1000;
    options.clocks.real = [this] { return double(steps_) / 60; };
    options.clocks.utc = [this, date] { return date + steps_ * 1000 / 60; };
    options.clocks.uptime = [this, date] { return Uptime{std::to_string(date), steps_ * 1000 / 60}; };
    if (option("seed")) options.clocks.localOffset = [] { return 0; };
    return options;
}

// Any way out but the machine's own.
static bool hasNetwork() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return true;
    bool found = false;
    for (const ifaddrs* one = all; one && !found; one = one->ifa_next)
        found = one->ifa_addr && one->ifa_addr->sa_family != AF_PACKET && one->ifa_flags & IFF_RUNNING &&
                !(one->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(all);
    return found;
}

void Program::lookForNetwork() { world_->app.online = option("online") || (!option("offline") && hasNetwork()); }

// By its English name, as servers know it. The plain locale "C" has none.
static std::string systemLanguage() {
    std::setlocale(LC_IDENTIFICATION, std::setlocale(LC_MESSAGES, ""));
    std::setlocale(LC_MESSAGES, "C");   // what goes wrong is told in English
    const std::string name = nl_langinfo(_NL_IDENTIFICATION_LANGUAGE);
    if (name.empty()) return "English";
    if (name.starts_with("Norwegian")) return "Norwegian";   // "Norwegian Nynorsk"
    return name.substr(name.rfind(' ') + 1);                 // "Brazilian Portuguese"
}

void Program::describeMachine() {
    App& app = world_->app;
    lookForNetwork();
    app.language = systemLanguage();
    app.dataFolder = saved_.path;
    app.memoryMegabytes = int(sysconf(_SC_PHYS_PAGES) * (sysconf(_SC_PAGE_SIZE) / 1024) / 1024);
    if (SDL_DisplayMode display; !headless_ && SDL_GetDesktopDisplayMode(0, &display) == 0)
        app.displayHeight = display.h;
    if (renderer_) app.graphicsChip = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    app.onQuit.add(this, [this] { left_ = true; });
    app.onOpenAddress.add(this, [this](const std::string& address) {   // it may come from outside: pages only
        const bool isPage = address.starts_with("https://") || address.starts_with("http://");
        if (!headless_ && isPage) SDL_OpenURL(address.c_str());
    });
}

}   // namespace engine
