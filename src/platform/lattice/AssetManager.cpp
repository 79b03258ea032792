/*
 * Loads queued files and addresses, decodes them away from the main flow and files the results by
 * kind and name. loadQueue() takes the queue into a Loading and starts several chains of
 * loadNext(), decode() and keep(); keep() counts the item and starts the next one. Failures go
 * through replace(), which asks for an alternative, and still end in keep(), so the count always
 * adds up. Atlas and font descriptions wait until finish(), when the pictures are there. Callbacks
 * are guarded by the manager's life, so purging or disposing cuts off a load under way.
 */
#include "platform/lattice/AssetManager.h"

#include "platform/core/Json.h"
#include "platform/lattice/Bitmap.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Transfer.h"

namespace lattice {

/// One call of loadQueue().
struct AssetManager::Loading {
    // Callbacks hold references to single items, so this must not change once loading has begun.
    // They capture the Loading as well, which keeps the items alive.
    std::vector<Item> items;
    // numStarted is also the index of the next item. numDone counts failed items too.
    std::size_t numStarted = 0, numDone = 0;
    std::vector<std::pair<Item, runtime::XmlPtr>> descriptions; // wait for their pictures
    Callback<double> onProgress;
};

namespace {

std::string addressOf(const AssetManager::Asset& asset) {
    if (const auto* file = std::get_if<runtime::File>(&asset)) return file->url();
    const std::string& text = std::get<std::string>(asset);
    // A text with a scheme is used as it is; any other is taken as a file path.
    return text.find(":/") == std::string::npos ? runtime::File(text).url() : text;
}

template <class Map>
typename Map::mapped_type find(const Map& map, std::string_view name) {
    // A missing name gives the empty value of the map's type: a null pointer, or absent for a
    // Value.
    const auto found = map.find(name);
    return found == map.end() ? typename Map::mapped_type() : found->second;
}

template <class Map>
void forEachWithPrefix(const Map& map, std::string_view prefix, const auto& visit) {
    // Relies on the map's order: names with the same prefix stand together, so the walk ends at
    // the first that lacks it. The visit must not erase entries.
    for (auto entry = map.lower_bound(prefix); entry != map.end() && entry->first.starts_with(prefix);
         ++entry)
        visit(entry->first, entry->second);
}

}

void AssetManager::log(const std::string& message) {
    if (verbose) trace("Assets: " + message);
}

// Only files are checked for existence; an address given as text shows its failure when it is
// loaded. Missing files are remembered and judged in tellMissing(), once the queue is complete.
void AssetManager::enqueueAsset(const Asset& asset) {
    const auto* file = std::get_if<runtime::File>(&asset);
    if (!file) {
        enqueueWithName(asset);
    } else if (!file->exists()) {
        _missing.push_back(*file);
    } else if (file->isFolder()) {
        for (const runtime::File& inside : file->listAll())
            enqueueWithName(inside);
    } else {
        enqueueWithName(asset);
    }
}

std::optional<std::string> AssetManager::enqueueWithName(const Asset& asset, const std::string& name,
                                                         std::optional<TextureOptions> options) {
    const auto* file = std::get_if<runtime::File>(&asset);
    std::string fileName = replaced(file ? file->name() : std::get<std::string>(asset), "%20", " ");
    // Without a slash the search gives npos, and adding 1 wraps to 0, which keeps the whole name.
    // "art/Big%20Hero.PNG?v=2" ends up as the name "Big Hero" with the extension "png".
    fileName = fileName.substr(fileName.find_last_of("/\\") + 1);
    fileName = fileName.substr(0, fileName.find('?'));
    const std::size_t dot = fileName.rfind('.');
    const std::string extension = dot == std::string::npos ? "" : lowerCase(fileName.substr(dot + 1));
    const std::string used = name.empty() ? fileName.substr(0, dot) : name;
    _queue.push_back({asset, used, extension, options.value_or(_options)});
    return used;
}

void AssetManager::loadQueue(Callback<double> onProgress) {
    // A disposed manager comes back to life here; otherwise the guards made below would stay
    // silent.
    if (disposed()) renewLife();
    const auto loading = std::make_shared<Loading>();
    // Whatever is enqueued from now on waits for the next loadQueue().
    loading->items = std::exchange(_queue, {});
    tellMissing(loading->items);
    loading->onProgress = std::move(onProgress);
    runtime::Application::current().post(guard(this, [this, loading] {
        if (loading->items.empty()) return finish(loading);
        // Each round starts a chain that takes another item whenever one is done, so
        // numConnections limits how many are under way. Zero or less still gives one chain.
        for (int i = 0; i < std::max(1, numConnections); ++i)
            loadNext(loading);
    }));
}

/// What one place lacks the next one may have.
void AssetManager::tellMissing(const std::vector<Item>& found) {
    // A file counts as found when its name is a whole step in some queued address, hence the
    // slashes at both ends: "/hero.png/" isn't found in "/superhero.png/". A missing folder counts
    // as found when a queued file lies in one of that name.
    for (const runtime::File& file : std::exchange(_missing, {}))
        if (std::ranges::none_of(found, [name = "/" + file.name() + "/"](const Item& item) {
                return (addressOf(item.asset) + "/").find(name) != std::string::npos;
            }))
            log("there is no \"" + file.url() + "\"");
}

void AssetManager::loadNext(const LoadingPtr& loading) {
    if (loading->numStarted == loading->items.size()) return;
    // The counter moves on before the transfer starts, so no two chains take the same item.
    const Item& item = loading->items[loading->numStarted++];
    const auto transfer = make<runtime::Transfer>(runtime::Request{addressOf(item.asset)});
    const auto fail = guard(this, [this, loading, &item] { replace(loading, item); });
    transfer->addEventListener("error", this, fail);
    // The transfer is captured as a plain pointer, because a shared one inside its own listener
    // would keep it alive for ever.
    transfer->addEventListener("complete", this,
                               guard(this, [this, loading, &item, transfer = transfer.get()] {
                                   // A transfer can complete with an error page as its content,
                                   // which must not be decoded as the asset.
                                   const bool isRefused = transfer->status() >= 400;
                                   if (isRefused) return replace(loading, item);
                                   decode(loading, item, transfer->takeContent(), false);
                               }));
    try {
        transfer->start();
    } catch (const Error& error) {
        log(error.what());
        // Posted rather than called, so that a row of failing starts doesn't nest loadNext(),
        // replace() and keep() ever deeper.
        runtime::Application::current().post(fail);
    }
}

void AssetManager::decode(const LoadingPtr& loading, const Item& item, std::string content,
                          bool isReplacement) {
    // Shared by the background work and the callback after it. The background part touches only
    // this and its own copy of the extension, never the manager. Errors travel as text.
    struct Work {
        std::string content, error;
        Decoded result;
    };
    const auto work = std::make_shared<Work>();
    work->content = std::move(content);
    runtime::Application::current().inBackground(
        [work, extension = item.extension] {
            try {
                work->result = decodeAs(extension, work->content);
            } catch (const std::exception& error) {
                work->error = error.what();
            }
        },
        guard(this, [this, loading, &item, work, isReplacement] {
            if (work->error.empty()) return keep(loading, item, std::move(work->result));
            log("\"" + item.name + "." + item.extension + "\": " + work->error);
            // A replacement that can't be decoded is given up. Asking for another could go round
            // for ever.
            if (isReplacement)
                keep(loading, item, {});
            else
                replace(loading, item);
        }));
}

// Expects the extension in lower case, as enqueueWithName() makes it. Unknown kinds stay raw bytes
// and end up among the byte arrays.
AssetManager::Decoded AssetManager::decodeAs(const std::string& extension, const std::string& content) {
    if (extension == "png" || extension == "jpg" || extension == "jpeg" || extension == "atf")
        return Bitmap::decode(content);
    if (extension == "xml" || extension == "pex" || extension == "fnt") return runtime::parseXml(content);
    if (extension == "json") return parseJson(content);
    if (extension == "mp3") return runtime::Sound::decode(content);
    return content;
}

void AssetManager::replace(const LoadingPtr& loading, const Item& item) {
    getAlternativeAsset(item.asset, item.name, guard(this, [this, loading, &item](Replacement replacement) {
                            if (const auto* bitmap = std::get_if<BitmapPtr>(&replacement))
                                return keep(loading, item, *bitmap);
                            std::string& content = std::get<std::string>(replacement);
                            // The new content is decoded by the original item's extension, so an
                            // alternative for a png must be a picture too.
                            if (!content.empty()) return decode(loading, item, std::move(content), true);
                            log("\"" + item.name + "." + item.extension + "\" could not be loaded");
                            keep(loading, item, {});
                        }));
}

void AssetManager::getAlternativeAsset(const Asset&, const std::string&, Callback<Replacement> onComplete) {
    // The empty text says that there is no alternative. An answer must come exactly once for each
    // item: without it the load never finishes, and a second one would count the item twice.
    onComplete("");
}

void AssetManager::keep(const LoadingPtr& loading, const Item& item, Decoded content) {
    if (const auto* bitmap = std::get_if<BitmapPtr>(&content); bitmap && *bitmap) {
        const TexturePtr texture = Texture::fromBitmap(**bitmap, item.options);
        // The texture owns this callback, so it captures a plain pointer to it; a shared one would
        // form a cycle. The picture is read and decoded anew instead of being held in memory.
        texture->setRestore([whole = texture.get(), file = runtime::File(addressOf(item.asset))] {
            if (const auto again = file.read()) whole->upload(*Bitmap::decode(*again));
        });
        addTexture(item.name, texture);
    } else if (const auto* document = std::get_if<runtime::XmlPtr>(&content)) {
        loading->descriptions.emplace_back(item, *document);
    } else if (const auto* object = std::get_if<Value>(&content)) {
        _objects[item.name] = *object;
    } else if (const auto* sound = std::get_if<std::shared_ptr<runtime::Sound>>(&content)) {
        _sounds[item.name] = *sound;
    } else if (auto* bytes = std::get_if<std::string>(&content)) {
        _byteArrays[item.name] = std::make_shared<const std::string>(std::move(*bytes));
    }

    const double all = static_cast<double>(loading->items.size());
    // With four items the callback hears 0.25, 0.5 and 0.75 from here, and 1 from finish().
    if (++loading->numDone == loading->items.size()) return finish(loading);
    // The next item starts before progress is told. If that callback purges, the guards just made
    // fall silent with the rest; made afterwards, they would belong to the new life and go on.
    loadNext(loading);
    loading->onProgress(static_cast<double>(loading->numDone) / all);
}

// The descriptions are used before the final 1 is told, so atlases and fonts are ready when the
// caller hears it.
void AssetManager::finish(const LoadingPtr& loading) {
    for (const auto& [item, document] : loading->descriptions)
        useDescription(item.name, item.extension, document);
    loading->onProgress(1);
}

void AssetManager::useDescription(const std::string& name, const std::string& extension,
                                  const runtime::XmlPtr& document) {
    const bool isFont = extension == "fnt";
    if (!isFont && !TextureAtlas::isDescribedBy(document)) {
        _xmls[name] = document;
        return;
    }
    // Picture and description belong together by name alone: "hero.xml" needs a picture called
    // "hero".
    const auto picture = _textures.find(name);
    if (picture == _textures.end()) return log("\"" + name + "\" describes a picture that is missing");
    if (!isFont) {
        // The texture passes to the atlas and leaves the map by a plain erase; removeTexture()
        // would dispose it. A font's picture stays in the map.
        _atlases.emplace_back(name, make<TextureAtlas>(picture->second, document));
        _textures.erase(picture); // the atlas ends it
        return;
    }
    try {
        // The right side of the assignment runs first, so a font whose constructor throws leaves
        // no entry in _fonts.
        BitmapFont::add(name, _fonts[name] = std::make_shared<BitmapFont>(picture->second, document));
    } catch (const Error& error) {
        log("\"" + name + "\": " + error.what());
    }
}

// Single textures go before those in atlases, and earlier atlases before later ones.
TexturePtr AssetManager::getTexture(std::string_view name) const {
    if (auto texture = find(_textures, name)) return texture;
    for (const auto& [atlasName, atlas] : _atlases)
        if (auto texture = atlas->getTexture(name)) return texture;
    return nullptr;
}

std::vector<TexturePtr> AssetManager::getTextures(std::string_view prefix) const {
    Named<TexturePtr> sorted;
    forEachWithPrefix(_textures, prefix,
                      [&](const auto& name, const auto& texture) { sorted.emplace(name, texture); });
    // emplace() keeps the first entry of a name, so doubles are settled in the same order as in
    // getTexture().
    for (const auto& [atlasName, atlas] : _atlases)
        for (const std::string& name : atlas->getNames(prefix))
            sorted.emplace(name, atlas->getTexture(name));
    std::vector<TexturePtr> textures;
    for (const auto& [name, texture] : sorted)
        textures.push_back(texture);
    return textures;
}

TextureAtlasPtr AssetManager::getTextureAtlas(std::string_view name) const {
    for (const auto& [known, atlas] : _atlases)
        if (known == name) return atlas;
    return nullptr;
}

runtime::XmlPtr AssetManager::getXml(std::string_view name) const {
    return find(_xmls, name);
}

Value AssetManager::getObject(std::string_view name) const {
    return find(_objects, name);
}

std::shared_ptr<const std::string> AssetManager::getByteArray(std::string_view name) const {
    return find(_byteArrays, name);
}

std::shared_ptr<runtime::Sound> AssetManager::getSound(std::string_view name) const {
    return find(_sounds, name);
}

std::vector<std::string> AssetManager::getSoundNames(std::string_view prefix) const {
    std::vector<std::string> names;
    forEachWithPrefix(_sounds, prefix, [&](const auto& name, const auto&) { names.push_back(name); });
    return names;
}

// The manager takes the texture over and ends it later. The one held under that name is disposed
// first, so the same texture must not be added again under its own name.
void AssetManager::addTexture(const std::string& name, TexturePtr texture) {
    if (disposed()) renewLife();
    removeTexture(name);
    _textures[name] = std::move(texture);
}

void AssetManager::removeTexture(std::string_view name) {
    const auto found = _textures.find(name);
    if (found == _textures.end()) return;
    found->second->dispose();
    _textures.erase(found);
}

void AssetManager::removeByteArray(std::string_view name) {
    const auto found = _byteArrays.find(name);
    // Whoever still holds the bytes keeps them; only the manager's share goes.
    if (found != _byteArrays.end()) _byteArrays.erase(found);
}

std::shared_ptr<runtime::SoundChannel>
AssetManager::playSound(std::string_view name, double startMilliseconds, int loops, double volume) {
    const auto sound = getSound(name);
    // An unknown name gives null, so callers must check before they use the channel.
    return sound ? sound->play(startMilliseconds, loops, volume) : nullptr;
}

// The progress callback of an interrupted load is never told 1.
void AssetManager::purgeQueue() {
    _queue.clear();
    renewLife(); // silences a load under way
}

void AssetManager::purge() {
    purgeQueue();
    release();
}

void AssetManager::onDispose() {
    // Doesn't go through purgeQueue(): its renewLife() would clear the disposed mark, and
    // dispose() has already changed the life.
    _queue.clear();
    release();
}

void AssetManager::release() {
    for (const auto& [name, texture] : _textures)
        texture->dispose();
    for (const auto& [name, atlas] : _atlases)
        atlas->dispose();
    // The register of fonts is shared beyond this manager, so a name is removed only while it
    // still leads to this manager's font and not to one added later.
    for (const auto& [name, font] : _fonts)
        if (BitmapFont::get(name) == font) BitmapFont::remove(name);
    _textures.clear();
    _atlases.clear();
    _fonts.clear();
    _xmls.clear();
    _objects.clear();
    _byteArrays.clear();
    _sounds.clear();
}

}
