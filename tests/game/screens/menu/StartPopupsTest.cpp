#include "game/screens/menu/StartPopups.h"

#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/popups/account/PopupSelectCampaign.h"
#include "tests/game/base/ScreensTest.h"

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
