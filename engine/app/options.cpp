#include "app/options.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace engine {

namespace {

const std::vector<Option> engineOptions = {
    {"headless", "", "no window, no sound device, nothing on the screen"},
    {"fast", "", "as many steps as the machine can, without waiting"},
    {"for", "SECONDS", "stop after so much game time; exit code 1 if an error was logged"},
    {"seed", "N", "same seed, same touches: the same ride to the last bit"},
    {"saved", "FOLDER", "another place for saved data than ~/.local/share; `new`: a fresh one that is thrown away"},
    {"touch", "TOUCHES", "\"1.5 left; 2 up; 3 tap Play; 4 back\" or a file with such lines"},
    {"shot", "FILE", "a picture at the end, or at times: ride.png@1.5,3,10"},
    {"record", "FILE", "writes what would be heard into a WAV file"},
    {"size", "WIDTHxHEIGHT", "of the window or the picture; 720x1280"},
    {"offline", "", "the game believes that there is no network"},
    {"online", "", "the game believes that there is one"},
    {"profile", "", "what a frame costs, at the end"},
    {"show", "KIND NAME",
     "one thing alone: model marvek, clip marvek:Run, effect effects/Dust, sound Crash, thing obstacles/truck, layout "
     "widgets/Gallery; page Store or page PopUp-Share, in the real game; of the level: piece 3mA, node 3mA"},
    {"check", "", "loads all that the files hold and names each fault"},
    {"files", "FOLDER", "where scenes/ lies"},
    {"assets", "FOLDER", "where models/, sounds/ and pictures/ lie"},
    {"help", "", "this table"},
};

struct Given {
    std::string name, value;
};
std::vector<Option> known;
std::vector<Given> given;

bool isNumber(const std::string& text) {
    char* end = nullptr;
    return std::strtod(text.c_str(), &end), end != text.c_str() && !*end;
}

bool isSize(const std::string& text) {
    int width = 0, height = 0, end = 0;
    return std::sscanf(text.c_str(), "%dx%d%n", &width, &height, &end) == 2 && !text[std::size_t(end)] && width > 0 &&
           height > 0;
}

bool fits(const std::string& text, const std::string& wanted) {
    if (wanted == "SECONDS" || wanted == "N") return isNumber(text);
    if (wanted == "WIDTHxHEIGHT") return isSize(text);
    return wanted.find('|') == wanted.npos || ("|" + wanted + "|").find("|" + text + "|") != wanted.npos;
}

// "menu|run|boss": menu, run or boss.
std::string inWords(std::string wanted) {
    if (wanted == "SECONDS" || wanted == "N") return "a number";
    if (const std::size_t last = wanted.rfind('|'); last != wanted.npos) wanted.replace(last, 1, " or ");
    for (std::size_t bar; (bar = wanted.find('|')) != wanted.npos;) wanted.replace(bar, 1, ", ");
    return wanted;
}

}   // namespace

void readOptions(int count, char** words, const std::vector<Option>& own) {
    known = engineOptions;
    known.insert(known.end(), own.begin(), own.end());
    given.clear();
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        const auto match =
            std::find_if(known.begin(), known.end(), [&](const Option& one) { return word == "--" + one.name; });
        if (match == known.end()) throw WrongOption("there is no option " + std::string(word) + "; --help lists them");
        Given& now = given.emplace_back(Given{match->name, ""});
        const auto wanted = match->value.empty() ? 0 : 1 + std::count(match->value.begin(), match->value.end(), ' ');
        for (int value = 0; value < wanted; ++value) {
            if (++i == count || std::string_view(words[i]).starts_with("--"))
                throw WrongOption("--" + match->name + " wants " + inWords(match->value));
            if (value > 0) now.value += ' ';
            now.value += words[i];
        }
        if (!fits(now.value, match->value))
            throw WrongOption("--" + match->name + " wants " + inWords(match->value) + ", not " + now.value);
    }
}

void printOptions(const std::string& title) {
    std::printf("%s\n", title.c_str());
    for (const Option& one : known)
        std::printf("  --%-22s %s\n", (one.name + " " + one.value).c_str(), one.help.c_str());
}

const std::string* option(std::string_view name) {
    const auto match = std::find_if(given.rbegin(), given.rend(), [&](const Given& one) { return one.name == name; });
    return match == given.rend() ? nullptr : &match->value;
}

double numberOption(std::string_view name, double fallback) {
    const std::string* text = option(name);
    return text ? std::strtod(text->c_str(), nullptr) : fallback;
}

}   // namespace engine
