#pragma once

#include "platform/runtime/Transfer.h"
#include "platform/runtime/Zip.h"
#include "utils/load/LCLRecords.h"
#include "utils/load/LocalCacheLoader.h"

#include <deque>

/// The downloads of one call of the loader. Several may arrive at once, but they are stored one after the
/// other, and nothing new is asked for meanwhile.
class LCLOperation : public Object {
public:
    LCLOperation(int maxConnections, bool saveToCache, LocalCacheLoader::BundleComplete complete,
                 LocalCacheLoader::Progress progress)
        : _maxConnections(maxConnections), _saveToCache(saveToCache), _complete(std::move(complete)),
          _progress(std::move(progress)) {}

    void addResult(const std::string& url, Value result) { _results.set(url, std::move(result)); }
    void enqueue(LCLKind kind, const LCLURL& file) { _waiting.push_back({kind, file, nullptr}); }
    /// Goes on until everything has arrived or failed.
    void proceed();

    /// The addresses of files that were stored for the source; absent when one is missing.
    static Value storedFiles(const LCLURL& source, const Value& names);

protected:
    void onDispose() override;

private:
    struct Download {
        LCLKind kind;
        LCLURL file;
        std::shared_ptr<runtime::Transfer> transfer;
    };
    struct Unpacking {
        Download download;
        std::vector<runtime::ZipEntry> entries;
    };
    using UnpackingPtr = std::shared_ptr<Unpacking>;

    void start(Download download);
    void onComplete(Event& event);
    void onError(Event& event);
    Download takeRunning(Event& event);

    void store(const Download& download);
    void readDocument(const Download& download);
    void writeAsset(const Download& download);
    void unpack(const Download& download);
    void writeEntry(const UnpackingPtr& unpacking, std::size_t position);
    void finishUnpacking(const Unpacking& unpacking);

    void succeed(const Download& download, Value content, Value result);
    void discard(const Download& download);
    void fail(const LCLURL& file, const std::string& error);
    void report(const char* step, const std::string& url, double progress, const std::string& entry = {}) {
        _progress({step, url, progress, entry});
    }

    int _maxConnections;
    bool _saveToCache;
    LocalCacheLoader::BundleComplete _complete;
    LocalCacheLoader::Progress _progress;

    std::deque<Download> _waiting, _arrived;
    std::vector<Download> _running;
    bool _isStoring = false;
    LocalCacheLoader::Results _results;
    LocalCacheLoader::Errors _errors;
};
