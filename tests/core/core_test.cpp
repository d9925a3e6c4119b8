#include "../folder.h"
#include "core/json.h"
#include "core/world.h"
#include "core/xml.h"
#include "engine.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {

struct Game {
    double now = 0;
    std::vector<Report> told;
    World world{{.folder = "none",
                 .clocks = {.real = [this] { return now; }},
                 .onReport = [this](const Report& report) { told.push_back(report); }}};

    void play(int frames) {
        for (; frames > 0; --frames) now += frameTime(), world.step();
    }
    void show(const std::string& scene) {
        world.addScene("Test", scene);
        world.loadScene("Test");
    }
    std::string faults() const {
        std::string all;
        for (const Report& report : told)
            if (report.severity != Severity::Note) all += report.text + "\n";
        return all;
    }
};

// Writes down its steps, and does something on one of them.
struct Witness : Component {
    STATIC(std::string, steps);
    STATIC(std::string, actOn);
    STATIC(std::function<void(Witness&)>, act);
    FIELD(std::string, id);

    void note(const std::string& step) {
        steps += id + "." + step + " ";
        if (id + "." + step == actOn) std::exchange(act, nullptr)(*this);
    }
    void onCreate() override { note("create"); }
    void onEnable() override { note("enable"); }
    void onStart() override { note("start"); }
    void onFrame() override { note("frame"); }
    void onLateFrame() override { note("late"); }
    void onDisable() override { note("disable"); }
    void onDestroy() override { note("destroy"); }
    void onTriggerEnter(Collider& other) override { note("enter:" + other.object->name()); }
    void onTriggerExit(Collider& other) override { note("exit:" + other.object->name()); }
};
COMPONENT(Witness);

const char* const family = R"([{"name": "Parent", "Witness": {"id": "p"}, "children": [
    {"name": "A", "Witness": {"id": "a"}}, {"name": "B", "Witness": {"id": "b"}}]}])";

std::string takeSteps() { return std::exchange(Witness::steps, ""); }

}   // namespace

TEST(LifeCycle, StepsRunInOrderParentsFirst) {
    Game game;
    game.show(family);
    EXPECT_EQ(takeSteps(), "p.create a.create b.create p.enable a.enable b.enable ");
    game.play(1);
    EXPECT_EQ(takeSteps(), "p.start a.start b.start p.frame a.frame b.frame p.late a.late b.late ");
    findObject("Parent")->setActive(false);
    game.play(1);
    EXPECT_EQ(takeSteps(), "p.disable a.disable b.disable ");
    findObject("Parent");
    game.world.find("Parent", Hidden::Include)->setActive(true);
    findObject("A")->destroy();
    findObject("B")->get<Witness>()->setEnabled(false);
    game.play(1);
    EXPECT_EQ(takeSteps(), "p.enable a.enable b.enable b.disable p.frame a.frame p.late a.late a.disable a.destroy ");
}

TEST(LifeCycle, AChildHiddenByItsParentsEnableStepIsPassedOver) {
    Game game;
    Witness::actOn = "p.enable";
    Witness::act = [](Witness& parent) { parent.object->child("A")->setActive(false); };
    game.show(family);
    game.play(1);
    EXPECT_EQ(takeSteps(),
              "p.create a.create b.create p.enable b.enable p.start b.start p.frame b.frame p.late b.late ");
}

// Each deed in each step once; chaos_test.cpp mixes them.
TEST(LifeCycle, StepsMayHideMoveAndDestroy) {
    const std::vector<std::function<void(Witness&)>> deeds = {
        [](Witness& self) { self.object->destroyNow(); },
        [](Witness& self) { self.object->destroy(); },
        [](Witness& self) { self.remove(); },
        [](Witness& self) {
            self.object->setActive(false);
            self.object->setActive(true);
        },
        [](Witness& self) {
            if (Object* a = self.object->child("A")) a->setParent(nullptr);
        },
        [](Witness& self) { clone(self.object); },
        [](Witness& self) {
            if (Object* parent = self.object->parent()) parent->destroyNow();
        },
        [](Witness&) { throw std::runtime_error("on purpose"); },
        [](Witness&) { loadScene("Test"); },
    };
    for (const char* step : {"create", "enable", "start", "frame", "late", "disable", "destroy"})
        for (const std::string who : {"p.", "a."})
            for (const auto& deed : deeds) {
                Game game;
                Witness::actOn = who + step;
                Witness::act = deed;
                game.show(family);
                game.play(2);
                for (Object* root : std::vector(game.world.roots())) root->setActive(false);
                for (Object* root : std::vector(game.world.roots())) root->destroy();
                game.play(2);
                EXPECT_FALSE(Witness::act) << who << step << " never ran";
            }
}

