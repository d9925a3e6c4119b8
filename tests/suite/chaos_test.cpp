// Whatever happens to a program or a file, the stores stay readable and nothing crashes or hangs.
//
//     EDITS=100000 chaos_test      as often as you like
#include "plugins/core/Codec.h"
#include "plugins/core/ObjectStorage.h"
#include "plugins/core/PluginsCloudPref.h"
#include "plugins/core/ProjectManager.h"
#include "plugins/core/QxJsonHelper.h"
#include "plugins/core/QxPlayerPref.h"
#include "plugins/core/QxPref.h"
#include "tests/SuiteTest.h"
#include "tests/rounds.h"

#include <random>

#include <sys/wait.h>

#ifdef __SANITIZE_ADDRESS__   // it finds what the others survive by luck, and has more time
constexpr int usualLives = 100, usualEdits = 100'000;
#else
constexpr int usualLives = 40, usualEdits = 20'000;
#endif

class Chaos : public SuiteTest {};

// Each life counts up in three stores, and is ended in the middle of it. Every other one may count one up first, so
// that a busy machine gets somewhere, too.
TEST_F(Chaos, KilledAtAnyMoment) {
    std::mt19937 chance(1);
    int least = 0;
    for (int life = 0; life < rounds("LIVES", usualLives); ++life) {
        int sign[2];
        ASSERT_EQ(pipe(sign), 0);
        const pid_t child = fork();
        if (child == 0) {
            PluginsCloudPref::Initialize();
            QxPref images(folder + "/images.json");
            const int first = QxPlayerPref::GetInt("count", 0);   // once more: the others may lag behind by one
            for (int i = first;; ++i) {
                QxPlayerPref::SetInt("count", i);
                PluginsCloudPref::SetStringInCloud("count", std::to_string(i));
                images.SetInt("count", i);
                QxPlayerPref::SetString("ballast" + std::to_string(i % 20), std::string(std::size_t(i % 5000), 'x'));
                if (i > first && sign[1] >= 0) close(std::exchange(sign[1], -1));
            }
        }
        close(sign[1]);
        char none;
        if (life % 2) {   // waits until the child closes its end
            ASSERT_EQ(read(sign[0], &none, 1), 0);
        }
        close(sign[0]);
        usleep(unsigned(chance() % 8000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);

        start();
        PluginsCloudPref::Initialize();
        const int count = QxPlayerPref::GetInt("count", 0);
        const int cloud = Util::ConvertStringToInt(PluginsCloudPref::GetStringFromCloud("count"), 0);
        const int images = QxPref(folder + "/images.json").GetInt("count", 0);
        ASSERT_GE(count, least) << "life " << life;
        ASSERT_TRUE(cloud == count || cloud == count - 1) << count << ", " << cloud;
        ASSERT_TRUE(images == cloud || images == cloud - 1) << cloud << ", " << images;
        ASSERT_TRUE(world->reports().empty());
        least = count;
    }
    EXPECT_GT(least, 0);
}

// A file as somebody else may send or leave it: bytes changed, doubled, lost, its end cut.
static std::string edited(std::string text, std::mt19937& chance) {
    const auto below = [&](std::size_t most) { return most ? chance() % most : 0; };
    for (std::size_t edits = 1 + below(4); edits > 0 && !text.empty(); --edits) {
        const std::size_t at = below(text.size()), length = below(std::min<std::size_t>(text.size() - at, 30));
        switch (below(6)) {
            case 0: text[at] = char(chance()); break;
            case 1: text[at] = "\0\1\xff\x7f\"{}[],"[below(10)]; break;
            case 2: text.erase(at, length); break;
            case 3: text.insert(below(text.size()), text.substr(at, length)); break;
            case 4: text.resize(at); break;
            default: text[at] = char(text[at] ^ 1 << below(8));
        }
    }
    return text;
}

TEST_F(Chaos, EditedFiles) {
    world.reset();   // its log would remember every fault
    WorldOptions quiet;
    quiet.onReport = [](const Report&) {};
    world = std::make_unique<World>(quiet);

    Value::Record record{{"int", 5}, {"long", std::int64_t(5)}, {"float", 1.5f}, {"flag", true}, {"none", {}}};
    record.push_back({"text", "some words"});
    record.push_back({"inner", Value(record)});
    record.push_back({"list", Value::List{1, "two", Value(record)}});
    const std::string stored = writeObject(record), json = QxJsonHelper::Serialize(Value(record)),
                      project = readFile("data/VelmoraGamesData/qx_plugins_config_info/qx_game_info.json"),
                      packed = *encode(json, {true, true, true}), compressed = compress(json);
    std::mt19937 chance(7);
    int readable = 0;
    for (int i = rounds("EDITS", usualEdits); i > 0; --i) {
        if (i % 1000 == 0) world = nullptr, world = std::make_unique<World>(quiet);
        if (const auto value = readObject(edited(stored, chance))) readable += writeObject(*value).size() > 0;
        if (const auto value = QxJsonHelper::Deserialize<Value>(edited(json, chance)))
            readable += !value->text().empty();
        QxJsonHelper::Deserialize<ProjectManager>(edited(project, chance));
        decode(edited(packed, chance), {true, true, true});
        decompress(edited(compressed, chance));
    }
    EXPECT_GT(readable, 0);
}

// A few bytes that ask for more than any machine has.
TEST(Hostile, SmallFilesOfEndlessContent) {
    const auto number = [](std::int32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
    const std::string head = std::string(1, '\0') + number(1) + number(-1) + number(1) + number(0), end = "\v";
    EXPECT_FALSE(readObject(head + '\x10' + number(1) + number(INT32_MAX) + '\x0e' + number(INT32_MAX) + end));
    EXPECT_FALSE(readObject(head + '\x10' + number(1) + number(1) + '\x09' + number(1) + end));   // holds itself

    std::string doubled = head;   // each list holds the next one twice
    for (int id = 1; id < 60; ++id)
        doubled += '\x10' + number(id) + number(2) + '\x09' + number(id + 1) + '\x09' + number(id + 1);
    EXPECT_FALSE(readObject(doubled + '\x10' + number(60) + number(0) + end));

    std::string libraries = head;
    for (int i = 0; i < 1'000'000; ++i) libraries += '\x0c' + number(1) + '\0';
    EXPECT_FALSE(readObject(libraries));
    EXPECT_FALSE(readObject(""));

    World world;
    const auto deep = QxJsonHelper::Deserialize<Value>(std::string(200'000, '[') + std::string(200'000, ']'));
    EXPECT_TRUE(deep);   // as far down as anybody goes
    EXPECT_LT(deep->text().size(), 300u);
}
