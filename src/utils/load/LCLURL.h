#pragma once

#include <string>

/// A file to fetch, and what a stored copy of it must be like to serve in its place. Empty: anything will do.
struct LCLURL {
    std::string sourceURL;
    std::string version = {};
    std::string cacheID = {}; // empty: the address
    std::string hash = {};
    std::string targetSubPath = {}; // where assets go, below the storage folder

    const std::string& id() const { return cacheID.empty() ? sourceURL : cacheID; }
};
