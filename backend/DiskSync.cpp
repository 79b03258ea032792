/*
 * Counts writes under a mutex and lets one waiting thread sync the file for all counted so far,
 * while the others sleep until its turn ends.
 */
#include "backend/DiskSync.h"

#include <fcntl.h>
#include <stdexcept>
#include <unistd.h>

namespace backend {

DiskSync::DiskSync(const std::filesystem::path& file) : _file(open(file.c_str(), O_RDWR | O_CLOEXEC)) {
    if (_file < 0) throw std::runtime_error("there is no " + file.string());
}

DiskSync::~DiskSync() {
    close(_file);
}

std::uint64_t DiskSync::noteWrite() {
    const std::lock_guard lock(_mutex);
    return ++_written;
}

void DiskSync::waitFor(std::uint64_t write) {
    std::unique_lock lock(_mutex);
    while (_onDisk < write) {
        // After one failure the system may take lost data for written: nothing can be promised any more.
        if (_hasFailed) throw std::runtime_error("the disk failed: start again");
        if (_isBusy) {
            _turnEnded.wait(lock);
            continue;
        }
        _isBusy = true;
        // Taken before the lock is released, as later writes may miss this sync: if 5 were counted
        // and 7 comes meanwhile, _onDisk becomes 5 and 7 needs another turn.
        const std::uint64_t covered = _written;
        lock.unlock();
        const bool isDone = fdatasync(_file) == 0;
        lock.lock();
        _isBusy = false;
        _hasFailed = !isDone;
        if (isDone) _onDisk = covered;
        _turnEnded.notify_all();
    }
}

}
