/*
 * Checks text from the outside: sizes, line breaks, fonts, marks and pixels are read back from
 * text fields, from TextLayout or from a bitmap. Sizes are read right after a change, with no
 * frame in between. The tests share one format of size 20, except where the font itself is on
 * trial.
 */
#include "platform/lattice/Bitmap.h"
#include "platform/lattice/RichText.h"
#include "platform/runtime/Device.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <gmock/gmock.h>

namespace lattice {

struct TextTest : RuntimeTest {};

const TextFormat FORMAT{"ExoMedium", 20, 0xFFFFFF};

TEST_F(TextTest, TheGrownSizeCanBeReadAtOnce) {
    const auto text = make<TextField>(100, 50, "One two three four", FORMAT);
    EXPECT_EQ(text->height(), 50);
    text->setAutoSize("vertical");
    const double twoLines = text->height();
    EXPECT_EQ(text->width(), 100);

    text->setAutoSize("bothDirections");
    EXPECT_GT(text->width(), 150);
    // Held to a width of 100 the words need two lines; free to widen they fit on one.
    EXPECT_DOUBLE_EQ(text->height() * 2, twoLines);
    const double before = text->width();
    text->setText("One two three four  "); // trailing blanks count
    EXPECT_GT(text->width(), before);
    text->setText("One\ntwo");
    EXPECT_DOUBLE_EQ(text->height(), twoLines);
}

TEST_F(TextTest, LongLinesBreakWhereTheirLanguageAllowsIt) {
    struct Case {
        const char* text;
        std::size_t firstOfSecondLine;
    };
    // A width of 84 holds four full-width characters of size 20, but the break may come earlier.
    // In 点击继续”吧了 the closing quote may not begin a line, so 续 goes down with it and the second
    // line starts at 3. In 点击说“继续吧 the opening quote may not end one, which gives 3 as well.
    for (const auto& [text, expected] :
         {Case{"crystal shards", 8}, Case{"結晶の光が消える。", 3}, Case{"光が消え。る", 2},
          Case{"点击继续”吧了", 3}, Case{"点击说“继续吧", 3}, Case{"小船勿入内。", 3},
          Case{"走。他来了。", 2}, Case{"金和，船也石", 3}, Case{"走，金和船来", 4}, Case{"光るターン", 2},
          Case{"レベルアップ", 3}, Case{"合計で4発撃つ", 3}, Case{"走了。他来了。我走了。", 3},
          Case{"il il il il il il", 12}, Case{"ab cd 5 fgh", 6}, Case{"ab cd é fgh", 6},
          Case{"ab cd e fghijklm", 8}}) {
        const auto field = make<TextField>(84, 100, text, FORMAT);
        std::size_t character = 0;
        // Each text must be long enough to wrap, as only a lower character ends this count.
        while (field->characterBounds(character).y == field->characterBounds(0).y)
            ++character;
        EXPECT_EQ(character, expected) << text;
    }
}

TEST_F(TextTest, LettersHaveTheShapeOfThePlayersLanguage) {
    const auto fontOf = [](const char* language, char32_t letter) {
        // The language stays set after the call, so the dots further down are laid out with ja-JP.
        runtime::Device::current().language = language;
        return TextLayout({{.text = {letter}}}, FORMAT, {}).letters().at(0).font;
    };
    const Font* const chinese = fontOf("zh-CN", U'直');
    EXPECT_NE(fontOf("ja-JP", U'直'), chinese);
    EXPECT_EQ(fontOf("ja-JP", U'这'), chinese) << "Japanese has no such letter";

    const auto fontOfDots = [](const char32_t* text) {
        return TextLayout({{.text = text}}, FORMAT, {}).letters().back().font;
    };
    // Dots follow the letter before them: 这 takes them along to the Chinese font, a Latin letter
    // does not.
    EXPECT_EQ(fontOfDots(U"这……"), chinese);
    EXPECT_NE(fontOfDots(U"a……"), chinese);
}

TEST_F(TextTest, LettersThatABoldFontLacksAreBoldToo) {
    const auto isBold = [](const char* font, char32_t letter) {
        return TextLayout({{.text = {letter}}}, {font, 20, 0xFFFFFF}, {}).letters().at(0).bold;
    };
    EXPECT_TRUE(isBold("DosisSemibold", U'赢'));
    EXPECT_TRUE(isBold("ActionMan", U'赢'));
    EXPECT_FALSE(isBold("DosisSemibold", U'a'));
    EXPECT_FALSE(isBold("ExoMedium", U'赢'));
}

TEST_F(TextTest, MarksAreReadAndLinksFound) {
    const auto text = make<RichText>(
        600, 100, "A&amp;B <font color='#FF0000'><a href=\"terms\">t&eacute;rms</a></font>x<br/>&#233;<u>",
        FORMAT);
    // Numbered marks and &amp; are decoded, but &eacute; stays as written and fills places 5 to
    // 12, which puts x at 16. Where two tags precede a letter, tagBefore() gives the nearer one.
    EXPECT_EQ(text->shownText(), "A&B t&eacute;rmsx\né");
    EXPECT_EQ(text->tagBefore(0), "");
    EXPECT_EQ(text->tagBefore(4), "a href=\"terms\"");
    EXPECT_EQ(text->tagBefore(16), "/font");

    EXPECT_EQ(make<RichText>(99, 99, "<font color=\"\">x", FORMAT)->shownText(), "x");

    const Rectangle letter = text->characterBounds(4);
    EXPECT_EQ(text->characterAt({letter.x + 1, letter.y + 10}), 4);
    EXPECT_EQ(text->characterAt({599, 10}), -1);
}

TEST_F(TextTest, ABitmapTakesWords) {
    const auto bitmap = make<Bitmap>(144, 24);
    const auto text = make<TextField>(144, 24, "120/300", FORMAT);
    bitmap->draw(*text, 100, -3); // partly outside
    // This covers the top row only, whose first 100 pixels lie left of the words and must keep
    // their zeros.
    EXPECT_EQ(std::count(bitmap->pixels(), bitmap->pixels() + 100 * 4, 0), 100 * 4);
    EXPECT_GT(std::count(bitmap->pixels(), bitmap->pixels() + 144 * 24 * 4, 255), 50);
}

}
