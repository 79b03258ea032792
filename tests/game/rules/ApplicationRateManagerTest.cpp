/*
 * Checks what the rating manager tells the platform's prompt and when it asks for the dialog. The
 * Prompt double joins its calls into one string, so a comparison covers their order as well as
 * their values. Every case gets a new prompt and a new manager, because a manager reports its
 * launch just once.
 */
#include "game/rules/ApplicationRateManager.h"

#include "localization/Locale.h"
#include "tests/game/RulesTest.h"

namespace {

struct Prompt : runtime::RatingPrompt {
    std::string calls;
    // Stands for the platform's decision; the manager may show the dialog only when this is true.
    bool isTime = false;

    bool isSupported() const override { return true; }
    void setLaunchesUntilPrompt(std::int32_t number) override { note("launches", number); }
    void setSignificantEventsUntilPrompt(std::int32_t number) override { note("events", number); }
    void setDaysUntilPrompt(std::int32_t number) override { note("days", number); }
    void setTimeBeforeReminding(std::int32_t number) override { note("reminding", number); }
    void setDialogTitle(const std::string& text) override { calls += "title " + text + "; "; }
    void setDialogMessage(const std::string& text) override { calls += "message " + text + "; "; }
    void setLabels(const std::string& rate, const std::string& declined, const std::string& later) override {
        calls += "labels " + rate + declined + later + "; ";
    }
    void applicationLaunched() override { calls += "launched; "; }
    void userDidSignificantEvent() override { calls += "event; "; }
    bool hasMetConditions() const override { return isTime; }
    void showRateDialog() override { calls += "show; "; }

private:
    void note(const std::string& limit, std::int32_t number) {
        calls += limit + " " + std::to_string(number) + "; ";
    }
};

}

TEST_F(RulesTest, AsksForARatingWhenThePlatformSaysSo) {
    const std::string language = Locale::instance().language();
    const std::string english =
        "'en': {'title': 'T', 'message': 'M', 'rate': 'R', 'declined': 'D', 'later': 'L'}";
    const struct {
        std::string config, calls;
    } CASES[] = {
        {"{}", "launches -1; events -1; days -1; reminding -1; launched; event; "},
        {"{'launchesUntilPrompt': 3, 'daysBeforeReminding': 2, " + english + "}",
         "launches 3; events -1; days -1; reminding 2; title T; message M; labels RDL; launched; event; "},
        {"{'" + language + "': {'title': 'own', 'rate': 'R', 'declined': 'D'}}",
         "launches -1; events -1; days -1; reminding -1; title own; launched; event; "},
    };
    for (const auto& [config, calls] : CASES) {
        const auto prompt = make<Prompt>();
        // Has to come before the manager is made, so that it finds this prompt.
        runtime::replaceService<runtime::RatingPrompt>(prompt);
        global->rateAppConfig = json(config);
        const auto manager = make<ApplicationRateManager>();
        EXPECT_FALSE(prompt->autoPrompt);
        manager->checkForShowRateAppDialog();
        EXPECT_EQ(prompt->calls, calls);

        prompt->calls.clear();
        prompt->isTime = true;
        manager->checkForShowRateAppDialog();
        // The second check repeats neither limits nor launch. The event is reported first and the
        // conditions are asked after it, so this event can already count.
        EXPECT_EQ(prompt->calls, "event; show; ") << "a run is one launch";
    }
}
