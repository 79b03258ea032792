#pragma once

#include "platform/core/Core.h"

/// The application's files that each screen loads beside the folder of its own. Of two files of one name the
/// first counts, so the order matters.
struct ScreenAssets {
    using Paths = std::vector<std::string>;

    static constexpr auto COMMON_GAME_PATH = "assets/common/game/";
    static constexpr auto COMMON_GAME_SOUNDS_PATH = "assets/common/game/sounds/";
    static constexpr auto COMMON_GAME_PARTICLES_PATH = "assets/common/game/particles/";
    static constexpr auto COMMON_GAME_EFFECTS_PATH = "app:/assets/common/game/effects";
    static constexpr auto STARSHIP_GAME_EFFECTS_PATH = "app:/assets/game_starship_effects/";
    static constexpr auto GAME_CHARACTER_ASSETS_PATH = "assets/game_character";

    // What several screens share
    static Paths gemsAssetsPathsGeneric();
    static Paths gemsAssetsPathsStarship();
    static Paths commonCrewListSoundsPaths();
    static Paths buttonSplitAssetsPaths();

    // Menus and missions
    static Paths getAssetsPathsForMainmenu();
    static Paths getAssetsPathsForStorylines() { return buttonSplitAssetsPaths(); }
    static Paths getAssetsPathsForAct() { return buttonSplitAssetsPaths(); }
    static Paths getAssetsPathsForMissionCharacter();
    static Paths getAssetsPathsForMissionStarship();

    // Choices before a battle, and what follows a lost or won one
    static Paths getAssetsPathsForFightCrew();
    static Paths getAssetsPathsForFightStarship();
    static Paths getAssetsPathsForFightStarshipCompartment();
    static Paths getAssetsPathsForCharacterLose();
    static Paths getAssetsPathsForStarshipLose();
    static Paths getAssetsPathsForRewardsGame() { return gemsAssetsPathsStarship(); }

    // Crew and heroes
    static Paths getAssetsPathsForCrew();
    static Paths getAssetsPathsForCharacterStats();
    static Paths getAssetsPathsForCharacterSkills();
    static Paths getAssetsPathsForCharacterFeats();

    // Stardock and ships
    static Paths getAssetsPathsForStardock();
    static Paths getAssetsPathsForStarshipStats();
    static Paths getAssetsPathsForStarshipFeatures();
    static Paths getAssetsPathsForStarshipCompartment();

    // Battles
    static Paths getAssetsPathsForStarshipGame();
    static Paths getAssetsPathsForCharacterGame();
    /// The atlas of every battle.
    static Paths commonGame();
    /// The atlas that only diplomacy and the development battles add.
    static Paths gameCommonsAssets();
    static Paths gameCommonsParticleAssets();
    static Paths getCommonEffectAssets();
    /// The textures of the 3D cards.
    static Paths getGameCharacterPrism3DAssets();
};
