/*
 * Turns each load call into one LCLOperation that is given the stored results and the files still
 * to fetch. Calls for a single file become bundles of one, and every bundle ends in load with a
 * function that tells the kind of each file. Whether a stored copy serves is decided in findStored
 * by record, hash, version and the files on disk. A loader has one operation under way at a time,
 * while timeout and storage directory are shared by all loaders.
 */
#include "utils/load/LocalCacheLoader.h"

#include "utils/load/LCLOperation.h"

namespace {

double idleTimeout = LocalCacheLoader::DEFAULT_TIMEOUT;
std::string storageDirectory = LocalCacheLoader::DEFAULT_ASSETS_STORAGE_ABSOLUTE_DIRECTORY;

double partOf(const std::vector<std::string>& version, std::size_t position) {
    // A missing part is an error just like one that isn't a number; compareVersions decides what
    // becomes of it.
    const double number = position < version.size() ? readNumber(version[position]) : std::nan("");
    if (std::isnan(number)) throw Error("Error while comparing stored and remote values!");
    return number;
}

// Gives 1 when the incoming version is newer, -1 when it is older and 0 when they are equal. Parts
// compare as numbers, so 1.9 against 1.10 gives 1. For 1.2 against 1.2.1 the third part is missing
// and an error is thrown, but 1.2 against 1.3.1 is settled at the second part.
int comparePartByPart(const std::string& stored, const std::string& incoming) {
    // A record without a version has no parts at all, so its first comparison throws.
    const auto ours = stored.empty() ? std::vector<std::string>() : split(stored, ".");
    const auto theirs = split(incoming, ".");
    for (std::size_t i = 0; i < std::max(ours.size(), theirs.size()); ++i) {
        const double our = partOf(ours, i), their = partOf(theirs, i);
        if (our != their) return our < their ? 1 : -1;
    }
    return 0;
}

/// For a bundle of one.
LocalCacheLoader::BundleComplete answerOf(const LCLURL& file, const LocalCacheLoader::Complete& complete) {
    // The address and the callback are copied, since the answer can come long after the caller's
    // file is gone.
    return [url = file.sourceURL, complete](const auto& results, const auto& errors) {
        complete(results[url], errors[url]);
    };
}

bool isArchive(const std::string& address) {
    return lowerCase(runtime::File(address).extension()) == "zip";
}

}

double LocalCacheLoader::timeout() {
    return idleTimeout;
}

void LocalCacheLoader::setTimeout(double milliseconds) {
    if (milliseconds <= 0) throw Error("Timeout cannot take a number equal or lower than 0");
    idleTimeout = milliseconds;
}

const std::string& LocalCacheLoader::assetsStorageDirectory() {
    return storageDirectory;
}

void LocalCacheLoader::setAssetsStorageDirectory(const std::string& address) {
    // Comes first so that the directory changes only after this call has returned normally.
    runtime::File(address).createFolder();
    storageDirectory = address;
}

void LocalCacheLoader::loadConfigFile(const LCLURL& file, Complete complete, Progress progress) {
    loadConfigFileBundle({file}, answerOf(file, complete), std::move(progress));
}

void LocalCacheLoader::loadConfigFileBundle(const std::vector<LCLURL>& files, BundleComplete complete,
                                            Progress progress) {
    const auto kindOf = [](const LCLURL&) { return LCLKind::DOCUMENT; };
    load(files, kindOf, std::move(complete), std::move(progress));
}

void LocalCacheLoader::loadAssetsFile(const LCLURL& file, Complete complete, Progress progress) {
    // The last argument has a zip file unpacked here instead of stored as it is.
    loadAssetsFileBundle({file}, answerOf(file, complete), std::move(progress), true);
}

void LocalCacheLoader::loadAssetsFileBundle(const std::vector<LCLURL>& files, BundleComplete complete,
                                            Progress progress, bool uncompressInnerZips) {
    const auto kindOf = [uncompressInnerZips](const LCLURL& file) {
        return uncompressInnerZips && isArchive(file.sourceURL) ? LCLKind::ARCHIVE : LCLKind::ASSET;
    };
    load(files, kindOf, std::move(complete), std::move(progress));
}

void LocalCacheLoader::loadAssetsCompressedFile(const LCLURL& archive, Complete complete, Progress progress) {
    loadAssetsCompressedFileBundle({archive}, answerOf(archive, complete), std::move(progress));
}

