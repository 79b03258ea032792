#pragma once

#include "engine/models/KXGEAppConfigVO.h"
#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/adapters/IKXGEAdapter.h"
#include "utils/load/LocalCacheLoader.h"

/// Fetches what the game needs before its first screen, in this order: configuration, texts, assets, data
/// files, game variables. Each step calls one of its callbacks. A new loader serves each run of the start-up
/// chain.
class KXGEModelLoader : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::MODEL_LOADER;
    using Progress = LocalCacheLoader::Progress;

    void loadAppConfig(Callback<> success, Callback<> error);
    /// Succeeds without texts too.
    void loadCommonTexts(Callback<> success);
    /// Puts the assets in place that ship with the program, once for each installed version.
    virtual void copyFirstLaunchAssets(Callback<> success, Callback<> error, Progress progress = {});
    /// The bundles of the versions that are newer than the installed one.
    void downloadAssetsIfNeeded(Callback<> success, Callback<> error, Progress progress = {});
    /// Into the queue that all screens share.
    void loadCommonAssets(Callback<> success, Callback<double> progress = {});
    /// The files that are kept, then those that are fetched at every start.
    void loadTemplates(Callback<> success, Callback<> error);
    /// Who asks while they are on their way waits for the same answer.
    void loadDynamicTemplates(Callback<> success, Callback<> error);
    /// The bundles of the events whose assets have another version than those that are here.
    void downloadEventAssetsIfNeeded(Callback<> success, Callback<> error, Progress progress = {});
    void loadGlobalModel(Callback<> success, Callback<> error);

    /// Forgets all downloads, so that the next start fetches them again.
    void disposeStorageFiles();

    const std::shared_ptr<KXGEAppConfigVO>& appConfigVO() const { return _appConfig; }
    /// That of the data: the last one that the configuration lists.
    std::string getApplicationVersion() const;
    static const std::string& getBestLanguageForConfig();

protected:
    void init() override;

    virtual std::string getInstallationVersion() const = 0;
    virtual std::string getAppConfigURL() const = 0;
    virtual std::string getCommonAssetsPath() const = 0;
    virtual std::shared_ptr<KXGEAppConfigVO> getConfigVO() const = 0;
    virtual std::unique_ptr<IKXGEAdapter<KXGEAppConfigVO>> getAppConfigAdapter() const = 0;
    virtual std::shared_ptr<KXGEGlobalModel> getGlobalModel() const = 0;
    virtual std::unique_ptr<IKXGEAdapter<KXGEGlobalModel>> getGlobalModelAdapter() const = 0;

    /// Finds the files that a phone's store delivers apart from the program.
    void initExpansionFilesManager(Callback<> success, Callback<> error, Progress progress);
    void setInstalledFirstLaunchAssetsVersion(Value version);

private:
    using DataFiles = std::vector<std::pair<std::string, LCLURL>>;
    struct Download {
        bool isKept = false; // and serves again as long as its version does
        /// Bundles come one after the other: of two files of one name the newer must be written last.
        int connections = 1;
        bool archivesOverlap = false;
    };
    /// Before each of the loader's operations.
    void prepare(const Download& download);

    /// Steps that come too early fail at once.
    void requireConfig() const;

    /// The configuration's address for a key, filled with the values.
    template <class... Values>
    std::string addressOf(std::string_view key, const Values&... values) const;
    void loadDataFiles(const DataFiles& files, bool isNewCatalogue, const Callback<>& success,
                       const Callback<>& error);
    void downloadBundles(const std::vector<LCLURL>& bundles, const Callback<>& success,
                         const Callback<>& error, const Progress& progress);
    std::vector<LCLURL> firstLaunchFiles() const;

    std::shared_ptr<KXGEAppConfigVO> _appConfig = make<KXGEAppConfigVO>();
    bool _isConfigLoaded = false, _areAssetsDownloaded = false;
    std::shared_ptr<LocalCacheLoader> _loader = make<LocalCacheLoader>();
    std::vector<std::pair<Callback<>, Callback<>>> _onDynamicTemplates; // success and error of those who wait
};
