#pragma once

#include "platform/core/Core.h"
#include "platform/core/Json.h"

#include <fstream>
#include <sstream>

namespace development {

inline const std::vector<std::string> STATIC_FILES{"heroes", "game", "campaign"};
inline const std::vector<std::string> DYNAMIC_FILES{"events", "rankings", "dailyRewards"};

/// The sample data files as they lie in the repository's folder content/data, by their keys.
inline Value readSampleFiles(const std::string& folder, const std::vector<std::string>& keys) {
    const auto files = std::make_shared<Table>();
    for (const std::string& key : keys) {
        std::ifstream file(folder + "/" + key + "_en.json");
        if (!file) throw Error("There is no " + key + "_en.json in " + folder);
        std::ostringstream text;
        text << file.rdbuf();
        files->set(key, parseJson(text.str()));
    }
    return files;
}

}
