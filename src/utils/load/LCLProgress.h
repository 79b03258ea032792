#pragma once

#include <string>

/// How far one file has come on its way from a server into the storage folder.
struct LCLProgress {
    static constexpr auto READING_STEP = "readingStep"; // a local file
    static constexpr auto DOWNLOADING_STEP = "downloadingStep";
    static constexpr auto UNCOMPRESSING_STEP = "uncompressingStep";
    static constexpr auto WRITING_STEP = "writingStep";

    std::string step;
    std::string url;
    double progress = 0;            // 0 to 1
    std::string processedFile = {}; // the archive's entry in the last two steps
};
