#pragma once

#include "game/base/TutorialManager.h"
#include "game/battle/diplomacy/DiplomacyGameModel.h"

/// While the board follows its script, the first talk goes as it is told.
class DiplomacyGameModelTutorial : public DiplomacyGameModel {
public:
    bool isScripted = false; // the board, at the match that is scored next

    void startNegotiation(const ChapterTemplate& chapter) override;

protected:
    void resolveDamageAttack(const KXMatch& match) override;

private:
    const bool _isFirstTalk = getModel<TutorialManager>()->isFirstTalk();
    std::size_t _scoredMatches = 0;
};
