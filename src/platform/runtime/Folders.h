#pragma once

#include <string>

namespace runtime {

struct StartOptions;

/// The application's and the player's folder. Writes those that it chose itself into the options.
class Folders {
public:
    /// Throws an Error when another program already uses the player's files.
    explicit Folders(StartOptions& options);
    ~Folders();
    Folders(const Folders&) = delete;

private:
    void lock(const std::string& storage);

    std::string _temporary;
    int _lock = -1;
};

}
