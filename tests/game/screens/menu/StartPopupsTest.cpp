#include "game/screens/menu/StartPopups.h"

#include "game/base/PreloadingErrorPopup.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/popups/account/PopupSelectCampaign.h"
#include "tests/game/base/ScreensTest.h"
#include "tests/game/screens/units/UnitScreensTest.h"

struct StartPopupsTest : ScreensTest {
    template <class Popup>
    static bool isShown() {
        return std::dynamic_pointer_cast<Popup>(KXGEPopupManager::get().currentPopup()) != nullptr;
    }
};

TEST_F(StartPopupsTest, AskForTheLogInOnceAndThenForTheStory) {
    const auto player = std::static_pointer_cast<ClientDataVO>(addPlayer());
    Table parameters{{PopupLogin::PARAM_SHOW_LOGIN, true}};
    EXPECT_TRUE(StartPopups::show(parameters));
    EXPECT_TRUE(isShown<PopupLogin>());
    EXPECT_FALSE(parameters.has(PopupLogin::PARAM_SHOW_LOGIN)) << "coming back would ask again";

    EXPECT_TRUE(StartPopups::show(parameters));
    EXPECT_TRUE(isShown<PopupSelectCampaign>());
    KXGEPopupManager::get().disposeAll();

    player->seletedGenerationOnStart = "vey";
    parameters.set(PopupLogin::PARAM_SHOW_LOGIN, true);
    EXPECT_FALSE(StartPopups::show(parameters));
    EXPECT_FALSE(KXGEPopupManager::get().currentPopup());
}

using StartMessageTest = UnitScreensTest;

TEST_F(StartMessageTest, AStoryThatTheDataLackIsNotOffered) {
    const Value files = sampleFiles(development::STATIC_FILES);
    files["campaign"].table()->remove("zor");
    templatesModel->initialize(files);
    const auto choice = make<PopupSelectCampaign>();
    KXGEPopupManager::get().addPopUp(choice);
    run(2);
    int stories = 0;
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
    const auto caption = findShown<KXGETextField>(findShown<ScaleButton>(popup));
    EXPECT_THAT(popup->message, testing::HasSubstr(caption->text()));
}
