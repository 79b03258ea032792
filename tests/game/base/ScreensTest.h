/*
 * Puts up a screen manager over a running layer and fills the shared model container with what
 * screens look up, so that a test can add screens, show them and let time pass. The container and
 * the popup manager outlive a single test, so the destructor clears what the next one must not
 * find. The constructor leaves nobody logged in, so a test that needs a player calls addPlayer
 * afterwards.
 */
#pragma once

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/ScreenManager.h"
#include "game/rules/GlobalModel.h"
#include "tests/game/SaveGameDoubles.h"
#include "tests/platform/lattice/LayerTest.h"

/// A screen manager without screens, on a running layer.
struct ScreensTest : LayerTest {
    lattice::SpritePtr root = add(make<lattice::Sprite>());
    std::shared_ptr<ScreenManager> screens = make<ScreenManager>(root);

    ScreensTest() {
        const auto textures = make<KXGECustomAssetManager>();
        for (const char* name :
             {"header_btn_back", "header_btn_back_on", "arrow_left_nav", "arrow_left_nav_on",
              "arrow_right_nav", "arrow_right_nav_on", "shadow_slide_left", "shadow_slide_right"})
            textures->addTexture(name, lattice::Texture::fromColor(50, 50, 0xFFFFFF));
        auto& container = KXGEModelContainer::instance();
        container.setModel(KXGECustomAssetManager::KEY, textures);
        container.setModel(KXGETutorialManager::KEY, make<KXGETutorialManager>());
        container.setModel(GlobalModel::KEY, make<GlobalModel>());
        container.setModel(ScreenManager::KEY, screens);
        container.setModel(SavegameModel::KEY, nullptr); // nobody is logged in
        container.setModel(StatsManager::KEY, nullptr);
        KXGEPopupManager::get().initialize(root);
    }
    ~ScreensTest() override {
        // Popups go before the screens they may lie over.
        KXGEPopupManager::get().disposeAll();
        screens->dispose();
        KXGEModelContainer::instance().setModel(SavegameModel::KEY, nullptr);
        KXGEModelContainer::instance().setModel(KXGETimingService::KEY, nullptr);
    }

    // Steps the application once for each 0.05 seconds of the layer, so the default of 2 seconds
    // takes about 40 rounds.
    void run(double seconds = 2) {
        for (double time = 0; time < seconds; time += 0.05) {
            application->step(1);
            layer->advance(0.05);
        }
    }
    // The two seconds of run() give the change of screens time to end before the caller looks.
    void show(const std::string& id, const KXGEShowScreenOptions& options = {}) {
        screens->showScreen(id, options);
        run();
    }
    /// Of a player who has just begun, and whom no back end knows.
    static KXGEClientDataVOPtr addPlayer() {
        // Must follow the constructor, which would set the savegame back to null.
        auto& container = KXGEModelContainer::instance();
        container.setModel(Kestrova::KEY, make<KXGEKestrova>(make<BackEnd>()));
        const auto savegames = make<SavegameModel>();
        savegames->currentSaveGame = make<SaveGameVO>();
        savegames->currentSaveGame->clientData = make<ClientDataVO>();
        container.setModel(SavegameModel::KEY, savegames);
        container.setModel(GameManager::KEY, make<GameManager>());
        container.setModel(KXGETimingService::KEY, make<StandingClock>());
        return savegames->currentSaveGame->clientData;
    }
    std::string shown() const { return screens->currentScreenId(); }
};
