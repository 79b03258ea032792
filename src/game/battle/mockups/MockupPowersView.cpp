/*
 * Lays out a team's heroes from left to right and turns a tap on one into an event that carries
 * the hero and the x of its group. updateUI() hands the side's current energy to each group.
 */
#include "game/battle/mockups/MockupPowersView.h"

#include "game/catalogue/Constants.h"

void MockupPowersView::init() {
    Sprite::init();
    constexpr int PLACES = 4;
    // On a stage 640 wide, 80 pixels are left beside the four places, so the margin is 80 / 4 + 1
    // = 21 and the groups begin at 21, 182 and so on.
    const int margin = int(Constants::getStageWidth() - PLACES * MockupPowerView::WIDTH) / PLACES + 1;
    for (const auto& hero : _game->getHeroesByTurn(_side)) {
        const auto view = make<MockupPowerView>(hero, *_assets);
        const double x = margin + (MockupPowerView::WIDTH + margin) * double(_powers.size());
        view->setX(x);
        view->setTouchable(_side == KXPlayer::USER);
        view->addEventListener("triggered", this, [this, hero, x] {
            dispatchEvent(EVENT_HERO_TOUCHED, false, Value::newTable({{"hero", hero}, {"x", x}}));
        });
        addChild(view);
        _powers.push_back(view);
    }
}

void MockupPowersView::updateUI() {
    for (const auto& view : _powers)
        view->updateEnergy(_game->getEnergyByTurn(_side));
}
