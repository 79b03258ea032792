#pragma once

#include "backend/DataFiles.h"
#include "backend/EventWeek.h"

#include <set>
#include <vector>

namespace backend {

struct Price {
    std::string coin; // "coins": players call them quarzine; or "premium": players call those coins
    std::int64_t amount = 0;
};

struct Stage {
    std::int64_t maxLevel = 0;
    std::int64_t powerPoints = 0;
    Price upgrade;
};

struct Tier {
    std::int64_t initialLevel = 0;
    std::int64_t maxLevel = 0;
    std::vector<Stage> stages;
    Price sale;
    std::map<std::int64_t, std::int64_t> experience; // total, by level

    std::int64_t experienceFor(std::int64_t level) const;
    std::size_t stageOf(std::int64_t level) const; // counted from 1, as owned units count their evolutions
};

struct Power {
    std::string id;
    std::int64_t levels = 0;
};

// Grows with each level.
struct Growth {
    std::int64_t initial = 0;
    std::int64_t perLevel = 0;

    std::int64_t at(std::int64_t level) const { return initial + (level - 1) * perLevel; }
};

struct Unit {
    std::string id;
    bool isShip = false;
    Tier tier;
    Growth health;
    Growth shield;
    std::vector<Power> powers;
    std::size_t mostWeapons = 0;
};

// An item that grows back by itself, one after the other.
struct Refill {
    std::int64_t time = 1; // milliseconds for each
    std::int64_t limit = 0;
};

// Something that a player is given; the kind as save games call it: "coins", "heroes", "items" or "packets".
struct Element {
    std::string kind;
    std::string key;
    std::int64_t amount = 0;
};
using Elements = std::vector<Element>;

struct Packet {
    std::int64_t units = 0;
    std::vector<std::string> keys;
    std::vector<double> odds;
};

struct Pack {
    Price price;
    Elements parts;
};

struct Chapter {
    std::map<std::int64_t, Elements> rewards; // by number of wins
};

struct PointsTier {
    double endPoints = 0;
    std::string mark; // the same as text: so the save game notes what was granted
    Elements elements;
};

struct PositionRange {
    std::int64_t last = 0;
    Elements elements;
};

struct Event;

// An event as it takes place in one week.
struct EventRound {
    const Event& event;
    std::string ranking;
    Time begin = 0;
    Time end = 0;
};

struct Event {
    EventRound in(const EventWeek& week) const {
        return {*this, week.ranking(ranking), week.date(begin), week.date(end)};
    }

    std::string id;
    std::string ranking;
    std::string generation;
    bool isForShips = false;
    std::string begin, end; // as an EventWeek reads them
    Json names;             // {language: {"name"}}
    std::vector<PointsTier> tiers;
    std::vector<PositionRange> positions;
};

// The part of the data files that the rules need.
class Catalogue {
public:
    explicit Catalogue(const DataFiles& files);

    bool has(const Element& element) const;

    std::map<std::string, Unit> units;
    std::set<std::string> items;
    std::map<std::string, Packet> packets; // by the item that stands for them
    std::map<std::string, Pack> packs;
    std::map<std::string, std::map<std::string, Price>> products; // by platform
    std::map<std::string, std::int64_t> initialItems;
    std::map<std::string, Refill> refills;
    std::int64_t rivalPrice = 0;
    std::map<std::string, Chapter> chapters; // by "campaign/act/chapter"
    std::vector<Event> events;               // versus events
    std::map<std::string, std::map<std::int64_t, Elements>> dailyRewards;

private:
    void readUnits(const Json& heroes);
    void readGame(const Json& game);
    void readCampaigns(const Json& campaigns);
    void readEvents(const DataFiles& files);
    void readDailyRewards(const Json& schedules);
};

// From {kind: value, "amount": N}, the form of all data files and of the settings.
Elements readElements(const Json& list);

}
