#pragma once

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/ScreenManager.h"
#include "game/main/Main.h"
#include "localbackend/LocalBackend.h"
#include "platform/core/ClassRecord.h"
#include "platform/runtime/Network.h"
#include "platform/runtime/Settings.h"

#include <gtest/gtest.h>

#include <filesystem>

/// The whole program up to the back end, started again and again by one player.
struct ProgramTest : testing::Test {
    runtime::StartOptions::Display display = runtime::StartOptions::Display::NONE;
    std::string seed;    // of the back end
    double patience = 0; // milliseconds of waiting for each answer, while the game's time stands still
    std::string folder = (std::filesystem::temp_directory_path() / "vesparon-program-XXXXXX").string();
    std::shared_ptr<runtime::Application> application;
    std::optional<LocalBackend> backend;
    std::shared_ptr<Main> game;

    ProgramTest() { mkdtemp(folder.data()); }
    ~ProgramTest() override {
        end();
        runtime::Settings::load("");
        std::filesystem::remove_all(folder);
    }

    void end() {
        if (game) std::exchange(game, nullptr)->dispose();
        backend.reset();
        application = nullptr;
    }
    /// Changes something before the game runs, and tells what the player sees in the end.
    std::string start(
        const std::function<void()>& change = [] {},
        Main::MakeRoot makeRoot = [] { return make<MainController>(); }) {
        end();
        application = make<runtime::Application>(
            runtime::StartOptions{.display = display, .storageFolder = folder, .isDebugger = false});
        application->network().setPatience(patience);
        backend.emplace(*application, "", seed);
        if (change) change();
        game = make<Main>(std::move(makeRoot));
        return seen();
    }
    std::string seen() {
        for (double time = 0; time < 20; time += 0.05)
            application->step(50);
        const auto popup = KXGEPopupManager::get().currentPopup();
        return getModel<ScreenManager>()->currentScreenId() + (popup ? " " + className(*popup) : "");
    }
};
