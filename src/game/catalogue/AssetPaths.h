#pragma once

#include "platform/core/Core.h"

/// The names and places of what the data files name by id: units, items, powers, packs, acts, scenes, events.
/// A name finds the picture or sound once it is loaded; a path is relative to each place that can hold
/// assets.
struct AssetPaths {
    using Paths = std::vector<std::string>;

    static std::string actCoverName(const std::string& actId) { return actId + "_cover"; }
    static std::string actCoverAssetPath(const std::string& actId);

    // Heroes
    static std::string heroFaceFrontName(const std::string& id) { return id + "_face_front"; }
    static std::string heroFaceFrontAssetPath(const std::string& id);
    template <class Crew>
    static Paths heroesFaceFrontAssetPath(const Crew& crew) {
        return mapped(crew, [](const auto& hero) { return heroFaceFrontAssetPath(hero->templateID()); });
    }
    static std::string heroFaceCircleName(const std::string& id) { return id + "_circle_face"; }
    static std::string heroCircleFaceFrontAssetPath(const std::string& id);
    /// The round portrait as a file of its own, for pictures that are read straight from the disk.
    static std::string getAbsoluteHeroFaceFrontAssetPath(const std::string& id);
    static std::string heroGameBody(const std::string& id) { return id + "_body"; }
    static std::string heroGameBodyAttack(const std::string& id) { return id + "_body_attack"; }
    static std::string heroGamePowerName(const std::string& id) { return id + "_power"; }
    static std::string heroGamePowerIconName(const std::string& id) { return id + "_power_icon"; }
    /// What a hero shows in diplomacy.
    static Paths heroGameAssetsPath(const std::string& id);
    static Paths heroCharacterGameAssetsPath(const std::string& id);

    // Ships
    static std::string shipGameName(const std::string& id) { return id + "_game"; }
    static std::string shipGameAssetPath(const std::string& id);
    /// What cards show: a ship's picture or a hero's portrait.
    static std::string getHeroAssetPathFromTemplate(const std::string& id);
    static std::string shipSketchName(const std::string& id) { return id + "_sketch"; }
    static std::string shipDetailSketchAssetPath(const std::string& id);
    /// One of the frames 0 to 7 of the turning ship.
    static std::string shipRotationName(const std::string& id, int frame);
    static Paths shipDetailRotationAssetPath(const std::string& id);
    /// Scenes, shots and sounds of a battle, for both sides.
    static Paths shipGameBattleAssetPath(const std::string& id);

    // Items and packs
    static std::string itemCompartmentName(const std::string& id);
    static std::string itemCompartmentAssetPath(const std::string& id);
    /// Of a table of items by their ids.
    template <class Items>
    static Paths itemsCompartmentAssetPath(const Items& items) {
        return mapped(items, [](const auto& entry) { return itemCompartmentAssetPath(entry.first); });
    }
    static std::string itemPackName(const std::string& id);
    static std::string packBackgroundAssetName(const std::string& packId) { return packId + "_pack"; }
    static std::string packBackgroundAssetPath(const std::string& packId);

    // Events
    static std::string eventPVPCoverName(const std::string& eventId) { return eventId + "_cover_event"; }
    static std::string eventPVPCoverPath(const std::string& eventId);

    // Cut-scenes, by chapter and by their order in it
    static std::string bgSceneName(int scene, const std::string& layer);
    static std::string bgScenePath(const std::string& chapterId, int scene);
    static std::string animatedSceneName(int scene);
    static std::string animatedScenePath(const std::string& chapterId, int scene);

    // Powers
    static std::string powerDirAssetPath(const std::string& id) { return "powers/power_" + id + "/"; }
    static std::string powerAssetPath(const std::string& id);
    static std::string powerSoundAssetPath(const std::string& id);
};
