#include "game/battle/mockups/MockupPowersView.h"

#include "game/catalogue/Constants.h"

void MockupPowersView::init() {
    Sprite::init();
    const auto& heroes = _game->getHeroesByTurn(_side);
    const double step = double(Constants::getStageWidth()) / double(heroes.size());
    for (const auto& hero : heroes) {
        const auto view = make<MockupPowerView>(hero, *_assets);
        const double x = step * double(_powers.size()) + (step - MockupPowerView::WIDTH) / 2;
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
