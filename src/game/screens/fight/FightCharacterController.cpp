/*
 * Turns what the player does in the view into changes of the team, and starts the battle.
 * Selecting and removing a hero go the same way: the view plays its animation on the old team,
 * then the callback changes the model and updateUI() draws the result. Moving the focus needs no
 * animation of this kind and takes effect at once.
 */
#include "game/screens/fight/FightCharacterController.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/cards/HeroSelectedView.h"

void FightCharacterController::initializeViewEvents() {
    FightControler::initializeViewEvents();
    using Controller = FightCharacterController;
    view()->addEventListener(FightView::EVENT_HERO_SELECTED, this, &Controller::onHeroSelected);
    view()->addEventListener(FightCharacterView::EVENT_CHANGE_HERO_SELECTED, this,
                             &Controller::onChangeHeroSelected);
    view()->addEventListener(HeroSelectedView::EVENT_DELETE_HERO_SELECTED, this,
                             &Controller::onDeleteHeroSelected);
    view()->addEventListener(FightView::EVENT_START_FIGHT, this, &Controller::onStartFight);
}

void FightCharacterController::onHeroSelected(Event& event) {
    const std::string id = event.data.text();
    // A hero already in the team would otherwise play the way into a second slot.
    if (model()->isSelected(id)) return;
    // The model must wait for the animation, which works out the target slot from the team as it
    // was before.
    view()->playHeroSelectedAnimation(id, guard(this, [this, id] {
                                          model()->select(id);
                                          view()->updateUI();
                                      }));
}

void FightCharacterController::onChangeHeroSelected(Event& event) {
    model()->focus(event.data.text());
    view()->updateUI();
}

void FightCharacterController::onDeleteHeroSelected(Event& event) {
    const auto card = event.data.object<ScreenBundleMVC>()
                          ->customParams[HeroSelectedView::CPAR_HERO_SELECTED]
                          .object<IHeroViewData>();
    // The id is copied into the callback, so the card itself isn't needed when the animation ends.
    // Until then the hero stays in the team, where the view looks it up.
    view()->playHeroDeleteAnimation(card->id(), guard(this, [this, id = card->id()] {
                                        model()->deselect(id);
                                        view()->updateUI();
                                    }));
}

void FightCharacterController::onStartFight() {
    engage(
        {.gameType = GlobalConstants::GAME_TYPE_CHARACTERS,
         .team = model()->heroesSelected(),
         .rivals = model()->rivals(),
         .chapter = model()->chapterTemplate,
         .save = [ids = model()->getIdHeroesSelected()](
                     auto done, auto failed) { gameManager().setSelectedHeroes(ids, done, failed, false); },
         .leadOn =
             [type = model()->chapterType] {
                 showScreen(battleBundle(ScreensIds::BY_GAME_TYPE[type].battle));
             }});
}
