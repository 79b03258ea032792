#pragma once

#include "backend/Dates.h"
#include "backend/Json.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>

namespace backend {

// The game's data files. They are read once, so that the rules and the game work with the same content.
class DataFiles {
public:
    explicit DataFiles(const std::filesystem::path& folder);

    // The text of a file such as "heroes_de.json", or the English one, or none. Events and rankings are those
    // of the present week.
    std::optional<std::string> find(const std::string& name, Time now) const;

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
