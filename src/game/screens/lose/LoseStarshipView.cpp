/*
 * Puts the losing ship on the defeat screen: it starts with the damaged look, is filled from the
 * first of the model's heroes, and changes to the plain lose look once the model lists nothing
 * damaged.
 */
#include "game/screens/lose/LoseStarshipView.h"

#include "game/gui/cards/data/StarshipViewData.h"

lattice::DisplayObjectPtr LoseStarshipView::createUnits() {
    _starshipView = make<StarshipView>(HeroView::TYPE_STARSHIP_LOSE_DAMAGED, assetManager());
    return _starshipView;
}

void LoseStarshipView::updateUI() {
    LoseView::updateUI();
    const auto ships = loseModel().heroesVO();
    if (ships.empty()) return;
    // The cast is unchecked, so the first hero must really be a ShipVO.
    _starshipView->data = make<StarshipViewData>(std::static_pointer_cast<ShipVO>(ships.front()));
    if (loseModel().damaged().empty()) _starshipView->changeType(HeroView::TYPE_STARSHIP_LOSE);
    _starshipView->updateUI();
}

void LoseStarshipView::playHealAnimation(Callback<> complete) {
    if (loseModel().damaged().empty()) return complete();
    _starshipView->playHealAnimation(guard(this, [this, complete] {
        if (loseModel().itemsHealHero() < 1) updateUI(); // nothing was repaired
        complete();
    }));
}
