/*
 * Lists the beaten heroes as cards, with a look that depends on their health, and plays the
 * healing on all cards together. The model is read afresh in each method, so updateUI has to run
 * again after a change before the cards show it.
 */
#include "game/screens/lose/LoseCharacterView.h"

#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/lists/ListFactory.h"
#include "game/screens/lose/HeroLoseItemRenderer.h"
#include "platform/core/AllDone.h"

lattice::DisplayObjectPtr LoseCharacterView::createUnits() {
    _heroes = ListFactory::createListLoseHeroes(
        stageWidth(), [assets = assetManager()] { return make<HeroLoseItemRenderer>(assets); });
    _heroes->setClipContent(false); // the tallest heads rise above the list, which never scrolls
    return _heroes;
}

std::string LoseCharacterView::healCaption() const {
    return translate(loseModel().heroesVO().size() > 1 ? "lose_heal_all" : "lose_heal");
}

void LoseCharacterView::updateUI() {
    LoseView::updateUI();
    const auto records = std::make_shared<controls::ListCollection>();
    // A hero with 60 of 100 health gets the damaged card, one with 100 of 100 the plain one.
    for (const auto& hero : loseModel().heroesVO())
        records->add(Value::newTable(
            {{"hero", make<HeroViewData>(hero)},
             {"type", hero->currentHP() < hero->maxHP() ? HeroView::TYPE_CHARACTER_LOSE_DAMAGED
                                                        : HeroView::TYPE_CHARACTER_LOSE}}));
    _heroes->setCollection(records);
}

void LoseCharacterView::playHealAnimation(Callback<> complete) {
    const auto ids = mapped(loseModel().heroesVO(), [](const KXGEHeroVOPtr& hero) { return hero->id; });
    const auto cards = _heroes->getItemRenderers();
    // With nothing to animate, complete is still called, so the caller never waits in vain.
    if (cards.empty() || !gameManager().canRecoverHeroesOrShipsHealth(ids)) return complete();
    AllDone healed(std::move(complete));
    for (const auto& card : cards)
        static_cast<HeroLoseItemRenderer&>(*card).heroLoseView()->playHealAnimation(healed.expect());
    // Closed only after the loop, when every card's callback has been handed out.
    healed.close();
}
