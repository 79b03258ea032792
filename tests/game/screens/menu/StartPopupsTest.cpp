/*
 * Checks what the player is asked for before the game can start, and what two of the popups show.
 * isAsked() looks at both the answer of askWhatIsMissing() and the kind of popup it has opened.
 */
#include "game/base/PreloadingErrorPopup.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/popups/account/PopupSelectCampaign.h"
#include "tests/game/base/ScreensTest.h"
#include "tests/game/screens/units/UnitScreensTest.h"

struct StartPopupsTest : ScreensTest {
    template <class Popup>
    static bool isAsked() {
        // Clears away the popup of the call before, which could otherwise be taken for the answer
        // to this one.
        KXGEPopupManager::get().disposeAll();
        const bool asks = ScreenManager::askWhatIsMissing();
        const auto popup = KXGEPopupManager::get().currentPopup();
        return asks && std::dynamic_pointer_cast<Popup>(popup);
    }
};

TEST_F(StartPopupsTest, AskForTheLogInAndThenForTheStory) {
    const auto player = std::static_pointer_cast<ClientDataVO>(addPlayer());
    const auto savegames = getModel<SavegameModel>();
    EXPECT_TRUE(isAsked<PopupLogin>());
    // Each step from here supplies one more thing: the user, the id of the saved game, the chosen
    // generation. The order of the questions shows because what comes later is still missing.
    savegames->currentUser = make<UserData>();
    EXPECT_TRUE(isAsked<PopupLogin>()) << "the account's game hasn't come";
    savegames->currentSaveGame->id = "a1";
    EXPECT_TRUE(isAsked<PopupSelectCampaign>());
    player->seletedGenerationOnStart = "vey";
    // The base class would match a popup of either kind, so this rules out both questions.
    EXPECT_FALSE(isAsked<KXGEPopupBase>());
    savegames->currentUser = nullptr;
    EXPECT_TRUE(isAsked<PopupLogin>()) << "who has logged out";
}

using StartMessageTest = UnitScreensTest;

TEST_F(StartMessageTest, AStoryThatTheDataLackIsNotOffered) {
    const Value files = sampleFiles(development::STATIC_FILES);
    // The story has to be gone from the data before the popup is made.
    files["campaign"].table()->remove("zor");
    templatesModel->initialize(files);
    const auto choice = make<PopupSelectCampaign>();
    KXGEPopupManager::get().addPopUp(choice);
    run(2);
    int stories = 0;
    // Counts each button in the popup, so 1 also means that there is no button besides the
    // remaining story.
    forEachShown(choice, [&](const lattice::DisplayObjectPtr& shown) {
        if (std::dynamic_pointer_cast<controls::Button>(shown)) ++stories;
    });
    EXPECT_EQ(stories, 1);
}

TEST_F(StartMessageTest, TheErrorAtTheStartNamesItsButtonAsThePlayerReadsIt) {
    PreloadingErrorPopup::open({});
    run(1);
    const auto popup = findShown<PreloadingErrorPopup>(root);
    ASSERT_TRUE(popup);
    // The caption is taken from the button on show and not written out here, so the test holds in
    // whatever language the texts are.
    const auto caption = findShown<KXGETextField>(findShown<ScaleButton>(popup));
    EXPECT_THAT(popup->message, testing::HasSubstr(caption->text()));
}
