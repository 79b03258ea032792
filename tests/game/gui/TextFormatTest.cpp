/*
 * Checks how text formats adapt to languages that need the device's font, and how large numbers
 * are shortened. Formats, locale and number signs are shared by the whole program, so the order of
 * registering and setting matters and the language list is put back afterwards.
 */
#include "game/gui/text/TextFormat.h"

#include "engine/text/KXGETextManager.h"
#include "engine/utils/text/HyperlinkTextFieldTextRenderer.h"
#include "engine/utils/text/NumberShorter.h"
#include "localization/Locale.h"
#include "platform/runtime/Application.h"

#include <gtest/gtest.h>

namespace {

/// Lets a test pretend that the device's language needs the device's letters.
struct ForeignScript {
    // Declares the present language to be one of the odd ones, whatever it is on the machine that
    // runs the test.
    ForeignScript() { Locale::instance().oddLanguages = {Locale::instance().language()}; }
    ~ForeignScript() { Locale::instance().oddLanguages = {"ja", "ko", "zh"}; }
};

}

TEST(TextFormat, ForeignScriptsAreSmallerHoweverOftenTheGameStarts) {
    const auto application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    TextFormat::registerFormats();
    EXPECT_EQ(KXGETextManager::getFormat("exo_medium_24_white").size, 20);
    EXPECT_EQ(KXGETextManager::getFormat("dosis_semibold_100").color, 0x30C9FFu);
    const ForeignScript script;
    // Registering twice must give the same as registering once: the size is taken from the
    // format's definition, not from the one already reduced.
    TextFormat::registerFormats();
    TextFormat::registerFormats();
    EXPECT_EQ(KXGETextManager::getFormat("dosis_semibold_100").size, 94);
    EXPECT_EQ(KXGETextManager::getFormat("exo_medium_24_white").size, 18) << "and not 14";

    const auto name = KXGETextManager::getTextfield("exo_medium_26_white");
    name->setText("Dovan");
    EXPECT_FALSE(name->format().useDeviceFont);
    // One text with foreign letters switches the field to the device's font, and it stays there
    // when Latin letters return.
    name->setText("ドヴァン");
    name->setText("Dovan");
    EXPECT_TRUE(name->format().useDeviceFont);
}

TEST(NumberShorter, UsesTheSignsThatAreSet) {
    const auto application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    // These fields are static, so the test sets them itself instead of relying on what ran before.
    NumberShorter::decimalsPerAbbr = 2;
    NumberShorter::millionSign = "M";
    NumberShorter::thousandSign = "K";
    // Whole results drop their decimals (2000 is 2K), others show both (2500 is 2.50K). 999950
    // stays below a million and so becomes 999.95K.
    const std::pair<double, const char*> cases[] = {{999, "999"},    {2000, "2K"},       {45000, "45K"},
                                                    {2500, "2.50K"}, {1234567, "1.23M"}, {999950, "999.95K"}};
    for (const auto& [number, text] : cases)
        EXPECT_EQ(NumberShorter::shorten(number), text);
}
