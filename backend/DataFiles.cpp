/*
 * Reads a folder's JSON files once and keeps them as text by file name. Each request parses its
 * text afresh, so callers may change what they get. find() serves the game and moves events and
 * rankings into the week of the given time, while english() and translations() give the content as
 * it was written.
 */
#include "backend/DataFiles.h"

#include "backend/EventWeek.h"
#include "backend/Settings.h"

#include <array>
#include <chrono>

namespace backend {
namespace {

constexpr const char* CONFIGURATION = "config_1_3_2.json";
// Only files that begin like this raise the version in configuration().
constexpr const char* KEPT_BY_THE_GAME[] = {"heroes_", "game_", "campaign_"};

// The game shows them in this order: those that run, those to come, those that are over.
std::string eventsAt(Time now, Json events) {
    const EventWeek week = EventWeek::at(now);
    for (Json& kind : events) {
        // The places stand for running, to come and over.
        std::array<Json, 3> inOrder{Json::object(), Json::object(), Json::object()};
        for (auto& [id, event] : kind.items()) {
            const Time begin = week.date(event["init_date"]), end = week.date(event["end_date"]);
            event["ranking"] = week.ranking(event["ranking"]);
            event["init_date"] = wallClock(begin);
            event["end_date"] = wallClock(end);
            // The begin belongs to an event, the end doesn't: one from 100 to 200 runs at 100 and
            // is over at 200.
            inOrder[now >= end ? 2 : now < begin ? 1 : 0][id] = std::move(event);
        }
        kind = std::move(inOrder[0]);
        for (const Json& others : {inOrder[1], inOrder[2]})
            kind.insert(others.begin(), others.end());
    }
    return events.dump();
}

std::string rankingsIn(const EventWeek& week, const Json& rankings) {
    Json renamed = Json::object();
    for (const auto& [id, ranking] : rankings.items()) {
        renamed[week.ranking(id)] = ranking;
        // The record names its own key too, which has to agree with the new name.
        renamed[week.ranking(id)]["key"] = week.ranking(id);
    }
    return renamed.dump();
}

Time changeTime(const std::filesystem::path& file) {
    // The file clock may count from another epoch than the system clock, so the time is converted
    // before its seconds are taken.
    const auto time = std::chrono::file_clock::to_sys(std::filesystem::last_write_time(file));
    return std::chrono::duration_cast<std::chrono::seconds>(time.time_since_epoch()).count();
}

}

DataFiles::DataFiles(const std::filesystem::path& folder) {
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        const std::string name = entry.path().filename().string();
        if (!name.ends_with(".json")) continue;
        _texts[name] = readJsonFile(entry).dump();
        for (const char* kept : KEPT_BY_THE_GAME)
            if (name.starts_with(kept)) _changed = std::max(_changed, changeTime(entry));
    }
}

std::optional<std::string> DataFiles::find(const std::string& name, Time now) const {
    auto found = _texts.find(name);
    // Replaces what follows the first "_", so "heroes_xx.json" falls back to "heroes_en.json".
    if (found == _texts.end()) found = _texts.find(name.substr(0, name.find('_')) + "_en.json");
    if (found == _texts.end()) return std::nullopt;
    if (name.starts_with("events_")) return eventsAt(now, parse(found->second));
    if (name.starts_with("rankings_")) return rankingsIn(EventWeek::at(now), parse(found->second));
    return found->second;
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
    // "BASE/data" becomes the address followed by "/data". Other entries stay as they are.
    for (Json& url : content["urls"])
        if (const std::string place = url; place.starts_with("BASE")) url = address + place.substr(4);
    return content.dump();
}

}
