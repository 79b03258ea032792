#include "game/rules/CacheManager.h"

#include "platform/runtime/Clock.h"

CacheManager& CacheManager::instance() {
    static CacheManager manager;
    return manager;
}

void CacheManager::setCache(const std::string& key, Value data) {
    _entries.set(key, {runtime::Clock::ticks(), std::move(data)});
}

Value CacheManager::getCache(const std::string& key, int cacheTime) {
    if (!_entries.has(key)) return nullptr;
    const Entry& entry = _entries[key];
    if (runtime::Clock::ticks() - entry.time <= cacheTime * std::int64_t(1000)) return entry.data;
    _entries.remove(key);
    return nullptr;
}

void CacheManager::clearCacheByPrefix(std::string_view text) {
    for (const auto& [key, entry] : Dictionary(_entries))
        if (key.find(text) != std::string::npos) _entries.remove(key);
}
