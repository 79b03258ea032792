#pragma once

#include "platform/lattice/BitmapFont.h"
#include "platform/lattice/TextureAtlas.h"
#include "platform/runtime/File.h"
#include "platform/runtime/Sound.h"

#include <variant>

namespace lattice {

/// Loads files beside the frames and keeps what they hold by name: pictures (.png, .jpg, .atf) as textures,
/// atlases and bitmap fonts (.xml and .fnt, each with the picture of its name), other .xml and .pex
/// documents, .json objects, .mp3 sounds, everything else as bytes. A disposed manager can be filled again.
class AssetManager : public Object {
public:
    /// Texture pixels for each logical pixel.
    explicit AssetManager(double scaleFactor = 1, bool useMipmaps = false)
        : _options{scaleFactor, useMipmaps} {}

    /// A file, a folder, or a text: a path or an address that is taken as it stands.
    using Asset = std::variant<std::string, runtime::File>;
    template <class... Assets>
    void enqueue(const Assets&... assets) {
        (enqueueAsset(Asset(assets)), ...);
    }
    /// Folders give all files below them; each single item goes through enqueueWithName().
    virtual void enqueueAsset(const Asset& asset);
    /// Gives the name used: by default the file's own, without folder and last extension. Absent when a
    /// subclass refuses the asset.
    virtual std::optional<std::string> enqueueWithName(const Asset& asset, const std::string& name = {},
                                                       std::optional<TextureOptions> options = {});
    /// Tells the share that is loaded: below 1 until all is there, then 1 once. Never answers inside the
    /// call.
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

    /// Replaces one of the same name. The manager disposes it.
    void addTexture(const std::string& name, TexturePtr texture);
    void removeTexture(std::string_view name);
    void removeByteArray(std::string_view name);

    virtual std::shared_ptr<runtime::SoundChannel>
    playSound(std::string_view name, double startMilliseconds = 0, int loops = 0, double volume = 1);

    /// Forgets what waits; purge() also what was loaded. A load under way then ends without answers.
    virtual void purgeQueue();
    virtual void purge();

protected:
    /// What is taken in place of an asset: a decoded picture, or a file's content; "" for nothing.
    using Replacement = std::variant<std::string, BitmapPtr>;
    /// Asked for what could not be loaded. Gives one answer.
    virtual void getAlternativeAsset(const Asset& rawAsset, const std::string& name,
                                     Callback<Replacement> onComplete);
    void onDispose() override;

private:
    struct Item {
        Asset asset;
        std::string name, extension;
        TextureOptions options;
    };
    struct Loading;
    using LoadingPtr = std::shared_ptr<Loading>;
    using Decoded = std::variant<std::monostate, BitmapPtr, runtime::XmlPtr, Value,
                                 std::shared_ptr<runtime::Sound>, std::string>;

    void tellMissing(const std::vector<Item>& found);
    void loadNext(const LoadingPtr& loading);
    void decode(const LoadingPtr& loading, const Item& item, std::string content, bool isReplacement);
    void replace(const LoadingPtr& loading, const Item& item);
    void keep(const LoadingPtr& loading, const Item& item, Decoded content);
    void finish(const LoadingPtr& loading);
    void release();
    void useDescription(const std::string& name, const std::string& extension,
                        const runtime::XmlPtr& document);
    static Decoded decodeAs(const std::string& extension, const std::string& content);

    template <class T>
    using Named = std::map<std::string, T, std::less<>>;

    TextureOptions _options;
    std::vector<Item> _queue;
    std::vector<runtime::File> _missing; // where the queue's items were looked for
    Named<TexturePtr> _textures;
    std::vector<std::pair<std::string, TextureAtlasPtr>> _atlases; // in load order
    Named<std::shared_ptr<const BitmapFont>> _fonts;
    Named<runtime::XmlPtr> _xmls;
    Named<Value> _objects;
    Named<std::shared_ptr<const std::string>> _byteArrays;
    Named<std::shared_ptr<runtime::Sound>> _sounds;
};

}
