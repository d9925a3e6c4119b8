#include "rewards/DailyWord.h"

#include "base/DataManager.h"
#include "rewards/DailyChallenge.h"
#include "rewards/MysteryBoxTimer.h"
#include "widgets/widgets.h"

DailyWord DailyWord::today() {
    const DataManager& data = *DataManager::instance;
    return {data.GetActiveDailyChallengeWord_En(), data.GetActiveDailyChallengePickedUpWord()};
}

std::string DailyWord::timeLeft() {
    const std::string time = clockText(DailyChallenge::instance->timeRemaining());
    return time.size() < 8 ? "0" + time : time;
}

std::vector<bool> DailyWord::lit() const {
    std::vector<bool> result;
    std::string left = picked;
    for (const char letter : letters) {
        const std::size_t found = left.find(letter);
        result.push_back(found != std::string::npos);
        if (result.back()) left.erase(found, 1);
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
        cell.child("Text")->get<Label>()->color = isLit[i] ? Color{1, 1, 1, 1} : Color{0.5f, 0.42f, 0.3f, 1};
    }
}

char missingLetter() {
    const DailyWord word = DailyWord::today();
    const std::vector<bool> lit = word.lit();
    const auto next = std::ranges::find(lit, false);
    if (next == lit.end() || word.complete()) return 0;
    const char letter = word.letters[std::size_t(next - lit.begin())];
    return letter >= 'A' && letter <= 'Z' ? letter : '\0';
}

bool CollectLetters(char letter) {
    const DailyWord word = DailyWord::today();
    if (std::ranges::count(word.letters, letter) <= std::ranges::count(word.picked, letter)) return false;
    DataManager& data = *DataManager::instance;
    ++data.dailyLettersCount;
    data.SetActiveDailyChallengePickedUpWord(word.picked + letter);
    DailyWord::onLetter();
    return true;
}
