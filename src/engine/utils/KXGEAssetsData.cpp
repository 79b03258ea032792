/*
 * Looks for an asset's path in several roots, in a fixed order, and cuts a path down to a bare
 * name.
 */
#include "engine/utils/KXGEAssetsData.h"

#include "engine/utils/KXGECustomAssetManager.h"
#include "utils/core/StringUtils.h"

std::string KXGEAssetsData::firstExisting(const std::string& path) {
    const runtime::File stored = runtime::File(LocalCacheLoader::assetsStorageDirectory()).resolve(path);
    // The order is the priority: a downloaded file hides a packaged one of the same path.
    for (const runtime::File& copy : {stored, runtime::File(ASSETS_LOCALIZED_ABSOLUTE_PATH).resolve(path),
                                      runtime::File(ASSETS_ABSOLUTE_PATH).resolve(path),
                                      KXGECustomAssetManager::alternativeStorageAssetPath.resolve(path)})
        if (copy.exists()) return copy.url();
    return stored.url();
}

std::string KXGEAssetsData::nameOf(const std::string& path) {
    // For example, "/assets/sounds/click.mp3" becomes "click".
    return StringUtils::stringByDeletingPathExtension(StringUtils::getFileNameFromPath(path));
}