TEST(LifeCycle, AFailingStepIsToldOnceWithItsPlace) {
    struct Failing {
        static void act(Witness&) { throw std::runtime_error("no luck"); }
    };
    Game game;
    game.show(family);
    for (int i = 0; i < 3; ++i) {
        Witness::actOn = "a.frame";
        Witness::act = Failing::act;
        game.play(1);
    }
    EXPECT_EQ(game.faults(), "Parent/A: Witness.onFrame: no luck\n");
    EXPECT_EQ(game.world.errors(), 1);
}

TEST(LifeCycle, TheApplicationReachesWhatIsActive) {
    struct Listener : Witness {
        void onAppFocus(bool focused) override { note(focused ? "focus" : "blur"); }
        void onAppPause(bool paused) override { note(paused ? "pause" : "resume"); }
        void onAppQuit() override { note("quit"); }
    };
    static const ComponentType type = describe<Listener>();
    Game game;
    Object* hidden = makeObject("Hidden");
    for (Object* object : {makeObject("A"), hidden}) static_cast<Listener*>(object->add(type))->id = object->name();
    hidden->setActive(false);
    takeSteps();
    game.world.setFocused(false);
    EXPECT_FALSE(app().focused);
    game.world.setPaused(true);
    game.world.quit();
    game.world.quit();
    EXPECT_EQ(takeSteps(), "A.blur A.pause A.quit ");
}

TEST(References, ReadAsNoneOnceTheTargetIsGone) {
    Game game;
    game.show(family);
    const Ref<Witness> a = findObject("A")->get<Witness>();
    const Ref<Object> parent = findObject("Parent");
    parent->destroy();
    EXPECT_TRUE(a);
    game.play(1);
    EXPECT_FALSE(a);
    EXPECT_EQ(parent, nullptr);
    EXPECT_THROW(a->note(""), std::runtime_error);
    try {
        findObject("Parent")->name();
        ADD_FAILURE();
    } catch (const std::exception& failure) {
        EXPECT_STREQ(failure.what(), "there is no Object Parent");
    }
    EXPECT_THROW(makeObject("Empty")->get<Witness>()->note(""), std::runtime_error);
}

TEST(Scenes, MayBeWrittenInSeveralFiles) {
    Game game;
    game.world.addScene("Town/Houses", R"([{"name": "House", "Witness": {"id": "h", "colour": 1}}])");
    game.show(R"([{"name": "Road"}, "Town/Houses", {"name": "Sky"}])");
    ASSERT_EQ(game.world.roots().size(), 3u);
    EXPECT_EQ(game.world.roots()[1]->name(), "House");
    EXPECT_EQ(game.faults(), "scenes/Town/Houses.json: House.Witness.colour: no such field\n");
}

TEST(Scenes, LeaveWhatIsKept) {
    Game game;
    game.world.addTemplate("Sky", R"({"name": "Sky", "kept": true})");
    game.show(R"([{"template": "Sky"}, {"name": "Road", "kept": true}, {"name": "House"}])");
    game.show("[]");
    EXPECT_TRUE(findObject("Sky") && findObject("Road"));
    EXPECT_FALSE(findObject("House"));
}

// Statics.

TEST(Statics, AreFreshForEachGame) {
    {
        Game game;
        game.show(family);
        EXPECT_FALSE(Witness::steps.empty());
    }
    Game game;
    EXPECT_TRUE(Witness::steps.empty());
}

// Tasks.

namespace {

struct Worker : Component {
    std::string log;
    Event<int> done;

