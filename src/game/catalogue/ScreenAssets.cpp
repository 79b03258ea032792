/*
 * Lists the asset files and folders that each screen needs. Small private groups, such as
 * heroView() and skills(), hold files that several screens share, and the public functions join
 * them with the operator+ defined here. Lists keep the order in which they are joined and are not
 * cleared of duplicates. Nothing is loaded or checked here.
 */
#include "game/catalogue/ScreenAssets.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/TextureNames.h"

namespace {

using Paths = ScreenAssets::Paths;

/// All files that a folder and the names give.
Paths in(const std::string& folder, const Paths& names) {
    // Joined without a separator, so the folder has to end with a slash.
    return mapped(names, [&](const std::string& name) { return folder + name; });
}

// The left list is taken by value and extended, which lets a chain of sums build on its temporary
// result. The left operand has to be a Paths object, since a bare braced list can't stand there;
// that is why the screens below write Paths{...} first.
Paths operator+(Paths first, const Paths& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// Draws on two folders: the teleport atlas lies with the crew screen's assets, the particle and
// the upgrade sound with the common hero ones.
Paths heroView() {
    return in("assets/heroes_crew/", {"teleport.xml", "teleport.png"}) +
           in("assets/common/hero/", {"teleport_particle.pex", "sfx_vxkx_upgrade_hero.mp3"});
}

Paths starshipView() {
    // buttonSplitAssetsPaths() has a picture of the same file name in another folder. The two are
    // separate paths, so a change to one does not reach the other.
    return {"assets/common/starship/split_buttons_particle.png"};
}

Paths compartments() {
    return in("assets/common/starship/", {"box_compartment_detail_sc3.png", "box_compartment_sc3.png"});
}

Paths skills() {
    return {"assets/common/skills/sfx_vxkx_increasse_skill.mp3"};
}

}

Paths ScreenAssets::gemsAssetsPathsGeneric() {
    return in(COMMON_GAME_PATH, {"gems_characters.xml", "gems_characters.png"});
}

Paths ScreenAssets::gemsAssetsPathsStarship() {
    return in(COMMON_GAME_PATH, {"gems_starship.xml", "gems_starship.png"});
}

Paths ScreenAssets::commonCrewListSoundsPaths() {
    return in("assets/common/sounds/",
              {"sfx_vxkx_select_unassigned_character.mp3", "sfx_vxkx_select_assigned_starship.mp3"});
}

Paths ScreenAssets::buttonSplitAssetsPaths() {
    // The .pex file describes the particles and the picture is their texture, so the two go
    // together.
    return in("assets/common/buttons/", {"split_buttons_particle.png", "split_buttons_particle.pex"});
}

Paths ScreenAssets::getAssetsPathsForMainmenu() {
    return buttonSplitAssetsPaths() +
           in("assets/mainmenu/", {"nebulosa_blue.pex", "nebulosa_purple.pex", "nebulosa_red.pex"});
}

Paths ScreenAssets::getAssetsPathsForMissionCharacter() {
    return gemsAssetsPathsGeneric() + heroView();
}

Paths ScreenAssets::getAssetsPathsForMissionStarship() {
    return gemsAssetsPathsStarship() + starshipView();
}

Paths ScreenAssets::getAssetsPathsForFightCrew() {
    // The same files as for the character mission, only in another order; a change to either group
    // reaches both screens.
    return heroView() + gemsAssetsPathsGeneric();
}

Paths ScreenAssets::getAssetsPathsForFightStarship() {
    return starshipView() + gemsAssetsPathsStarship();
}

Paths ScreenAssets::getAssetsPathsForFightStarshipCompartment() {
    // Takes the hero group and not the starship one, together with the compartment boxes and the
    // starship gems.
    return compartments() + heroView() + gemsAssetsPathsStarship();
}

Paths ScreenAssets::getAssetsPathsForCharacterLose() {
    return heroView();
}

Paths ScreenAssets::getAssetsPathsForStarshipLose() {
    return starshipView();
}

Paths ScreenAssets::getAssetsPathsForCrew() {
    // The first entry is a folder, not a file. The teleport atlas from heroView() lies in that
    // folder too, so the list covers it twice.
    return Paths{"assets/heroes_crew"} + heroView() + commonCrewListSoundsPaths();
}

Paths ScreenAssets::getAssetsPathsForCharacterStats() {
    return Paths{"assets/heroes_stats"} + heroView() + gemsAssetsPathsGeneric();
}

Paths ScreenAssets::getAssetsPathsForCharacterSkills() {
    return Paths{"assets/heroes_skills"} + skills() + gemsAssetsPathsGeneric();
}

Paths ScreenAssets::getAssetsPathsForCharacterFeats() {
    // The one list here that holds both gem atlases, the characters' and the starships'.
    return Paths{"assets/heroes_feats"} + gemsAssetsPathsGeneric() + gemsAssetsPathsStarship();
}

Paths ScreenAssets::getAssetsPathsForStardock() {
    return Paths{"assets/starship_stardock"} + starshipView();
}

Paths ScreenAssets::getAssetsPathsForStarshipStats() {
    return Paths{"assets/starship_stats"} + starshipView() + gemsAssetsPathsStarship();
}

Paths ScreenAssets::getAssetsPathsForStarshipFeatures() {
    return Paths{"assets/starship_features"} + skills() + gemsAssetsPathsStarship();
}

Paths ScreenAssets::getAssetsPathsForStarshipCompartment() {
    // The whole common starship folder is named, and the files of compartments() and
    // starshipView() lie in it, so neither group is added.
    return Paths{"assets/common/starship"} + heroView() + gemsAssetsPathsStarship() +
           commonCrewListSoundsPaths();
}

Paths ScreenAssets::getAssetsPathsForStarshipGame() {
    return starshipView();
}

Paths ScreenAssets::getAssetsPathsForCharacterGame() {
    // Only what is special to this battle follows the hero group; gems, particles and common
    // atlases have functions of their own.
    return heroView() + in("assets/game_character/", {
                                                         "game_character.png",
                                                         "game_character.xml",
                                                         "characters_intro_1.mp3",
                                                         "characters_intro_2.mp3",
                                                         "characters_intro_3.mp3",
                                                         "hit_simple.mp3",
                                                         "hit_laser.mp3",
                                                         "hit_flip.mp3",
                                                         "sfx_vxkx_select_character.mp3",
                                                         "sfx_vxkx_damage_character.mp3",
                                                         "sfx_vxkx_character_power_launch.mp3",
                                                         "sfx_vxkx_character_popup_info.mp3",
                                                     });
}

Paths ScreenAssets::commonGame() {
    // Not to be confused with gameCommonsAssets(): "game_common" and "common_game" are two
    // different atlases in the same folder.
    return in(COMMON_GAME_PATH, {"game_common.png", "game_common.xml"});
}

Paths ScreenAssets::gameCommonsAssets() {
    return in(COMMON_GAME_PATH, {"common_game.png", "common_game.xml"});
}

Paths ScreenAssets::gameCommonsParticleAssets() {
    // Particle descriptions only; no texture is listed with them.
    return in(COMMON_GAME_PARTICLES_PATH, {
                                              "cristal.pex",
                                              "explosion.pex",
                                              "explosion_columna.pex",
                                              "explosion_fila.pex",
                                              "linea_vertical.pex",
                                              "linea_horizontal.pex",
                                              "cambio_efect_match4.pex",
                                              "cambio_exp_match4.pex",
                                              "cambio_circle_match5.pex",
                                              "cambio_exp_match5.pex",
                                              "bright.pex",
                                              "effect_gem_special.pex",
                                          });
}

Paths ScreenAssets::getCommonEffectAssets() {
    return in("assets/common/game/effects/",
              {"change_gems_colors.mp3", "sort_panel.mp3", "teletransport_gems.mp3"});
}

// Collects the texture names of the character battle's 3D parts and puts the folder before all of
// them at the end. With six gem labels that makes 12 gem names, 2 cards, 4 behaviours, 3
// backgrounds and covers, and 6 gem infos, 27 in all.
Paths ScreenAssets::getGameCharacterPrism3DAssets() {
    using Names = TextureNames;
    Paths names;
    // Two names for each gem label, the bar and the indicator, so a label added to the list needs
    // both pictures.
    for (const std::string& gem : GlobalConstants::CHARACTER_GAME_MODE_GEMS_LABELS) {
        names.push_back(format(Names::BAR_POWER, gem));
        names.push_back(format(Names::INDICATOR_POWER, gem));
    }
    names = names + Paths{Names::CARD_RIVAL, Names::CARD_RIVAL_SELECTED};
    // Each word fills the placeholder of the icon's name and so has to match the picture's name
    // letter for letter.
    for (const char* behaviour : {"counter_attack", "provoke", "posioned", "confusion"})
        names.push_back(format(Names::BEHAVIOR_ICON, behaviour));
    names =
        names + Paths{Names::BACKGROUND_USER_ICON, Names::BACKGROUND_RIVAL_ICON, Names::POISON_COVER_LAYER};
    // Both ends count, so there is one background for each number from 1 to 6.
    for (int gems = 1; gems <= 6; ++gems)
        names.push_back(format(Names::BG_INFO_GEMS, gems));
    // This folder constant is given its slash here, unlike those above, which go to in() as they
    // are. No extension is added, so the paths end just as TextureNames spells the names.
    return in(std::string(GAME_CHARACTER_ASSETS_PATH) + "/", names);
}
