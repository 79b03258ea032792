#include "game/screens/fight/FightControler.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"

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
    if (engagement.team.empty()) {
        if (engagement.gameType == GlobalConstants::GAME_TYPE_STARSHIP)
            return baseView()->showPopupSelectStarship();
        return baseView()->showPopupSelectHeroes();
    }
    const auto isFit = [&](const KXGEHeroVOPtr& unit) {
        return gameManager().getHeroHealthUpdated(unit->id) * 100.0 / unit->maxHP() >=
               engagement.neededHealth;
    };
    if (!std::ranges::all_of(engagement.team, isFit))
        return baseView()->showPopupCantPlay(engagement.gameType);

    const Callback<> start =
        guard(this, [this, engagement] { ask({.rule = engagement.save, .onRefreshed = engagement.leadOn}); });
    if (!engagement.rivals.empty() &&
        isUnbalancedGame(engagement.chapter, engagement.team, engagement.rivals))
        return baseView()->showPopupUnbalancedGame(engagement.gameType, start);
    start();
}
