#include "game/tutorial/battles/DiplomacyGameModelTutorial.h"

namespace {

struct ToldScore {
    double turnScore, score;
};
/// By the match. The ones after these count as always.
constexpr ToldScore STORY[] = {{-3, -3}, {8.4, 7.5}, {7.2, 14.7}, {0, 14.7}};

}

/// A wounded hero would start behind, and the story wouldn't fit.
void DiplomacyGameModelTutorial::startNegotiation(const ChapterTemplate& chapter) {
    if (_isFirstTalk)
        for (const auto& hero : game()->userHeroes)
            hero->setCurrentHP(hero->maxHP());
    DiplomacyGameModel::startNegotiation(chapter);
}

void DiplomacyGameModelTutorial::resolveDamageAttack(const KXMatch& match) {
    if (!isScripted || !_isFirstTalk || _scoredMatches == std::size(STORY))
        return DiplomacyGameModel::resolveDamageAttack(match);
    const ToldScore& told = STORY[_scoredMatches++];
    turnScore = told.turnScore;
    score = told.score;
}
