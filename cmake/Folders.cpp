#include "tests/Folders.h"

// The one file of a test program that knows absolute paths, so that all others can come from a cache.

std::string folders::source() {
    return VESPARON_SOURCE_DIR;
}

std::string folders::application() {
    return VESPARON_APP_DIR;
}