    Task count(int from) {
        for (int i = from;; ++i) {
            log += std::to_string(i) + " ";
            co_await nextFrame();
        }
    }
    Task hideSelf() {
        co_await nextFrame();
        object->setActive(false);
        log += "finished ";
        co_await nextFrame();
        log += "never ";
    }
    Task stopSelf() {
        co_await nextFrame();
        stopTask<&Worker::stopSelf>();
        log += "finished ";
        co_await nextFrame();
        log += "never ";
    }
    Task part(double time) {
        co_await seconds(time);
        log += "part ";
    }
    Task whole() {
        co_await part(0.1);
        co_await part(0);
        log += "whole ";
    }
    Task failing() {
        co_await nextFrame();
        co_await failingPart();
    }
    Task failingPart() {
        co_await nextFrame();
        throw std::runtime_error("no luck");
    }
};
COMPONENT(Worker);

}   // namespace

TEST(Tasks, RunAtOnceAndStopByNameOrHandle) {
    Game game;
    auto* worker = makeObject("W")->add<Worker>();
    worker->startTask(worker->count(1));
    const TaskRef second = worker->startTask(worker->count(11));
    EXPECT_EQ(worker->log, "1 11 ");
    game.play(1);
    worker->stopTask(second);
    game.play(1);
    EXPECT_EQ(worker->log, "1 11 2 12 3 ");
    EXPECT_FALSE(second);
    worker->startTask(worker->count(21));
    worker->stopTask<&Worker::count>();
    game.play(2);
    EXPECT_EQ(worker->log, "1 11 2 12 3 21 ");
}

TEST(Tasks, EndWithTheirObjectsActivity) {
    Game game;
    auto* worker = makeObject("W")->add<Worker>();
    worker->startTask(worker->hideSelf());
    game.play(3);
    worker->startTask(worker->count(1));   // on a hidden object: nothing happens
    worker->object->setActive(true);
    game.play(3);
    worker->startTask(worker->stopSelf());
    game.play(3);
    EXPECT_EQ(worker->log, "finished finished ");

    // A task of one component that another one runs ends with either.
    auto* host = makeObject("Host")->add<Worker>();
    const TaskRef task = host->startTask(worker->count(1));
    worker->object->destroy();
    game.play(2);
    EXPECT_FALSE(task);
}

TEST(Tasks, WaitForTimePartsAndConditions) {
    Game game;
    auto* worker = makeObject("W")->add<Worker>();
    worker->startTask(worker->whole());
    game.play(5);
    EXPECT_EQ(worker->log, "");
    game.play(1);
    EXPECT_EQ(worker->log, "part ");
    game.play(1);
    EXPECT_EQ(worker->log, "part part whole ");

    bool ready = false;
    worker->startTask([&]() -> Task {
        co_await until([&] { return ready; });
        worker->log += "ready ";
        co_await realSeconds(1);
        worker->log += "later";
    });
    game.play(2);
    ready = true;
    game.play(1);
    EXPECT_TRUE(worker->log.ends_with("ready "));
    game.now += 1;
    game.play(1);
    EXPECT_TRUE(worker->log.ends_with("later"));

    worker->startTask(worker->failing());
    game.play(3);
    EXPECT_EQ(game.faults(), "W: Worker.failing: no luck\n");
}

// Events and messages.

TEST(Events, ListenersMayChangeWhileTheEventIsRaised) {
    Game game;
    struct Listener : Worker {
        Event<int>* event = nullptr;
        Listener* other = nullptr;
        void hear(int value) {
            log += std::to_string(value);
            if (!other) return;
            event->remove(this, &Listener::hear);
            event->remove(other, &Listener::hear);
            event->add(this, &Listener::again);
        }
        void again(int value) { log += "again" + std::to_string(value); }
    };
    struct Heir : Listener {
        void leave(Event<int>& event) { event.remove(this, &Heir::hear); }   // which its base has added
    };
    Event<int> event;
    Listener a, b, c;
    a.event = &event, a.other = &b;
    for (Listener* one : {&a, &b, &c, &a, &c}) event.add(one, &Listener::hear);
    event(1);
    event(2);
    EXPECT_EQ(a.log + " " + b.log + " " + c.log, "1again2  12");
    {
        Listener gone;
        event.add(&gone, [&gone](int) { gone.log += "x"; });
    }
    Heir heir;
    event.add(static_cast<Listener*>(&heir), &Listener::hear);
    heir.leave(event);
    event(3);
    EXPECT_EQ(heir.log, "");
}

