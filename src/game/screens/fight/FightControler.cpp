/*
 * Builds the bundle that opens a battle and runs the checks that stand before it. The gate comes
 * first, then a popup if the sides are too unequal, then the connection check, then the save.
 * leadOn goes along with the save rule as its onRefreshed callback, so the next screen follows the
 * save.
 */
#include "game/screens/fight/FightControler.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/common/BattleGate.h"

ScreenBundleMVCPtr battleBundle(const std::string& gameScreenId) {
    if (globalModel().selectedBattle().mode == GlobalConstants::GAME_MODE_VS)
        return make<ScreenBundleMVC>(gameScreenId);
    return make<ScreenBundleMVC>(
        ScreensIds::SCENES, Table{{GlobalConstants::EXTRA_PARAM_SCENE_RESULT_TYPE, KXGESceneTemplate::INIT},
                                  {GlobalConstants::EXTRA_PARAM_NEXT_SCREEN_ID, gameScreenId}});
}

FightControler::FightControler() {
    tag = Constants::TAG_FIGHT_SCREEN;
}

void FightControler::engage(Engagement engagement) {
    // Holds a copy of the engagement, because the save step may call it again after engage has
    // returned.
    const auto isOpen = [this, engagement] {
        return BattleGate::isOpen(*baseView(), engagement.gameType, engagement.team);
    };
    if (!isOpen()) return;
    const auto save = guard(this, [this, engagement, isOpen] {
        if (isOpen()) // the wait for a connection may have outlasted an event
            ask({.rule = engagement.save, .onRefreshed = engagement.leadOn});
    });
    const Callback<> start = guard(this, [this, save] { checkInternetConnection(save); });
    // With no rivals there is nothing to compare and start runs directly; otherwise the popup gets
    // start as its callback.
    if (!engagement.rivals.empty() &&
        isUnbalancedGame(engagement.chapter, engagement.team, engagement.rivals))
        return baseView()->showPopupUnbalancedGame(engagement.gameType, start);
    start();
}
