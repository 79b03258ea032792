/*
 * Keeps a table with the board settings of each kind of battle and writes the chosen row into the
 * shared board model. byGameType() finds the row, and apply() puts it in force.
 */
#include "game/battle/BattleMode.h"

#include "engine/match/KXGEEngineAI.h"
#include "game/battle/starship/EngineAIStarship.h"
#include "game/catalogue/GlobalConstants.h"
#include "kxengine/KXGlobalModel.h"

using namespace GlobalConstants;

void BattleMode::apply() const {
    auto& board = KXGlobalModel::instance();
    // Comes first, as it would undo the settings below. What they don't name stays as the reset
    // leaves it.
    board.reset();
    board.gridNumGems = gridNumGems;
    board.gridSize = gridSize;
    board.gridGemPadding = GRID_GEM_PADDING;
    board.gemsLabels = gemsLabels;
    board.setGridNumGemTypes(int(gemsLabels.size()));
    board.gemTransitionsType = board.gemFallTransitionsType = "easeOutBounce";
    board.gemsTransitionsTime = GEMS_TRANSITIONS_TIME;
    board.gemsDestructionTime = 0.3;
    board.gemsRegenerationTime = 0.25;
    board.gemsFallTime = 0.5;
    board.currentTurn = firstTurn;
    board.setEngineAIClass(engineAIClass);
}

const BattleMode& BattleMode::byGameType(int gameType) {
    static const ClassRecord computer = ClassRecord::of<KXGEEngineAI>();
    // Built at the first call and kept until the program ends, so the reference handed out stays
    // valid. The values of a row follow the order of the struct's fields.
    static const BattleMode MODES[] = {
        {GAME_TYPE_CHARACTERS, {8, 6}, {640, 525}, CHARACTER_GAME_MODE_GEMS_LABELS, computer, KXPlayer::USER},
        {GAME_TYPE_STARSHIP,
         {8, 7},
         {640, 560},
         STARSHIP_GAME_MODE_GEMS_LABELS,
         ClassRecord::of<EngineAIStarship>(),
         KXPlayer::USER},
        {GAME_TYPE_DIPLOMACY, {8, 6}, {640, 510}, CHARACTER_GAME_MODE_GEMS_LABELS, computer, KXPlayer::USER},
    };
    return *std::ranges::find(MODES, gameType, &BattleMode::gameType);
}
