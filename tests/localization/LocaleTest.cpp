/*
 * Checks how Locale picks a language, finds and fills texts, writes numbers and loads text files.
 * Locale is one shared instance, so the fixture restarts it before and after a test, and loops
 * restart it per row. Supported languages have to be set before preferred ones, and the device
 * language has to be set before both, because the choice is made from it.
 */
#include "localization/Locale.h"

#include "localization/numbers.h"
#include "platform/runtime/Device.h"
#include "tests/platform/runtime/RuntimeTest.h"

struct LocaleTest : RuntimeTest {
    // Without a restart on both sides, the language chosen in one test would stay fixed for the
    // next.
    LocaleTest() { Locale::restart(); }
    ~LocaleTest() override { Locale::restart(); }
    Locale& locale() { return Locale::instance(); }
};

TEST_F(LocaleTest, TheLanguageIsChosenOnce) {
    struct Case {
        const char* device;
        std::vector<std::string> supported;
        const char *fallback, *language;
    };
    for (const auto& [device, supported, fallback, language] : std::initializer_list<Case>{
             {"pt-BR", {"en", "pt"}, "en", "pt"},
             {"ko", {"en", "pt"}, "en", "en"},
             {"ko", {"es", "pt"}, "", "es"},
         }) {
        // The choice is made once per start, so a row without a restart would keep the language of
        // the row before it.
        Locale::restart();
        runtime::Device::current().language = device;
        locale().setApplicationSupportedLanguages(supported, fallback);
        EXPECT_EQ(locale().language(), language);
        // A later call must not change the language, even if the chosen one is missing from the
        // new list.
        locale().setApplicationSupportedLanguages({"fr"}, "fr");
        EXPECT_EQ(locale().language(), language);
    }
}

TEST_F(LocaleTest, PreferredLanguagesComeBeforeTheOtherSupportedOnes) {
    EXPECT_THROW(locale().setPreferredLanguages({"en"}), Error) << "nothing is supported yet";
    runtime::Device::current().language = "de";
    locale().setApplicationSupportedLanguages({"en", "pt", "de"});
    locale().setPreferredLanguages({"pt"});
    EXPECT_THROW(locale().setPreferredLanguages({"fr"}), Error);
    // The preferred pt comes first, then de from the device, then the remaining en. The rejected
    // fr has left the earlier preference in place.
    EXPECT_EQ(locale().getApplicationPreferredLanguages(), (std::vector<std::string>{"pt", "de", "en"}));
}

TEST_F(LocaleTest, TextsComeFromTheLanguageThenFromTheFallback) {
    runtime::Device::current().language = "ja";
    locale().setApplicationSupportedLanguages({"en", "ja"}, "en");
    locale().addText("ja", "sum", "[+,&1,2]");
    locale().addText("ja", "empty", "");
    locale().addText("ja", "null", "null");
    EXPECT_EQ(translate("empty"), "") << "without a fallback it is what it is";
    locale().addText("en", "empty", "full");
    locale().addText("en", "days", "&1d &2h");
    locale().addText("en", "wins", "%s: %d%%");

    EXPECT_TRUE(locale().isOdd());
    // Without arguments a text is returned as written and its terms are not worked out. With the
    // argument 1, &1 is filled in first and [+,1,2] then gives 3.
    EXPECT_EQ(translate("sum"), "[+,&1,2]");
    EXPECT_EQ(translate("sum", 1), "3");
    EXPECT_EQ(translate("empty"), "full");
    EXPECT_EQ(translate("empty", 1), "");
    // The key exists in en alone, so the fallback's text is used and gets its arguments too.
    EXPECT_EQ(translate("days", 2, 5), "2d 5h");
    // Texts may also use printf marks: %s and %d take the arguments in order, and %% becomes a
    // single percent sign.
    EXPECT_EQ(translate("wins", "Dovan", 5), "Dovan: 5%");
    // A text that reads null is treated like an unknown key: both give one blank.
    EXPECT_EQ(translate("null"), " ");
    EXPECT_EQ(translate("unknown", 1), " ");
}

TEST_F(LocaleTest, NumbersAreWrittenAsTheLanguageDoes) {
    // German puts a no-break space before the percent sign, while Italian shares the decimal comma
    // but has no space.
    for (const auto& [language, number, percent] : std::initializer_list<std::array<const char*, 3>>{
             {"en", "2.50", "12.5%"}, {"de", "2,50", "12,5\u00A0%"}, {"it", "2,50", "12,5%"}}) {
        Locale::restart();
        locale().setApplicationSupportedLanguages({language}, language);
        EXPECT_EQ(localNumber("2.50"), number);
        EXPECT_EQ(localPercent(12.5), percent);
    }
}

TEST_F(LocaleTest, ParsingFillsNumbersAndTermsMayUseOwnWords) {
    locale().setConstant("LIMIT", 10);
    locale().setFunction("double", [](const auto& arguments) { return 2 * readNumber(arguments.at(0)); });
    // With 4 as the argument, [double,4] gives 8, and the inner [LIMIT] is worked out before the
    // sum 10 + 1. A name that is neither constant nor function stays as it is, brackets included.
    EXPECT_EQ(locale().parseText("[LIMIT] [double,&1] [+,[LIMIT],1] [other]", 4), "10 8 11 [other]");
    // The %d in an escaped address must not be taken for a printf mark, or it would swallow the
    // argument meant for &1.
    EXPECT_EQ(locale().parseText("https://a.de/%d0%9f/&1", 4), "https://a.de/%d0%9f/4");
    // Names with blanks, brackets or an operator would clash with the syntax of terms, so they are
    // refused.
    for (const char* name : {"a b", "[a]", "+", ""})
        EXPECT_THROW(locale().setConstant(name, 1), Error);
}

TEST_F(LocaleTest, AMissingFileTakesNoOtherFilesTextsAlong) {
    // The key a occurs twice to show that the last value wins, and the bare 5 shows that a number
    // is kept as text.
    runtime::File("app-storage:/en.json").write(R"({"a": "first", "a": "last", "number": 5})");
    locale().setApplicationSupportedLanguages({"en"}, "en");
    // The ja file is never written. Its failure must neither stop the en file from loading nor
    // keep the bundle from reporting, once, that it is complete.
    locale().loadJSONTextFileBundle({{"app-storage:/ja.json", "ja"}, {"app-storage:/en.json", "en"}},
                                    [this] { heard.push_back("complete"); });
    application->step(1);
    application->step(1);
    EXPECT_EQ(heard, Heard{"complete"});
    EXPECT_EQ(translate("a"), "last");
    EXPECT_EQ(translate("number"), "5");
}
