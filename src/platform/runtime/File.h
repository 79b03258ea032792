#pragma once

#include "platform/core/Core.h"

#include <optional>

namespace runtime {

/// A file or folder of the application ("app:/…", read-only) or of the player ("app-storage:/…"). An address
/// without a scheme lies in the application folder. What would leave its folder counts as missing.
class File {
public:
    File() = default;
    explicit File(std::string_view address);

    bool exists() const;
    bool isFolder() const;
    std::string url() const;
    /// Where the system has it; empty for a refused address.
    const std::string& path() const { return _path; }
    std::string name() const;
    /// What follows the name's last dot.
    std::string extension() const;
    File resolve(std::string_view relative) const;

    /// By name. A missing folder is empty.
    std::vector<File> list() const;
    /// The files of the folder and of all below it; a sub-folder is walked where it is met.
    std::vector<File> listAll() const;
    bool createFolder() const;

    /// Nothing when it is missing or can't be read.
    std::optional<std::string> read() const;
    /// The whole content or, after a failure, the old one. Makes missing folders.
    bool write(std::string_view content) const;
    /// Without holding up the frames.
    void writeLater(std::string content, Callback<> complete, Callback<> error = {}) const;
    bool remove() const;
    /// A file or a folder, in place of what may be there. Both lie in the player's folder.
    bool moveTo(const File& target) const;
    /// A folder with everything in it, without holding up the frames.
    void removeLater(Callback<> complete, Callback<> error = {}) const;

    bool operator==(const File&) const = default;

private:
    std::string _url, _path;
};

/// True for an id that may become part of a path: it holds no slash, no backslash and no "..".
bool isPlainName(std::string_view id);

}
