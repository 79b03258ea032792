#include "demos/Demo.h"
#include "demos/controls/Gui.h"

#include "development/SampleData.h"
#include "engine/factories/KXGEHeroFactory.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/cards/HeroPopupView.h"
#include "game/gui/cards/HeroSelectedView.h"
#include "game/gui/cards/ItemView.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/HeroPopupDamageData.h"
#include "game/gui/cards/data/ItemViewData.h"
#include "game/gui/cards/data/PendingStarshipViewData.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/text/TextFormat.h"
#include "game/rules/TimingService.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/rules/lookups.h"

namespace demos {

namespace {

using Names = VXAssetsManager;
using AssetManagerPtr = std::shared_ptr<KXGECustomAssetManager>;

/// Cards beside each other, as many as fit into a row.
class Shelf : public controls::LayoutGroup {
public:
    Shelf() : LayoutGroup(controls::RowsLayout{.horizontalGap = 24, .verticalGap = 40}) {}
};

void readSampleData() {
    const auto templatesModel = make<TemplatesModel>();
    templatesModel->initialize(development::readSampleFiles("content/data", development::STATIC_FILES));
    templatesModel->initialize(development::readSampleFiles("content/data", development::DYNAMIC_FILES),
                               false);
    auto& models = KXGEModelContainer::instance();
    models.setModel(TemplatesModel::KEY, templatesModel);
    models.setModel(HeroFactory::KEY, make<HeroFactory>());
    models.setModel(ShipFactory::KEY, make<ShipFactory>());
    models.setModel(TimingService::KEY, make<TimingService>());
}

KXGEHeroVOPtr hero(const std::string& id) {
    const auto unit =
        getModel<KXGEHeroFactory>()->createFromTemplate(templates().getHeroTemplateByID(id), {});
    int level = 3;
    unit->setPowers([&level](const KXGEPowerTemplate&) { return std::max(0, level--); });
    return unit;
}

ShipVOPtr ship(const std::string& id) {
    const auto unit = getModel<ShipFactory>()->createFromTemplate(templates().getShipTemplateById(id), {});
    unit->crew = {hero("dovan-1"), hero("tessik-1")};
    unit->setPowers([](const KXGEPowerTemplate&) { return 1; });
    return unit;
}

AssetManagerPtr loadAssets(Callback<AssetManagerPtr> onLoaded) {
    const auto assets = make<KXGECustomAssetManager>();
    for (const char* folder : {"lose", "heroes_crew", "campaign_mission"})
        assets->enqueue(runtime::File("app:/assets/" + std::string(folder)));
    for (const char* atlas : {"gems_starship", "game_common"})
        for (const char* extension : {".png", ".xml"})
            assets->enqueue("app:/assets/common/game/" + std::string(atlas) + extension);
    for (const auto& unit :
         {"dovan-1", "tessik-1", "brannor-1", "pellam-1", "koruma-1", "grathok-1", "ilsena-1"})
        assets->enqueue("app:/assets/firstLaunch/" + Names::heroFaceFrontAssetPath(unit));
    for (const auto& unit : {"solvanteer-1", "talonwing-1"}) {
        assets->enqueue("app:/assets/firstLaunch/" + Names::shipGameAssetPath(unit));
        for (const auto& path : Names::shipDetailRotationAssetPath(unit))
            assets->enqueue("app:/assets/firstLaunch/" + path);
    }
    for (const auto& item : {"cannon-light", "cannon-vey", "cannon-zor", "shield-cell"})
        assets->enqueue("app:/assets/firstLaunch/" + Names::itemCompartmentAssetPath(item));
    assets->loadQueue([assets, onLoaded](double ratio) {
        if (ratio >= 1) onLoaded(assets);
    });
    return assets;
}

template <class Card>
std::shared_ptr<Card> card(int type, const AssetManagerPtr& assets, const IHeroViewDataPtr& data) {
    const auto view = make<Card>(type, assets);
    view->data = data;
    view->updateUI();
    return view;
}

void showHeroes(controls::LayoutGroup& shelf, const AssetManagerPtr& assets, int first, int last) {
    const char* const IDS[] = {"dovan-1", "tessik-1", "brannor-1", "pellam-1", "koruma-1", "grathok-1"};
    for (int type = first; type <= last; ++type)
        shelf.addChild(card<HeroSelectedView>(type, assets, make<HeroViewData>(hero(IDS[type % 6]))));
}

void showShips(controls::LayoutGroup& shelf, const AssetManagerPtr& assets, const std::vector<int>& types) {
    for (const int type : types)
        shelf.addChild(card<StarshipView>(
            type, assets, make<StarshipViewData>(ship(type % 2 ? "solvanteer-1" : "talonwing-1"))));
}

void showItems(controls::LayoutGroup& shelf, const AssetManagerPtr& assets) {
    for (int type = ItemView::TYPE_ITEM_COMPARTMENT; type <= ItemView::TYPE_ITEM_PENDING_COMPARTMENT_LOCKED;
         ++type) {
        const auto item = make<ItemView>(type, assets);
        item->data = make<ItemViewData>(make<ItemVO>(templates().getItemById("cannon-light"), 3));
        item->updateUI();
        shelf.addChild(item);
    }
    for (const int type : {HeroView::TYPE_POPUP_DAMAGE_GEM, HeroView::TYPE_POPUP_GEM_INFO_DIPLOMACY}) {
        const auto face = make<HeroPopupView>(type, assets, "escudo");
        face->data = make<HeroPopupDamageData>(hero("dovan-1"));
        face->updateUI();
        shelf.addChild(face);
    }
}

void show(Gui& gui, const std::string& page) {
    TextFormat::registerFormats();
    readSampleData();
    const auto shelf = make<Shelf>();
    shelf->setPosition(24, 40);
    shelf->setWidth(610);
    gui.stage().addChild(shelf);
    loadAssets([shelf, page](const AssetManagerPtr& assets) {
        if (page == "heroes") showHeroes(*shelf, assets, 0, 8);
        if (page == "selected") showHeroes(*shelf, assets, 10, 16);
        if (page == "lose") showHeroes(*shelf, assets, 17, 24);
        if (page == "powerful") showHeroes(*shelf, assets, 26, 32);
        if (page == "ships") showShips(*shelf, assets, {0, 2, 10, 25, 17, 1});
        if (page == "ships2") showShips(*shelf, assets, {3, 9, 11, 16});
        if (page == "ships3") showShips(*shelf, assets, {18, 19, 27, 29});
        if (page == "items") showItems(*shelf, assets);
    });
}

void open(const Table& parameters) {
    const std::string page = parameters["page"].isText() ? parameters["page"].text() : "heroes";
    const std::string language = parameters["language"].isText() ? parameters["language"].text() : "en";
    Gui::open([page](Gui& gui) { show(gui, page); }, language);
}

const Demo DEMO("cards", "unit and item cards: --param page=heroes, ships, items …, language=ja", open);

}

}
