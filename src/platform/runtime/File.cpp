/*
 * Maps addresses to places in the application's and the player's folder and works on the files
 * there. The constructor, which needs a running Application for the folders, sets _url and _path
 * together; both stay empty for a refused address, and the methods check one of them before they
 * use the disk. Writing, moving and removing demand the storage scheme. The methods that answer
 * later hand their slow part to a background thread through answerLater, and the callbacks run on
 * the main loop.
 */
#include "platform/runtime/File.h"

#include "platform/runtime/Application.h"

#include <algorithm>
#include <atomic>
#include <filesystem>
#include <fstream>

#include <fcntl.h>
#include <unistd.h>

namespace runtime {

namespace fs = std::filesystem;

namespace {

constexpr std::string_view APPLICATION = "app:/", STORAGE = "app-storage:/";

/// The path without empty and "." parts; nothing when it climbs out of its folder.
std::optional<std::string> normalized(std::string_view path) {
    // Used as a stack: "a/./b/../c" gives "a/c", while the second ".." of "a/../../b" finds it
    // empty and the path is refused.
    std::vector<std::string> parts;
    for (std::string& part : split(path, "/")) {
        if (part.empty() || part == ".") continue;
        if (part != "..") {
            parts.push_back(std::move(part));
            continue;
        }
        if (parts.empty()) return {};
        parts.pop_back();
    }
    // The system's calls would end the path at a zero byte and so reach another file than the one
    // named.
    return path.find('\0') == std::string_view::npos ? std::optional(join(parts, "/")) : std::nullopt;
}

// The process id keeps programs apart, the counter the calls within one; it is atomic because
// writeLater comes here from another thread. The name lies in the same folder, as a rename can't
// cross file systems.
std::string unusedNameBeside(const std::string& path) {
    static std::atomic<int> last = 0;
    return path + "." + std::to_string(getpid()) + "-" + std::to_string(++last) + ".part";
}

bool writeAll(int file, std::string_view content) {
    // The system may take fewer bytes than offered, so the rest is offered again.
    while (!content.empty()) {
        const ssize_t written = ::write(file, content.data(), content.size());
        if (written < 0) return false;
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    return true;
}

void answerLater(std::function<bool()> work, Callback<> complete, Callback<> error) {
    // Shared, because both functions outlive this call. It stays false when the work throws, so
    // error is called then.
    const auto isDone = std::make_shared<bool>(false);
    Application::current().inBackground([work = std::move(work), isDone] { *isDone = work(); },
                                        [complete = std::move(complete), error = std::move(error), isDone] {
                                            *isDone ? complete() : error();
                                        });
}

}

File::File(std::string_view address) {
    const StartOptions& options = Application::current().options();
    const bool isStorage = address.starts_with(STORAGE);
    if (isStorage || address.starts_with(APPLICATION))
        address.remove_prefix((isStorage ? STORAGE : APPLICATION).size());
    else if (address.find(":/") != std::string_view::npos)
        return;

    const auto inside = normalized(address);
    if (!inside) return;
    // Built from the normalized path, so that equal places compare equal: "app:/a//b" and "a/b"
    // both become "app:/a/b".
    _url = std::string(isStorage ? STORAGE : APPLICATION) + *inside;
    _path = isStorage ? options.storageFolder : options.applicationFolder;
    if (!inside->empty()) _path += "/" + *inside;
}

bool File::exists() const {
    std::error_code ignored;
    return !_path.empty() && fs::exists(_path, ignored);
}

bool File::isFolder() const {
    std::error_code ignored;
    return !_path.empty() && fs::is_directory(_path, ignored);
}

std::string File::url() const {
    return _url;
}

std::string File::name() const {
    // An empty address has no slash; npos + 1 is 0, so the name is empty too.
    return _url.substr(_url.rfind('/') + 1);
}

std::string File::extension() const {
    const std::string whole = name();
    const std::size_t dot = whole.rfind('.');
    return dot == std::string::npos ? "" : whole.substr(dot + 1);
}

File File::resolve(std::string_view relative) const {
    const auto inside = normalized(relative);
    // The relative part is normalized alone first, so ".." can't lead above this folder, even
    // where the result would still lie inside the application's or the player's. A doubled slash
    // after the scheme is dropped by the constructor.
    return inside && !_url.empty() ? File(_url + "/" + *inside) : File();
}

std::vector<File> File::list() const {
    std::vector<std::string> names;
    std::error_code error;
    if (!_path.empty())
        for (fs::directory_iterator entry(_path, error); !error && entry != fs::directory_iterator();
             entry.increment(error))
            names.push_back(entry->path().filename());
    // The system lists entries in no fixed order; sorted, they come alike on each run.
    std::sort(names.begin(), names.end());

    std::vector<File> files;
    for (const std::string& name : names)
        files.push_back(resolve(name));
    return files;
}

std::vector<File> File::listAll() const {
    std::vector<File> files;
    for (const File& file : list()) {
        if (!file.isFolder()) {
            files.push_back(file);
            continue;
        }
        // Put in at the folder's own place: a file a, a folder b with x in it and a file c give a,
        // b/x, c.
        const auto below = file.listAll();
        files.insert(files.end(), below.begin(), below.end());
    }
    return files;
}

bool File::createFolder() const {
    std::error_code ignored;
    if (!_path.empty()) fs::create_directories(_path, ignored);
    // Asked anew, since create_directories also gives false for a folder that was there before.
    return isFolder();
}

std::optional<std::string> File::read() const {
    std::error_code ignored;
    if (_path.empty() || !fs::is_regular_file(_path, ignored)) return {};
    std::ifstream file(_path, std::ios::binary | std::ios::ate);
    // The file was opened at its end, so tellg gives its size.
    std::string content(file ? static_cast<std::size_t>(file.tellg()) : 0, '\0');
    file.seekg(0).read(content.data(), static_cast<std::streamsize>(content.size()));
    // A file that got shorter in between makes the read fail, and nothing is returned instead of a
    // padded text.
    return file ? std::optional(std::move(content)) : std::nullopt;
}

bool File::write(std::string_view content) const {
    if (!_url.starts_with(STORAGE)) return false;
    std::error_code error;
    fs::create_directories(fs::path(_path).parent_path(), error);

    // Under another name first: nobody ever finds half a file.
    const std::string unfinished = unusedNameBeside(_path);
    // O_EXCL refuses a name that is already there, and the mode leaves the file to its owner
    // alone.
    const int file = ::open(unfinished.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (file < 0) return false;
    const bool isWritten = writeAll(file, content);
    // close comes first so that it also runs after a failed write. Its own result counts, as some
    // file systems report a write error only there.
    if (::close(file) == 0 && isWritten) {
        // The rename replaces the old file in one step; until then readers find the old content.
        fs::rename(unfinished, _path, error);
        if (!error) return true;
    }
    fs::remove(unfinished, error);
    return false;
}

void File::writeLater(std::string content, Callback<> complete, Callback<> error) const {
    answerLater([file = *this, content = std::move(content)] { return file.write(content); },
                std::move(complete), std::move(error));
}

bool File::remove() const {
    std::error_code ignored;
    return _url.starts_with(STORAGE) && fs::remove(_path, ignored);
}

bool File::moveTo(const File& target) const {
    std::error_code error;
    // The source is checked before the target is cleared, so a missing one doesn't cost the target
    // its files.
    if (!_url.starts_with(STORAGE) || !target._url.starts_with(STORAGE) || !exists()) return false;
    // A rename can't replace a folder that still holds something.
    fs::remove_all(target._path, error);
    fs::create_directories(fs::path(target._path).parent_path(), error);
    fs::rename(_path, target._path, error);
    return !error;
}

void File::removeLater(Callback<> complete, Callback<> error) const {
    // Renamed at once, so that the place is free for new files while the old ones go.
    const std::string old = unusedNameBeside(_path);
    std::error_code failure;
    if (_url.starts_with(STORAGE) && exists()) fs::rename(_path, old, failure);
    // isFree is taken right after the rename: if the old place is still occupied, error is called.
    // A file that never existed counts as removed, since remove_all doesn't mind a missing path.
    answerLater(
        [old, isFree = !exists()] {
            std::error_code removal;
            fs::remove_all(old, removal);
            return isFree && !removal;
        },
        std::move(complete), std::move(error));
}

bool isPlainName(std::string_view id) {
    // The length 3 brings the zero byte into the set; without it the text would end before that
    // byte.
    return !id.empty() && id.find_first_of(std::string_view("/\\\0", 3)) == std::string_view::npos &&
           id.find("..") == std::string_view::npos;
}

}
