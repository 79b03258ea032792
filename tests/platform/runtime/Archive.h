/*
 * Packs the given names and contents into a zip archive in memory and returns its bytes, without
 * touching the disk.
 */
#pragma once

#include "platform/runtime/Zip.h"

#include <zip.h>

inline std::string archiveOf(const std::vector<runtime::ZipEntry>& entries) {
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    /* zip_close gives up the archive's hold on the source, so a second one is needed to read the
       result afterwards. */
    zip_source_keep(target);
    zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    /* The contents are not copied, so `entries` must live until zip_close has read them. */
    for (const auto& [name, content] : entries)
        zip_file_add(archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0), 0);
    zip_close(archive);

    zip_stat_t about;
    zip_source_stat(target, &about);
    std::string bytes(about.size, '\0');
    zip_source_open(target);
    zip_source_read(target, bytes.data(), bytes.size());
    zip_source_close(target);
    zip_source_free(target);
    return bytes;
}
