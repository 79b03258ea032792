/*
 * Checks the compartment editor of a ship: what its lists show and which requests it sends out
 * when a card is tapped. Each test fills the shared model with a ship before it builds the editor,
 * which puts its lists into the two layout groups. The requests are then heard on the group
 * `places`, not on the editor. Two tests feed events straight into lists and cells, while the last
 * one sends real touches through a running layer.
 */
#include "engine/screens/ScreenBundleMVC.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/cards/HeroView.h"
#include "game/gui/compartments/CompartmentComponent.h"
#include "game/gui/lists/ItemRenderer.h"
#include "platform/lattice/Layer.h"
#include "tests/game/RulesTest.h"
#include "tests/game/gui/shown.h"

using testing::ElementsAre;

namespace {

struct CompartmentsTest : RulesTest {
    CompartmentsTest() { useTexts(); }

    // The interface has to be joined with Object to be made and shared like the game's own models.
    struct Model : Object, ICompartmentModel {};
    std::shared_ptr<Model> model = make<Model>();
    controls::LayoutGroupPtr places = make<controls::LayoutGroup>(),
                             available = make<controls::LayoutGroup>();

    // The cast is unchecked, so the child at the index must really be a list. In `places`, index 0
    // holds the crew and index 1 the items.
    static ListWithRenderersPtr list(const controls::LayoutGroupPtr& container, std::size_t index) {
        return std::static_pointer_cast<ListWithRenderers>(container->childAt(index));
    }
    // Reads the collection behind the list rather than its renderers, so no layer has to run and
    // no cell has to exist.
    static std::vector<int> types(const ListWithRenderersPtr& shown) {
        std::vector<int> all;
        for (std::size_t i = 0; i < shown->collection()->size(); ++i)
            all.push_back(static_cast<int>(shown->collection()->at(i)["type"].number()));
        return all;
    }
};

}

TEST_F(CompartmentsTest, PlacesAreTakenThenOpenThenClosed) {
    const auto vessel = ship("solvanteer-1");
    vessel->setCurrentLevel(3);
    vessel->crew = {hero("dovan-1")};
    vessel->items.set("cannon-light", make<ItemVO>(templatesModel->getItemById("cannon-light"), 1));
    model->shipVO = vessel;
    const auto editor = make<CompartmentComponent>(nullptr, model, CompartmentComponent::Row{places},
                                                   CompartmentComponent::Row{available});
    const int open = vessel->getCurrentNumberSlotsCrewAvailable(), all = vessel->getMaxSlotsCrew();
    // Both bounds matter: one open place is needed for the hero, at least one closed place has to
    // remain, and fill_n below would write past the end if `open` exceeded `all`.
    ASSERT_GT(open, 0);
    ASSERT_GT(all, open);
    // The row is built from the back to the front. With 2 open places of 4 it becomes lock, lock,
    // lock, lock, then available, available, lock, lock, and last hero, available, lock, lock.
    std::vector<int> expected(all, HeroView::TYPE_HERO_COMPARTMENT_LOCK);
    std::fill_n(expected.begin(), open, HeroView::TYPE_HERO_COMPARTMENT_AVAILABLE);
    expected[0] = HeroView::TYPE_HERO_COMPARTMENT;
    EXPECT_EQ(types(list(places, 0)), expected);

    // Switches the editor from crew to items. The crew list is hidden but stays in the group,
    // which is why the items are found at index 1.
    editor->onItemSelectorCallback();
    EXPECT_FALSE(list(places, 0)->visible());
    EXPECT_EQ(types(list(places, 1)).size(), std::size_t(vessel->getMaxSlotsItems()));
}

TEST_F(CompartmentsTest, ATapOnACrewMemberAsksOnceAndForAll) {
    model->shipVO = ship("solvanteer-1");
    const auto editor = make<CompartmentComponent>(nullptr, model, CompartmentComponent::Row{places},
                                                   CompartmentComponent::Row{available});
    std::vector<std::string> requests;
    ScreenBundleMVCPtr last;
    for (const char* type :
         {GlobalConstants::EVENT_REMOVE_HERO_FROM_SHIP, GlobalConstants::EVENT_MORE_CHARACTER_COMPARTMENT})
        places->addEventListener(type, places.get(), [&](Event& event) {
            requests.push_back(event.type);
            last = event.data.object<ScreenBundleMVC>();
        });
    const auto cell = make<ItemRenderer>(nullptr, HeroView::TYPE_HERO_COMPARTMENT);
    // Stands in for what a list does when it creates a cell; on this event the editor starts to
    // listen to the cell.
    list(places, 0)->dispatchEvent("rendererAdded", false, cell);
    // The type in the event's data decides the request, not the type the cell was made with: a
    // lock asks for more places, a taken place asks to remove the hero.
    cell->dispatchEvent("triggered", false,
                        Value::newTable({{"type", HeroView::TYPE_HERO_COMPARTMENT_LOCK}}));
    cell->dispatchEvent("triggered", false, Value::newTable({{"type", HeroView::TYPE_HERO_COMPARTMENT}}));
    EXPECT_THAT(requests, ElementsAre(GlobalConstants::EVENT_MORE_CHARACTER_COMPARTMENT,
                                      GlobalConstants::EVENT_REMOVE_HERO_FROM_SHIP));
    // `last` is the bundle of the removal, as that tap came second. It names the tapped cell and
    // the list the hero should go to.
    EXPECT_EQ(last->customParams[GlobalConstants::CPAR_SOURCE_RENDERER].object(), cell);
    EXPECT_EQ(last->customParams[GlobalConstants::CPAR_TARGET_LIST].object(), editor->listPendingCrew());

    // A removed cell may be used again elsewhere, so its taps must no longer reach the editor; the
    // count stays at 2.
    list(places, 0)->dispatchEvent("rendererRemoved", false, cell);
    cell->dispatchEvent("triggered", false, Value::newTable({{"type", HeroView::TYPE_HERO_COMPARTMENT}}));
    EXPECT_EQ(requests.size(), 2U);
}

TEST_F(CompartmentsTest, ACrewMemberIsTakenOffWhereverItsCardIsHit) {
    const auto layer = make<lattice::Layer>(application->stage());
    layer->start();
    layer->stage()->addChild(places);
    const auto vessel = ship("solvanteer-1");
    vessel->crew = {hero("dovan-1")};
    model->shipVO = vessel;
    const auto editor = make<CompartmentComponent>(nullptr, model, CompartmentComponent::Row{places},
                                                   CompartmentComponent::Row{available});
    int requests = 0;
    places->addEventListener(GlobalConstants::EVENT_REMOVE_HERO_FROM_SHIP, places.get(), [&] { ++requests; });
    // The list needs a frame to create and place its renderers; before that there is no card to
    // measure.
    layer->advance(0.1);
    const Rectangle card = list(places, 0)->rendererAt(0)->bounds(nullptr);
    // Both points are offsets from the card's corner on the stage, one on its face and one near
    // its upper edge, where the delete mark sits.
    const Point face{card.x + 70, card.y + 90}, deleteMark{card.x + 145, card.y + 10};
    for (const Point place : {face, deleteMark}) {
        for (const auto phase : {runtime::TouchInput::Phase::BEGAN, runtime::TouchInput::Phase::ENDED}) {
            runtime::TouchInput input(0, phase, place);
            application->stage()->dispatchEvent(input);
            layer->advance(0.01);
        }
        // Exactly one request per tap, even where the mark lies on the card and both could answer.
        // The exchange sets the count back to 0 for the next point.
        EXPECT_EQ(std::exchange(requests, 0), 1);
    }
    layer->dispose();
}
