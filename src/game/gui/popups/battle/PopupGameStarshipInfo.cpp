/*
 * Shows a ship's card, gems and learned powers on a panel that grows with the number of powers. It
 * only displays: unlike PopupGameCharacterInfo it offers no circles to launch from.
 */
#include "game/gui/popups/battle/PopupGameStarshipInfo.h"

#include "game/catalogue/TextureNames.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/popups/units/UnitSheet.h"

namespace {

constexpr double WIDTH = 560, HEIGHT = 460;

}

PopupGameStarshipInfo::PopupGameStarshipInfo(AssetManagerPtr assetManager, ShipVOPtr ship,
                                             KXGEGameVOPtr gameVO)
    : PopupGame(std::move(assetManager)), _ship(std::move(ship)), _gameVO(std::move(gameVO)) {
    setTouchable(false); // the overlay takes the touches, and closes it
    setPopUpWidth(WIDTH);
    // One descriptor height per learned power. Card and gems hang from the top and the powers from
    // the bottom, so the added height goes to the powers.
    setPopUpHeight(HEIGHT +
                   SkillDescriptor::HEIGHT * static_cast<double>(UnitSheet::learnedPowers(*_ship).size()));
}

void PopupGameStarshipInfo::drawInitialUI() {
    drawPanel(TextureNames::POPUP_BG_INFO);
    drawTitle(_ship->name());

    const auto card = make<StarshipView>(HeroView::TYPE_STARSHIP_POPUP, _assetManager);
    card->data = make<StarshipViewData>(_ship);
    card->updateUI();
    addChildToContainer(card, {.top = 90, .horizontalCenter = 0});
    addChildToContainer(UnitSheet::createGems(_assetManager, *_ship), {.top = 350, .horizontalCenter = 0});
    // Kept as a reference, because createPowers gets its address: that must be the battle's
    // dictionary, not a local copy that ends with this method.
    const auto& energy = _gameVO->isHeroRival(_ship) ? _gameVO->rivalEnergy : _gameVO->userEnergy;
    addChildToContainer(UnitSheet::createPowers(_assetManager, _ship, &energy),
                        {.bottom = 10, .horizontalCenter = 0});
    PopupGame::drawInitialUI();
}
