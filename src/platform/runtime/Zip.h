#pragma once

#include "platform/core/Core.h"

namespace runtime {

struct ZipEntry {
    std::string name; // a folder's ends in "/"
    std::string content;
};

/// All entries in the archive's order. Throws an Error for a damaged archive and for one that names a file
/// outside its folder. May run on any thread.
std::vector<ZipEntry> readZip(std::string_view archive);

/// The same without holding up the frames.
void readZipLater(std::string archive, Callback<std::vector<ZipEntry>> complete, Callback<std::string> error);

}
