/*
 * Composes a picture for each hero, the face over the background of its side, and puts it into the
 * 3D texture library under the hero's id. Heroes are first collected with appendCharacters(), and
 * load() then reports once when all the pictures are in.
 */
#include "game/battle/character/CharacterItemsLibrary.h"

#include "game/battle/HeroFace.h"
#include "game/catalogue/BuiltinFiles.h"
#include "platform/core/AllDone.h"

namespace {

void drawInMiddle(lattice::Bitmap& figure, const lattice::Bitmap& picture) {
    // Centred across and aligned to the top: a picture 120 wide on a figure of 200 starts at 40.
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
        loadHeroFace(item.templateId, [library, item, end = loaded.expect()](const lattice::BitmapPtr& face) {
            library->addBitmap(compose(face, item.isHero), item.heroId);
            end();
        });
    loaded.close();
}

lattice::BitmapPtr CharacterItemsLibrary::compose(const lattice::BitmapPtr& face, bool isHero) {
    const auto figure = make<lattice::Bitmap>(WIDTH, HEIGHT);
    drawInMiddle(*figure, *lattice::Bitmap::decode(isHero ? BuiltinFiles::CharacterUserBackground
                                                          : BuiltinFiles::CharacterRivalBackground));
    // Without a face the figure is the bare background, so the hero still gets a texture.
    if (face) drawInMiddle(*figure, *face);
    return figure;
}
