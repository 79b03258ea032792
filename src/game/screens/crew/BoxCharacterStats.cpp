/*
 * Fills the stats box for a character: the card on the left, the gems beside it, and the data and
 * heal effects that go with them. The places are fixed offsets within the box.
 */
#include "game/screens/crew/BoxCharacterStats.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/cards/data/HeroViewData.h"

namespace {

constexpr double CARD_LEFT = 34, CARD_TOP = 34;
constexpr double GEMS_LEFT = 300, GEMS_TOP = 70, GEMS_WIDTH = 240, GEM_GAP = 40;

}

HeroViewPtr BoxCharacterStats::drawCard() {
    const auto card = make<HeroView>(HeroView::TYPE_DETAIL, _assetManager);
    addIntoBox(card, {.left = CARD_LEFT, .top = CARD_TOP});
    return card;
}

void BoxCharacterStats::drawGems() {
    const auto gems = addGems(controls::RowsLayout{.horizontalGap = GEM_GAP, .verticalGap = GEM_GAP},
                              GlobalConstants::CHARACTER_GAME_MODE_GEMS_LABELS);
    // The width sets how many gems fit in a row: with the gap of 40, two gems up to 100 wide.
    gems->setWidth(GEMS_WIDTH);
    addIntoBox(gems, {.left = GEMS_LEFT, .top = GEMS_TOP});
}

// Makes new data at each call, from the unit that the model holds at that moment.
IHeroViewDataPtr BoxCharacterStats::viewData() const {
    return make<HeroViewData>(_model->unit);
}

BoxStats::HealLook BoxCharacterStats::healLook() const {
    return {"character_detail_stats_heal", VXAssetsManager::ICON_HEAL, SoundNames::SFX_BUTTON_FORWARD};
}
