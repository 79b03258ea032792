#pragma once

#include "backend/Dates.h"
#include "backend/Json.h"

#include <filesystem>
#include <map>
#include <string>

namespace backend {

// The game's data files. They are read once, so that the rules and the game work with the same content;
// event dates written as "@HOURS" are counted from the moment of reading.
class DataFiles {
public:
    DataFiles(const std::filesystem::path& folder, Time now);

    // The text of a file such as "heroes_de.json", or the English one, or none.
    const std::string* find(const std::string& name) const;

    Json english(const std::string& subject) const { return read(subject + "_en.json"); }
    std::map<std::string, Json> translations(const std::string& subject) const; // by language

    // What the game reads first: where everything lies below this address, and as which version. A changed
    // file raises the version, and the game fetches again what it has kept.
    std::string configuration(const std::string& address) const;

private:
    Json read(const std::string& name) const;

    std::map<std::string, std::string> _texts;
    Time _changed = 0;
};

}
