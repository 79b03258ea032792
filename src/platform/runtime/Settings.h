#pragma once

#include "platform/core/Core.h"

namespace runtime {

/// Addresses, accounts and keys. They come from a file outside the repository, or from the sample in it.
class Settings {
public:
    /// Absent when the file doesn't name it.
    static Value get(std::string_view name);
    static std::string text(std::string_view name) { return toText(get(name)); }
    static void set(std::string_view name, Value value);
    /// Replaces them all. An empty name means the sample beside the program. Throws an Error for a bad file.
    static void load(const std::string& file);
};

}
