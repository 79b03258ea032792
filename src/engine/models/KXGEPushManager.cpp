/*
 * Hands the device's token to the back end when it differs from the one in the local settings.
 * init() adds the listener, so it has to run before activatePush(), whose answer arrives in
 * onRegistered().
 */
#include "engine/models/KXGEPushManager.h"

#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/utils/KXGELocalSettings.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "platform/runtime/Device.h"

void KXGEPushManager::init() {
    _service->initialise();
    _service->addEventListener("pushnotifications:register:success", this, &KXGEPushManager::onRegistered);
}

void KXGEPushManager::activatePush() {
    try {
        _service->registerDevice(_senderId);
    } catch (const std::exception& error) {
        // A failed registration is only traced; the game goes on without these notifications.
        trace(std::string("The device gets no notifications of the back end: ") + error.what());
    }
}

bool KXGEPushManager::tokenChanged(const std::string& token) {
    return KXGELocalSettings::instance().notificationsToken().text() != token;
}

void KXGEPushManager::onRegistered(Event& event) {
    const std::string token = event.data.text();
    // The settings hold the last token that the back end accepted, so an unchanged one isn't sent
    // again.
    if (token.empty() || !tokenChanged(token)) return;
    // Until the back end has taken it, each log-in tries again.
    getModel<KXGEKestrova>()->user()->registerDeviceToken(
        KXGEPlatformUtils::platform(), runtime::Device::current().manufacturer, token,
        [token] { KXGELocalSettings::instance().setNotificationsToken(token); }, {});
}