namespace {

struct Button : Component {
    std::string log;
    MESSAGE(OnClick)() { log += "click "; }
    MESSAGE(OnPress)(bool down) { log += down ? "down " : "up "; }
    MESSAGE(OnText)(const std::string& text) { log += text; }
};
COMPONENT(Button);

}   // namespace

TEST(Messages, ReachMethodsByName) {
    Game game;
    auto* button = makeObject("B")->add<Button>();
    button->object->send("OnClick");
    button->object->send("OnPress", true);
    button->object->send("OnText", "text");
    button->object->send("OnNothing");
    button->object->send("OnPress");
    EXPECT_EQ(button->log, "click down text");
    EXPECT_EQ(game.faults(), "B: the message OnPress came without a fitting value\n");
}

// Files.

namespace {

struct Row {
    FIELD(Ref<Object>, title);
    FIELD(int, stars) = 3;
};

struct Panel : Component {
    enum class Mode { None = -1, Small, Large = 5 };
    FIELD(Mode, mode) = Mode::Small;
    FIELD(std::vector<Row>, rows);
    FIELD(Ref<Button>, button);
    FIELD(Ref<Panel>, outside);
    FIELD(Color, color);
    FIELD(float, unset);
    Ref<Object> notCopied;
};
COMPONENT(Panel);

struct BigPanel : Panel {
    FIELD(Vector3, size);
};
COMPONENT(BigPanel);

}   // namespace

TEST(Files, CopiesKeepTheirReferencesInside) {
    Game game;
    game.world.addTemplate("Panel", R"({"children": [
        {"name": "Row", "children": [{"name": "Title"}]},
        {"name": "Ok", "Button": {}}],
        "BigPanel": {"mode": "Large", "rows": [{"title": "Row/Title"}, {"stars": 1}], "button": "Ok",
                     "color": "#ff0000", "size": {"x": 1, "y": 2, "z": 3}}})");
    game.show(R"([{"name": "Main", "Panel": {}}, {"name": "Mine", "template": "Panel", "BigPanel": {"outside": "Main"},
                   "children": [{"name": "Ok", "active": false}]}])");
    auto original = templateNamed("Panel")->get<BigPanel>();
    original->unset = 4;   // what is written to a template is taken over
    const auto copy = clone(original);
    EXPECT_EQ(copy->object->name(), "Panel(Clone)");
    EXPECT_EQ(copy->rows[0].title, copy->object->child("Row/Title"));
    EXPECT_EQ(copy->rows[1].stars, 1);
    EXPECT_EQ(copy->button, copy->object->child("Ok")->get<Button>());
    EXPECT_EQ(copy->mode, Panel::Mode::Large);
    EXPECT_EQ(copy->size, Vector3(1, 2, 3));
    EXPECT_EQ(copy->unset, 4);

    auto mine = findObject("Mine")->get<Panel>();
    EXPECT_EQ(mine->outside, findObject("Main")->get<Panel>());
    EXPECT_FALSE(mine->button->object->isActive());
    EXPECT_EQ(clone(mine)->outside, mine->outside);
    EXPECT_EQ(game.faults(), "");
}

