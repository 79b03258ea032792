/*
 * Checks logging in and out from the popups and screens the player sees. An account event makes
 * the game send a request to the waiting back end; the test refuses or answers it, runs the
 * screens on, and looks at the current popup or screen. Facebook is replaced by a double that
 * succeeds at once, so the back end alone decides the result. Requests are often counted, so each
 * step has to leave the list empty for the next.
 */
#include "engine/globals/KXGEScreensTags.h"
#include "engine/models/KXGEAuthModel.h"
#include "engine/models/KXGEFacebookManager.h"
#include "engine/screens/login/KXGELoginController.h"
#include "game/base/PopupNickName.h"
#include "game/base/Screen.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/popups/account/PopupLogin.h"
#include "game/gui/text/TextFormat.h"
#include "tests/game/base/ScreensTest.h"
#include "tests/game/gui/shown.h"

using testing::ElementsAre, testing::SizeIs;

namespace {

struct View : BaseScreenView {
    void initTitleComponent() override {}
};
// Opening this screen asks for what is missing, which brings up the log-in popup when there is no
// player.
struct MainMenu : Screen<View> {
    void initModelWithExtraParams() override { ScreenManager::askWhatIsMissing(); }
};
struct Map : Screen<View> {};

struct Facebook : KXGEFacebookManager {
    Facebook() : KXGEFacebookManager("") {}
    void login(Callback<std::string> onSuccess, Callback<std::string>) override { onSuccess("token"); }
    void logout() override {}
};

/// Nobody is logged in; the back end answers when the test says so.
struct AccountsTest : ScreensTest {
    std::shared_ptr<BackEnd> backEnd = make<BackEnd>();

    // The map is shown last, once the models and screens it may lead to are registered. Tests that
    // expect the main menu thus see a real change of screen.
    AccountsTest() {
        TextFormat::registerFormats();
        auto& models = KXGEModelContainer::instance();
        addPlayer();
        models.setModel(Kestrova::KEY, make<KXGEKestrova>(backEnd));
        models.setModel(KXGEAuthModel::KEY, make<KXGEAuthModel>());
        models.setModel(KXGEFacebookManager::KEY, make<Facebook>());
        screens->addScreen<MainMenu>(KXGEScreensTags::MAIN_MENU);
        screens->addScreen<Map>("map");
        screens->addScreen<KXGELoginController>("login");
        KXGEPopupManager::get().loadingClass = ClassRecord::of<PopupLoading>();
        show("map");
    }
    ~AccountsTest() override {
        backEnd->requests.clear(); // they hold whoever waits for their answers
        KXGEModelContainer::instance().setModel(KXGEFacebookManager::KEY, nullptr);
    }
    void ask(const char* event) {
        AccountEvents::ask(event);
        run(1);
    }
    void refuse(const char* code) {
        // Copied first and cleared before the failure is reported, so that a request sent in
        // response stays in the list for the test to see.
        const auto request = backEnd->requests.back();
        backEnd->requests.clear();
        request.fail(code);
        run();
    }
    template <class Popup>
    std::shared_ptr<Popup> popup() const {
        // Null if the current popup is of another class, so a test for truth also checks the
        // class.
        return std::dynamic_pointer_cast<Popup>(KXGEPopupManager::get().currentPopup());
    }
};

}

TEST_F(AccountsTest, WhoFailsToLogInMayTryAgain) {
    ask(AccountEvents::EVENT_LOGIN_AS_GUEST);
    EXPECT_FALSE(popup<PopupInfo>()->showExit()) << "the player has to wait";
    refuse(ErrorCode::USER_NOT_FOUND);
    EXPECT_TRUE(popup<PopupLogin>());

    EXPECT_EQ(shown(), KXGEScreensTags::MAIN_MENU);

    // With a user and an id there is a player, so the same error leads to a message instead of the
    // log-in popup.
    getModel<SavegameModel>()->currentUser = make<UserData>();
    saveGame().id = "a1";
    ask(AccountEvents::EVENT_LOGIN_AS_GUEST);
    refuse(ErrorCode::USER_NOT_FOUND);
    EXPECT_TRUE(popup<PopupInfo>()) << "who plays already reads what has happened";
}

