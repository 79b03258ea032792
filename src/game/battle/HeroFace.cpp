/*
 * Gets a hero's picture from the local file, or else from the alternative asset store, through the
 * same decoding.
 */
#include "game/battle/HeroFace.h"

#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/AlternativeAssetManager.h"
#include "game/catalogue/AssetPaths.h"

namespace {

/// Null for what is no picture.
lattice::BitmapPtr decode(const std::string& bytes) {
    try {
        return lattice::Bitmap::decode(bytes);
    } catch (const Error& error) {
        trace(error.what());
        return nullptr;
    }
}

}

void loadHeroFace(const std::string& templateId, Callback<lattice::BitmapPtr> onLoaded) {
    const std::string path = AssetPaths::getAbsoluteHeroFaceFrontAssetPath(templateId);
    // With a local picture onLoaded runs before this function returns, so a caller must have
    // everything ready by then.
    if (const auto face = decode(runtime::File(path).read().value_or(""))) return onLoaded(face);
    const auto store = findModel<AlternativeAssetManager>();
    if (!store) return onLoaded(nullptr);
    // Bytes from the store that are no picture come out as null too, not as an error.
    store->getAlternativeAsset(path, [onLoaded](const std::string& bytes) { onLoaded(decode(bytes)); });
}