TEST(Files, WhatDoesNotFitIsNamedAndTheRestIsBuilt) {
    Game game;
    game.world.addTemplate("Snake", R"({"children": [{"template": "Snake"}]})");
    game.world.addScene("Broken", "[\n{,}]");
    game.show(R"([{"name": "A", "Panel": {"mode": "Huge", "colour": 1, "rows": [{"stars": "many"}], "button": "Ok",
                   "outside": "B", "unset": 2}, "Pannel": {}, "at": [1, 2]},
                  {"name": "B", "template": "Snake"}, 7, {"name": "C", "template": "Nothing"}])");
    EXPECT_EQ(findObject("A")->get<Panel>()->unset, 2);
    EXPECT_TRUE(findObject("C"));
    game.world.loadScene("Broken");
    EXPECT_TRUE(findObject("A"));
    EXPECT_EQ(game.faults(),
              "scenes/Test.json: A.Panel.mode: expected one of None, Small, Large, found \"Huge\"\n"
              "scenes/Test.json: A.Panel.colour: no such field\n"
              "scenes/Test.json: A.Panel.rows.0.stars: expected a whole number, found \"many\"\n"
              "scenes/Test.json: A.Pannel: no such component\n"
              "scenes/Test.json: A.at: expected a list of 3 numbers, found a list of 2\n"
              "scenes/templates/Snake.json: the template holds itself\n"
              "scenes/Test.json: 2: expected an object, found 7\n"
              "there is no file scenes/templates/Nothing.json\n"
              "scenes/Test.json: A.Panel.button: there is no object \"Ok\"\n"
              "scenes/Test.json: A.Panel.outside: \"B\" has no Panel\n"
              "scenes/Broken.json:2: syntax error while parsing object key - unexpected ','; expected string literal\n"
              "scenes/Broken.json can't be read\n");
}

// Whatever is in the files, the game stands.
TEST(Files, MayBeDamagedAnywhere) {
    const std::string scene = R"([{"name": "A", "at": [1, 2, 3], "Panel": {"mode": "Large", "color": "#ff0000",
        "rows": [{"title": "Row/Title"}, {"stars": 1}], "outside": "B"}, "BoxCollider": [{"size": [1, 2, 1]}, {}]},
        {"name": "B", "template": "P", "scale": 2, "children": [{"name": "Row", "active": false}]}])";
    const std::string part = R"({"children": [{"name": "Row", "children": [{"name": "Title"}]}],
        "Panel": {"outside": ".", "rows": [{"title": "@P"}]}, "CapsuleCollider": {"axis": "Z", "height": 2}})";
    Random chance(3);
    const auto damaged = [&](std::string text) {
        for (int times = chance.range(0, 4); times > 0; --times) {
            const int at = chance.range(0, int(text.size())), size = chance.range(1, 20);
            if (times % 2)
                text.erase(at, size);
            else
                text.insert(at, text.substr(chance.range(0, int(text.size())), size));
        }
        return text;
    };
    int built = 0;
    for (int round = 0; round < 1000; ++round) {
        Game game;
        game.world.addTemplate("P", damaged(part));
        game.show(damaged(scene));
        game.play(2);
        for (Object* object : std::vector(game.world.roots())) clone(object);
        castRay(zero, forward);
        built += !game.world.roots().empty();
    }
    EXPECT_GT(built, 200);
}

TEST(Files, RecordsAreReadAndWrittenByFieldName) {
    struct Mission {
        enum class Level { Easy, Hard = 7 };
        FIELD(int, id);
        FIELD(std::string, text) = "none";
        FIELD(Level, level) = Level::Easy;
        FIELD(std::vector<float>, goals);
    };
    std::vector<Mission> missions;
    EXPECT_TRUE(
        fromJson(R"([{"id": 1.0, "level": "Hard", "goals": [0.1, 1e2]}, {"level": 7, "text": null}])", missions));
    EXPECT_EQ(missions[0].level, missions[1].level);
    EXPECT_EQ(toJson(missions),
              R"([{"id":1,"text":"none","level":7,"goals":[0.1,100.0]},{"id":0,"text":"none","level":7,"goals":[]}])");
    EXPECT_EQ(toJson(missions[0], false), R"({"id":1,"level":7,"goals":[0.1,100.0]})");
}

TEST(Files, SettingsOutliveTheGameAndADamagedFile) {
    const std::string file = ownFolder() / "settings.json";
    std::remove(file.c_str());
    {
        World world{{.folder = "none", .settingsFile = file}};
        settings().set("coins", 7);
        settings().set("volume", 0.3f);
        settings().set("name", "Märvek");
        for (int i = 0; i < 60; ++i) world.step();
        EXPECT_TRUE(std::ifstream(file));   // also without an orderly end
    }
    {
        World world{{.folder = "none", .settingsFile = file}};
        EXPECT_EQ(settings().getInt("coins"), 7);
        EXPECT_EQ(settings().getFloat("volume"), 0.3f);
        EXPECT_EQ(settings().getText("name"), "Märvek");
        EXPECT_EQ(settings().getInt("none", 4), 4);
    }
}

