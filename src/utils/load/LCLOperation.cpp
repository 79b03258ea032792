/*
 * Downloads a batch of files and stores them, with proceed as the motor: it is called once when
 * the files are enqueued and again whenever one has ended. A download moves from _waiting to
 * _running and, if it succeeds, to _arrived; store then checks its hash and handles it by kind.
 * Each kind ends in succeed or discard, which free the way for the next one. When nothing is left,
 * the operation disposes itself and hands over the results and errors, both keyed by source
 * address.
 */
#include "utils/load/LCLOperation.h"

#include "platform/core/Json.h"
#include "platform/runtime/Hashes.h"
#include "utils/core/StringUtils.h"

namespace {

constexpr auto UNUSABLE = "complete"; // it arrived, but it is not what it should be
constexpr auto SILENT = "TIMEOUT";

runtime::File targetOf(const LCLURL& file, std::string_view name) {
    return runtime::File(LocalCacheLoader::assetsStorageDirectory())
        .resolve(file.targetSubPath)
        .resolve(name);
}

bool hasSucceeded(const runtime::Transfer& transfer) {
    return transfer.status() < 400; // 0 for files
}

}

void LCLOperation::proceed() {
    // While a file is being stored, arrivals only queue up; succeed and discard call again once it
    // is done.
    if (_isStoring || disposed()) return;
    if (!_arrived.empty()) {
        // Taken off the queue before it is stored, because store can come back into proceed before
        // it returns, as it does for a document.
        const Download next = std::move(_arrived.front());
        _arrived.pop_front();
        return store(next);
    }
    // With 3 connections allowed and 1 running, two more start. One that fails to start never
    // joins _running, so the loop goes on to the next file.
    while (!_waiting.empty() && _running.size() < static_cast<std::size_t>(_maxConnections)) {
        Download next = std::move(_waiting.front());
        _waiting.pop_front();
        start(std::move(next));
    }
    if (!_running.empty()) return;
    const auto self = shared(this); // the answer may start the next operation in this one's place
    // The loader asks disposed() to see whether an operation is under way, so this must come
    // before the answer. The results and errors outlast onDispose.
    dispose();
    _complete(_results, _errors);
}

void LCLOperation::start(Download download) {
    const std::string& url = download.file.sourceURL;
    const auto& transfer = download.transfer =
        make<runtime::Transfer>(runtime::Request{.address = url, .idleTimeout = LocalCacheLoader::timeout()});
    // An address that exists as a local file is read rather than downloaded; only the name of the
    // reported step differs.
    const auto step = runtime::File(url).exists() ? LCLProgress::READING_STEP : LCLProgress::DOWNLOADING_STEP;
    transfer->addEventListener("progress", this,
                               [this, step, url](Event& event) { report(step, url, event.data.number()); });
    transfer->addEventListener("complete", this, &LCLOperation::onComplete);
    transfer->addEventListener("error", this, &LCLOperation::onError);
    try {
        transfer->start();
        // Counts as running only after start has returned without throwing.
        _running.push_back(std::move(download));
    } catch (const Error& error) {
        // No call of proceed is needed here, since its loop is what called start.
        fail(download.file, error.what());
    }
}

// Takes the download whose transfer sent the event out of _running, which frees a connection. The
// transfer must be in that list, as the search result is used without a check.
LCLOperation::Download LCLOperation::takeRunning(Event& event) {
    const auto found = std::ranges::find_if(
        _running, [&](const Download& running) { return running.transfer.get() == event.target; });
    Download download = std::move(*found);
    _running.erase(found);
    return download;
}

void LCLOperation::onComplete(Event& event) {
    Download download = takeRunning(event);
    // A status of 200, or 0 for a file, goes on to be stored; 404 counts as a failure although the
    // transfer completed.
    if (hasSucceeded(*download.transfer))
        _arrived.push_back(std::move(download));
    else
        fail(download.file, runtime::Transfer::IO_ERROR);
    proceed();
}

void LCLOperation::onError(Event& event) {
    const Download download = takeRunning(event);
    const bool isSilent = download.transfer->hasTimedOut();
    fail(download.file, isSilent ? SILENT : event.data.text());
    // Whoever waited for a silent server once doesn't wait again for each of the other files.
    if (isSilent)
        for (const Download& waiting : std::exchange(_waiting, {}))
            fail(waiting.file, SILENT);
    // Transfers already running are not stopped by another one's silence and may still deliver;
    // the answer waits for them.
    proceed();
}

void LCLOperation::store(const Download& download) {
    _isStoring = true;
    const std::string& hash = download.file.hash;
    // Checked before any kind is handled, since writing and unpacking take the content out of the
    // transfer. A mismatch ends here with nothing written; an empty hash skips the check.
    if (!hash.empty() && runtime::md5(download.transfer->content()) != hash) return discard(download);
    switch (download.kind) {
    case LCLKind::DOCUMENT:
        return readDocument(download);
    case LCLKind::ASSET:
        return writeAsset(download);
    case LCLKind::ARCHIVE:
        return unpack(download);
    }
}

