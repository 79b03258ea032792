#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/lattice/AssetManager.h"

/// The asset queue of every screen. It takes each file name once, so that of several copies the first counts;
/// it hands its sounds to the sound manager, and asks the fallback store for what can't be loaded.
class KXGECustomAssetManager : public lattice::AssetManager {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::UI_ASSET_MANAGER; // the one that all screens share

    /// Where assets lie that no bundle has brought yet. Empty until start-up has found it.
    static runtime::File alternativeStorageAssetPath;

    using AssetManager::AssetManager;

    void enqueueAsset(const Asset& asset) override;
    /// An archive that lies unpacked beside its place is remembered, not loaded.
    std::optional<std::string> enqueueWithName(const Asset& asset, const std::string& name = {},
                                               std::optional<lattice::TextureOptions> options = {}) override;
    /// The unpacked folder of an archive, by the archive's name without ".zip". Empty when there is none.
    runtime::File getDirZipUncompressedByName(std::string_view name) const { return _uncompressedZips[name]; }

    // Shortcuts, with the folders that they look in
    static std::string path, soundsPath, picturesPath;
    void enqueueAtlas(const std::string& atlasName) { enqueue(atlasName + ".png", atlasName + ".xml"); }
    void enqueueParticleSystem(const std::string& psName) {
        enqueue(picturesPath + psName + ".png", picturesPath + psName + ".pex");
    }
    void enqueuePicture(const std::string& pictureName) { enqueue(picturesPath + pictureName + ".png"); }
    void enqueueJson(const std::string& fileName) { enqueue(path + fileName + ".json"); }
    void enqueueSound(const std::string& soundName) { enqueue(soundsPath + soundName + ".mp3"); }

    /// Null for those that aren't there.
    std::vector<lattice::TexturePtr> getTexturesByName(const std::vector<std::string>& names) const {
        return mapped(names, [this](const std::string& name) { return getTexture(name); });
    }
    struct ParticleSystemResource {
        runtime::XmlPtr configFile;
        lattice::TexturePtr texture;
    };
    ParticleSystemResource getParticleSystem(std::string_view name) const {
        return {getXml(name), getTexture(name)};
    }

    void loadQueue(Callback<double> onProgress) override;
    /// Throws: sounds are the sound manager's business.
    std::shared_ptr<runtime::SoundChannel> playSound(std::string_view name, double startMilliseconds = 0,
                                                     int loops = 0, double volume = 1) override;
    void purgeQueue() override;

protected:
    void init() override {
        AssetManager::init();
        verbose = true; // only developers see the trace
    }
    void getAlternativeAsset(const Asset& rawAsset, const std::string& name,
                             Callback<Replacement> onComplete) override;
    void onDispose() override;

private:
    Dictionary<bool> _enqueuedNames;
    Dictionary<runtime::File> _uncompressedZips;
};
