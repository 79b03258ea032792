#include "platform/runtime/Store.h"

#include "platform/core/Json.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Device.h"
#include "platform/runtime/File.h"

#include <filesystem>
#include <map>
#include <mutex>

#include <fcntl.h>
#include <unistd.h>

namespace runtime {

namespace {

std::map<std::string, std::shared_ptr<Store>> stores;

File fileOf(const std::string& name) {
    return File("app-storage:/stores/" + name);
}
/// The last content that surely is on the disk.
File safeCopyOf(const std::string& name) {
    return fileOf(name + ".previous");
}

TablePtr read(const File& file) {
    const auto text = file.read();
    if (!text) return nullptr;
    try {
        if (const auto content = parseJson(*text).table()) return content;
    } catch (const Error&) {
    }
    trace(file.url() + " is damaged");
    return nullptr;
}

void putOnDisk(const std::string& path) {
    for (const std::string& place : {path, std::filesystem::path(path).parent_path().string()}) {
        const int file = ::open(place.c_str(), O_RDONLY | O_CLOEXEC);
        if (file < 0) continue;
        ::fsync(file);
        ::close(file);
    }
}

std::mutex copying; // what is forgotten stays so while a safe copy is made of it

/// A store may never change again after its first file, which would then be the only one.
void makeSafeCopy(const File& file, const File& safeCopy) {
    {
        const std::lock_guard lock(copying);
        if (safeCopy.exists()) return;
        const auto text = file.read();
        if (!text || !safeCopy.write(*text)) return;
    }
    putOnDisk(safeCopy.path());
}

/// Needs no room, and leaves nothing to read.
void removeFiles(const std::string& name) {
    const std::lock_guard lock(copying);
    safeCopyOf(name).remove();
    fileOf(name).remove();
}

}

std::shared_ptr<Store> Store::open(const std::string& name) {
    auto& store = stores[name];
    if (!store) store = make<Store>(name);
    return store;
}

void Store::flushAll() {
    for (const auto& [name, store] : stores)
        store->flush();
}

void Store::forgetAll() {
    stores.clear();
}

void Store::init() {
    auto content = read(fileOf(_name));
    *_isOnDisk = content != nullptr;
    if (!content) content = read(safeCopyOf(_name));
    _isKnown = content != nullptr;
    if (content) _content = content;
    if (!*_isOnDisk) return;
    _written = writeJson(_content);
    if (!safeCopyOf(_name).exists()) secure();
}

void Store::secure() {
    _isOnDisk = std::make_shared<bool>(false);
    const auto work = [file = fileOf(_name), safeCopy = safeCopyOf(_name)] {
        putOnDisk(file.path());
        makeSafeCopy(file, safeCopy);
    };
    Application::current().inBackground(work, [isOnDisk = _isOnDisk] { *isOnDisk = true; });
}

Value Store::get(std::string_view key) const {
    const Value& value = _content->get(key);
    return value.isAbsent() ? Value(nullptr) : value;
}

void Store::flush() {
    if (isEmpty()) return forget();
    std::string text = writeJson(_content);
    if (text == _written) return;

    // The system may hold a written file back for seconds. Until it surely is on the disk, the copy before it
    // stays: after a power loss one of the two is whole.
    const File file = fileOf(_name);
    if (*_isOnDisk) {
        std::error_code ignored;
        const std::string safeCopy = safeCopyOf(_name).path();
        std::filesystem::remove(safeCopy, ignored);
        std::filesystem::create_hard_link(file.path(), safeCopy, ignored);
    }
    if (!file.write(text)) {
        trace("The store " + _name + " could not be written: is the disk full?");
        return;
    }
    _written = std::move(text);
    _isKnown = true;
    secure();
}

void Store::forget() {
    if (!_isKnown) return; // what can't be read now may be read another time
    if (!fileOf(_name).exists() && !safeCopyOf(_name).exists()) return;
    removeFiles(_name);
    _written.clear();
    secure();
}

}
