/*
 * Checks which start messages the engine's controller shows, by their version range and frequency.
 * A small controller writes down the ids instead of opening anything, and two runs of
 * onFirstScreenShown tell "once" from "always".
 */
#include "engine/main/KXGEMainController.h"

#include "tests/game/base/ScreensTest.h"

struct StartMessagesTest : ScreensTest {
    struct Root : KXGEMainController {
        std::string shown;

        using KXGEMainController::onFirstScreenShown;
        void showStep(unsigned, const std::string&) override {}
        void onLoadError(const std::string&) override {}
        void onLoginComplete() override {}
        void showLoginScreen() override {}
        void activateApplicationRoutine(Callback<>, Callback<>) override {}
        void showStartMessage(const KXGEStartMessageInfo& message, Callback<> onRead) override {
            shown += message.id + " ";
            // Counts the message as read at once, so that the next one can follow without a
            // player.
            onRead();
        }
    };
};

TEST_F(StartMessagesTest, ReachTheVersionsThatTheyAreForAsOftenAsTheySay) {
    // The range includes both ends, so "unsaid" with 1.3.2 to 1.3.2 fits, while "later" and
    // "older" miss it by one. An empty bound sets no limit.
    const struct {
        const char *id, *frequency, *minVersion, *maxVersion;
    } messages[] = {
        {"never", "none", "", ""},        {"welcome", "once", "", ""},      {"news", "always", "", ""},
        {"unsaid", "", "1.3.2", "1.3.2"}, {"later", "always", "1.3.3", ""}, {"older", "always", "", "1.3.1"},
    };
    for (const auto& [id, frequency, minVersion, maxVersion] : messages) {
        const auto message = make<KXGEStartMessageInfo>();
        message->id = id;
        message->showFrecuency = frequency;
        message->minVersion = minVersion;
        message->maxVersion = maxVersion;
        getModel<GlobalModel>()->startMessages.push_back(message);
    }
    const auto controller = make<Root>();
    controller->onFirstScreenShown();
    EXPECT_EQ(std::exchange(controller->shown, ""), "welcome news unsaid ");
    controller->onFirstScreenShown();
    // "unsaid" is missing now: an empty frequency counts as "once".
    EXPECT_EQ(controller->shown, "news ");
}
