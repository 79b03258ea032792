#pragma once

#include "platform/core/Core.h"

/// What a fetched file is for. Its record keeps the document, the stored file's name or the names of the
/// archive's entries.
enum class LCLKind { DOCUMENT, ASSET, ARCHIVE };

/// What the downloader fetched in this run of the program and in earlier ones, by cache id: tables of
/// "version", "md5" and "content".
namespace LCLRecords {

/// Absent when there is none.
Value find(LCLKind kind, const std::string& cacheID);
void write(LCLKind kind, const std::string& cacheID, Value record);
void clear();
void clear(LCLKind kind);

}
