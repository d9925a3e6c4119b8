// What somebody writes behind ./play, and what it answers when that makes no sense.
#include "app/options.h"
#include "app/gestures.h"

#include <gtest/gtest.h>

#include <sstream>

using namespace engine;

static std::string answerTo(const std::string& line) {
    std::istringstream in(line);
    std::vector<std::string> words{"./play"};
    for (std::string word; in >> word;) words.push_back(word);
    std::vector<char*> all;
    for (std::string& word : words) all.push_back(word.data());
    try {
        readOptions(int(all.size()), all.data(), {{"at", "menu|run|boss"}});
        if (option("touch")) Gestures{*option("touch")};
        return "";
    } catch (const WrongOption& fault) {
        return fault.what();
    }
}

TEST(Options, SayWhatTheyWant) {
    const std::pair<const char*, const char*> lines[] = {
        {"--at run --seed 7 --size 360x640 --show model marvek", ""},
        {"--on", "there is no option --on; --help lists them"},
        {"--at", "--at wants menu, run or boss"},
        {"--at moon", "--at wants menu, run or boss, not moon"},
        {"--for ever", "--for wants a number, not ever"},
        {"--size 0x640", "--size wants WIDTHxHEIGHT, not 0x640"},
        {"--size 360x640x2", "--size wants WIDTHxHEIGHT, not 360x640x2"},
        {"--show model", "--show wants KIND NAME"},
        {"--show model --headless", "--show wants KIND NAME"},
        {"--touch nowhere.txt", "--touch wants a file that is there, or times and touches; \"nowhere.txt\" is neither"},
    };
    for (const auto& [line, answer] : lines) EXPECT_EQ(answerTo(line), answer) << line;
    readOptions(0, nullptr, {});
}
