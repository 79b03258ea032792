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
    checkInternetConnection(guard(this, [this, engagement] { // a wait for it may outlast an event
        if (!BattleGate::isOpen(*baseView(), engagement.gameType, engagement.team)) return;
        const Callback<> start = guard(
            this, [this, engagement] { ask({.rule = engagement.save, .onRefreshed = engagement.leadOn}); });
        if (!engagement.rivals.empty() &&
            isUnbalancedGame(engagement.chapter, engagement.team, engagement.rivals))
            return baseView()->showPopupUnbalancedGame(engagement.gameType, start);
        start();
    }));
}
