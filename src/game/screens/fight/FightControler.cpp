#include "game/screens/fight/FightControler.h"

#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/scenes/SceneController.h"

void showBattle(const std::string& gameScreenId) {
    const int mode = toInteger(globalModel().getExtraParam(GlobalConstants::GP_ID_GAME_MODE));
    const bool isVersus = mode == GlobalConstants::GAME_MODE_VS;
    const auto next = make<ScreenBundleMVC>(isVersus ? gameScreenId : ScreensIds::SCENES);
    next->options.extraParams = std::make_shared<Table>();
    if (!isVersus) {
        next->options.extraParams->set(SceneController::EXTRA_PARAM_SCENE_RESULT_TYPE,
                                       KXGESceneTemplate::INIT);
        next->options.extraParams->set(SceneController::EXTRA_PARAM_NEXT_SCREEN_ID, gameScreenId);
    }
    getModel<ScreenManager>()->showScreenByBundleMVC(next);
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
        return gameManager().getHeroHealthUpdated(unit->id) >= engagement.neededHealth * unit->maxHP();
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
