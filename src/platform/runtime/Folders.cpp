/*
 * Settles where the program finds its own files and the player's, before others read the options.
 * Empty folders are filled in through the reference. A given storage folder is locked for as long
 * as this object lives, while a temporary one is deleted with it.
 */
#include "platform/runtime/Folders.h"

#include "platform/runtime/Application.h"

#include <SDL2/SDL.h>

#include <filesystem>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace runtime {

namespace fs = std::filesystem;

Folders::Folders(StartOptions& options) {
    if (options.applicationFolder.empty()) {
        const std::unique_ptr<char, decltype(&SDL_free)> program(SDL_GetBasePath(), SDL_free);
        // SDL's path ends with a separator, so the name follows directly.
        options.applicationFolder = (program ? program.get() : "") + std::string("app");
    }
    if (!options.storageFolder.empty()) {
        lock(options.storageFolder);
        return;
    }
    _temporary = (fs::temp_directory_path() / "vesparon-XXXXXX").string();
    // mkdtemp writes the final name over the X's in place, so _temporary then names the real
    // folder.
    if (!mkdtemp(_temporary.data())) throw Error("No folder for temporary files");
    options.storageFolder = _temporary;
}

void Folders::lock(const std::string& storage) {
    std::error_code error, ignored;
    fs::create_directories(storage, error);
    fs::permissions(storage, fs::perms::owner_all, ignored);
    if (!error) _lock = ::open((storage + "/.lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    if (!error && _lock < 0) error.assign(errno, std::generic_category());
    if (error) throw Error("The player's files can't be written in " + storage + ": " + error.message());
    // LOCK_NB refuses at once instead of waiting until the other program ends.
    if (::flock(_lock, LOCK_EX | LOCK_NB) != 0) throw Error("Vesparon is already running");
}

Folders::~Folders() {
    // Closing gives the lock back; the file itself stays for the next start.
    if (_lock >= 0) ::close(_lock);
    std::error_code ignored;
    if (!_temporary.empty()) fs::remove_all(_temporary, ignored);
}

}
