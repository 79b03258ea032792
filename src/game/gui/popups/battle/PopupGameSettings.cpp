/*
 * Puts the shared switches into a battle's pause popup, above a button to go on and, if asked for,
 * one to leave. Both buttons end in requestClose; leaving first sets leaveGame and tells the
 * battle's view.
 */
#include "game/gui/popups/battle/PopupGameSettings.h"

#include "game/catalogue/EventType.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/popups/account/SettingSelectables.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"

PopupGameSettings::PopupGameSettings(AssetManagerPtr assetManager, std::shared_ptr<EventDispatcher> gameView,
                                     bool showLeaveButton)
    : PopupGame(std::move(assetManager)), _gameView(std::move(gameView)), _showLeaveButton(showLeaveButton) {
    setPopUpWidth(560);
    setPopUpHeight(460);
}

void PopupGameSettings::init() {
    PopupGame::init();
    // Listening for the removal itself covers every way the popup can go, not just its two
    // buttons. Without it the pause in the stats would not be ended here.
    addEventListener(REMOVED_EVENT, this, &PopupGameSettings::onRemoved);
}

void PopupGameSettings::onRemoved() {
    dispatchEvent("close");
    statsManager().endPause();
}

void PopupGameSettings::drawInitialUI() {
    drawPanel(VXAssetsManager::POPUP_BG_INFO);
    addChildToContainer(make<SettingSelectables>(), {.top = -8, .horizontalCenter = 0});

    const auto buttons = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 30});
    if (_showLeaveButton) {
        const auto leave =
            make<VXScaleButton>(ScaleButton::RED, translate(VXAssetsManager::BUTTON_SETTINGS_LEAVE));
        leave->addEventListener("triggered", this, &PopupGameSettings::onLeaveGame);
        buttons->addChild(leave);
    }
    const auto goOn =
        make<VXScaleButton>(ScaleButton::GREEN, translate(VXAssetsManager::BUTTON_SETTINGS_CONTINE));
    goOn->addEventListener("triggered", this, &PopupGameSettings::requestClose);
    buttons->addChild(goOn);
    addChildToContainer(buttons, {.bottom = 40, .horizontalCenter = 0});
    PopupGame::drawInitialUI();
}

void PopupGameSettings::onLeaveGame() {
    // Set before the event goes out, so that whoever handles it, or "close" later, already finds
    // the flag true.
    leaveGame = true;
    _gameView->dispatchEvent(EventType::FORCE_GAME_FINISHED, true);
    requestClose();
}
