#include "rewards/DailyWord.h"

#include "base/DataManager.h"
#include "rewards/DailyChallenge.h"
#include "rewards/MysteryBoxTimer.h"
#include "widgets/widgets.h"

DailyWord DailyWord::today() {
    const DataManager& data = *DataManager::instance;
    const std::string word = data.GetActiveDailyChallengeWord_En();
    return {word.empty() ? "BIKE" : word, data.GetActiveDailyChallengePickedUpWord()};
}

std::string DailyWord::timeLeft() {
    const std::string time = clockText(DailyChallenge::instance->timeRemaining());
    return time.size() < 8 ? "0" + time : time;
}

std::vector<bool> DailyWord::lit() const {
    std::vector<bool> result(letters.size());
    for (const char letter : picked)
        for (std::size_t i = 0; i < letters.size(); ++i)
            if (letters[i] == letter && !result[i]) {
                result[i] = true;
                break;
            }
    return result;
}

void DailyWord::showIn(Object& cells) const {
    constexpr float roomFor = 6;
    const std::vector<bool> isLit = lit();
    while (cells.children().size() < letters.size()) clone(cells.child(std::size_t{0}), &cells);
    cells.setLocalScale(Vector3(std::min(roomFor / float(letters.size()), 1.f)));
    for (std::size_t i = 0; i < cells.children().size(); ++i) {
        Object& cell = *cells.children()[i];
        cell.setActive(i < letters.size());
        if (i >= letters.size()) continue;
        cell.get<Sprite>()->sprite = isLit[i] ? "letter_on" : "letter_off";
        cell.child("Text")->get<Label>()->text = letters[i];
        cell.child("Text")->get<Label>()->color = isLit[i] ? Color{1, 1, 1, 1} : Color{0.737f, 0.663f, 0.545f, 1};
    }
}

std::vector<bool> isLetterBoxFilled() {
    const DataManager& data = *DataManager::instance;
    return DailyWord{data.GetActiveDailyChallengeWord_En(), data.GetActiveDailyChallengePickedUpWord()}.lit();
}

char missingLetter() {
    const std::vector<bool> filled = isLetterBoxFilled();
    const auto next = std::ranges::find(filled, false);
    const DataManager& data = *DataManager::instance;
    if (next == filled.end() || data.GetActiveDailyChallengePickedUpWord().size() >= filled.size()) return 0;
    const char letter = data.GetActiveDailyChallengeWord_En()[std::size_t(next - filled.begin())];
    return letter >= 'A' && letter <= 'Z' ? letter : '\0';
}

bool CollectLetters(char letter) {
    DataManager& data = *DataManager::instance;
    const std::string word = data.GetActiveDailyChallengeWord_En();
    const std::vector<bool> filled = isLetterBoxFilled();
    for (std::size_t i = 0; i < word.size(); ++i) {
        if (word[i] != letter || filled[i]) continue;
        ++data.dailyLettersCount;
        data.SetActiveDailyChallengePickedUpWord(data.GetActiveDailyChallengePickedUpWord() + letter);
        return true;
    }
    return false;
}
