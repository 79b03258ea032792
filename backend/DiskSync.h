#pragma once

#include <condition_variable>
#include <cstdint>
#include <filesystem>
#include <mutex>

namespace backend {

// Brings what was written to a file onto the disk. That takes milliseconds, so everybody who waits at the
// same time shares one turn.
class DiskSync {
public:
    explicit DiskSync(const std::filesystem::path& file);
    ~DiskSync();

    // Called after each write, in their order; gives the number to wait for.
    std::uint64_t noteWrite();
    void waitFor(std::uint64_t write);

private:
    const int _file;
    std::mutex _mutex;
    std::condition_variable _turnEnded;
    std::uint64_t _written = 0;
    std::uint64_t _onDisk = 0;
    bool _isBusy = false;
    bool _hasFailed = false;
};

}
