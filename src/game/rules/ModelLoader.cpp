/*
 * Supplies the engine's loader with what belongs to this game: its version, addresses, paths, and
 * the config and global model with the adapters for them. The base class drives the loading and
 * reaches these overrides through virtual calls. The types made here are the game's own but are
 * returned as base types, so the engine needs no knowledge of them.
 */
#include "game/rules/ModelLoader.h"

#include "engine/utils/KXGEAssetsData.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/rules/AppConfigVO.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/adapters/AppConfigAdapter.h"
#include "game/rules/adapters/GlobalModelAdapter.h"

void ModelLoader::init() {
    // The base sets itself up first, so the timeout set next is the one that remains.
    KXGEModelLoader::init();
    LocalCacheLoader::setTimeout(60'000);
}

void ModelLoader::copyFirstLaunchAssets(Callback<> success, Callback<> error, Progress progress) {
    // Recording the installed version as the current one stands in for a copy. The asset path is
    // set before the expansion files start, because from there on the callbacks may run.
    setInstalledFirstLaunchAssetsVersion(getInstallationVersion());
    KXGECustomAssetManager::alternativeStorageAssetPath =
        runtime::File(KXGEAssetsData::ASSETS_FIRST_LAUNCH_COMMON_DIRECTORY_ABSOLUTE_PATH);
    initExpansionFilesManager(std::move(success), std::move(error), std::move(progress));
}

std::string ModelLoader::getInstallationVersion() const {
    return Constants::INSTALLATION_VERSION;
}

std::string ModelLoader::getAppConfigURL() const {
    return Constants::APP_CONFIG_PROD_URL();
}

std::string ModelLoader::getCommonAssetsPath() const {
    return VXAssetsManager::guiAssetsPath();
}

std::shared_ptr<KXGEAppConfigVO> ModelLoader::getConfigVO() const {
    return make<AppConfigVO>();
}

std::unique_ptr<IKXGEAdapter<KXGEAppConfigVO>> ModelLoader::getAppConfigAdapter() const {
    return std::make_unique<AppConfigAdapter>();
}

std::shared_ptr<KXGEGlobalModel> ModelLoader::getGlobalModel() const {
    return make<GlobalModel>();
}

std::unique_ptr<IKXGEAdapter<KXGEGlobalModel>> ModelLoader::getGlobalModelAdapter() const {
    return std::make_unique<GlobalModelAdapter>();
}
