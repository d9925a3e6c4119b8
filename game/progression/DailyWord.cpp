#include "progression/DailyWord.h"

#include "run/DataManager.h"
#include "widgets/widgets.h"
#include "world/InfiniteObjectGenerator.h"

DailyWord DailyWord::today() {
    const DataManager& data = *DataManager::instance;
    const std::string word = data.GetActiveDailyChallengeWord_En();
    return {word.empty() ? "BIKE" : word, data.GetActiveDailyChallengePickedUpWord()};
}

std::string DailyWord::timeLeft() {
    const int left = int(86400 - (utcMilliseconds() / 1000 + localOffsetMinutes() * 60) % 86400);
    char text[16];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", left / 3600 % 24, left / 60 % 60, left % 60);
    return text;
}

std::vector<bool> DailyWord::lit() const {
    std::vector<bool> result;
    int count = 0;
    for (const char letter : letters) {
        result.push_back(count < int(picked.size()) && picked.find(letter) != std::string::npos);
        count += result.back();
    }
    return result;
}

void DailyWord::showIn(Object& cells) const {
    const std::vector<bool> isLit = lit();
    for (std::size_t i = 0; i < cells.children().size(); ++i) {
        Object& cell = *cells.children()[i];
        cell.setActive(i < letters.size());
        if (i >= letters.size()) continue;
        cell.get<Sprite>()->sprite = isLit[i] ? "letter_on" : "letter_off";
        cell.child("Text")->get<Label>()->text = letters[i];
        cell.child("Text")->get<Label>()->color = isLit[i] ? Color(1, 1, 1, 1) : Color(0.737f, 0.663f, 0.545f, 1);
    }
}

bool CollectLetters(char letter) {
    DataManager& data = *DataManager::instance;
    auto& filled = InfiniteObjectGenerator::instance->isLetterBoxFilled;
    const std::string word = data.GetActiveDailyChallengeWord_En();
    for (std::size_t i = 0; i < std::min(word.size(), filled.size()); ++i) {
        if (word[i] != letter || filled[i]) continue;
        filled[i] = true;
        ++data.dailyLettersCount;
        data.SetActiveDailyChallengePickedUpWord(data.GetActiveDailyChallengePickedUpWord() + letter);
        return true;
    }
    return false;
}
