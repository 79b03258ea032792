/*
 * Fetches assets of the alternative storage from a remote store and keeps copies in a cache. A
 * single file is answered with its content, a folder with the address of its copy, and an empty
 * text means that it couldn't be had. What is cached is answered within the call; the rest goes
 * through download(), which tries several times.
 */
#include "engine/utils/AlternativeAssetManager.h"

#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/runtime/Transfer.h"
#include "utils/core/Utils.h"

std::string AlternativeAssetManager::pathOf(const std::string& url) {
    const std::string storage = KXGECustomAssetManager::alternativeStorageAssetPath.url() + "/";
    const std::string address = runtime::File(url).url(); // without doubled slashes
    // An empty storage address leaves just "/", which would match any absolute path, hence the
    // size check. With the storage "app:/alt", "app:/alt/img/a.png" gives "img/a.png"; an address
    // outside gives an empty text.
    return storage.size() > 1 && address.starts_with(storage) ? address.substr(storage.size()) : "";
}

void AlternativeAssetManager::getAlternativeAsset(const std::string& url, Callback<std::string> onComplete) {
    const runtime::File copy = getCacheUrl(url);
    if (pathOf(url).empty()) return onComplete("");
    if (const auto content = copy.read()) return onComplete(*content);
    download(url, copy, [copy, onComplete] { onComplete(copy.read().value_or("")); });
}

void AlternativeAssetManager::getAlternativeAssetDir(const runtime::File& dir,
                                                     Callback<std::string> onComplete) {
    const runtime::File copy = getCacheUrl(dir.url());
    if (pathOf(dir.url()).empty()) return onComplete("");
    if (copy.exists()) return onComplete(copy.url());

    // Filled beside its place, so that half a folder is never taken for a whole one.
    const runtime::File unfinished(copy.url() + ".part");
    downloadAll(dir.list(), unfinished, [copy, unfinished, onComplete](bool isWhole) {
        onComplete(isWhole && unfinished.moveTo(copy) ? copy.url() : "");
    });
}

// Fetches one file after another from the back of the list, and the first that fails ends it all.
void AlternativeAssetManager::downloadAll(std::vector<runtime::File> files, const runtime::File& folder,
                                          Callback<bool> onEnd) {
    // Reached after the last file, or at once for an empty list, which counts as whole only if the
    // folder is already there.
    if (files.empty()) return onEnd(folder.exists());
    const runtime::File file = files.back();
    files.pop_back();
    download(file.url(), folder.resolve(file.name()), [this, files, folder, onEnd](bool isThere) {
        isThere ? downloadAll(files, folder, onEnd) : onEnd(false);
    });
}

void AlternativeAssetManager::download(const std::string& url, const runtime::File& target,
                                       Callback<bool> onEnd, int remainingTries) {
    constexpr double PAUSE = 500; // milliseconds

    if (remainingTries == 0) return onEnd(false);
    if (const auto stats = findModel<KXGEStatsManager>()) stats->alternativeAssetRequested(url);
    // Made anew for each try, so each try is also counted in the statistics above.
    const auto transfer = make<runtime::Transfer>(runtime::Request{_remoteBase + "/" + pathOf(url)});
    const auto tryAgain = [this, url, target, onEnd, remainingTries] {
        // With 3 tries left, three requests are made with a pause after each, and failure is
        // reported after the third pause.
        Utils::wait(guard(this, [=, this] { download(url, target, onEnd, remainingTries - 1); }), PAUSE);
    };
    // The listener belongs to the transfer, so it holds a plain pointer; a shared one would make
    // the transfer own itself.
    transfer->addEventListener("complete", this, [transfer = transfer.get(), target, onEnd, tryAgain] {
        // A transfer can complete with an HTTP error such as 404, so the status counts too. A
        // failed write is also tried again.
        const bool isWhole = transfer->status() < 400 && target.write(transfer->content());
        isWhole ? onEnd(true) : tryAgain();
    });
    transfer->addEventListener("error", this, tryAgain);
    try {
        transfer->start();
    } catch (const Error&) {
        onEnd(false); // the settings name no store
    }
}
