#include "development/ScreenOpener.h"

#include "development/OpenedScreen.h"
#include "engine/models/KXGEAuthModel.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/lookups.h"

namespace development {

void ScreenOpener::showLoginScreen() {
    getModel<KXGEAuthModel>()->login(AnonymousAuthProvider(), guard(this, [this] { onLoginComplete(); }),
                                     guard(this, [this] { onLoadError(INIT_ERROR_SERVER_CODE); }));
}

void ScreenOpener::showMainScreen() {
    getModel<ScreenManager>()->addEventListener(ScreenManager::SCREEN_LOADED_EVENT, this,
                                                [this] { std::exchange(_onLoaded, nullptr)(); });
    if (_screenId.empty() || _screenId == ScreensIds::MAIN_MENU) return MainController::showMainScreen();
    const auto screens = getModel<ScreenManager>();
    const auto bundle = openedScreen(_screenId, _parameters);
    for (const auto& [key, value] : bundle->globalParams)
        globalModel().setExtraParam(key, value);
    screens->addScreenToHistory(ScreensIds::MAIN_MENU);
    screens->showScreen(bundle->screenId, bundle->options);
}

}
