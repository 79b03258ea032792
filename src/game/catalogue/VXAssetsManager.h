#pragma once

#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/catalogue/AssetPaths.h"
#include "game/catalogue/BuiltinFiles.h"
#include "game/catalogue/ScreenAssets.h"
#include "game/catalogue/TextureNames.h"

/// The one catalogue of the game's pictures: what they are called, where they lie, which screen needs them.
/// Screens look textures up here, in the queue that all share first and in their own second.
struct VXAssetsManager : TextureNames, BuiltinFiles, AssetPaths, ScreenAssets {
    using Paths = std::vector<std::string>;
    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;

    // Keys of the texts on the pause popup's buttons
    static constexpr auto BUTTON_SETTINGS_CONTINE = "popup_settings_continue";
    static constexpr auto BUTTON_SETTINGS_LEAVE = "popup_settings_leave";

    /// The application's folder of what all screens share.
    static std::string guiAssetsPath() { return "assets/gui/"; }

    // Null when there is none. The screen's queue may be null.
    static lattice::TexturePtr getTextureFromGui(std::string_view name) {
        return getFallbackTexture(nullptr, name);
    }
    static lattice::TexturePtr getFallbackTexture(const AssetManagerPtr& assets, std::string_view name) {
        return find(assets, name, &lattice::AssetManager::getTexture);
    }
    static lattice::TextureAtlasPtr getFallbackAtlas(const AssetManagerPtr& assets, std::string_view name) {
        return find(assets, name, &lattice::AssetManager::getTextureAtlas);
    }
    static runtime::XmlPtr getFallbackXml(const AssetManagerPtr& assets, std::string_view name) {
        return find(assets, name, &lattice::AssetManager::getXml);
    }

private:
    template <class Found>
    static Found find(const AssetManagerPtr& assets, std::string_view name,
                      Found (lattice::AssetManager::*lookUp)(std::string_view) const) {
        const AssetManagerPtr shared = findModel<KXGECustomAssetManager>();
        for (const AssetManagerPtr& queue : {shared, assets})
            if (auto found = queue ? ((*queue).*lookUp)(name) : nullptr) return found;
        return nullptr;
    }
};
