/*
 * Lays out unit cards, item and reward tiles, powers or a ship's compartments on one shelf, filled
 * with sample data. `open` picks a page function from PAGES, prepares text formats, sample data
 * and the shelf, and leaves the page to be built in the callback of the asset loading. The card
 * pages make a view by its numeric type, hand it data and refresh it. The compartments page also
 * writes heroes and a ship into the shared client data, and answers the events of its two rows
 * itself.
 */
#include "demos/Demo.h"
#include "demos/cards/SampleUnits.h"
#include "demos/controls/Gui.h"

#include "engine/screens/ScreenBundleMVC.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/cards/HeroPopupView.h"
#include "game/gui/cards/HeroSelectedView.h"
#include "game/gui/cards/ItemView.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/HeroPopupDamageData.h"
#include "game/gui/cards/data/ItemViewData.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/compartments/CompartmentComponent.h"
#include "game/gui/lists/ItemRenderer.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/tiles/DailyRewardItemComponent.h"
#include "game/gui/tiles/MissionViewRewardComponent.h"
#include "game/gui/widgets/SkillDescriptor.h"
#include "game/rules/lookups.h"

namespace demos {

namespace {

using Shelf = controls::LayoutGroup;

// Data goes in before `updateUI`, so the view is already filled when the caller puts it on the
// shelf. The caller names the view class; the constructor arguments are the same for heroes and
// ships.
template <class Card>
std::shared_ptr<Card> card(int type, const AssetManagerPtr& assets, const IHeroViewDataPtr& data) {
    const auto view = make<Card>(type, assets);
    view->data = data;
    view->updateUI();
    return view;
}

// Any text other than these three plays nothing, so "weapons", which belongs to the compartments
// page, does no harm here.
void play(const HeroViewPtr& view, const std::string& animation) {
    if (animation == "levelUp") view->playLevelUpAnimation();
    if (animation == "upgrade") view->playUpgrateAnimation();
    if (animation == "heal") view->playHealAnimation();
}

// `first` is a card type here. At most nine types are shown and none from 36 up: first=30 gives
// types 30 to 35, six cards, and first=36 leaves the shelf empty. The remainder picks the hero, so
// type 8 shows IDS[2], "brannor-1", whatever `first` was.
void showHeroes(Shelf& shelf, const AssetManagerPtr& assets, const Table& parameters) {
    const char* const IDS[] = {"dovan-1", "tessik-1", "brannor-1", "pellam-1", "koruma-1", "grathok-1"};
    const int first = toInteger(parameters["first"]);
    for (int type = first; type < std::min(first + 9, 36); ++type) {
        const auto view =
            card<HeroSelectedView>(type, assets, make<HeroViewData>(sampleHero(IDS[type % std::size(IDS)])));
        play(view, toText(parameters["play"]));
        shelf.addChild(view);
    }
}

// `first` is a place in TYPES here, not a card type: first=12 shows places 12 to 14, which are
// types 27, 29 and 33. The upper bound keeps the index inside the table. Odd places get
// "solvanteer-1", even ones "talonwing-1".
void showShips(Shelf& shelf, const AssetManagerPtr& assets, const Table& parameters) {
    constexpr int TYPES[] = {0, 2, 10, 25, 17, 1, 3, 9, 11, 16, 18, 19, 27, 29, 33};
    const std::size_t first = toInteger(parameters["first"]);
    for (std::size_t i = first; i < std::min(first + 5, std::size(TYPES)); ++i)
        shelf.addChild(card<StarshipView>(
            TYPES[i], assets, make<StarshipViewData>(sampleShip(i % 2 ? "solvanteer-1" : "talonwing-1"))));
}

void showItems(Shelf& shelf, const AssetManagerPtr& assets, const Table&) {
    const char* const ITEMS[] = {"cannon-light", "cannon-vey", "cannon-zor", "shield-cell"};
    // Counts through the types by number, so the page depends on the order of the ItemView
    // constants: one added between these two appears without a change here. The four items repeat
    // by remainder.
    for (int type = ItemView::TYPE_ITEM_COMPARTMENT; type <= ItemView::TYPE_ITEM_PENDING_COMPARTMENT_LOCKED;
         ++type) {
        const auto item = make<ItemView>(type, assets);
        item->data =
            make<ItemViewData>(make<ItemVO>(templates().getItemById(ITEMS[type % std::size(ITEMS)]), 3));
        item->updateUI();
        shelf.addChild(item);
    }
    for (const int type : {HeroView::TYPE_POPUP_DAMAGE_GEM, HeroView::TYPE_POPUP_GEM_INFO_DIPLOMACY}) {
        const auto face = make<HeroPopupView>(type, assets, "escudo");
        face->data = make<HeroPopupDamageData>(sampleHero("dovan-1"));
        face->updateUI();
        shelf.addChild(face);
    }
}

// What `value` holds depends on `type`: below, "hero" goes with a unit's id, be it a hero or the
// ship "solvanteer-1", "item" with an item's id, and "random" with an empty text.
KXGERewardItemTemplatePtr reward(const char* type, const char* value, int amount) {
    const auto item = make<KXGERewardItemTemplate>();
    item->itemType = type;
    item->itemValue = value;
    item->amount = amount;
    return item;
}

void showRewards(Shelf& shelf, const AssetManagerPtr& assets, const Table&) {
    // The shelf lays out the holder and never touches the tile, which keeps its own position
    // inside.
    const auto add = [&shelf](const lattice::DisplayObjectPtr& tile) {
        const auto holder = make<lattice::Sprite>(); // tiles reach beyond their corner
        holder->addChild(tile);
        shelf.addChild(holder);
    };
    add(make<MissionViewRewardComponent>(assets, reward("coin", "coins", 250), 1, true));
    add(make<MissionViewRewardComponent>(assets, reward("hero", "brannor-1", 1), 3, false, true));
    add(make<MissionViewRewardComponent>(assets, reward("hero", "solvanteer-1", 1), 5));
    add(make<DailyRewardItemComponent>(assets, reward("item", "item_heal_hero", 2), true));
    add(make<DailyRewardItemComponent>(assets, reward("packet", "packet-vey-basic", 1)));
    add(make<DailyRewardItemComponent>(assets, reward("random", "", 1), false, true));
}

void showPowers(Shelf& shelf, const AssetManagerPtr& assets, const Table&) {
    const auto hero = sampleHero("dovan-1");
    for (int i = 0; i < static_cast<int>(hero->powers.size()); ++i) {
        const auto power = make<SkillDescriptor>(assets, hero->powers[i], i);
        power->heroVO = hero;
        power->updateUI();
        for (const auto& level : power->levels()) {
            // Marks the level whose order equals the one the power has reached: at level 2 that is
            // the entry with order 2, and the others are set to false. The flag is set before the
            // level's own refresh.
            level->evolvable = level->order == hero->powers[i]->level;
            level->updateUI();
        }
        shelf.addChild(power);
    }
}

/// A tap on a waiting hero or weapon shows how it would go aboard.
void showCompartments(Shelf& shelf, const AssetManagerPtr& assets, const Table& parameters) {
    // Joining the two bases is enough, since the fields filled below come from them.
    struct Model : Object, ICompartmentModel {};
    const auto ship = sampleShip("solvanteer-1");
    // Heroes and ship must be in the client data before `getHerosAvailableForShip` is asked for
    // the ship's id. Heroes are appended, while the ships are replaced by this single one.
    for (const char* id : {"dovan-1", "tessik-1", "brannor-1", "pellam-1", "koruma-1"})
        clientData().heroes.push_back(sampleHero(id));
    ship->setNumEvolutions(ship->maxEvolutions());
    ship->setCurrentLevel(ship->maxLevel());
    ship->crew.clear();
    ship->items.clear();
    clientData().ships = {ship};
    const auto model = make<Model>();
    model->shipVO = ship;
    model->crewAvailable = clientData().getHerosAvailableForShip(ship->id);
    for (const char* id : {"cannon-light", "cannon-vey", "cannon-zor"})
        model->itemsAvailable.push_back(make<ItemVO>(templates().getItemById(id), 2));

    const auto places = make<controls::LayoutGroup>(), available = make<controls::LayoutGroup>();
    for (const auto& row : {places, available}) {
        row->setSize(610, 320);
        shelf.addChild(row);
    }
    const auto editor = make<CompartmentComponent>(assets, model, CompartmentComponent::Row{places},
                                                   CompartmentComponent::Row{available}, 610);
    if (toText(parameters["play"]) == "weapons") editor->onItemSelectorCallback();
    // Does the move that the event asks for: the bundle names the source cell, the target list
    // and, under `dataKey`, what is moved. Capturing `editor` matters although the body doesn't
    // use it: the local pointer ends with `showCompartments`, and the copies in the two listeners
    // keep the component alive.
    const auto move = [editor](Event& event, const char* dataKey, int freePlace) {
        const Table& request = event.data.object<ScreenBundleMVC>()->customParams;
        const auto list = request[GlobalConstants::CPAR_TARGET_LIST].object<ListWithRenderers>();
        const auto source = request[GlobalConstants::CPAR_SOURCE_RENDERER].object<ItemRenderer>();
        // The callback takes its own copies of the list and the data, because `request` only
        // refers into the event's bundle. It fills the first cell whose type is `freePlace` and
        // stops there; with no such cell nothing comes in.
        source->playOutEffect([list, data = request[dataKey], freePlace] {
            for (const auto& cell : list->getItemRenderers())
                if (cell->data()["type"] == Value(freePlace))
                    return std::static_pointer_cast<ItemRenderer>(cell)->playInEffect(data, {});
        });
    };
    places->addEventListener(GlobalConstants::EVENT_ADD_HERO_TO_SHIP, places.get(), [move](Event& event) {
        move(event, GlobalConstants::CPAR_HERO, HeroView::TYPE_HERO_COMPARTMENT_AVAILABLE);
    });
    available->addEventListener(
        GlobalConstants::EVENT_ADD_ITEM_TO_SHIP, available.get(), [move](Event& event) {
            move(event, GlobalConstants::CPAR_ITEM, ItemView::TYPE_ITEM_COMPARTMENT_AVAILABLE);
        });
}

using Page = void (*)(Shelf& shelf, const AssetManagerPtr& assets, const Table& parameters);
// All pages share one signature, which is why some take a Table they leave unnamed.
const Dictionary<Page> PAGES{{"heroes", showHeroes}, {"ships", showShips},
                             {"items", showItems},   {"rewards", showRewards},
                             {"powers", showPowers}, {"compartments", showCompartments}};

// The page name is checked before the Gui opens, so a wrong one ends in an error without a window.
void open(const Table& parameters) {
    const std::string page = parameters["page"].isText() ? parameters["page"].text() : "heroes";
    if (!PAGES.has(page)) throw Error("There is no page \"" + page + "\"");
    const std::string language = parameters["language"].isText() ? parameters["language"].text() : "en";
    Gui::open(
        [page, parameters](Gui& gui) {
            TextFormat::registerFormats();
            readSampleData();
            const auto shelf = make<Shelf>(controls::RowsLayout{.horizontalGap = 24, .verticalGap = 40});
            shelf->setPosition(24, 40);
            shelf->setWidth(610);
            gui.stage().addChild(shelf);
            // The shelf, page and parameters are captured by value, since `open` may have returned
            // when the assets arrive.
            loadUnitAssets([shelf, page, parameters](const AssetManagerPtr& assets) {
                PAGES[page](*shelf, assets, parameters);
            });
        },
        language);
}

// The description is also the list of accepted parameters: `Demo::show` refuses a key unless
// "key=" stands in this text, so a new parameter has to be named here. `language` is exempt from
// that check.
const Demo DEMO("cards",
                "unit cards and their like: --param page=heroes, ships, items, rewards, powers, "
                "compartments, first=N (card "
                "type), play=levelUp, upgrade, heal, weapons, language=ja",
                open);

}

}
