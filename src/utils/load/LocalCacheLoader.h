#pragma once

#include "platform/runtime/File.h"
#include "utils/load/LCLProgress.h"
#include "utils/load/LCLURL.h"

class LCLOperation;
enum class LCLKind;

/// Fetches documents, assets and zip archives of assets, and remembers them: a stored copy that is new enough
/// saves the download. Runs one operation at a time; a new one silently ends the one before.
///
/// A document's result is the document, that of an asset or archive the list of its stored files' addresses.
/// Results and errors are given by source address.
class LocalCacheLoader : public Object {
public:
    using Results = Dictionary<Value>;
    using Errors = Dictionary<std::string>;
    using BundleComplete = Callback<const Results&, const Errors&>;
    using Complete =
        Callback<const Value&, const std::string&>; // the result and the error, one of them empty
    using Progress = Callback<const LCLProgress&>;

    static constexpr double DEFAULT_TIMEOUT = 6000;
    static constexpr auto DEFAULT_ASSETS_STORAGE_ABSOLUTE_DIRECTORY = "app-storage:/loader_assets/";

    /// Milliseconds without a single byte that end a download, for all loaders. Throws for 0 and less.
    static double timeout();
    static void setTimeout(double milliseconds);
    /// Where assets are stored.
    static const std::string& assetsStorageDirectory();
    static void setAssetsStorageDirectory(const std::string& address);

    /// What a version decides that can't be compared with the stored one.
    enum CompareErrorAction {
        COMPARE_ERROR_ACTION_PREFER_REMOTE,
        COMPARE_ERROR_ACTION_PREFER_LOCAL,
        COMPARE_ERROR_ACTION_THROW_ERROR
    };
    CompareErrorAction compareErrorAction = COMPARE_ERROR_ACTION_PREFER_REMOTE;
    /// Replaces the comparison of dotted versions; above 0 means that the stored one is older.
    std::function<int(const std::string& stored, const std::string& incoming)> compareFunction;

    // Read when an operation starts
    bool forceRemote = false; // ignores stored copies
    bool saveToCache = true;  // remembers what is downloaded
    int maxConnections = 1;
    /// Archives share files, of which the last one's count: after one that is new all later ones are fetched.
    bool archivesOverlap = true;

    void loadConfigFile(const LCLURL& file, Complete complete, Progress progress = {});
    void loadConfigFileBundle(const std::vector<LCLURL>& files, BundleComplete complete,
                              Progress progress = {});
    /// Unpacks archives.
    void loadAssetsFile(const LCLURL& file, Complete complete, Progress progress = {});
    void loadAssetsFileBundle(const std::vector<LCLURL>& files, BundleComplete complete,
                              Progress progress = {}, bool uncompressInnerZips = false);
    void loadAssetsCompressedFile(const LCLURL& archive, Complete complete, Progress progress = {});
    void loadAssetsCompressedFileBundle(const std::vector<LCLURL>& archives, BundleComplete complete,
                                        Progress progress = {});

    /// Those of the paths below the storage folder that exist.
    static std::vector<runtime::File> getAssetsBundle(const std::vector<std::string>& relativePaths);

    /// Part by part, as numbers; both must have the same number of parts unless they differ before that.
    int compareVersions(const std::string& stored, const std::string& incoming) const;

    /// Forgets every download; the stored assets stay.
    void clearCache();
    /// Forgets the documents alone.
    void clearConfigFiles();
    void removeStorageDirectory(Callback<> complete = {}, Callback<> error = {});

protected:
    void onDispose() override;

private:
    void load(const std::vector<LCLURL>& files, const std::function<LCLKind(const LCLURL&)>& kindOf,
              BundleComplete complete, Progress progress);
    /// The stored copy as a result; absent when it may not serve.
    Value findStored(LCLKind kind, const LCLURL& file) const;

    std::shared_ptr<LCLOperation> _operation;
};
