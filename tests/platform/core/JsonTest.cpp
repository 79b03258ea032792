/*
 * Checks JSON reading and writing against exact strings, including what happens to values that
 * JSON can't express and how errors are worded.
 */
#include "platform/core/Json.h"
#include "platform/core/Core.h"

#include <gtest/gtest.h>

#include <limits>

TEST(Json, KeepsOrderAndNumbersBothWays) {
    const char* text = R"({"b":1,"a":[1.5,1.7976931348623157e+308,null,true,"é\n\"x\""],"":{}})";
    EXPECT_EQ(writeJson(parseJson(text)), text);

    // A repeated key takes the last value but keeps its first place.
    const Value twice = parseJson(R"( {"a": 1, "b": 2, "a": 3} )");
    EXPECT_EQ(writeJson(twice), R"({"a":3,"b":2})");

    // An absent value is left out with its key, infinity becomes null, and a byte that is not
    // valid UTF-8 turns into U+FFFD.
    const Value odd = Value::newTable({{"absent", Value()},
                                       {"null", nullptr},
                                       {"endless", std::numeric_limits<double>::infinity()},
                                       {"broken", "\xff"}});
    EXPECT_EQ(writeJson(odd), "{\"null\":null,\"endless\":null,\"broken\":\"\xEF\xBF\xBD\"}");
}

TEST(Json, TellsThePlaceOfAMistakeAndNotItsText) {
    // Lines and columns count from 1: after two spaces, the s of secret stands in column 3. The
    // message must not quote the text, which may hold secrets. Deep nesting ends in an error
    // before it can exhaust the stack.
    const std::pair<std::string, const char*> cases[] = {
        {"", "JSON: mistake in line 1, column 1"},
        {"{\"token\":\n  secret}", "JSON: mistake in line 2, column 3"},
        {"[1] 2", "JSON: mistake in line 1, column 5"},
        {std::string(100000, '['), "JSON: too many levels"},
    };
    for (const auto& [text, message] : cases) {
        try {
            parseJson(text);
            ADD_FAILURE() << text.substr(0, 20) << " was read";
        } catch (const Error& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
}
