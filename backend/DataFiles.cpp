#include "backend/DataFiles.h"

#include "backend/Settings.h"

#include <chrono>

namespace backend {
namespace {

constexpr const char* CONFIGURATION = "config_1_3_2.json";
constexpr const char* KEPT_BY_THE_GAME[] = {"heroes_", "game_", "campaign_"};

void setDates(Json& events, Time now) {
    for (Json& kind : events)
        for (Json& event : kind)
            for (const char* date : {"init_date", "end_date"})
                if (const std::string hours = text(event, date); hours.starts_with('@'))
                    event[date] = wallClock(now + static_cast<Time>(std::stod(hours.substr(1)) * 3600));
}

Time changeTime(const std::filesystem::path& file) {
    const auto time = std::chrono::file_clock::to_sys(std::filesystem::last_write_time(file));
    return std::chrono::duration_cast<std::chrono::seconds>(time.time_since_epoch()).count();
}

}

DataFiles::DataFiles(const std::filesystem::path& folder, Time now) {
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        const std::string name = entry.path().filename().string();
        if (!name.ends_with(".json")) continue;
        Json content = readJsonFile(entry);
        if (name.starts_with("events_")) setDates(content, now);
        _texts[name] = content.dump();
        for (const char* kept : KEPT_BY_THE_GAME)
            if (name.starts_with(kept)) _changed = std::max(_changed, changeTime(entry));
    }
}

const std::string* DataFiles::find(const std::string& name) const {
    auto found = _texts.find(name);
    if (found == _texts.end()) found = _texts.find(name.substr(0, name.find('_')) + "_en.json");
    return found == _texts.end() ? nullptr : &found->second;
}

Json DataFiles::read(const std::string& name) const {
    const auto found = _texts.find(name);
    if (found == _texts.end()) throw std::runtime_error("there is no data file " + name);
    return parse(found->second);
}

std::map<std::string, Json> DataFiles::translations(const std::string& subject) const {
    std::map<std::string, Json> found;
    for (const auto& [name, content] : _texts)
        if (name.starts_with(subject + "_"))
            found[name.substr(subject.size() + 1, name.find('.') - subject.size() - 1)] = parse(content);
    return found;
}

std::string DataFiles::configuration(const std::string& address) const {
    Json content = read(CONFIGURATION);
    content["version"] = "1.3." + std::to_string(_changed);
    for (Json& url : content["urls"])
        if (const std::string place = url; place.starts_with("BASE")) url = address + place.substr(4);
    return content.dump();
}

}
