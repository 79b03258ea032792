/*
 * Covers the dynamic Value type and its Table, then the functions that turn values into numbers
 * and back into text. The table tests look at order, removal and lookup; the value tests look at
 * what happens when a value or function is replaced by or from something it owns. The number tests
 * are tables of cases run through several readers at once.
 */
#include "platform/core/Core.h"

#include <gtest/gtest.h>

#include <limits>

TEST(Value, TablesKeepTheirOrderHoweverLarge) {
    Table table;
    for (int i = 0; i < 100; ++i)
        table.set("key" + std::to_string(i), i);
    // Setting an existing key changes the value and keeps its place, so the loop below still meets
    // key1 to key99 in order, leaving expected at 100.
    table.set("key50", "changed");
    EXPECT_TRUE(table.remove("key0"));
    EXPECT_FALSE(table.remove("key0"));

    int expected = 1;
    for (const auto& [key, value] : table)
        EXPECT_EQ(key, "key" + std::to_string(expected++));
    EXPECT_EQ(expected, 100);
    EXPECT_EQ(table["key50"].text(), "changed");
    EXPECT_EQ(table["key99"].number(), 99);
}

TEST(Value, TablesFindWhatComesAfterMostHasGone) {
    Table table;
    for (int i = 0; i < 20; ++i)
        table.set(toText(i), i);
    for (int i = 0; i < 20; ++i)
        table.remove(toText(i));
    table.set("late", 1);
    // The second set must find the entry made by the first, even after twenty removals; otherwise
    // the size would be 2.
    table.set("late", 2);
    EXPECT_EQ(table["late"], Value(2));
    EXPECT_EQ(table.size(), 1u);
}

TEST(Value, MayBecomeAPartOfItself) {
    Value value = Value::newTable({{"items", Value::newList({Value::newTable({{"name", "Vex"}})})}});
    // The right side lives inside the table that the assignment releases, so the new content has
    // to be secured before the old is let go.
    value = value["items"];
    EXPECT_EQ(value.size(), 1u);
    value = value.at(0);
    EXPECT_EQ(value["name"].text(), "Vex");
}

TEST(Value, AFunctionMayReplaceItself) {
    const auto held = std::make_shared<int>(1);
    Table table;
    table.set("work", Function([&table, held](const List&) {
                  // Removes the table's own hold on the running function. The count of 2 is the
                  // local pointer plus the captured one, so the closure is still alive and was not
                  // duplicated; after the call it is gone and the count drops to 1.
                  table.remove("work");
                  return Value(held.use_count());
              }));
    EXPECT_EQ(table["work"].call(), Value(2));
    EXPECT_EQ(held.use_count(), 1);
}

TEST(Value, AbsentIsNotNull) {
    const Value value = Value::newTable({{"nothing", nullptr}, {"list", Value::newList({1, "two"})}});
    EXPECT_TRUE(value["nothing"].isNull());
    EXPECT_TRUE(value.table()->has("nothing"));
    // Looking into an absent value gives another absent value, so lookups can be chained without
    // checks.
    EXPECT_TRUE(value["missing"]["deeper"].at(3).isAbsent());
    EXPECT_EQ(value["list"].at(1).text(), "two");
    EXPECT_TRUE(sameContent(value, deepCopy(value)));
    // Lists compare by identity with ==, while sameContent compares what they hold.
    EXPECT_FALSE(value["list"] == deepCopy(value)["list"]);
}

TEST(Numbers, ReadersDiffer) {
    struct Case {
        Value value;
        double number;
        int integer, leading;
        double real;
    };
    const double none = std::numeric_limits<double>::quiet_NaN(),
                 endless = std::numeric_limits<double>::infinity();
    // Columns are toNumber, toInteger, leadingInteger and leadingReal. The first two need the
    // whole text to be a number, the leading ones stop where it ends: "3abc" gives NaN, 0, 3 and
    // 3. For 1e300, toInteger stops at the largest int, while leadingInteger gives 1, the digits
    // ahead of the exponent.
    const Case cases[] = {
        {12.9, 12.9, 12, 12, 12.9},
        {"3abc", none, 0, 3, 3},
        {"", 0, 0, 0, none},
        {nullptr, 0, 0, 0, none},
        {true, 1, 1, 0, none},
        {Value(), none, 0, 0, none},
        {" -1.5e2 ", -150, -150, -1, -150},
        {"0x1F", 31, 31, 0, 0},
        {"Infinity", endless, 0, 0, endless},
        {"inf", none, 0, 0, none},
        {1e300, 1e300, 2147483647, 1, 1e300},
        {"-", none, 0, 0, none},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(toText(c.value));
        // NaN is unequal to itself, so plain equality would fail in the cases that expect it.
        const auto same = [](double a, double b) { return a == b || (std::isnan(a) && std::isnan(b)); };
        EXPECT_PRED2(same, toNumber(c.value), c.number);
        EXPECT_EQ(toInteger(c.value), c.integer);
        EXPECT_EQ(leadingInteger(c.value), c.leading);
        EXPECT_PRED2(same, leadingReal(c.value), c.real);
    }
}

TEST(Numbers, AreWrittenPlainly) {
    // Exponents start at 1e21 and below 1e-6, and negative zero loses its sign.
    const std::pair<double, const char*> cases[] = {
        {6, "6"},
        {-3, "-3"},
        {12.5, "12.5"},
        {100000, "100000"},
        {1.0 / 3, "0.3333333333333333"},
        {1e20, "100000000000000000000"},
        {1e21, "1e+21"},
        {1e-6, "0.000001"},
        {1e-7, "1e-7"},
        {-0.0, "0"},
        {std::numeric_limits<double>::max(), "1.7976931348623157e+308"},
    };
    for (const auto& [number, text] : cases)
        EXPECT_EQ(toText(number), text);
}