void LCLOperation::readDocument(const Download& download) {
    Value document;
    try {
        document = parseJson(download.transfer->content());
    } catch (const Error& error) {
        // The document keeps its default value after a parse error, so the test below discards the
        // download.
        trace(download.file.sourceURL + ": " + error.what());
    }
    isTrue(document) ? succeed(download, document, document) : discard(download);
}

void LCLOperation::writeAsset(const Download& download) {
    // Only the last part of the address names the file, so sources that end alike need different
    // sub paths to be kept apart.
    const std::string name = StringUtils::getFileNameFromPath(download.file.sourceURL);
    const runtime::File target = targetOf(download.file, name);
    target.writeLater(
        download.transfer->takeContent(),
        guard(this, [this, download, name] { succeed(download, name, storedFiles(download.file, name)); }),
        guard(this, [this, download] { discard(download); }));
}

void LCLOperation::unpack(const Download& download) {
    runtime::readZipLater(
        download.transfer->takeContent(),
        guard(this,
              [this, download](std::vector<runtime::ZipEntry> entries) {
                  // The archive is read as a whole, so all entries are reported together, each
                  // with progress 1.
                  for (const auto& entry : entries)
                      report(LCLProgress::UNCOMPRESSING_STEP, download.file.sourceURL, 1, entry.name);
                  writeEntry(std::make_shared<Unpacking>(Unpacking{download, std::move(entries)}), 0);
              }),
        guard(this, [this, download](const std::string& error) {
            trace(download.file.sourceURL + ": " + error);
            discard(download);
        }));
}

// Writes one entry and lets its callback go on with the next position, so entries are written one
// after another. With 3 entries the positions 0, 1 and 2 report 1/3, 2/3 and 1, and position 3
// finishes.
void LCLOperation::writeEntry(const UnpackingPtr& unpacking, std::size_t position) {
    auto& [download, entries] = *unpacking;
    if (position == entries.size()) return finishUnpacking(*unpacking);

    // Holding the shared pointer keeps the download and its entries alive between the writes.
    auto next = guard(this, [this, unpacking, position] {
        const auto& [done, all] = *unpacking;
        report(LCLProgress::WRITING_STEP, done.file.sourceURL,
               static_cast<double>(position + 1) / static_cast<double>(all.size()), all[position].name);
        writeEntry(unpacking, position + 1);
    });
    const runtime::File target = targetOf(download.file, entries[position].name);
    // A name ending in "/" is a folder in a zip; there is nothing to write, so the next entry
    // follows directly.
    if (entries[position].name.ends_with('/')) {
        target.createFolder();
        next();
    } else {
        // A failed write goes on as well; whether the files exist is asked once at the end. Only
        // the content is moved out, as the names are needed then.
        target.writeLater(std::move(entries[position].content), next, next);
    }
}

void LCLOperation::finishUnpacking(const Unpacking& unpacking) {
    const Value names = toValue(mapped(unpacking.entries, &runtime::ZipEntry::name));
    const Value files = storedFiles(unpacking.download.file, names);
    // One missing file discards the whole archive, so no record is written for it.
    files.isAbsent() ? discard(unpacking.download) : succeed(unpacking.download, names, files);
}

// Takes one name or a list of names and gives a list in both cases. An empty list of names gives
// an empty list, which differs from the absent value for a missing file.
Value LCLOperation::storedFiles(const LCLURL& file, const Value& names) {
    const Value addresses = Value::newList();
    for (const Value& name : names.isList() ? *names.list() : List{names}) {
        const runtime::File target = targetOf(file, name.text());
        if (!target.exists()) return {};
        addresses.list()->push_back(target.url());
    }
    return addresses;
}

// Ends the storing of one file. The record is filed under the cache id and keeps the content,
// while the result goes under the source address, as callers look it up by that.
void LCLOperation::succeed(const Download& download, Value content, Value result) {
    const LCLURL& file = download.file;
    if (_saveToCache)
        LCLRecords::write(download.kind, file.id(),
                          Value::newTable({{"md5", toValue(file.hash)},
                                           {"version", toValue(file.version)},
                                           {"content", std::move(content)}}));
    addResult(file.sourceURL, std::move(result));
    // Must be cleared before proceed, which would otherwise return at once and leave the operation
    // hanging.
    _isStoring = false;
    proceed();
}

void LCLOperation::discard(const Download& download) {
    fail(download.file, UNUSABLE);
    _isStoring = false;
    proceed();
}

// Only notes the error; going on is up to the caller, so that several files can fail in a row
// before proceed runs.
void LCLOperation::fail(const LCLURL& file, const std::string& error) {
    _errors.set(file.sourceURL, error);
}

// Ends the transfers and empties the queues without calling back, so an operation that is disposed
// early gives no answer.
void LCLOperation::onDispose() {
    for (const Download& running : _running)
        running.transfer->cancel();
    _running.clear();
    _waiting.clear();
    _arrived.clear();
}
