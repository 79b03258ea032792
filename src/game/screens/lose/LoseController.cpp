/*
 * Handles the two ways out of a lost battle, back or once more. A retry passes two checks, living
 * units and the BattleGate, before the battle screen for the same chapter type opens.
 */
#include "game/screens/lose/LoseController.h"

#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/factories/Rivals.h"
#include "game/screens/common/BattleGate.h"

LoseController::LoseController() {
    hasHeader = false;
    hasBackBtn = false;
    tag = Constants::TAG_FIGHT_SCREEN;
}

void LoseController::initializeViewEvents() {
    BaseScreenControler::initializeViewEvents();
    view()->addEventListener(LoseView::EVENT_LOSE_BACK, this, &LoseController::onLoseBack);
    view()->addEventListener(LoseView::EVENT_LOSE_TRY_AGAIN, this, &LoseController::onLoseTryAgain);
}

/// Past all screens of the mission.
void LoseController::onLoseBack() {
    getModel<ScreenManager>()->back(Constants::TAG_FIGHT_SCREEN);
}

void LoseController::onLoseTryAgain() {
    const auto& model = modelAs<LoseModel>();
    // The model returns the list by value, so removing units here leaves the selection untouched.
    auto team = model.heroesVO(); // whose fallen may stay as they are
    // Uses the updated health, so whoever has recovered in the meantime counts as fit again.
    std::erase_if(team, [](const auto& unit) { return gameManager().getHeroHealthUpdated(unit->id) <= 0; });
    if (team.empty())
        return baseView()->showInfo(model.isStarship() ? "popup_lose_ship_cant_retry"
                                                       : "popup_lose_hero_cant_retry");
    if (!BattleGate::isOpen(*baseView(), model.chapterType, team)) return;
    const auto next = make<ScreenBundleMVC>(ScreensIds::BY_GAME_TYPE[model.chapterType].battle);
    // The rivals are made anew from the chapter's template and must be in the bundle before it is
    // shown.
    next->globalParams.set(GlobalConstants::GP_ID_RIVALS, toValue(makeRivals(*model.chapterTemplate)));
    showScreen(next);
}
