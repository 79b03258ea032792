#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/runtime/File.h"

/// The fallback store: fetches a damaged or missing file of the alternative storage from a server that holds
/// the same files, and keeps it for the next time.
class AlternativeAssetManager : public Object {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::ALTERNATIVE_ASSETS_MANAGER;

    AlternativeAssetManager(std::string url, const std::string& version)
        : _remoteBase(std::move(url) + version), _localCache("app-storage:/cache/" + version) {}

    /// Gives the file's content; nothing when no copy can be had.
    void getAlternativeAsset(const std::string& url, Callback<std::string> onComplete);
    /// Gives the address of a folder that holds copies of all files of this one; nothing when one is missing.
    void getAlternativeAssetDir(const runtime::File& dir, Callback<std::string> onComplete);
    /// Where the copy of an asset is kept. Empty for one that lies outside the alternative storage.
    runtime::File getCacheUrl(const std::string& url) const { return _localCache.resolve(pathOf(url)); }

private:
    /// Below the alternative storage; empty for what lies elsewhere.
    static std::string pathOf(const std::string& url);
    void download(const std::string& url, const runtime::File& target, Callback<bool> onEnd,
                  int remainingTries = 3);
    void downloadAll(std::vector<runtime::File> files, const runtime::File& folder, Callback<bool> onEnd);

    std::string _remoteBase;
    runtime::File _localCache;
};
