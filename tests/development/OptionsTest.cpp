/*
 * Feeds argument lists to Options and checks both ways out: an Error whose text names the faulty
 * option, or parsed fields ready for use. The names of parameters are a second step, checked by
 * checkParameters on the parsed result.
 */
#include "development/Options.h"
#include "development/Parameters.h"

#include <gtest/gtest.h>

using development::Options;

TEST(Options, SayInOneLineWhatIsWrong) {
    // The cases tell shape from sense: 640 lacks a second number, while 0x9 does split into 0 and
    // 9 and is then refused as a size.
    const std::pair<std::vector<std::string>, const char*> cases[] = {
        {{"--fast"}, "Unknown option --fast: --help lists them all"},
        {{"--open"}, "--open wants ID"},
        {{"--size", "640"}, "--size: \"640\" should be 2 numbers"},
        {{"--size", "0x9"}, "--size: a window can't be 0x9"},
        {{"--touch", "1 2"}, "--touch: \"1 2\" should be 3 numbers"},
        {{"--key", "5"}, "--key: \"5\" should be a time and a key"},
        {{"--run", "soon"}, "--run: \"soon\" should be 1 number"},
        {{"--param", "mode"}, "--param: \"mode\" should be a key, \"=\" and a value"},
        {{"--at", "1"}, "--at: it follows a --shot"},
        {{"--time", "Monday"}, "--time: \"Monday\" is no date"},
        {{"--player", "poor"}, "--player: there is no player poor"},
    };
    for (const auto& [arguments, message] : cases) {
        try {
            Options options(arguments);
            ADD_FAILURE() << arguments[0] << " was taken";
        } catch (const Error& error) {
            // Both sides are C strings, so STREQ compares their characters where == would compare
            // addresses.
            EXPECT_STREQ(error.what(), message);
        }
    }
}

TEST(Options, AParameterThatNoScreenReadsIsAMistake) {
    development::checkParameters(Options({"--param", "seed=7", "--param", "unit=koruma-1"}).parameters);
    EXPECT_THROW(development::checkParameters(Options({"--param", "sead=7"}).parameters), Error);
}

TEST(Options, RunUntilTheLastPicture) {
    // Only the first = splits a parameter, so a=b=c gives the key a with the value b=c.
    const Options options({"--shot", "a.png", "--at", "2.5", "--shot", "b.png", "--param", "a=b=c"});
    EXPECT_EQ(options.runSeconds, 2.5);
    EXPECT_EQ(options.shots[0].time, 2.5);
    EXPECT_EQ(options.parameters["a"].text(), "b=c");
}
