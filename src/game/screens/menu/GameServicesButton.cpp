/*
 * Shows whether the player is signed in to the platform's game service and reacts to taps. On
 * Android a tap signs in, or opens a popup when already signed in; elsewhere it opens the
 * achievements at once.
 */
#include "game/screens/menu/GameServicesButton.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/KXGEGameServicesManager.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/screens/menu/PopupGooglePlayGameServices.h"
#include "platform/lattice/Image.h"

void GameServicesButton::init() {
    Button::init();
    const auto services = findModel<KXGEGameServicesManager>();
    // Without a services model the button takes the signed-out look, and onTriggered ignores taps.
    show(services && services->isSignedIn());
    addEventListener("triggered", this, &GameServicesButton::onTriggered);
}

void GameServicesButton::show(bool isSignedIn) {
    // Signed out on Android gives "ggsBtnOff", with "ggsBtnOff2" while pressed; signed in
    // elsewhere gives "gcBtn" and "gcBtn2".
    const std::string skin =
        std::string(KXGEPlatformUtils::isAndroid() ? "ggsBtn" : "gcBtn") + (isSignedIn ? "" : "Off");
    setSkin(make<lattice::Image>(VXAssetsManager::getTextureFromGui(skin)));
    setSkin(make<lattice::Image>(VXAssetsManager::getTextureFromGui(skin + "2")), controls::states::DOWN);
}

void GameServicesButton::onTriggered() {
    const auto services = findModel<KXGEGameServicesManager>();
    if (!services) return;
    if (!KXGEPlatformUtils::isAndroid()) return services->displayAchievementsUI();
    if (services->isSignedIn())
        KXGEPopupManager::get().addPopUp(make<PopupGooglePlayGameServices>(shared(this)));
    else
        services->signIn(guard(this, [this] { refreshLoginGoogleBtn(); }));
}
