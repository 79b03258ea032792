/*
 * Builds the relative paths and texture names of assets from ids by joining strings. Unit files go
 * through unitFile() and power files through powerFile(), which fix the folder layout in one place
 * each. The file stem in a path has to agree with the matching name function, since the name later
 * finds the loaded picture; several paths call that function for this reason. The disk is
 * consulted only for the round portrait, so the other paths may point to files that do not exist.
 */
#include "game/catalogue/AssetPaths.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGEAssetsData.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/catalogue/TextureNames.h"

namespace {

/// "heroes/hero_dovan-1/dovan-1_body.png"; ships lie among the heroes.
std::string unitFile(const std::string& id, std::string_view ending) {
    // The id stands twice, as part of the folder and as the start of the file name, so the ending
    // has to bring its own underscore and extension.
    return "heroes/hero_" + id + "/" + id + std::string(ending);
}

std::string powerFile(const std::string& id, std::string_view ending) {
    // The folder already ends with a slash: id "x" with "_sound.mp3" gives
    // "powers/power_x/x_sound.mp3".
    return AssetPaths::powerDirAssetPath(id) + id + std::string(ending);
}

// Matches the word anywhere in the id, with case counted, so ids may carry prefixes and suffixes
// around it.
bool holds(const std::string& id, std::string_view word) {
    return id.find(word) != std::string::npos;
}

}

std::string AssetPaths::actCoverAssetPath(const std::string& actId) {
    return "acts/act_" + actId + "/" + actCoverName(actId) + ".png";
}

std::string AssetPaths::heroFaceFrontAssetPath(const std::string& id) {
    return unitFile(id, "_face_front.png");
}

std::string AssetPaths::heroCircleFaceFrontAssetPath(const std::string& id) {
    return unitFile(id, "_circle_face.png");
}

// Looks in the storage directory first and then among the alternative assets. The stored file wins
// if it exists; it is also the answer when the alternative has no url, so the result can name a
// file that is not there.
std::string AssetPaths::getAbsoluteHeroFaceFrontAssetPath(const std::string& id) {
    const std::string path = heroCircleFaceFrontAssetPath(id);
    const runtime::File stored = runtime::File(LocalCacheLoader::assetsStorageDirectory()).resolve(path);
    const runtime::File shipped = KXGECustomAssetManager::alternativeStorageAssetPath.resolve(path);
    return stored.exists() || shipped.url().empty() ? stored.url() : shipped.url();
}

AssetPaths::Paths AssetPaths::heroGameAssetsPath(const std::string& id) {
    return {unitFile(id, "_body.png"), unitFile(id, "_body_attack.png"), heroFaceFrontAssetPath(id)};
}

AssetPaths::Paths AssetPaths::heroCharacterGameAssetsPath(const std::string& id) {
    return {unitFile(id, "_power.png")};
}

std::string AssetPaths::getHeroAssetPathFromTemplate(const std::string& id) {
    const auto unit = getModel<KXGETemplatesModel>()->getHeroTemplateByID(id);
    // An id without a template is treated as a hero, because the pointer is tested before its type
    // is read.
    return unit && unit->type == "ship" ? shipGameAssetPath(id) : heroFaceFrontAssetPath(id);
}

std::string AssetPaths::shipGameAssetPath(const std::string& id) {
    return unitFile(id, "_game.png");
}

std::string AssetPaths::shipDetailSketchAssetPath(const std::string& id) {
    return unitFile(id, "_sketch.png");
}

std::string AssetPaths::shipRotationName(const std::string& id, int frame) {
    // The frame is appended behind four fixed zeros, so frame 7 ends in "00007". A frame with two
    // digits would make the number six digits long, hence the range 0 to 7.
    return id + "_starship_rotacion_0000" + std::to_string(frame);
}

// The atlas description comes first and its picture second.
AssetPaths::Paths AssetPaths::shipDetailRotationAssetPath(const std::string& id) {
    return {unitFile(id, "_rotation.xml"), unitFile(id, "_rotation.png")};
}

AssetPaths::Paths AssetPaths::shipGameBattleAssetPath(const std::string& id) {
    Paths paths;
    for (const char* ending : {
             "_game.png",
             "_st_r_sc.zip", // the ship as the rival's, and as the player's
             "_st_u_sc.zip",
             "_starship_impact.json",
             "_starship_shot_hi.mp3",
             "_starship_shot_lo.mp3",
             "_st_r_sc_r_sh.zip", // two animations for each of its shots
             "_st_r_sc_u_sh.zip",
             "_st_u_sc_r_sh.zip",
             "_st_u_sc_u_sh.zip",
         })
        paths.push_back(unitFile(id, ending));
    return paths;
}

// The path function below takes its file name from here, so name and path change together.
// "item_heal_ship" becomes "item_heal_ship_repair", and an id with neither word gets the
// compartment picture.
std::string AssetPaths::itemCompartmentName(const std::string& id) {
    const char* picture = holds(id, "heal_ship")   ? "_repair"
                          : holds(id, "heal_hero") ? "_health"
                                                   : "_compartment";
    return id + picture;
}

std::string AssetPaths::itemCompartmentAssetPath(const std::string& id) {
    // The folder's prefix is added even if the id has one: "item_heal_hero" lies in
    // "items/item_item_heal_hero/".
    return "items/item_" + id + "/" + itemCompartmentName(id) + ".png";
}

std::string AssetPaths::itemPackName(const std::string& id) {
    // The deluxe texture is the fallback for an id with neither word, an empty one included.
    // "basic" is tested first and wins if both occur.
    return holds(id, "basic")    ? TextureNames::TEXTURE_NAME_MISSION_REWARD_PACK_BASIC
           : holds(id, "normal") ? TextureNames::TEXTURE_NAME_MISSION_REWARD_PACK_NORMAL
                                 : TextureNames::TEXTURE_NAME_MISSION_REWARD_PACK_DELUXE;
}

std::string AssetPaths::packBackgroundAssetPath(const std::string& packId) {
    return "pack_sections/section_" + packId + "/" + packBackgroundAssetName(packId) + ".png";
}

std::string AssetPaths::eventPVPCoverPath(const std::string& eventId) {
    return "events_assets/event_" + eventId + "/" + eventPVPCoverName(eventId) + ".png";
}

std::string AssetPaths::bgSceneName(int scene, const std::string& layer) {
    // The layer follows without a separator, so scene 3 with layer "2" gives "3_bg2".
    return std::to_string(scene) + "_bg" + layer;
}

std::string AssetPaths::bgScenePath(const std::string& chapterId, int scene) {
    // Ends with a slash, which animatedScenePath() relies on when it appends the file name.
    return "chapters/chapter_" + chapterId + "/scenes/scene_" + std::to_string(scene) + "/";
}

std::string AssetPaths::animatedSceneName(int scene) {
    return std::to_string(scene) + KXGEAssetsData::TIMELINE_SUFFIX;
}

std::string AssetPaths::animatedScenePath(const std::string& chapterId, int scene) {
    return bgScenePath(chapterId, scene) + animatedSceneName(scene) + ".zip";
}

std::string AssetPaths::powerAssetPath(const std::string& id) {
    return powerFile(id, "_power_anim.zip");
}

std::string AssetPaths::powerSoundAssetPath(const std::string& id) {
    return powerFile(id, "_sound.mp3");
}
