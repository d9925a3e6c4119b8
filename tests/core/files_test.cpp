// What stands in files: fields, references, settings. Nothing in them can bring the game down.
#include "core/files.h"
#include "SmallGame.h"
#include "core/xml.h"
#include "tests/folder.h"

#include <algorithm>
#include <fstream>

#include <dlfcn.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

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
    SmallGame game;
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
    SmallGame game;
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
        SmallGame game;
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
        SmallGame quiet;                  // its list of reports stands in for the console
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

// --- A disk whose power may fail. What it wasn't told to bring to safety is lost then. ---

namespace {

struct Disk {
    int stepsLeft = -1;   // before it fails; below 0: never
    bool hasSecondNames = true;
    bool isFull = false;
    std::vector<int> unsafe;   // files

    void step() {
        if (stepsLeft-- != 0) return;
        for (const int file : unsafe)
            if (ftruncate(file, 0) != 0) continue;
        _exit(0);
    }
} disk;

template<class Function> Function* systems(const char* name) {
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, name));
}

ino_t numberOf(int file) {
    struct stat facts = {};
    fstat(file, &facts);
    return facts.st_ino;
}

}   // namespace

extern "C" ssize_t write(int file, const void* bytes, size_t size) {
    disk.step();
    if (disk.isFull) return errno = ENOSPC, -1;
    if (disk.stepsLeft >= 0) disk.unsafe.push_back(dup(file));
    return systems<ssize_t(int, const void*, size_t)>("write")(file, bytes, size);
}
extern "C" int fsync(int file) {
    disk.step();
    std::erase_if(disk.unsafe, [&](int one) { return numberOf(one) == numberOf(file); });
    return systems<int(int)>("fsync")(file);
}
extern "C" int rename(const char* from, const char* to) noexcept {
    disk.step();
    return systems<int(const char*, const char*)>("rename")(from, to);
}
extern "C" int link(const char* from, const char* to) noexcept {
    disk.step();
    if (!disk.hasSecondNames) return errno = EPERM, -1;
    return systems<int(const char*, const char*)>("link")(from, to);
}

// The first failure has damaged the file. Whenever the next one comes, a good one is there.
TEST(Files, ASecondPowerCutLosesNothingEither) {
    namespace fs = std::filesystem;
    const fs::path folder = ownFolder() / "cut", file = folder / "kept";
    SmallGame quiet;
    std::string found;
    const auto take = [&](const std::string& bytes) {
        const bool isGood = bytes == "good" || bytes == "newer";
        if (isGood) found = bytes;
        return isGood;
    };
    const auto startAndCut = [&](int steps, bool hasSecondNames) {   // false: it came to its end before
        const pid_t game = fork();
        if (game == 0) {
            disk = {steps, hasSecondNames};
            KeptFile kept;
            kept.open(file, take);
            kept.write("newer"), kept.write("newer");
            _exit(1);
        }
        int end = 0;
        waitpid(game, &end, 0);
        return WEXITSTATUS(end) == 0;
    };
    const auto damagedOnes = [&] {
        return std::ranges::count_if(fs::directory_iterator(folder), [](const fs::directory_entry& one) {
            return one.path().filename().string().starts_with("kept.damaged") && one.path().extension() != ".new";
        });
    };
    for (const bool hasSecondNames : {true, false}) {
        bool isCut = true;
        for (int steps = 0; isCut; ++steps) {
            fs::remove_all(folder), fs::create_directories(folder);
            std::ofstream(file) << "go";
            std::ofstream(file.string() + ".good") << "good";
            isCut = startAndCut(steps, hasSecondNames);
            found.clear();
            KeptFile().open(file, take);
            EXPECT_NE(found, "") << "after " << steps << " steps";
            EXPECT_EQ(damagedOnes(), 1);
        }
    }
    fs::remove_all(folder), fs::create_directories(folder);
    std::ofstream(file) << "go";   // and there is neither a good one nor room for a copy
    disk.isFull = true;
    for (int start = 0; start < 5; ++start) KeptFile().open(file, take);
    disk.isFull = false;
    EXPECT_EQ(damagedOnes(), 1);
}

TEST(Files, SettingsAreKeptThoughTheirFolderIsClearedAwayMeanwhile) {
    const std::filesystem::path folder = ownFolder() / "cleared", file = folder / "settings.json";
    SmallGame game;
    settings().open(file);
    for (const char* coins : {"7", "8"}) {
        std::filesystem::remove_all(folder);
        settings().set("coins", coins);
        settings().save();
        EXPECT_NE(contentOf(file).value_or("").find(coins), std::string::npos);
    }
    EXPECT_EQ(game.faults(), "");
}

TEST(Files, ForeignTextsCostLittle) {
    SmallGame quiet;
    std::vector<std::string> words;
    EXPECT_TRUE(fromJson("[\"M\xe4rvek\", \"rides\"]", words));   // a letter of another alphabet's
    EXPECT_EQ(words, (std::vector<std::string>{"M\xef\xbf\xbdrvek", "rides"}));
    std::string record = "{", list = "[";
    for (int i = 0; i < 200'000; ++i) record += "\"" + std::to_string(i) + "\": 0, ";
    for (int i = 0; i < 900'000; ++i) list += "[],";
    record += "\"end\": 1}";
    std::map<std::string, int> numbers;
    for (const char* before : {"", "/* \" */", "// \"\n", "/*/ \" */"})
        EXPECT_FALSE(fromJson(before + record, numbers));
    EXPECT_FALSE(fromJson(list + "[]]", words));
    int number = 0;
    EXPECT_TRUE(readJson(toJson(record), "text", kindOf<int>, &number, true));   // a text that stands for a number
    EXPECT_EQ(number, 0);
}

TEST(Files, XmlIsReadByTagPlaceAndText) {
    SmallGame game;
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