void LocalCacheLoader::loadAssetsCompressedFileBundle(const std::vector<LCLURL>& archives,
                                                      BundleComplete complete, Progress progress) {
    // The extension plays no part here: each file is unpacked whatever its address ends in.
    const auto kindOf = [](const LCLURL&) { return LCLKind::ARCHIVE; };
    load(archives, kindOf, std::move(complete), std::move(progress));
}

void LocalCacheLoader::load(const std::vector<LCLURL>& files,
                            const std::function<LCLKind(const LCLURL&)>& kindOf, BundleComplete complete,
                            Progress progress) {
    // Tested before anything else, so an empty list leaves an operation under way untouched.
    if (files.empty()) throw Error("urls parameter cannot be null or empty.");
    if (_operation && !_operation->disposed()) {
        trace("A new load operation takes the place of one under way");
        // The callback of the replaced operation is not called any more.
        _operation->dispose();
    }
    const auto operation =
        make<LCLOperation>(maxConnections, saveToCache, std::move(complete), std::move(progress));
    // Kept before proceed runs, because the answer may come at once and its callback may load
    // again; set afterwards, this would overwrite the newer operation.
    _operation = operation;
    bool isArchiveNew = false;
    for (const LCLURL& file : files) {
        const LCLKind kind = kindOf(file);
        // With archivesOverlap and archives A, B and C of which only B isn't stored, A is served
        // from storage, B is fetched, and C is fetched again because it follows a new one.
        const bool isForced = forceRemote || (archivesOverlap && kind == LCLKind::ARCHIVE && isArchiveNew);
        const Value stored = isForced ? Value() : findStored(kind, file);
        isArchiveNew |= kind == LCLKind::ARCHIVE && stored.isAbsent();
        stored.isAbsent() ? operation->enqueue(kind, file) : operation->addResult(file.sourceURL, stored);
    }
    // If everything was stored, this calls back before load returns.
    operation->proceed();
}

// Gives the stored document or the list of file addresses, or an absent value when the file must
// be fetched. An empty hash or version in the request skips that test.
Value LocalCacheLoader::findStored(LCLKind kind, const LCLURL& file) const {
    const Value record = LCLRecords::find(kind, file.id());
    if (record.isAbsent()) return {};
    if (!file.hash.empty() && record["md5"].text() != file.hash) return {};
    // A stored 1.2 gives way to a wanted 1.10, but serves for a wanted 1.2 or 1.1.
    if (!file.version.empty() && compareVersions(record["version"].text(), file.version) > 0) return {};

    // A record alone isn't enough for assets: if one of the files has gone from the folder, the
    // value is absent and the source is fetched again.
    return kind == LCLKind::DOCUMENT ? record["content"] : LCLOperation::storedFiles(file, record["content"]);
}

// Paths without a file are left out, so the result can be shorter than the list given and
// positions need not match.
std::vector<runtime::File> LocalCacheLoader::getAssetsBundle(const std::vector<std::string>& relativePaths) {
    const runtime::File folder(storageDirectory);
    return filtered(mapped(relativePaths, [&](const std::string& path) { return folder.resolve(path); }),
                    &runtime::File::exists);
}

int LocalCacheLoader::compareVersions(const std::string& stored, const std::string& incoming) const {
    try {
        // A compareFunction must follow the same signs: above 0 means that the stored copy is out
        // of date.
        return compareFunction ? compareFunction(stored, incoming) : comparePartByPart(stored, incoming);
    } catch (const Error&) {
        // The error then leaves load before proceed is called, so no transfer of that call has
        // started.
        if (compareErrorAction == COMPARE_ERROR_ACTION_THROW_ERROR) throw;
        // Here -1 lets the stored copy serve and 1 has the file fetched.
        return compareErrorAction == COMPARE_ERROR_ACTION_PREFER_LOCAL ? -1 : 1;
    }
}

void LocalCacheLoader::clearCache() {
    // Removes the records only; the stored files stay in the folder, but without a record they are
    // fetched again.
    LCLRecords::clear();
}

void LocalCacheLoader::clearConfigFiles() {
    LCLRecords::clear(LCLKind::DOCUMENT);
}

void LocalCacheLoader::removeStorageDirectory(Callback<> complete, Callback<> error) {
    // The records stay. Those of assets no longer serve once their files are gone, while documents
    // live in the records and still do.
    runtime::File(storageDirectory).removeLater(std::move(complete), std::move(error));
}

void LocalCacheLoader::onDispose() {
    // Ends the transfers under way; their callback gets no answer.
    if (_operation) _operation->dispose();
}
