/*
 * Provides what the unit screens need without a server: models filled from sample files, an asset
 * manager with the units' pictures, and ready-made heroes and ships. readSampleData must run
 * before sampleHero and sampleShip, because these take their templates and factories from the
 * model container that it fills. loadUnitAssets works on its own and hands its manager to the
 * callback when loading is done.
 */
#include "demos/cards/SampleUnits.h"

#include "development/SampleData.h"
#include "engine/factories/KXGEHeroFactory.h"
#include "engine/server/KXGEKestrova.h"
#include "game/rules/TimingService.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/runtime/Application.h"

#include <filesystem>

namespace demos {

namespace {

/// Stands before the end of every event.
struct StandingClock : TimingService {
    // The constant 0 also means that no time passes while a screen is open.
    double getTime() const override { return 0; }
};

}

void readSampleData() {
    const std::string& application = runtime::Application::current().options().applicationFolder;
    // The data folder lies beside the application folder: "/work/app" leads to
    // "/work/server/data". The path is resolved first because a relative one such as "." has an
    // empty parent.
    const std::string data = std::filesystem::weakly_canonical(application).parent_path() / "server/data";
    // Reads the files for the current language, so the locale must be set up beforehand, as
    // Gui::open does before it calls the page.
    const auto read = [&](const std::vector<std::string>& keys) {
        return development::readSampleFiles(data, keys, Locale::instance().language());
    };
    const auto templatesModel = make<TemplatesModel>();
    templatesModel->initialize(read(development::STATIC_FILES));
    templatesModel->initialize(read(development::DYNAMIC_FILES), false);
    auto& models = KXGEModelContainer::instance();
    models.setModel(TemplatesModel::KEY, templatesModel);
    models.setModel(HeroFactory::KEY, make<HeroFactory>());
    models.setModel(ShipFactory::KEY, make<ShipFactory>());
    models.setModel(TimingService::KEY, make<StandingClock>());
    models.setModel(GameManager::KEY, make<GameManager>());
    const auto nobody = make<ServiceRequest>("", "", "", "");
    // Answers every question about the connection with no, so code that asks this checker takes
    // the demo to be offline.
    nobody->connectionChecker = [] { return false; };
    models.setModel(Kestrova::KEY, make<KXGEKestrova>(nobody));
    const auto savegames = make<SavegameModel>();
    // A blank save game has to exist, since pages such as "daily" write their progress and rewards
    // into it.
    savegames->currentSaveGame = make<SaveGameVO>();
    savegames->clientData().seletedGenerationOnStart = "vey";
    models.setModel(SavegameModel::KEY, savegames);
}

void loadUnitAssets(Callback<AssetManagerPtr> onLoaded) {
    // This is a static member, so it holds for every asset manager in the program and not just for
    // the one made below.
    KXGECustomAssetManager::alternativeStorageAssetPath = runtime::File("app:/assets/firstLaunch/");
    const auto assets = make<KXGECustomAssetManager>();
    for (const char* folder : {"lose", "heroes_crew", "campaign_mission"})
        assets->enqueue(runtime::File("app:/assets/" + std::string(folder)));
    for (const char* atlas : {"gems_characters", "gems_starship", "game_common"})
        for (const char* extension : {".png", ".xml"})
            assets->enqueue("app:/assets/common/game/" + std::string(atlas) + extension);
    for (const char* effect : {"teleportation", "explotion_levelup", "potencial"})
        for (const char* extension : {".png", ".pex"})
            assets->enqueue("app:/assets/gui/" + std::string(effect) + extension);
    // Units shown by the pages must be listed here, and ships in the loop below, or their pictures
    // are not queued.
    for (const char* unit : {"dovan-1", "tessik-1", "brannor-1", "pellam-1", "koruma-1", "grathok-1"})
        assets->enqueue("app:/assets/firstLaunch/" + VXAssetsManager::heroFaceFrontAssetPath(unit));
    for (const char* ship : {"solvanteer-1", "talonwing-1"}) {
        assets->enqueue("app:/assets/firstLaunch/" + VXAssetsManager::shipGameAssetPath(ship));
        for (const auto& path : VXAssetsManager::shipDetailRotationAssetPath(ship))
            assets->enqueue("app:/assets/firstLaunch/" + path);
    }
    for (const char* item : {"cannon-light", "cannon-vey", "cannon-zor", "shield-cell", "item_heal_hero"})
        assets->enqueue("app:/assets/firstLaunch/" + VXAssetsManager::itemCompartmentAssetPath(item));
    // The callback reports progress, and only a ratio of 1 means that everything is there.
    // Capturing assets keeps the manager alive until then.
    assets->loadQueue([assets, onLoaded](double ratio) {
        if (ratio >= 1) onLoaded(assets);
    });
}

KXGEHeroVOPtr sampleHero(const std::string& id) {
    const auto hero =
        getModel<KXGEHeroFactory>()->createFromTemplate(templates().getHeroTemplateByID(id), {});
    // Counts down once per power: the first three get 3, 2 and 1, and all later ones 0, because
    // max stops the falling counter at zero. The counter is captured by reference, so the function
    // may only be used while setPowers runs.
    int level = 3;
    hero->setPowers([&level](const KXGEPowerTemplate&) { return std::max(0, level--); });
    return hero;
}

ShipVOPtr sampleShip(const std::string& id) {
    const auto ship = getModel<ShipFactory>()->createFromTemplate(templates().getShipTemplateById(id), {});
    // Every ship gets its own new heroes, so changing the crew of one sample leaves the others as
    // they are.
    ship->crew = {sampleHero("dovan-1"), sampleHero("tessik-1")};
    for (const char* item : {"cannon-light", "shield-cell"})
        ship->items.set(item, make<ItemVO>(templates().getItemById(item), 2));
    ship->setPowers([](const KXGEPowerTemplate&) { return 1; });
    return ship;
}

}
