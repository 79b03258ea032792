/*
 * Checks that a login gives exactly one answer, whatever order the network reports in. A fake
 * network records the calls made to it and sends the session events a test asks for, while the
 * manager turns them into a token or an error. The fake must be in place before the manager is
 * made, and it is forgotten at the end so that the next test starts without one.
 */
#include "engine/models/KXGEFacebookManager.h"

#include "platform/lattice/Juggler.h"

#include <gtest/gtest.h>

namespace {

// Answers nothing by itself: opening or closing a session is only written down, and isOpen changes
// only when a test sets it. The events come from report.
struct Network : runtime::SocialLogin {
    bool isOpen = false;
    std::string calls;

    bool isSupported() const override { return true; }
    bool isSessionOpen() const override { return isOpen; }
    void closeSession() override { calls += "close "; }
    void createSession(const std::vector<std::string>& permissions, bool, bool isFirst) override {
        // Tells a first opening from a later one, since the manager has to ask differently after a
        // session was closed.
        calls += (isFirst ? "open:" : "reopen:") + join(permissions, ",") + " ";
    }
    std::string getAccessToken() const override { return isOpen ? "stored" : ""; }
    void report(const std::string& moment, const Value& data = {}) {
        dispatchEvent("facebookapi:session:" + moment, false, data);
    }
};

constexpr auto OPEN = "open:public_profile,email ";
constexpr auto REOPEN = "reopen:public_profile,email ";

}

// Each case lists the events in order, the calls they must lead to, and the single answer the
// caller may hear.
TEST(KXGEFacebookManagerTest, EveryLogInEndsOnce) {
    const struct {
        bool isOpen;
        std::vector<std::string> moments;
        std::string calls, outcome;
    } CASES[] = {
        {false, {"opened", "closed"}, OPEN, "token "},
        {true, {"closed", "opened"}, std::string("close ") + REOPEN, "token "},
        {false, {"closed", "opened"}, std::string(OPEN) + REOPEN, "token "},
        {false, {"open:error", "closed", "opened"}, std::string(OPEN) + REOPEN, "ERROR "},
        {false, {"open:cancelled", "opened"}, OPEN, "ERROR "},
    };
    for (const auto& [isOpen, moments, calls, expected] : CASES) {
        const auto network = make<Network>();
        runtime::replaceService<runtime::SocialLogin>(network);
        network->isOpen = isOpen;
        std::string outcome;
        const auto hear = [&](const std::string& answer) { outcome += answer + " "; };
        const auto manager = make<KXGEFacebookManager>("app");
        manager->login(hear, hear);
        // The events go on after the answer, to show that late ones are not passed to the caller.
        for (const std::string& moment : moments)
            network->report(moment, Value::newTable({{"accessToken", "token"}}));
        EXPECT_EQ(outcome, expected) << moments.front();
        EXPECT_EQ(network->calls, calls) << moments.front();
    }
    runtime::Service::forgetAll();
}

// The wait ends between 119 and 121 seconds, with the same error as a failed login. The empty
// first callback shows that the time-out needs only the second.
TEST(KXGEFacebookManagerTest, ANetworkThatNeverAnswersLetsThePlayerGoOn) {
    runtime::replaceService<runtime::SocialLogin>(make<Network>());
    std::string outcome;
    const auto manager = make<KXGEFacebookManager>("app");
    manager->login({}, [&](const std::string& error) { outcome += error; });
    lattice::juggler().advance(119);
    EXPECT_EQ(outcome, "");
    lattice::juggler().advance(2);
    EXPECT_EQ(outcome, KXGEFacebookManager::ERROR);
    runtime::Service::forgetAll();
}

TEST(KXGEFacebookManagerTest, ASecondLogInEndsTheFirst) {
    std::string outcome;
    const auto hear = [&](const std::string& name) {
        return [&, name](const std::string& answer) { outcome += name + answer + " "; };
    };
    // No network is set up at this point, so the login fails at once, before the call returns.
    make<KXGEFacebookManager>("app")->login(hear("desktop "), hear("desktop "));
    EXPECT_EQ(outcome, "desktop ERROR ");

    const auto network = make<Network>();
    runtime::replaceService<runtime::SocialLogin>(network);
    const auto manager = make<KXGEFacebookManager>("app");
    manager->login(hear("first "), hear("first "));
    // Starting again answers the first caller with an error, so it isn't left waiting, and the
    // event that follows reaches the second alone.
    manager->login(hear("second "), hear("second "));
    network->isOpen = true;
    // The event carries no token here, so the one kept by the network, "stored", is given instead.
    network->report("opened");
    EXPECT_EQ(outcome, "desktop ERROR first ERROR second stored ");
    runtime::Service::forgetAll();
}
