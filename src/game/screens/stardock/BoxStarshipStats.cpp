/*
 * Supplies BoxStats with what is particular to a ship: the card, the gems, the card's data and the
 * look of the repair button. The base class decides when each of them is asked for.
 */
#include "game/screens/stardock/BoxStarshipStats.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/StarshipViewData.h"

namespace {

constexpr double SKETCH_HEIGHT = 250, SKETCH_INSET = 6;
constexpr double CARD_TOP = 14, GEMS_TOP = 256, GEM_GAP = 60;

}

HeroViewPtr BoxStarshipStats::drawCard() {
    const auto sketch = make<lattice::Image>(
        _assetManager->getTexture(VXAssetsManager::shipSketchName(_model->unit->templateID())));
    // The inset applies on both sides, so the sketch is 12 narrower than the box. It is added
    // before the card, which therefore lies over it.
    sketch->setSize(BOX_DETAIL_WIDTH - 2 * SKETCH_INSET, SKETCH_HEIGHT);
    addIntoBox(sketch, {.left = SKETCH_INSET, .top = SKETCH_INSET});
    const auto card = make<StarshipView>(HeroView::TYPE_DETAIL, _assetManager);
    addIntoBox(card, {.top = CARD_TOP, .horizontalCenter = 0});
    return card;
}

void BoxStarshipStats::drawGems() {
    addIntoBox(addGems(controls::HorizontalLayout{.gap = GEM_GAP}, GlobalConstants::GEMS_DAMAGE_OR_SHIELD),
               {.top = GEMS_TOP, .horizontalCenter = 0});
}

IHeroViewDataPtr BoxStarshipStats::viewData() const {
    // The cast is unchecked: the model's unit has to be a ship.
    return make<StarshipViewData>(std::static_pointer_cast<ShipVO>(_model->unit));
}

BoxStats::HealLook BoxStarshipStats::healLook() const {
    return {"starship_detail_stats_repair", VXAssetsManager::ICON_REPAIR,
            SoundNames::SFX_BUTTON_STARSHIP_REPAIR};
}
