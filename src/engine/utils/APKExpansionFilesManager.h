#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/runtime/services/ExpansionFiles.h"

/// Finds the large files that a phone's store delivers apart from the program, and has them fetched when they
/// are missing.
class APKExpansionFilesManager : public Object {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::ANDROID_EXPANSION_FILES_MANAGER;

    /// Gives the address of the main file's root, ending in "/"; a device without such files answers at once
    /// with the alternative storage as it is. The error is "Failed" or "Internet required"; the progress is a
    /// table whose "percent" is a text such as "42%".
    void initialize(Callback<std::string> onComplete, Callback<std::string> onError,
                    Callback<const Value&> onProgress = {});

private:
    void requestStatus();
    void onStatus(Event& event);
    void onState(Event& event);
    void end(const Callback<std::string>& answer, const std::string& value);

    std::shared_ptr<runtime::ExpansionFiles> _files;
    Callback<std::string> _onComplete, _onError;
    int _remainingDownloads = 0;
};
