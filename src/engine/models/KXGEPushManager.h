#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/runtime/services/PushNotifications.h"

/// Notifications that the back end sends to this device.
class KXGEPushManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::PUSH_MANAGER;

    explicit KXGEPushManager(std::string gcmID) : _senderId(std::move(gcmID)) {}

    /// Registers the device. The back end hears of it when it doesn't know the device's token yet.
    void activatePush();

protected:
    void init() override;

private:
    static bool tokenChanged(const std::string& token);
    void onRegistered(Event& event);

    std::shared_ptr<runtime::PushNotifications> _service = runtime::service<runtime::PushNotifications>();
    std::string _senderId;
};
