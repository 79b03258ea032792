#pragma once

#include "platform/core/Core.h"

/// Answers of the server that need no new request for a while.
class CacheManager {
public:
    static CacheManager& instance();

    void setCache(const std::string& key, Value data);
    /// Null once the data is older than so many seconds.
    Value getCache(const std::string& key, int cacheTime);
    void clearCache(const std::string& key) { _entries.remove(key); }
    /// Every entry whose key holds the text, not only at its start.
    void clearCacheByPrefix(std::string_view text);

private:
    struct Entry {
        double time = 0; // of the clock that goes on while the device sleeps
        Value data;
    };
    Dictionary<Entry> _entries;
};