TEST_F(AccountsTest, AnAccountWithAGameLetsThePlayerChoose) {
    for (const bool takesThatOfAccount : {true, false}) {
        ask(AccountEvents::EVENT_FACEBOOK);
        refuse(ErrorCode::DUPLICATED_FACEBOOK_USER);
        const auto choice = popup<PopupConfirmation>();
        ASSERT_TRUE(choice);
        // The pointer held above keeps the question alive, so its callback can still be called
        // after the popup has gone.
        KXGEPopupManager::get().removeCurrentPopUp();
        run(1);
        EXPECT_TRUE(popup<PopupLogin>()) << "who closes the question is asked again";
        choice->onConfirmCallback(takesThatOfAccount);
        run(1);
        ASSERT_THAT(backEnd->requests, SizeIs(1));
        // Taking the game of the account sends an empty choice; keeping the present one names the
        // anonymous provider.
        EXPECT_EQ(backEnd->requests[0].params["chosenAccount"].text(),
                  takesThatOfAccount ? "" : AuthProviders::ANONYMOUS);
        refuse(ErrorCode::USER_NOT_FOUND);
    }
}

TEST_F(AccountsTest, WhoLogsOutIsSavedFirst) {
    auto& models = KXGEModelContainer::instance();
    const auto savegames = make<SavegameModel>();
    models.setModel(SavegameModel::KEY, savegames);
    models.setModel(TemplatesModel::KEY, make<TemplatesModel>());
    models.setModel(KXGETimingService::KEY, make<StandingClock>());
    const Value document = json("{'_id': 'a1', 'clientData': {'level': 1}}");
    savegames->initFromUserData(make<UserData>(Value::newTable({{"savegames", Value::newList({document})}})),
                                {});
    const auto stored = runtime::Store::open("savegame.json");
    // The failure has to come first: it must leave user, store and screen as they were, which the
    // successful second round then needs to log out from.
    for (const bool isConnected : {false, true}) {
        ask(AccountEvents::EVENT_LOGOUT_FACEBOOK);
        ASSERT_THAT(backEnd->requests, SizeIs(1));
        EXPECT_EQ(backEnd->requests.back().action, "save");
        // The refusal also empties the list, so the second round again finds exactly one request.
        isConnected ? backEnd->requests.back().succeed(document) : refuse(ErrorCode::TRANSFER_ERROR);
        run(1);
        EXPECT_EQ(savegames->currentUser == nullptr, isConnected);
        // The stored game may go only once the back end has accepted the save; otherwise the
        // player's latest progress would be lost.
        EXPECT_EQ(stored->get("object").isNone(), isConnected);
        EXPECT_EQ(shown(), isConnected ? KXGEScreensTags::MAIN_MENU : "map");
        if (!isConnected) {
            EXPECT_EQ(popup<PopupInfo>()->title, translate("popup_connection_problem_title"));
        }
    }
    // The container outlives the test, so the clock made here is taken out again.
    models.setModel(KXGETimingService::KEY, nullptr);
}

TEST_F(AccountsTest, WhoseNicknameIsRefusedMayChooseAnother) {
    const auto question = make<PopupNickName>(nullptr);
    KXGEPopupManager::get().addPopUp(question);
    findShown<controls::TextInput>(question)->setText("Kess");
    findShown<ScaleButton>(question)->dispatchEvent("triggered");
    // The player is locked out while the request is under way, and the failure has to lift that
    // lock along with showing the message.
    EXPECT_FALSE(screens->mayPlayerAct());
    refuse(ErrorCode::TRANSFER_ERROR);
    EXPECT_TRUE(popup<PopupInfo>());
    EXPECT_TRUE(screens->mayPlayerAct());
}

TEST_F(AccountsTest, ThePlainLogInTellsWhatTheBackEndSays) {
    show("login");
    const auto& view = screens->currentScreen()->view();
    // The controller reports errors as events on its view, so the listener has to be in place
    // before the form is submitted.
    view->addEventListener(KXGELoginController::ERROR, view.get(),
                           [this](Event& error) { note(error.data.text()); });
    view->dispatchEvent(KXGELoginController::SUBMIT_ACTION, true,
                        Value::newTable({{"username", "a@b.c"}, {"password", "secret"}}));
    // Code and message differ, which shows that the player is told the message. The answer arrives
    // within this call, so no run is needed before the check.
    backEnd->requests.back().answer({.errorCode = "304", .errorMessage = "Who?"});
    EXPECT_THAT(told, ElementsAre("Who?"));
}
