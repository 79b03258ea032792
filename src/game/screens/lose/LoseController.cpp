#include "game/screens/lose/LoseController.h"

#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/BattleEntry.h"
#include "game/rules/factories/Rivals.h"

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
    if (!model.isAnyoneAlive())
        return baseView()->showInfo(model.isStarship() ? "popup_lose_ship_cant_retry"
                                                       : "popup_lose_hero_cant_retry");
    const auto mayFight = [&](const KXGEHeroVOPtr& unit) {
        return BattleEntry::mayFight(*unit, model.chapterType);
    };
    // The fallen of a team may be left as they are.
    if (std::ranges::none_of(model.heroesVO(), mayFight))
        return baseView()->showPopupCantPlay(model.chapterType);
    const auto next = make<ScreenBundleMVC>(ScreensIds::BY_GAME_TYPE[model.chapterType].battle);
    next->globalParams.set(GlobalConstants::GP_ID_RIVALS, toValue(makeRivals(*model.chapterTemplate)));
    showScreen(next);
}
