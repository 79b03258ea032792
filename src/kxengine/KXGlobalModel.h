#pragma once

#include "kxengine/KXGlobalConstants.h"
#include "kxengine/KXTurn.h"
#include "platform/core/ClassRecord.h"
#include "platform/core/Core.h"
#include "platform/core/Dictionary.h"
#include "platform/lattice/AssetManager.h"

#include <functional>

class KXEngineAI;
class KXGem;
using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;

/// The settings of every board, and whose turn it is. A screen writes what it wants before it makes its
/// board; boards, gems and the computer player read them at the moment of use.
class KXGlobalModel {
public:
    using GemFactory =
        std::function<std::shared_ptr<KXGem>(Cell cell, const std::string& label, AssetManagerPtr)>;

    static KXGlobalModel& instance();
    /// As at the program's start. What the game variables have set stays.
    void reset();

    std::string atlasGemsName = KXGlobalConstants::ATLAS_GEMS_NAME;
    std::string atlasGemsPath = KXGlobalConstants::ATLAS_GEMS_PATH;
    std::string gemsPartycleSystemName = KXGlobalConstants::GEMS_PARTICLE_SYSTEM_NAME;

    double gemsTransitionsTime = KXGlobalConstants::GEMS_TRANSITIONS_TIME;
    double gemsDestructionTime = KXGlobalConstants::GEMS_DESTRUCTION_TIME;
    double gemsRegenerationTime = KXGlobalConstants::GEMS_REGENERATION_TIME; // from the destruction's start
    double gemsFallTime = KXGlobalConstants::GEMS_FALL_TIME;
    double gemsDestructionScale = KXGlobalConstants::GEMS_DESTRUCTION_SCALE;
    double gemsInitAlpha = KXGlobalConstants::GEMS_INIT_ALPHA;
    double timeToSuggestMatch = KXGlobalConstants::MAX_TIME_TO_SUGGEST_MATCH;
    std::string gemTransitionsType = "easeIn";
    std::string gemFallTransitionsType = "easeIn";

    int gridGemPadding = KXGlobalConstants::GRID_GEM_PADDING;
    int gridMinMatchSize = KXGlobalConstants::GRID_MIN_MATCH_SIZE;
    int gridAIMoveWaittingTime = KXGlobalConstants::GRID_AI_MOVE_WAITTING_TIME;
    Point gridSize = KXGlobalConstants::GRID_SIZE;
    Point gridPos = KXGlobalConstants::GRID_POS;
    Cell gridNumGems = KXGlobalConstants::GRID_NUM_GEMS;

    bool autoSwitchTurns = false; // the board passes the turns by itself
    int currentTurn = KXTurn::PLAYER_TURN;

    std::vector<std::string> gemsLabels = KXGlobalConstants::GEMS_LABELS;
    std::string gemsEffectLabel = KXGlobalConstants::GEMS_EFFECT_LABEL;
    /// Drawn over the gems of a label; a label without one takes the texture of its name and "2".
    Dictionary<lattice::TexturePtr> gems2Textures;
    /// Makes the gems of boards that have no gems of their own.
    GemFactory gemClass;

    /// One row for each level of the computer player: how likely it finds the best move, the second best …
    /// The game variables may set them.
    std::vector<std::vector<double>> difficultyChances;

    /// How many of the labels are in play: never fewer than a match is long.
    int gridNumGemTypes() const { return std::max(_gridNumGemTypes, gridMinMatchSize); }
    void setGridNumGemTypes(int number) { _gridNumGemTypes = number; }

    const AssetManagerPtr& globalAssetsManager();
    /// The computer player; a new class makes a new one at the next use.
    const std::shared_ptr<KXEngineAI>& engineAI();
    void setEngineAIClass(ClassRecord engineAIClass);

private:
    KXGlobalModel();

    int _gridNumGemTypes = KXGlobalConstants::GRID_NUM_GEM_TYPES;
    AssetManagerPtr _globalAssetsManager;
    std::shared_ptr<KXEngineAI> _engineAI;
    ClassRecord _engineAIClass;
};
