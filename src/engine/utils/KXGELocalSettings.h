/*
 * Reads and writes the switches and the push token through one named store, with no copies of the
 * values in the object. Setters go through write, which also flushes; the toggles read the stored
 * value and set its opposite.
 */
#pragma once

#include "platform/runtime/Store.h"

/// The player's switches on this device, whoever is logged in. Every change is on the disk at once.
class KXGELocalSettings {
public:
    // Returns a new object by value each time. Its constructor opens the store, and fills it if it
    // is empty.
    static KXGELocalSettings instance() { return {}; }

    bool soundEnabled() const { return isTrue(_store->get("soundEnabled")); }
    void setSoundEnabled(bool enabled) { write("soundEnabled", enabled); }
    void toggleSoundEnabled() { setSoundEnabled(!soundEnabled()); }

    bool musicEnabled() const { return isTrue(_store->get("musicEnabled")); }
    void setMusicEnabled(bool enabled) { write("musicEnabled", enabled); }
    void toggleMusicEnabled() { setMusicEnabled(!musicEnabled()); }

    bool notificationsEnabled() const { return isTrue(_store->get("notificationsEnabled")); }
    void setNotificationsEnabled(bool enabled) { write("notificationsEnabled", enabled); }
    void toggleNotificationEnabled() { setNotificationsEnabled(!notificationsEnabled()); }

    bool googlePlayEnabled() const { return isTrue(_store->get("googlePlayEnabled")); }
    void setGooglePlayEnabled(bool enabled) { write("googlePlayEnabled", enabled); }

    // Unlike the four switches above, this one isn't among the defaults that the constructor
    // writes.
    bool notificationsInitialized() const { return isTrue(_store->get("notificationsInitialized")); }
    void setNotificationsInitialized(bool initialized) { write("notificationsInitialized", initialized); }

    /// The push token that the back end knows; null when it knows none.
    Value notificationsToken() const { return _store->get("notificationsToken"); }
    void setNotificationsToken(Value token) { write("notificationsToken", std::move(token)); }

private:
    KXGELocalSettings();
    void write(std::string_view key, Value value);

    // Opened by the member initializer, so it is ready when the constructor's body asks whether it
    // is empty.
    std::shared_ptr<runtime::Store> _store = runtime::Store::open("local_settings");
};
