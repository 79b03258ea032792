/*
 * Pins down the text helpers: printf-like formatting, bracketed terms with numbered parameters,
 * replacing, and UTF-8 aware counting and case changes.
 */
#include "platform/core/Core.h"

#include <gtest/gtest.h>

TEST(Text, FormatsNeverReachTheCLibrary) {
    EXPECT_EQ(format("%s has %d of %s%% %x", "Vey", 12.9, 50), "Vey has 12 of 50% %x");
    // Missing arguments are harmless: %d gives 0 and %s nothing.
    EXPECT_EQ(format("%d%s%s", ""), "0");
}

TEST(Text, FillsNumbersOneAfterTheOtherAndWorksOutTerms) {
    // Terms are worked out from the inside, and left to right: 10 - 4 - 1 is 5. An empty operand
    // counts as 0, and brackets that form no valid term stay as written.
    const std::pair<const char*, const char*> cases[] = {
        {"[+,[*,2,3],1]", "7"},
        {"[ -, 10, 4, 1 ]", "5"},
        {"[/,0,5] [/,1,0] [-,0x10,1] [+,,1] [007]", "0 Infinity 15 1 007"},
        {"[+,1] [*,2,x] [ ] [] a [b] c [", "[+,1] [*,2,x] [ ] [] a [b] c ["},
        {"[+,[/,1,2],1] [a.b,[-5]]", "[+,0.5,1] [a.b,-5]"},
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(parseText(text), result);
    // Parameters are filled in turn, so an inserted "&2" is itself replaced by the next one. For
    // the same reason "&10" is read as &1 followed by a 0.
    EXPECT_EQ(parseText("&1 &2", "&2", "x"), "x x");
    EXPECT_EQ(parseText("&10", "a", 2, 3, 4, 5, 6, 7, 8, 9, "ten"), "a0");
    EXPECT_EQ(parseTextList("[double,4] [x]", {},
                            [](const std::vector<std::string>& parts) -> Value {
                                if (parts[0] != "double") return {};
                                return 2 * readNumber(parts[1]);
                            }),
              "8 [x]");
}

TEST(Text, AnEmptyTextIsFoundBetweenEveryTwoCharacters) {
    EXPECT_EQ(replaced("a.ñ.", ".", "/"), "a/ñ/");
    EXPECT_EQ(replaced("a日b", "", "-"), "a-日-b");
}

TEST(Text, CountsAndRaisesCharacters) {
    EXPECT_EQ(length("añ日😀"), 4u);
    EXPECT_EQ(firstCharacters("añ日😀b", 4), "añ日😀");
    // Broken UTF-8 still counts: the stray byte, the cut-off sequence and the z make three.
    EXPECT_EQ(length("\xff\xe6\x97z"), 3u);
    // ÷ and × lie among the Latin-1 letters but have no case, so they must come through unchanged.
    EXPECT_EQ(upperCase("straße über cœur ÷ ñandú 日本 ж"), "STRASSE ÜBER CŒUR ÷ ÑANDÚ 日本 ж");
    EXPECT_EQ(lowerCase("ÜBER × ŒUF"), "über × œuf");
}
