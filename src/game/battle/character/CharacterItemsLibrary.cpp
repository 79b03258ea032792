#include "game/battle/character/CharacterItemsLibrary.h"

#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/AlternativeAssetManager.h"
#include "game/catalogue/AssetPaths.h"
#include "game/catalogue/BuiltinFiles.h"
#include "platform/core/AllDone.h"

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

void drawInMiddle(lattice::Bitmap& figure, const lattice::Bitmap& picture) {
    figure.draw(picture, (figure.width() - picture.width()) / 2, 0);
}

}

void CharacterItemsLibrary::appendCharacters(const std::vector<KXGEHeroVOPtr>& heroes, bool isHero) {
    for (const auto& hero : heroes)
        _items.push_back({hero->id, hero->templateID(), isHero});
}

void CharacterItemsLibrary::load(const std::shared_ptr<prism::TextureLibrary>& library, Callback<> onLoaded) {
    AllDone loaded(std::move(onLoaded));
    for (const Item& item : _items)
        loadHero(item, [library, item, end = loaded.expect()](const lattice::BitmapPtr& face) {
            library->addBitmap(compose(face, item.isHero), item.heroId);
            end();
        });
    loaded.close();
}

void CharacterItemsLibrary::loadHero(const Item& item, Callback<lattice::BitmapPtr> onLoaded) {
    const std::string path = AssetPaths::getAbsoluteHeroFaceFrontAssetPath(item.templateId);
    if (const auto face = decode(runtime::File(path).read().value_or(""))) return onLoaded(face);
    const auto store = findModel<AlternativeAssetManager>();
    if (!store) return onLoaded(nullptr);
    store->getAlternativeAsset(path, [onLoaded](const std::string& bytes) { onLoaded(decode(bytes)); });
}

lattice::BitmapPtr CharacterItemsLibrary::compose(const lattice::BitmapPtr& face, bool isHero) {
    const auto figure = make<lattice::Bitmap>(WIDTH, HEIGHT);
    drawInMiddle(*figure, *lattice::Bitmap::decode(isHero ? BuiltinFiles::CharacterUserBackground
                                                          : BuiltinFiles::CharacterRivalBackground));
    if (face) drawInMiddle(*figure, *face);
    return figure;
}
