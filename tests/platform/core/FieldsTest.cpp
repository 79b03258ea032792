/*
 * Checks the field lists that tie names in a dynamic table to members of a C++ object. The same
 * list serves three ways: assign converts what it finds, fill takes a value only if its type
 * already fits, and write puts the members into a table that assign can read back.
 */
#include "platform/core/Core.h"

#include <gtest/gtest.h>

namespace {

struct Unit {
    std::string id = "unset";
    int order = -1;
    double factor = -1;
    bool ready = true;
    std::vector<std::string> tags;
    Dictionary<int> counters;

    int health() const { return _health; }
    // The cap is how the tests see that the setter is used and the member is not written directly.
    void setHealth(int health) { _health = std::min(health, 100); }

    static const Fields<Unit> FIELDS;

private:
    int _health = 0;
};

const Fields<Unit> Unit::FIELDS{
    {"id", &Unit::id},
    {"order", &Unit::order, leadingInteger},
    {"factor", &Unit::factor},
    {"ready", &Unit::ready},
    {"tags", &Unit::tags},
    {"counters", &Unit::counters},
    {"health", &Unit::health, &Unit::setHealth},
};

struct Ship : Unit {
    int crew = 0;
    static const Fields<Ship> FIELDS;
};

// Builds on Unit::FIELDS, which must be initialised first. Within one source file, definition
// order guarantees that.
const Fields<Ship> Ship::FIELDS{Unit::FIELDS, {{"crew", &Ship::crew}}};

}

TEST(Fields, AssigningConvertsWhatTheSourceNames) {
    Unit unit;
    // 250.7 becomes the int 250 and the setter caps it at 100; "3rd" gives 3 through
    // leadingInteger. Names without a field are ignored, and fields without a name in the source
    // keep their defaults.
    Unit::FIELDS.assign(unit,
                        Value::newTable({{"id", 7}, {"order", "3rd"}, {"health", 250.7}, {"unknown", 1}}));
    EXPECT_EQ(unit.id, "7");
    EXPECT_EQ(unit.order, 3);
    EXPECT_EQ(unit.health(), 100) << "a property's setter applies its rules";
    EXPECT_EQ(unit.factor, -1);
    EXPECT_TRUE(unit.ready);
}

TEST(Fields, FillingConvertsNothing) {
    // Near misses of each type: 0 is no bool, "2" is no number, and 2.5 does not fit the int
    // property.
    const Value wrong[] = {
        Value::newTable({{"id", 7}, {"factor", "2"}, {"ready", 0}, {"health", 2.5}}),
        Value::newTable({{"id", nullptr}, {"factor", true}, {"ready", "false"}, {"health", "50"}}),
    };
    Unit unit;
    for (const Value& source : wrong)
        Unit::FIELDS.fill(unit, source);
    EXPECT_EQ(unit.id, "unset");
    EXPECT_EQ(unit.factor, -1);
    EXPECT_TRUE(unit.ready);
    EXPECT_EQ(unit.health(), 0);

    Unit::FIELDS.fill(unit, Value::newTable({{"id", "a"}, {"factor", 3}, {"ready", false}, {"health", 50}}));
    EXPECT_EQ(unit.id, "a");
    EXPECT_EQ(unit.factor, 3);
    EXPECT_FALSE(unit.ready);
    EXPECT_EQ(unit.health(), 50);
}

TEST(Fields, WhatIsWrittenReadsBackTheSame) {
    Ship ship;
    ship.id = "talon";
    ship.tags = {"fast", ""};
    ship.counters = {{"wins", 2}};
    ship.crew = 3;
    const auto written = std::make_shared<Table>();
    Ship::FIELDS.write(ship, *written);

    Ship copy;
    Ship::FIELDS.assign(copy, written);
    EXPECT_EQ(copy.id, "talon");
    EXPECT_EQ(copy.tags, ship.tags);
    EXPECT_EQ(copy.counters["wins"], 2);
    EXPECT_EQ(copy.crew, 3);
}
