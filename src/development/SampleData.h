/*
 * Names the sample data files and reads a set of them from a folder into one table, with each
 * file's parsed JSON under its key.
 */
#pragma once

#include "platform/core/Core.h"
#include "platform/core/Json.h"

#include <fstream>
#include <sstream>

namespace development {

// Being inline, each list is one object for the whole program, however many sources include it.
inline const std::vector<std::string> STATIC_FILES{"heroes", "game", "campaign"};
inline const std::vector<std::string> DYNAMIC_FILES{"events", "rankings", "dailyRewards"};

/// The data files of a folder, by their keys. Those without a translation are read in English.
inline Value readSampleFiles(const std::string& folder, const std::vector<std::string>& keys,
                             const std::string& language = "en") {
    const auto files = std::make_shared<Table>();
    for (const std::string& key : keys) {
        // The key "heroes" in the language "ja" is looked for as heroes_ja.json, then as
        // heroes_en.json.
        std::ifstream file(folder + "/" + key + "_" + language + ".json");
        if (!file) file.open(folder + "/" + key + "_en.json");
        if (!file) throw Error("There is no " + key + "_en.json in " + folder);
        std::ostringstream text;
        text << file.rdbuf();
        files->set(key, parseJson(text.str()));
    }
    return files;
}

}
