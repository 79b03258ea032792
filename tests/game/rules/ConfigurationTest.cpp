/*
 * Feeds small JSON texts, and once the sample data files, to the adapters and checks the objects
 * that come out. A test makes an empty model, lets initModel() or fromAnswer() fill it and reads
 * the fields back. The language is shared state outside the models: AppConfigAdapter chooses it on
 * the Locale singleton, and the texts of popups and messages are then picked by it.
 */
#include "engine/models/adapters/DataError.h"
#include "engine/models/vos/KXGERankingWithTargetVO.h"
#include "game/rules/AppConfigVO.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/adapters/AppConfigAdapter.h"
#include "game/rules/adapters/GlobalModelAdapter.h"
#include "kxengine/KXGlobalModel.h"
#include "localization/Locale.h"
#include "platform/runtime/Device.h"
#include "tests/game/GameTest.h"

using ::testing::ElementsAre;
using ::testing::SizeIs;

struct ConfigurationTest : GameTest {
    // The Locale outlives a fixture, so without a restart the language chosen in one test would
    // decide the texts of the next.
    ConfigurationTest() { Locale::restart(); }
};

TEST_F(ConfigurationTest, LeadsToTheLanguageAndTheStartPopup) {
    // Has to be set before initModel(), which picks the language while reading. "fr-CA" isn't in
    // the supported list but "fr" is, so the region is dropped.
    runtime::Device::current().language = "fr-CA";
    const auto config = make<AppConfigVO>();
    AppConfigAdapter().initModel(*config, json(R"({
        'supportedLanguages': ['en', 'fr'], 'fallbackLanguage': 'en', 'urls': {'heroes': 'a/&1/heroes_&2.json'},
        'versions': ['1.3.2', ''], 'hashes': {'en': {'1.3.2': {'heroes': 'abc'}}},
        'popupConfig': {'desktop': {'enabled': true, 'fr': {'title': 'Salut'}}, 'ios': {'modal': true}}})"));
    EXPECT_EQ(Locale::instance().language(), "fr");
    EXPECT_EQ(config->popupTitle, "Salut");
    EXPECT_TRUE(config->popupEnabled);
    // 'modal' is true under 'ios' only, and the popup is read from 'desktop'.
    EXPECT_FALSE(config->popupModal);
    EXPECT_EQ(config->version, "0.0");
    // The last entry counts even though it is empty; "1.3.2" doesn't step in for it.
    EXPECT_EQ(config->lastAvailableVersion(), "");
    EXPECT_EQ(config->getConfigURLMD5("en", "1.3.2", "heroes"), "abc");
    // A language without hashes gives an empty text and not the hash of the fallback language.
    EXPECT_EQ(config->getConfigURLMD5("de", "1.3.2", "heroes"), "");
}

TEST_F(ConfigurationTest, AFallbackLanguageAndAPopupAreEnoughToAskForTheNextVersion) {
    const auto config = make<AppConfigVO>();
    AppConfigAdapter().initModel(*config, json(R"({'fallbackLanguage': 'en', 'popupConfig': {
        'desktop': {'enabled': true, 'modal': true, 'en': {'title': 'Get the new version'}}}})"));
    EXPECT_EQ(Locale::instance().language(), "en");
    EXPECT_EQ(config->popupTitle, "Get the new version");
    EXPECT_TRUE(config->popupModal);
}

TEST_F(ConfigurationTest, ReadsTheSampleGameVariables) {
    const auto model = make<GlobalModel>();
    GlobalModelAdapter().initModel(*model, sampleFiles({"gameVars"})["gameVars"]);
    EXPECT_EQ(model->damageFactors["4"], 2);
    EXPECT_EQ(model->healthIncreasePerSecond, 0.05);
    EXPECT_THAT(KXGlobalModel::instance().difficultyChances, SizeIs(5));
    EXPECT_EQ(model->tips["en"]["diplomacy"].size(), 3);
    EXPECT_THAT(model->startMessages, SizeIs(3));
    // The map holds base pointers, so the children are reachable only after this cast. Another
    // type under the key would give null here.
    const auto wins =
        std::dynamic_pointer_cast<KXGEAchievementIncremental>(model->achievements["win_match_"]);
    EXPECT_THAT(mapped(wins->children, &KXGEAchievementChild::numSteps), ElementsAre(10, 50));
    EXPECT_EQ(model->achievements["win_event"]->type, KXGEAchievement::STANDARD_TYPE);
}

TEST_F(ConfigurationTest, TakesCompleteMessagesInThePlayersLanguage) {
    // With French as the one supported language and the fallback, the device's language can't
    // change the result.
    Locale::instance().setApplicationSupportedLanguages({"fr"}, "fr");
    const auto model = make<GlobalModel>();
    GlobalModelAdapter().initModel(*model, json(R"({'startMessages': {'android': [
        {'id': 'a', 'title': {'default': 'A', 'fr': 'B'}, 'picture': {'default': 'p', 'fr': ''},
         'removable': true, 'minVersion': '1.x', 'maxVersion': '2'},
        {'id': 'b', 'message': {'default': 'no title'}}]}})"));
    // Message 'b' has no title and is dropped.
    ASSERT_THAT(model->startMessages, SizeIs(1));
    const auto& message = *model->startMessages.front();
    EXPECT_EQ(message.title, "B");
    // The French picture is empty, so the default one is used, just as if it were absent.
    EXPECT_EQ(message.picture, "p");
    EXPECT_FALSE(message.removable) << "only the text \"true\" counts";
    // "1.x" isn't a number and counts as no limit, while the plain "2" below is kept.
    EXPECT_EQ(message.minVersion, "");
    EXPECT_EQ(message.maxVersion, "2");
    // Reading into the same model replaces its messages: an object in place of the list leaves
    // none, not the one from before.
    GlobalModelAdapter().initModel(*model, json("{'startMessages': {'android': {'id': 'no list'}}}"));
    EXPECT_THAT(model->startMessages, SizeIs(0));
}

TEST_F(ConfigurationTest, ARankingShowsThePlayersPresentName) {
    const Value answer =
        json(R"({'actualRanking': {'userRanking': {'user': 'old', 'points': 7, 'rank': 2}, 'ranking': []},
                                  'rankingTarget': [{'user': 'Mira', 'isCurrentUser': 1}]})");
    const auto ranking = KXGERankingWithTargetVO::fromAnswer(answer, "Mira");
    EXPECT_EQ(ranking->actualRanking.userRanking->points, 7);
    // The name handed to fromAnswer() is compared with the targets, not the stored 'old'. The
    // comparison is case-sensitive, as "mira" shows below.
    EXPECT_TRUE(ranking->userIsInTarget());
    EXPECT_TRUE(ranking->rankingTarget.front()->isCurrentUser);
    EXPECT_FALSE(KXGERankingWithTargetVO::fromAnswer(answer, "mira")->userIsInTarget());
    // Without 'actualRanking' there is no ranking at all, so callers must expect null.
    EXPECT_FALSE(KXGERankingWithTargetVO::fromAnswer(json("{'rankingTarget': []}"), "Mira"));
}
