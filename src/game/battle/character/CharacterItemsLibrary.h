#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "platform/prism/TextureLibrary.h"

/// The figures on the cards: each hero's round portrait on a disc in its side's colour.
class CharacterItemsLibrary : public Object {
public:
    static constexpr int WIDTH = 196, HEIGHT = 290;

    void appendCharacters(const std::vector<KXGEHeroVOPtr>& heroes, bool isHero);
    /// Hands the pictures to the textures, by the heroes' ids. A missing portrait leaves the disc alone.
    void load(const std::shared_ptr<prism::TextureLibrary>& library, Callback<> onLoaded);

private:
    struct Item {
        std::string heroId, templateId;
        bool isHero;
    };
    static lattice::BitmapPtr compose(const lattice::BitmapPtr& face, bool isHero);

    std::vector<Item> _items;
};
