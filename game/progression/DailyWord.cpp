#include "progression/DailyWord.h"

#include "run/DataManager.h"
#include "world/InfiniteObjectGenerator.h"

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
