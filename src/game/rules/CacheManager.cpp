/*
 * Keeps values by key with the time they were stored. Old ones go when they are asked for, not by
 * themselves.
 */
#include "game/rules/CacheManager.h"

#include "platform/runtime/Clock.h"

CacheManager& CacheManager::instance() {
    static CacheManager manager;
    return manager;
}

void CacheManager::setCache(const std::string& key, Value data) {
    _entries.set(key, {runtime::Clock::now(), std::move(data)});
}

Value CacheManager::getCache(const std::string& key, int cacheTime) {
    if (!_entries.has(key)) return nullptr;
    const Entry& entry = _entries[key];
    const double age = runtime::Clock::now() - entry.time; // below 0 when the clock was set back
    // Seconds become milliseconds: 60 allows an age of up to 60000, inclusive.
    if (age >= 0 && age <= cacheTime * 1000.0) return entry.data;
    _entries.remove(key);
    return nullptr;
}

void CacheManager::clearCacheByPrefix(std::string_view text) {
    // Walks over a copy, since entries are removed on the way.
    for (const auto& [key, entry] : Dictionary(_entries))
        if (key.find(text) != std::string::npos) _entries.remove(key);
}
