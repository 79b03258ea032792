/*
 * Rates a move by the gems it would match, weighted by label and by the size of each match.
 */
#include "game/battle/starship/EngineAIStarship.h"

#include "game/catalogue/GlobalConstants.h"

void EngineAIStarship::resetValueForTypeDic() {
    valueForTypeDic.clear();
    for (const std::string& label : GlobalConstants::STARSHIP_GAME_MODE_GEMS_LABELS)
        valueForTypeDic.set(label, 1);
}

void EngineAIStarship::setValueForMove(KXMove& move) const {
    move.value = 0;
    for (const KXMatchPtr& match : move.matches) {
        if (match->metaType == KXMatch::TYPE_SPECIAL) {
            // No sum can exceed this, so the other matches need no look.
            move.value = std::numeric_limits<int>::max();
            return;
        }
        const int size = match->numGemsMatched();
        // Four gems worth 1.5 each with a factor of 2 add 12. The factor is looked up by the size
        // as text, here "4".
        move.value += toInteger(valueForTypeDic[match->type] * size * criticFactor[std::to_string(size)]);
    }
}
