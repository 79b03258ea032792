/*
 * Unpacks a zip archive from memory into a list of names and contents, all or nothing: one bad
 * name, damaged entry or excessive size throws and drops what was read. readZipLater() does the
 * same in the background and turns the exception into a text for its second callback.
 */
#include "platform/runtime/Zip.h"

#include "platform/runtime/Application.h"

#include <zip.h>

namespace runtime {

namespace {

constexpr std::size_t LARGEST_CONTENT = std::size_t(1) << 30; // a small archive may unpack to anything

// zip_discard() closes the archive without writing anything back.
struct Close {
    void operator()(zip_t* archive) const { zip_discard(archive); }
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};

// Refuses ".." only as a whole part: "a/../b" fails, "a..b" passes.
bool staysInside(const std::string& name) {
    if (name.empty() || name.front() == '/' || name.find('\\') != std::string::npos) return false;
    for (const std::string& part : split(name, "/"))
        if (part == "..") return false;
    return true;
}

}

std::vector<ZipEntry> readZip(std::string_view bytes) {
    // The 0 leaves the bytes with the caller; they must last until the archive is closed.
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
    const std::unique_ptr<zip_t, Close> archive(zip_open_from_source(source, ZIP_RDONLY, nullptr));
    // Only a successful open hands the source over to the archive.
    if (!archive) zip_source_free(source);
    if (!archive || bytes.empty()) throw Error("This is no zip archive");

    std::vector<ZipEntry> entries;
    std::size_t total = 0;
    const auto count = static_cast<zip_uint64_t>(zip_get_num_entries(archive.get(), 0));
    for (zip_uint64_t i = 0; i < count; ++i) {
        const char* name = zip_get_name(archive.get(), i, ZIP_FL_ENC_RAW);
        ZipEntry entry{name ? name : "", ""};
        if (!staysInside(entry.name)) throw Error("The zip archive names a file outside its folder");

        const std::unique_ptr<zip_file_t, Close> file(zip_fopen_index(archive.get(), i, 0));
        char part[1 << 16];
        // Stays -1 when the entry can't be opened, which then counts as damage. An empty entry
        // ends with 0 and is kept.
        zip_int64_t size = -1;
        while (file && (size = zip_fread(file.get(), part, sizeof part)) > 0) {
            // Counts across all entries and before appending, so many small files meet the limit
            // too.
            total += static_cast<std::size_t>(size);
            if (total > LARGEST_CONTENT) throw Error("The zip archive unpacks to more than a gigabyte");
            entry.content.append(part, static_cast<std::size_t>(size));
        }
        if (size < 0) throw Error("The zip archive is damaged");
        entries.push_back(std::move(entry));
    }
    return entries;
}

void readZipLater(std::string archive, Callback<std::vector<ZipEntry>> complete,
                  Callback<std::string> error) {
    struct Outcome {
        std::vector<ZipEntry> entries;
        std::string error;
    };
    const auto outcome = std::make_shared<Outcome>();
    Application::current().inBackground(
        [outcome, archive = std::move(archive)] {
            try {
                outcome->entries = readZip(archive);
            } catch (const std::exception& failure) {
                // The failure crosses to the second function as text; an empty text there means
                // success.
                outcome->error = failure.what();
            }
        },
        [outcome, complete = std::move(complete), error = std::move(error)] {
            outcome->error.empty() ? complete(std::move(outcome->entries)) : error(outcome->error);
        });
}

}
