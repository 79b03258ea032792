/*
 * Keeps the score of the talks. startNegotiation sets turns, limits and the first score and splits
 * the gems into good and bad; evaluateRedundantGems then decides which labels count, and
 * resolveDamageAttack adds each counting match to score and turnScore. The difficulty must be set
 * by updateDificultyAI before boards or matches are judged, since its pointer starts as null.
 */
#include "game/battle/diplomacy/DiplomacyGameModel.h"

#include "game/catalogue/GlobalConstants.h"
#include "kxengine/KXEngineAI.h"

#include <cmath>

using namespace GlobalConstants;

namespace {

constexpr double LIFE_ON_WIN_FACTOR = 0.5; // of the health, when a win takes all turns
/// The order in which they are dealt out to the places of the scene.
const DiplomacyGameModel::Labels GEMS_IN_SCENE = {GEM_ID_WHITE,  GEM_ID_YELLOW, GEM_ID_RED,
                                                  GEM_ID_PURPLE, GEM_ID_BLUE,   GEM_ID_ORANGE};

}

DiplomacyGameModel::DiplomacyGameModel() : GameModel(GAME_TYPE_DIPLOMACY) {}

// Levels 0 to 4 have their own row; a lower or higher one takes ANY_OTHER.
const DiplomacyGameModel::Difficulty& DiplomacyGameModel::difficultyOf(int level) {
    static constexpr Difficulty LEVELS[] = {
        {0.9, 0.33, 0.17}, {0.8, 0.27, 0.2}, {0.7, 0.25, 0.25}, {0.6, 0.2, 0.27}, {0.5, 0.2, 0.33}};
    static constexpr Difficulty ANY_OTHER{0.5, 0.2, 0.2};
    return level >= 0 && std::size_t(level) < std::size(LEVELS) ? LEVELS[level] : ANY_OTHER;
}

void DiplomacyGameModel::updateDificultyAI() {
    GameModel::updateDificultyAI();
    _difficulty = &difficultyOf(KXGlobalModel::instance().engineAI()->difficultyLevel);
}

DiplomacyGameModel::Labels DiplomacyGameModel::gems() const {
    Labels all = _goodGems;
    std::ranges::copy(_badGems, std::back_inserter(all));
    return all;
}

// Meant for one call per model, as the gem lists are only added to.
void DiplomacyGameModel::startNegotiation(const ChapterTemplate& chapter) {
    totalTurns = numTurns = chapter.turns;
    winMax = toInteger(chapter.max_positive_score);
    winThreshold = toInteger(chapter.positive_threshold);
    loseMax = toInteger(chapter.max_negative_score);
    loseThreshold = toInteger(chapter.negative_threshold);

    const KXGEHeroVO& hero = *game()->userHeroes.front();
    // A wounded hero starts behind. With 150 of 200 health a quarter is missing, so a loseMax of
    // 100 gives a score of -25.
    const double missing = double(hero.maxHP() - hero.currentHP()) / hero.maxHP();
    score = -roundHalfUp(loseMax * missing);

    const Labels rivals = game()->rivalHeroes.front()->gemsForDimplomacy();
    _enabledGems = GEMS_IN_SCENE;
    // What the rival names is bad, the rest of the six is good.
    for (const std::string& gem : GEMS_IN_SCENE)
        (contains(rivals, gem) ? _badGems : _goodGems).push_back(gem);
}

void DiplomacyGameModel::evaluateRedundantGems(const Dictionary<int>& gemsOnBoard) {
    const double places = mode.gridNumGems.x * mode.gridNumGems.y;
    _enabledGems = filtered(mode.gemsLabels, [&](const std::string& gem) {
        const double limit = contains(_goodGems, gem) ? _difficulty->cleanGood : _difficulty->cleanBad;
        // The limit itself is already too much. On 36 places with a limit of 0.33, 11 gems (0.306)
        // still count and 12 (0.333) don't.
        return gemsOnBoard[gem] / places < limit;
    });
}

bool DiplomacyGameModel::hasReachedThreshold() const {
    // A score of 0 falls to the losing side, so it ends the talks only if loseThreshold isn't
    // above 0.
    return score > 0 ? score >= winThreshold : score <= -loseThreshold;
}

void DiplomacyGameModel::payWithHealth(bool hasWon) {
    // With 5 of 10 turns left, used is 0.5, and a win costs a hero of 200 health 200 * 0.5 * 0.5 =
    // 50. Both are doubles, so the share isn't cut to 0.
    const double used = (totalTurns - numTurns) / totalTurns;
    for (const auto& hero : game()->userHeroes)
        hero->setCurrentHP(
            hasWon ? hero->currentHP() - toInteger(hero->currentHP() * LIFE_ON_WIN_FACTOR * used) : 0);
}

void DiplomacyGameModel::resolveAttack(const KXMatch& match) {
    GameModel::resolveAttack(match);
    resolveDamageAttack(match);
}

void DiplomacyGameModel::resolveDamageAttack(const KXMatch& match) {
    if (!isEnabled(match.type)) return;
    const int player = toInteger(deffendingHero(KXPlayer::USER)->damageForType(match.type));
    const int rival = toInteger(deffendingHero(KXPlayer::RIVAL)->damageForType(match.type));
    const double factor = _difficulty->factor;
    // The absolute value keeps the sign with the gem: a good one can't lower the score, a bad one
    // can't raise it. With player 100, rival 50 and factor 0.9, a good gem brings 100 - 50 * 0.1 =
    // 95 and a bad one costs 100 * 0.9 - 50 = 40, times the gems matched.
    const double change = contains(_goodGems, match.type)
                              ? std::abs(player - rival * (1 - factor)) * match.numGemsMatched()
                              : -std::abs(player * factor - rival) * match.numGemsMatched();
    // turnScore gathers the same change until the view takes it and sets it back to 0.
    score += change;
    turnScore += change;
}
