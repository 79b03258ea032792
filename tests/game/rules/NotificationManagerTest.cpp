/*
 * Sends local notifications to a double of the device that writes each down, and push tokens to
 * the back end. The double takes the place of the program's service. A selection comes back from
 * it as an event with an id, by which the right handler has to be found. The handlers append to
 * heard, so one text shows who was called and how often.
 */
#include "game/rules/NotificationManager.h"

#include "engine/models/KXGEPushManager.h"
#include "engine/utils/KXGELocalSettings.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "tests/game/SaveGameDoubles.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::SizeIs;

namespace {

struct Notifications : runtime::LocalNotifications {
    std::vector<std::string> calls;
    bool refuses = false;

    bool isSupported() const override { return true; }
    void notify(std::int32_t id, const runtime::Notification& notification) override {
        // Thrown before the call is written down, so a refused notification leaves no trace in
        // calls.
        if (refuses) throw Error("not allowed");
        calls.push_back(std::to_string(id) + " " + notification.tickerText + "/" + notification.title + "/" +
                        notification.body);
    }
    void cancelAll() override { calls.push_back("cancel all"); }
};

}

struct NotificationManagerTest : SaveGameTest {
    std::shared_ptr<Notifications> device = make<Notifications>();
    std::string heard;

    NotificationManagerTest() { runtime::replaceService<runtime::LocalNotifications>(device); }
    // The platform belongs to the whole program, and the first test leaves it at iOS.
    ~NotificationManagerTest() override { KXGEPlatformUtils::setPlatform(KXGEPlatformUtils::DESKTOP_ID); }
    KXGENotificationManager::Handlers hearing(const std::string& name) {
        return {.displayed = {},
                .selected = [this, name](const std::string& data) { heard += name + " " + data + " "; }};
    }
    void select(int id) {
        device->dispatchEvent("notification:selected", false,
                              Value::newTable({{"id", id}, {"data", "crew"}}));
    }
};

TEST_F(NotificationManagerTest, QueuesForTheDevice) {
    const auto manager = make<NotificationManager>();
    manager->queueNotification(6, 10, "T", "B", "crew", hearing("first"));
    KXGEPlatformUtils::setPlatform(KXGEPlatformUtils::IOS_ID);
    // The same id again, so the new handlers have to replace the first ones. On iOS title and body
    // change places, which gives B/B/T.
    manager->queueNotification(6, 20, "T", "B", "crew", hearing("second"));
    EXPECT_THAT(device->calls, ElementsAre("6 T/T/B", "6 B/B/T"));
    select(6);
    select(7);
    EXPECT_EQ(heard, "second crew ");

    device->refuses = true;
    manager->queueNotification(6, 20, "T", "B", "crew", hearing("refused"));
    // The refusal must not escape queueNotification. Selecting 6 now calls nobody, neither the
    // refused handler nor the one heard before.
    select(6);
    device->refuses = false;
    manager->enabled = false;
    manager->queueNotification(7, 20, "T", "B", "crew", hearing("disabled"));
    // Cancelling has to reach the device even while the manager is disabled.
    manager->cancelAllNotifications();
    select(6);
    select(7);
    EXPECT_EQ(heard, "second crew ");
    EXPECT_THAT(device->calls, ElementsAre("6 T/T/B", "6 B/B/T", "cancel all"));
}

TEST_F(NotificationManagerTest, DevelopersSeeEachKind) {
    make<NotificationManager>()->testNotifications();
    std::string ids;
    // The first character is enough, because the ids expected here have one digit.
    for (const std::string& call : device->calls)
        ids += call.front();
    EXPECT_EQ(ids, "124567");
}

TEST_F(NotificationManagerTest, TheBackEndHearsOfEachTokenOnce) {
    const auto push = make<KXGEPushManager>("sender");
    const auto arrive = [](const char* token) {
        runtime::service<runtime::PushNotifications>()->dispatchEvent("pushnotifications:register:success",
                                                                      false, token);
    };
    // If the settings still held this token from before, it would count as known and the first
    // request would not be sent.
    KXGELocalSettings::instance().setNotificationsToken(nullptr);
    arrive("one");
    ASSERT_THAT(backEnd->requests, SizeIs(1));
    EXPECT_EQ(backEnd->requests[0].params["device"]["token"].text(), "one");
    // A token counts as told after a success, so this failure makes the same one go out again.
    backEnd->requests[0].fail();
    arrive("one");
    ASSERT_THAT(backEnd->requests, SizeIs(2)) << "it was refused the first time";
    backEnd->requests[1].succeed();
    backEnd->requests.clear();
    arrive("one");
    EXPECT_THAT(backEnd->requests, IsEmpty());
    arrive("two");
    EXPECT_THAT(backEnd->requests, SizeIs(1));
}
