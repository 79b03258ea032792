#pragma once

#include "game/battle/GameModel.h"
#include "game/rules/templates/ChapterTemplate.h"

/// One hero talks to another. Some gems speak for the player and raise the score, the others lower it. Gems
/// of which the board is full bore everybody and count for nothing.
class DiplomacyGameModel : public GameModel {
public:
    using Labels = std::vector<std::string>;

    DiplomacyGameModel();

    double score = 0;     // above 0 the player is ahead
    double turnScore = 0; // what has come of it since somebody last saw it
    double totalTurns = 0, numTurns = 0;
    int winMax = 0, winThreshold = 0, loseMax = 0, loseThreshold = 0;

    const Labels& goodGems() const { return _goodGems; }
    const Labels& badGems() const { return _badGems; }
    /// The good ones first.
    Labels gems() const;
    bool isEnabled(const std::string& gem) const { return contains(_enabledGems, gem); }

    /// With the units of the battle.
    virtual void startNegotiation(const ChapterTemplate& chapter);
    /// Counts the gems by their labels.
    void evaluateRedundantGems(const Dictionary<int>& gemsOnBoard);
    bool hasReachedThreshold() const;
    /// The talks have cost the player's hero health: the longer the more, and all of it when they failed.
    void payWithHealth(bool hasWon);

    void updateDificultyAI() override;
    HeroPowerDAOPtr evaluateRivalPowers() const override { return nullptr; }

protected:
    void resolveAttack(const KXMatch& match) override;
    virtual void resolveDamageAttack(const KXMatch& match);

private:
    struct Difficulty {
        double factor;
        double cleanGood, cleanBad; // the share of the board from which on a label bores
    };
    static const Difficulty& difficultyOf(int level);

    const Difficulty* _difficulty = nullptr;
    Labels _goodGems, _badGems;
    Labels _enabledGems; // of this turn
};
using DiplomacyGameModelPtr = std::shared_ptr<DiplomacyGameModel>;
