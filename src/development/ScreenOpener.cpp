/*
 * Replaces two steps of the game's start: the login becomes an anonymous one, and the main screen
 * becomes the screen that was asked for. Listeners and seeds are set before a screen is requested,
 * so that they cover its loading and its first moments. openedScreen then prepares the player and
 * returns a bundle, whose global parameters go into the global model before the screen is shown.
 */
#include "development/ScreenOpener.h"

#include "development/OpenedScreen.h"
#include "engine/models/KXGEAuthModel.h"
#include "game/base/ScreenManager.h"
#include "game/battle/GameController.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/ModelLoader.h"
#include "game/rules/lookups.h"
#include "platform/core/Chance.h"
#include "utils/Random.h"

namespace development {

void ScreenOpener::showLoginScreen() {
    getModel<KXGEAuthModel>()->login(AnonymousAuthProvider(), guard(this, [this] { onLoginComplete(); }),
                                     guard(this, [this] { onLoadError(INIT_ERROR_SERVER_CODE); }));
}

void ScreenOpener::showMainScreen() {
    // Pictures of the settings show it: else it tells when the data files were written.
    getModel<ModelLoader>()->appConfigVO()->version = "1.3.0";
    // The callback is taken out of the field before it is called, so it runs once, for the first
    // screen that loads.
    getModel<ScreenManager>()->addEventListener(ScreenManager::SCREEN_LOADED_EVENT, this,
                                                [this] { std::exchange(_onLoaded, nullptr)(); });
    // Clears the rewards now and again after each update of the savegame, unless the parameter
    // asks to see them.
    if (!_parameters.has("event-rewards")) {
        hideEventRewards();
        getModel<SavegameModel>()->addEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this,
                                                    &ScreenOpener::hideEventRewards);
    }
    // There are two sources of chance, and both get the same seed. This comes before openedScreen
    // so that whatever draws from them there repeats as well.
    if (_parameters.has("seed")) {
        seedChance(std::uint64_t(leadingInteger(_parameters["seed"])));
        Random::shared().setSeed(leadingInteger(_parameters["seed"]));
    }
    const auto screens = getModel<ScreenManager>();
    screens->addEventListener(ScreenManager::SCREEN_SHOWN_EVENT, this, &ScreenOpener::prepareBattle);
    // Without an id the game goes its usual way; the listeners and the seed from above still hold.
    if (_screenId.empty()) return MainController::showMainScreen();
    const auto bundle = openedScreen(_screenId, _parameters);
    for (const auto& [key, value] : bundle->globalParams)
        globalModel().setExtraParam(key, value);
    // Gives the way back a place to lead to. The main menu itself is left out, or it would stand
    // behind itself.
    if (_screenId != ScreensIds::MAIN_MENU) screens->addScreenToHistory(ScreensIds::MAIN_MENU);
    screens->showScreen(bundle->screenId, bundle->options);
}

void ScreenOpener::hideEventRewards() {
    // Removes from the savegame each reward that equals one of an ended event; other rewards stay.
    for (const auto& rewards : gameManager().rewardsOfEndedEvents())
        for (const auto& reward : rewards)
            std::erase(saveGame().rewards, reward);
}

void ScreenOpener::prepareBattle() {
    // This runs for each screen that is shown; the cast gives null for those that aren't battles.
    const auto battle = std::dynamic_pointer_cast<GameController>(getModel<ScreenManager>()->currentScreen());
    if (!battle) return;
    const auto& game = std::static_pointer_cast<GameModel>(battle->model())->game();
    // Both sides get the same for each kind of gem: with energy=100, 100 is added to each.
    for (const std::string& gem : templates().getGemsId())
        for (const bool isUser : {true, false})
            game->addEnergy(isUser, gem, leadingInteger(_parameters["energy"]));
    battle->baseView()->updateUI();
}

}
