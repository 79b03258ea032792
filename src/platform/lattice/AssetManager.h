#pragma once

#include "platform/lattice/TextureAtlas.h"
#include "platform/runtime/File.h"
#include "platform/runtime/Sound.h"
#include "platform/runtime/Xml.h"

#include <variant>

namespace lattice {

/// What was loaded in place of an asset: a decoded picture, bytes, or nothing ("").
using Replacement = std::variant<std::string, BitmapPtr>;

/// Loads files beside the frames and keeps what they hold by name: pictures (.png, .jpg, .atf) as textures,
/// atlases and bitmap fonts (.xml, .fnt, each with the picture of its name), .xml and .pex documents, .json
/// objects, .mp3 sounds, everything else as bytes.
class AssetManager : public Object {
public:
    explicit AssetManager(double scaleFactor = 1, bool useMipmaps = false);
    ~AssetManager() override;

    /// A file, a folder, or a text: a path or an address that is taken as it stands.
    using Asset = std::variant<std::string, runtime::File>;
    /// Folders give all files below them. Each single item goes through enqueueWithName.
    template <class... Assets>
    void enqueue(const Assets&... assets) {
        (enqueueAsset(Asset(assets)), ...);
    }
    virtual void enqueueAsset(const Asset& asset);
    /// Gives the name used: by default the file's own, without folder and last extension. Absent when a
    /// subclass refuses the asset.
    virtual std::optional<std::string> enqueueWithName(const Asset& asset, const std::string& name = {},
                                                       std::optional<TextureOptions> options = {});
    /// The share that is loaded: below 1 until all is there, then 1 once. Never answers inside the call.
    virtual void loadQueue(Callback<double> onProgress);
    /// How many files are loaded at once.
    int numConnections = 3;

    bool verbose = false;
    virtual void log(const std::string& message);

    // Null or empty when there is none. Prefixes give name order.
    TexturePtr getTexture(std::string_view name) const;
    std::vector<TexturePtr> getTextures(std::string_view prefix = {}) const;
    TextureAtlasPtr getTextureAtlas(std::string_view name) const;
    runtime::XmlPtr getXml(std::string_view name) const;
    Value getObject(std::string_view name) const;
    std::shared_ptr<const std::string> getByteArray(std::string_view name) const;
    std::shared_ptr<runtime::Sound> getSound(std::string_view name) const;
    std::vector<std::string> getSoundNames(std::string_view prefix = {}) const;
    void addTexture(const std::string& name, TexturePtr texture);
    void removeTexture(std::string_view name);
    void removeByteArray(std::string_view name);

    virtual std::shared_ptr<runtime::SoundChannel>
    playSound(std::string_view name, double startMilliseconds = 0, int loops = 0, double volume = 1);

    /// Forgets what waits; purge() also what was loaded. A load under way then ends without answers. Both,
    /// and dispose(), leave a manager that can be filled again.
    virtual void purgeQueue();
    virtual void purge();

protected:
    /// Asked for what could not be loaded. Its one answer is taken as loaded: a decoded picture, or bytes for
    /// ".atf", ".xml" and ".pex"; "" for nothing.
    virtual void getAlternativeAsset(const Asset& rawAsset, const std::string& name,
                                     Callback<Replacement> onComplete);
    void onDispose() override;

private:
    struct Item;
    struct Loading;

    double _scaleFactor;
    bool _useMipmaps;
    std::vector<Item> _queue;
    std::shared_ptr<Loading> _loading;

    template <class T>
    using Named = std::map<std::string, T, std::less<>>;
    Named<TexturePtr> _textures;
    std::vector<std::pair<std::string, TextureAtlasPtr>> _atlases; // in load order
    Named<runtime::XmlPtr> _xmls;
    Named<Value> _objects;
    Named<std::shared_ptr<const std::string>> _byteArrays;
    Named<std::shared_ptr<runtime::Sound>> _sounds;
    std::vector<std::string> _bitmapFonts;
};

}