// Neither a damaged file nor one that can't be opened costs the player more than his last change.
TEST(Files, SettingsAreNeverWrittenOverUnread) {
    namespace fs = std::filesystem;
    const fs::path folder = ownFolder() / "unread", file = folder / "settings.json";
    fs::create_directories(folder);
    const auto start = [&](int coins) {   // an evening's play: what was there, and one more
        Game quiet;                       // its list of reports stands in for the console
        quiet.world.settings.open(file);
        EXPECT_EQ(settings().getInt("coins"), coins);
        settings().set("coins", coins + 1);
        settings().save();
    };
    start(0);
    start(1);
    for (const char* damage : {"", "{\"coins\": 7"}) {
        std::ofstream(file) << damage;
        start(1);   // as it was before the last save
    }
    EXPECT_TRUE(fs::exists(folder / "settings.json.damaged"));
    EXPECT_TRUE(fs::exists(folder / "settings.json.damaged2"));

    fs::rename(file, folder / "aside");
    fs::create_directory(file);   // which can't be read as a file
    start(0);
    EXPECT_TRUE(fs::is_directory(file));
    fs::remove(file);
    fs::rename(folder / "aside", file);
    start(2);
}

TEST(Files, ForeignTextsCostLittle) {
    Game quiet;
    std::vector<std::string> words;
    EXPECT_TRUE(fromJson("[\"M\xe4rvek\", \"rides\"]", words));   // a letter of another alphabet's
    EXPECT_EQ(words, (std::vector<std::string>{"M\xef\xbf\xbdrvek", "rides"}));
    std::string record = "{", list = "[";
    for (int i = 0; i < 200'000; ++i) record += "\"" + std::to_string(i) + "\": 0, ";
    for (int i = 0; i < 900'000; ++i) list += "[],";
    std::map<std::string, int> numbers;
    EXPECT_FALSE(fromJson(record + "\"end\": 1}", numbers));
    EXPECT_FALSE(fromJson(list + "[]]", words));
}

TEST(Files, ASceneComesWhileTheOldOneGoesOn) {
    Game game;
    game.show(family);
    std::string objects = R"([{"name": "Last", "Witness": {"id": "new"}})";
    for (int i = 0; i < 1000; ++i) objects += R"(, {"name": "Filler"})";
    game.world.addScene("Next", objects + "]");
    const Ref<SceneLoad> load = loadInBackground("Next");
    load->activate = false;
    game.play(1);
    EXPECT_FALSE(load->ready);
    game.play(9);
    EXPECT_TRUE(load->ready);
    EXPECT_TRUE(findObject("Parent"));
    EXPECT_FALSE(findObject("Last"));
    load->activate = true;
    game.play(1);
    EXPECT_FALSE(load);
    EXPECT_FALSE(findObject("Parent"));
    EXPECT_TRUE(Witness::steps.ends_with("b.destroy new.create new.enable "));
    loadInBackground("Nothing");
    loadInBackground("Test");   // never shown: the game ends first
    game.play(1);
    EXPECT_EQ(game.faults(), "there is no file scenes/Nothing.json\n");
}

TEST(Files, XmlIsReadByTagPlaceAndText) {
    Game game;
    game.world.addFile("Table.xml", R"(<Table><!-- rows --><Row><Name>One &amp; only</Name><Goal> 3 </Goal></Row>
        <Part><Row><Name><b>Two</b> too</Name></Row></Part></Table>)");
    pugi::xml_document table;
    ASSERT_TRUE(parseXml(readFile("Table.xml"), "Table.xml", table));
    const auto rows = elementsNamed(table, "Row");
    ASSERT_EQ(rows.size(), 2);
    EXPECT_EQ(innerText(rows[0].child("Name")), "One & only");
    EXPECT_EQ(innerText(childAt(rows[0], 1)), " 3 ");
    EXPECT_EQ(innerText(rows[1]), "Two too");
    EXPECT_FALSE(childAt(rows[1], 1));
    EXPECT_FALSE(parseXml("<Table>\n<Row></Table>", "Bad.xml", table));
    EXPECT_TRUE(game.faults().starts_with("Bad.xml:2: ")) << game.faults();
}

TEST(Files, CurvesRunThroughTheirKeys) {
    Curve curve;
    EXPECT_TRUE(fromJson(R"({"keys": [[2, 1], [0, 0], [4, 0]]})", curve));
    EXPECT_FLOAT_EQ(curve.at(-1), 0);
    EXPECT_FLOAT_EQ(curve.at(2), 1);
    EXPECT_FLOAT_EQ(curve.at(9), 0);
    EXPECT_FLOAT_EQ(curve.at(1), curve.at(3));
    EXPECT_FLOAT_EQ(Curve({{0, 0}, {2, 2}, {4, 4}}).at(2.5f), 2.5f);
}

// Places.

TEST(Places, SurviveParenting) {
    Game game;
    Object* parent = makeObject("Parent");
    parent->setPosition({1, 2, 3});
    parent->setAngles({0, 30, 0});
    Object* coin = makeObject("Coin");
    coin->setPosition({5, 0, -2});
    coin->setAngles({-90, 0, 0});
    coin->setParent(parent);
    EXPECT_TRUE(near(coin->position(), {5, 0, -2}));
    EXPECT_TRUE(near(coin->angles(), {-90, 0, 0}, 1e-3f));
    EXPECT_TRUE(near(coin->localAngles(), {-90, -30, 0}, 1e-3f));
    parent->setParent(coin);   // would be a circle
    coin->setParent(coin);
    EXPECT_EQ(parent->parent(), nullptr);
    EXPECT_TRUE(near(clone(coin)->position(), coin->position()));
    parent->move({0, 0, 1});
    EXPECT_TRUE(near(coin->position(), {5, 0, -1}));
    coin->setParent(nullptr);
    EXPECT_TRUE(near(coin->angles(), {-90, 0, 0}, 1e-3f));
    EXPECT_TRUE(near(fromEuler({0, 90, 0}) * forward, right));
}

// The newest piece carries all older ones, so that one object moves the whole track.
TEST(Places, StayExactAlongAnEndlessTrack) {
    constexpr float length = 55.076f;
    Game game;
    std::vector<Object*> track;
    for (int piece = 0; piece < 2000; ++piece) {
        Object* newest = makeObject("Piece");
        if (!track.empty()) {
            newest->setPosition(track.back()->position() + forward * length);
            track.back()->setParent(newest);
        }
        track.push_back(newest);
        for (int frame = 0; frame < 275; ++frame) newest->move({0, 0, -length / 275});
        if (track.size() > 8) {
            track.front()->destroyNow();
            track.erase(track.begin());
        }
        for (std::size_t i = 1; i < track.size(); ++i)
            ASSERT_NEAR(track[i]->position().z - track[i - 1]->position().z, length, 1e-4f) << piece;
    }
}

TEST(Tweens, BeginAnewAndKeepTheirRest) {
    Game game;
    game.show(R"([{"name": "Star", "ScaleTween": {"from": [0, 0, 0], "to": [2, 2, 2], "duration": 0.1}}])");
    const Ref<Object> star = findObject("Star");
    game.play(10);
    EXPECT_EQ(star->localScale(), Vector3(2));
    star->get<ScaleTween>()->replay();
    EXPECT_EQ(star->localScale(), Vector3(0));
    game.play(10);
    punchScale(star, {0.2f, 0.2f, 0}, 0.1f);
    game.play(3);
    punchScale(star, {0.2f, 0.2f, 0}, 0.1f);
    game.play(20);
    EXPECT_EQ(star->localScale(), Vector3(2));
    star->get<ScaleTween>()->onShow = true;
    star->get<ScaleTween>()->setEnabled(true);
    for (int showing = 0; showing < 2; ++showing) {
        game.play(10);
        star->setActive(false), star->setActive(true);
        EXPECT_EQ(star->localScale(), Vector3(0));
        game.play(10);
        EXPECT_EQ(star->localScale(), Vector3(2));
    }
    turnTo(star, {0, 270, 0}, 0.1f);   // the short way
    game.play(3);
    EXPECT_LT(star->localAngles().y, 0);
    game.play(10);
    EXPECT_NEAR(star->localAngles().y, -90, 1e-3);
}
