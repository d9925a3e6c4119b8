// One running game: its objects, tasks, clocks and random numbers.
// Whoever runs a game makes a World and steps it; game code uses scene.h instead.
#pragma once

#include "core/app.h"
#include "core/log.h"
#include "core/object.h"
#include "core/random.h"
#include "core/scene.h"
#include "core/settings.h"
#include "core/time.h"

#include <functional>
#include <memory>
#include <mutex>
#include <unordered_map>
#include <unordered_set>

namespace engine {

class Physics;
struct ComingScene;

struct Clocks {
    std::function<double()> real = {};        // seconds; steady
    std::function<std::int64_t()> utc = {};   // milliseconds since 1970
    std::function<int()> localOffset = {};    // minutes
    std::function<Uptime()> uptime = {};
};

struct WorldOptions {
    std::string folder = ".";        // holds scenes/
    std::string settingsFile = {};   // where stored settings are kept; empty: nowhere
    std::uint64_t seed = 1;
    Clocks clocks = {};                                 // those left out are the machine's
    std::function<void(const Report&)> onReport = {};   // besides being kept; the default writes to the console
};

class World {
public:
    static constexpr float frameLength = 1.f / 60;

    explicit World(WorldOptions options = {});
    ~World();
    World(const World&) = delete;

    static World& current();
    static bool exists();

    void step();   // one frame

    // Scenes and templates are files of the folder; a test may give their text instead.
    void addFile(const std::string& path, const std::string& text) { texts_[path] = text; }
    void addScene(const std::string& name, const std::string& json) { addFile("scenes/" + name + ".json", json); }
    void addTemplate(const std::string& name, const std::string& json) { addFile("scenes/templates/" + name + ".json", json); }
    bool readFile(const std::string& path, std::string& text) const;   // false: there is none
    void loadScene(const std::string& name);                           // at once: only between frames
    void loadSceneAtFrameEnd(const std::string& name) { nextScene_ = name; }
    std::string sceneName(int index) const;   // by the list in game.json
    Ref<SceneLoad> loadInBackground(const std::string& name);
    const std::string& sceneName() const { return sceneName_; }
    const std::string& folder() const { return options_.folder; }

    Object* make(std::string name, Object* parent = nullptr);
    Object* clone(Object* original, Object* parent = nullptr);
    Object* templateNamed(const std::string& name);   // none, and told so, when there is no such file
    void forgetTemplates();                           // they are read anew, for those who edit them meanwhile
    Object* find(std::string_view path, Hidden hidden = Hidden::Skip) const;
    const std::vector<Object*>& roots() const { return roots_; }
    void keepAcrossScenes(Object* object);

    int layerNamed(std::string_view name);   // a new name takes the next free number

    // What the window tells the game.
    void setFocused(bool focused);
    void setPaused(bool paused);   // hidden or shown
    void quit();
    bool isQuitting() const { return quitting_; }

    std::int64_t frame() const { return frame_; }
    double gameSeconds() const { return double(frame_) / 60; }
    double sceneSeconds() const { return double(frame_ - sceneFrame_) / 60; }
    double realSeconds() const { return realNow_; }
    const Clocks& clocks() const { return options_.clocks; }

    const std::vector<Report>& reports() const { return reports_; }
    int errors() const { return errors_; }

    Physics& physics() { return *physics_; }

    Random random, effectsRandom;
    App app;
    Settings settings;

private:
    friend class Object;
    friend class Component;
    friend class RunningTask;
    friend struct Wait;
    friend struct Cloner;
    friend struct SceneBuilder;
    friend struct ComingScene;
    friend void report(Severity severity, const std::string& text);

    struct StepList {
        std::vector<Component*> running, joining;
        std::uint8_t bit;
        std::uint32_t step;
    };

    void readGameFile();
    void buildComing();
    void show(ComingScene& scene);
    void wake(const std::vector<Object*>& objects);
    void settle(std::size_t first);
    Object* copy(Object* original);   // not yet in the scene
    Object* enter(Object* object, Object* parent);

    void join(Component* component);
    void runStarts();
    void runList(StepList& list, void (Component::*step)(), const char* name);
    void runTasks(bool frameEnd);
    TaskRef start(Component& host, Task task);
    void endTasks(const Component& host, std::string_view method);   // all, if no method is named
    void sweep();
    void retire(Object* object);
    template<class Call> void tellAll(const char* step, Call call);
    static Object* findBelow(const std::vector<Object*>& objects, std::string_view path, Hidden hidden);
    static Object* findDeep(const std::vector<Object*>& objects, std::string_view path, Hidden hidden);

    WorldOptions options_;
    std::mutex reportLock_;
    std::vector<Report> reports_;
    std::unordered_set<std::string> told_;
    int errors_ = 0;

    std::int64_t frame_ = 0, sceneFrame_ = 0;
    double fixedDebt_ = 0;
    double realStart_ = 0, realNow_ = 0;
    bool quitting_ = false;

    std::vector<Object*> roots_;
    std::unordered_map<std::string, Object*> templateNamed_;
    std::unordered_map<std::string, std::string> texts_;   // given instead of files
    std::vector<std::string> layers_{"Default"}, scenes_;
    std::string sceneName_, nextScene_;
    std::vector<std::shared_ptr<ComingScene>> coming_;
    std::unordered_set<std::string> building_;   // templates, to notice one that holds itself

    std::vector<Component*> changed_;   // their objects were just shown or hidden
    std::vector<Component*> starting_, startingNow_;
    StepList fixed_{{}, {}, 1, FixedStep}, frameSteps_{{}, {}, 2, FrameStep}, late_{{}, {}, 4, LateStep};
    std::vector<std::unique_ptr<RunningTask>> tasks_;
    std::vector<Object*> dying_, dead_;
    std::vector<Component*> removed_, deadComponents_;
    std::uint32_t copies_ = 0;

    std::unique_ptr<Physics> physics_;
};

}   // namespace engine
