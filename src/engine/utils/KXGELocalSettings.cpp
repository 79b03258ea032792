/*
 * Gives an empty store its defaults and flushes each write.
 */
#include "engine/utils/KXGELocalSettings.h"

KXGELocalSettings::KXGELocalSettings() {
    // One stored key is enough to skip the defaults, so a switch turned off stays off.
    if (!_store->isEmpty()) return;
    for (const char* key : {"soundEnabled", "musicEnabled", "notificationsEnabled", "googlePlayEnabled"})
        _store->set(key, true);
    _store->flush();
}

void KXGELocalSettings::write(std::string_view key, Value value) {
    _store->set(key, std::move(value));
    _store->flush();
}
