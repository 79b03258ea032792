/*
 * Asks for the status of the main file, downloads it if it is missing and asks again once the
 * download is completed. This goes on until end() gives the one answer, a root address or an
 * error.
 */
#include "engine/utils/APKExpansionFilesManager.h"

#include "engine/utils/KXGECustomAssetManager.h"

void APKExpansionFilesManager::initialize(Callback<std::string> onComplete, Callback<std::string> onError,
                                          Callback<const Value&> onProgress) {
    constexpr int MOST_DOWNLOADS = 2; // a file that is still missing then won't come

    _files = runtime::service<runtime::ExpansionFiles>();
    // Answers within this call and registers no listeners.
    if (!_files->isSupported())
        return onComplete(KXGECustomAssetManager::alternativeStorageAssetPath.url() + "/");
    _onComplete = std::move(onComplete);
    _onError = std::move(onError);
    // With 2, the first and second missing status each start a download, and a third ends with
    // "Failed".
    _remainingDownloads = MOST_DOWNLOADS;
    _files->addEventListener("STATE", this, &APKExpansionFilesManager::onState);
    _files->addEventListener("PROGRESS", this, [onProgress](Event& event) { onProgress(event.data); });
    requestStatus();
}

void APKExpansionFilesManager::requestStatus() {
    constexpr int VERSION = 1;
    _files->addEventListener("STATUS", this, &APKExpansionFilesManager::onStatus);
    _files->requestStatus(VERSION, VERSION);
}

void APKExpansionFilesManager::onStatus(Event& event) {
    // requestStatus() adds this listener anew for each question, so it goes as soon as the answer
    // is there.
    _files->removeEventListener("STATUS", this, &APKExpansionFilesManager::onStatus);
    if (isTrue(event.data["main"])) {
        const std::string root = _files->resolve("");
        end(_onComplete, root.ends_with("/") ? root : root + "/");
    } else if (_remainingDownloads-- > 0) {
        _files->startDownload();
    } else {
        end(_onError, "Failed");
    }
}

// States other than these four are passed over, and the wait goes on.
void APKExpansionFilesManager::onState(Event& event) {
    const std::string& state = event.data["state"].text();
    if (state == "Completed")
        requestStatus();
    else if (state == "Failed")
        end(_onError, "Failed");
    else if (state == "Failed_Internet")
        end(_onError, "Internet required");
    else if (state == "Paused")
        _files->resumeDownload();
}

void APKExpansionFilesManager::end(const Callback<std::string>& answer, const std::string& value) {
    // The listeners go before the answer, so that a late state can't cause a second one.
    _files->removeEventListeners();
    answer(value);
}
