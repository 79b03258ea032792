/*
 * Lets each file name into the asset queue once and notes archives that already lie unpacked.
 * Archive files go straight to enqueueWithName, where the name is checked and an unpacked folder
 * is looked for; other assets take the base class's way. When loading is complete, the sounds pass
 * to the sound manager, and disposal takes them back. The noted names and folders last until the
 * queue is purged or disposed of.
 */
#include "engine/utils/KXGECustomAssetManager.h"

#include "engine/utils/AlternativeAssetManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "utils/core/StringUtils.h"

namespace {

constexpr std::string_view ZIP = ".zip";

// Cuts out the first ".zip": "app:/packs/board.zip" becomes "app:/packs/board". The text must
// contain one, since erase throws when find gives npos.
std::string withoutZip(std::string text) {
    return text.erase(text.find(ZIP), ZIP.size());
}

}

runtime::File KXGECustomAssetManager::alternativeStorageAssetPath;
std::string KXGECustomAssetManager::path = "/assets/";
std::string KXGECustomAssetManager::soundsPath = "/assets/sounds/";
std::string KXGECustomAssetManager::picturesPath = "/assets/pictures/";

void KXGECustomAssetManager::enqueueAsset(const Asset& asset) {
    const auto* file = std::get_if<runtime::File>(&asset);
    if (file && file->url().find(ZIP) != std::string::npos)
        enqueueWithName(asset); // it may lie there unpacked
    else
        AssetManager::enqueueAsset(asset);
}

std::optional<std::string>
KXGECustomAssetManager::enqueueWithName(const Asset& asset, const std::string& name,
                                        std::optional<lattice::TextureOptions> options) {
    const auto* file = std::get_if<runtime::File>(&asset);
    const std::string address = file ? file->url() : std::get<std::string>(asset);
    // The key keeps its extension, so "star.png" and "star.xml" can both be queued, while
    // "big%20star.png" and "big star.png" count as the same file.
    const std::string key = replaced(StringUtils::getFileNameFromPath(address), "%20", " ");
    if (_enqueuedNames.has(key)) {
        log("Warning: name '" + key + "' was already in use; the asset won't be added.");
        return {};
    }
    if (file && address.find(ZIP) != std::string::npos) {
        const runtime::File folder(withoutZip(address));
        // The folder takes the archive's place under the name without ".zip". The full name is
        // marked as well, so a later copy of the archive is refused.
        if (folder.exists()) {
            _uncompressedZips.set(withoutZip(key), folder);
            _enqueuedNames.set(key, true);
            return {};
        }
        // The name stays unmarked, so a copy of the archive that exists elsewhere can still take
        // it.
        if (!file->exists()) return {};
    }
    _enqueuedNames.set(key, true);
    return AssetManager::enqueueWithName(asset, name, options);
}

void KXGECustomAssetManager::loadQueue(Callback<double> onProgress) {
    AssetManager::loadQueue([this, onProgress](double ratio) {
        // The sounds are handed over before the caller hears of the ratio 1, so it can play them
        // as soon as it is told.
        if (const auto sounds = ratio == 1 ? findModel<KXGESoundManager>() : nullptr)
            for (const std::string& name : getSoundNames())
                sounds->addSound(name, getSound(name));
        onProgress(ratio);
    });
}

std::shared_ptr<runtime::SoundChannel> KXGECustomAssetManager::playSound(std::string_view, double, int,
                                                                         double) {
    throw Error("WARNING!! Use SoundManager");
}

void KXGECustomAssetManager::purgeQueue() {
    _enqueuedNames.clear();
    _uncompressedZips.clear();
    AssetManager::purgeQueue();
}

void KXGECustomAssetManager::getAlternativeAsset(const Asset& rawAsset, const std::string& name,
                                                 Callback<Replacement> onComplete) {
    const auto store = findModel<AlternativeAssetManager>();
    if (!store) return AssetManager::getAlternativeAsset(rawAsset, name, std::move(onComplete));
    const auto* file = std::get_if<runtime::File>(&rawAsset);
    store->getAlternativeAsset(file ? file->url() : std::get<std::string>(rawAsset),
                               [onComplete](const std::string& content) { onComplete(content); });
}

void KXGECustomAssetManager::onDispose() {
    // This comes before the base class's disposal, while the names of the sounds can still be
    // asked for.
    if (const auto sounds = findModel<KXGESoundManager>()) sounds->disposeSounds(getSoundNames());
    _enqueuedNames.clear();
    _uncompressedZips.clear();
    AssetManager::onDispose();
}
