#pragma once

#include "development/Control.h"
#include "development/Fighter.h"
#include "development/Finger.h"
#include "development/Walker.h"
#include "game/rules/lookups.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Graphics.h"
#include "platform/runtime/Clock.h"
#include "tests/development/ProgramTest.h"

#include <iostream>

/// The game as a new player meets it: touches on what the screens show, and nothing else.
struct WalkTest : ProgramTest {
    using Step = development::Options::Step;

    WalkTest() {
        display = runtime::StartOptions::Display::OFFSCREEN; // touches come through a window
        lattice::Graphics::setWatched(false);
        seed = "4";        // the first pack holds a hero that the player doesn't have
        patience = 10'000; // however busy the machine
        runtime::Clock::beginSteps();
        runtime::Clock::setNow(1'778'068'800'000); // a Wednesday, with events that run
        core::seedChance(_chance);
    }
    ~WalkTest() override {
        lattice::Graphics::setWatched(true);
        runtime::Clock::reset();
        if (HasFailure()) std::cerr << "To play it again: --gtest_random_seed=" << _chance << std::endl;
    }

    /// By text or class. Battles that lie between are played, and lessons read.
    void touch(const std::vector<std::string>& controls) {
        std::deque<Step> steps;
        for (const std::string& control : controls)
            steps.push_back({Step::TAP, control});
        take(std::move(steps));
    }
    /// Comes back without the touch when the other control is there first.
    void touchUnless(const std::string& other, const std::string& control) {
        take({{Step::TAP, control}}, other);
    }
    void type(const char* text) { take({{Step::TYPE, text}}); }
    /// Nobody loses by chance, or must be healed before the next screen.
    static void trainCrew() {
        const auto train = [](KXGEHeroVO& unit) {
            while (unit.canEvolve())
                unit.setNumEvolutions(unit.numEvolutions() + 1);
            unit.setCurrentLevel(unit.maxLevel());
            unit.resetHP();
        };
        for (const auto& hero : clientData().heroes)
            train(*hero);
        for (const auto& ship : clientData().ships)
            train(*ship);
    }
    /// Notes every screen that is left from now on.
    void watchLeaving() {
        const auto screens = getModel<ScreenManager>();
        screens->addEventListener(ScreenManager::SCREEN_REMOVE_EVENT, screens.get(), [this] {
            const auto& screen = getModel<ScreenManager>()->currentScreen();
            for (const ObjectPtr& part : {ObjectPtr(screen), ObjectPtr(screen->view())})
                left.emplace_back(className(*part), part);
        });
    }
    /// With the back key. Gives what was seen before.
    std::string goHome() {
        const std::string before = seen();
        for (int i = 0; i < 9 && seen() != "MAIN_MENU"; ++i)
            development::pressKey("Escape");
        return before;
    }

    std::vector<std::pair<std::string, std::weak_ptr<Object>>> left; // screens and views, by class

private:
    void take(std::deque<Step> steps, const std::string& end = "") {
        constexpr double FRAME = 0.05; // seconds
        development::Walker walker(std::move(steps));
        for (int frame = 1; !walker.hasArrived(); ++frame) {
            _fighter.advance();
            walker.advance(FRAME);
            application->step(FRAME * 1000);
            if (!end.empty() && frame % 20 == 0 && development::findControl(end)) return;
        }
    }

    const int _chance = GTEST_FLAG_GET(random_seed) ? GTEST_FLAG_GET(random_seed) : randomInteger(1, 99'999);
    development::Fighter _fighter{4};
};
