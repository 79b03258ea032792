/*
 * Opens the navigator on a running screen manager with pages that are alike but for their index,
 * and checks scrolling, arrows, notices to pages, failure and cleanup. The fixture passes the list
 * of pages and the first index as screen parameters, and the tests then tap or drag at fixed
 * points of the stage. Several checks depend on time: a short advance of the layer leaves the
 * pages moving, while a plain run lets them settle. The last test needs no navigator and measures
 * the strip of page names alone.
 */
#include "engine/globals/KXGEScreensTags.h"
#include "game/base/navigator/NavigatorController.h"
#include "game/base/navigator/NavigatorItemView.h"
#include "game/base/navigator/NavigatorView.h"
#include "tests/game/base/ScreensTest.h"

using testing::ElementsAre;

namespace {

struct MainMenu : ScreenControllerMVC {
    KXGEScreenViewPtr createView() override { return make<BaseScreenView>(); }
};

struct PageView : NavigatorItemView {
    // Counts the notices, so a test can tell a page that stayed from one that merely passed by.
    void onPageShown() override { ++timesShown; }
    int timesShown = 0;
};

struct Page : NavigatorItemController {
    KXGEScreenViewPtr createView() override { return make<PageView>(); }
    std::string getSubtitle() const override { return "Page " + std::to_string(pageIndex + 1); }
    void initModelWithExtraParams() override {
        // The number picks the page that fails. Without the parameter, the default -1 matches no
        // index.
        if (extraParams->get("broken").number(-1) == pageIndex) throw Error("broken on purpose");
    }
};

struct Navigator : NavigatorController {
    KXGEScreenViewPtr createView() override { return make<NavigatorView>(); }
};

/// Is ready before its pages have stopped.
struct HastyView : NavigatorView {
    void enterAnimation(Callback<> complete) override {
        initScrollShowAnimation(1);
        playScrollShowAnimation(0, std::move(complete));
    }
};
struct HastyNavigator : NavigatorController {
    KXGEScreenViewPtr createView() override { return make<HastyView>(); }
};

struct Lesson : KXGETutorialView {
    Lesson() { addStep({"Press it", {0, 0, 100, 50}}); }
    lattice::DisplayObjectPtr createTextContainer(const KXGETutorialStep&) override {
        return make<lattice::Sprite>();
    }
    void baseStep(bool) override { createDisablerMask({100, 400, 100, 100}); }
};

struct NavigatorTest : ScreensTest {
    NavigatorTest() {
        screens->addScreen<MainMenu>(KXGEScreensTags::MAIN_MENU);
        screens->addScreen<Navigator>("navigator");
        screens->addScreen<HastyNavigator>("hasty");
        screens->addScreen<Page>("page");
    }
    void open(int pages, int first, Table parameters = {}, const char* navigator = "navigator") {
        // The table came by value, so the caller's one stays as it was. The list repeats one
        // screen id, hence three pages are three controllers of the same type.
        parameters.set(NavigatorController::EXTRA_PARAM_NAVIGATOR_ITEMS,
                       std::make_shared<List>(pages, Value("page")));
        parameters.set(NavigatorController::EXTRA_PARAM_NAVIGATOR_INDEX_SCROLL, first);
        show(navigator, {.extraParams = std::make_shared<Table>(parameters)});
    }
    // Valid just while a navigator is the current screen, as the cast is not checked.
    std::shared_ptr<CustomHorizontalScrollContainer> pages() const {
        return std::static_pointer_cast<NavigatorView>(screens->currentScreen()->view())
            ->horizontalScrollContainer();
    }
    void tapRightArrow() {
        touch(Phase::BEGAN, {570, 120});
        touch(Phase::ENDED, {570, 120});
        run();
    }
};

}

TEST_F(NavigatorTest, PagesAreTurnedWithArrowsAndByThemselves) {
    open(3, 1);
    EXPECT_EQ(pages()->indexScroll(), 1);
    EXPECT_EQ(pages()->horizontalScrollPosition(), 640);
    tapRightArrow();
    EXPECT_EQ(pages()->indexScroll(), 2);
    tapRightArrow();
    EXPECT_EQ(pages()->indexScroll(), 2) << "there are no more";

    pages()->changeScroll(0, 0);
    // No time passes between the two taps, so the second one has to count from the page that the
    // first is heading for: 0 to 1, then 1 to 2.
    for (const auto phase : {Phase::BEGAN, Phase::ENDED, Phase::BEGAN, Phase::ENDED})
        touch(phase, {570, 120});
    run();
    EXPECT_EQ(pages()->indexScroll(), 2) << "two quick taps, two pages";

    auto navigator = std::static_pointer_cast<NavigatorController>(screens->currentScreen());
    auto page = std::static_pointer_cast<NavigatorModel>(navigator->model())->items[0];
    EXPECT_TRUE(page->view()->touchable());
    page->moveToItem(0);
    run();
    EXPECT_EQ(pages()->indexScroll(), 0);

    show(KXGEScreensTags::MAIN_MENU);
    // The exchange empties the test's own pointers, so that the weak ones tell whether anybody
    // else still holds the controller or its page.
    const std::weak_ptr left = std::exchange(navigator, nullptr);
    const std::weak_ptr leftPage = std::exchange(page, nullptr);
    EXPECT_TRUE(left.expired() && leftPage.expired()) << "nothing keeps what has left";
    screens->back();
    run();
    EXPECT_EQ(pages()->indexScroll(), 1) << "it opens with new pages";
}

TEST_F(NavigatorTest, TheArrowsAreThoseOfThePageWherePagesComeToRest) {
    open(2, 0);
    const auto isRightArrowShown = [this] {
        const auto arrow = pages()->arrowsContainer()->childAt(1);
        return arrow->touchable() && arrow->alpha() == 1;
    };
    for (const auto phase : {Phase::BEGAN, Phase::ENDED})
        touch(phase, {570, 120}); // to the second page, but a finger brings the first one back
    // After 0.05 seconds the pages are still on their way. The finger then moves 460 to the right,
    // well below the arrows, and pulls the first page back.
    layer->advance(0.05);
    touch(Phase::BEGAN, {100, 600});
    for (int x = 100; x <= 560; x += 46) {
        touch(Phase::MOVED, {double(x), 600});
        layer->advance(0.02);
    }
    touch(Phase::ENDED, {560, 600});
    run();
    ASSERT_EQ(pages()->horizontalScrollPosition(), 0);
    EXPECT_TRUE(isRightArrowShown());
}

TEST_F(NavigatorTest, AnArrowLeadsOnFromThePageThatASwipeIsReaching) {
    open(3, 0);
    touch(Phase::BEGAN, {560, 600});
    for (int x = 560; x >= 260; x -= 50) {
        touch(Phase::MOVED, {double(x), 600});
        layer->advance(0.02);
    }
    touch(Phase::ENDED, {260, 600});
    // The drag of 300 to the left has turned the index to 1 while the pages still move, so the
    // arrow must lead to 2, at 2 * 640 = 1280.
    layer->advance(0.05);
    EXPECT_EQ(pages()->indexScroll(), 1);
    tapRightArrow();
    EXPECT_EQ(pages()->horizontalScrollPosition(), 2 * 640);
}

TEST_F(NavigatorTest, OnlyThePageThatStaysIsTold) {
    open(2, 0, {}, "hasty");
    run(3);
    const auto navigator = std::static_pointer_cast<NavigatorController>(screens->currentScreen());
    const auto& pages = std::static_pointer_cast<NavigatorModel>(navigator->model())->items;
    const auto timesShown = [&](int page) {
        return std::static_pointer_cast<PageView>(pages[page]->view())->timesShown;
    };
    EXPECT_GT(timesShown(0), 0);
    EXPECT_EQ(timesShown(1), 0);

    // The scroll of 0.1 seconds starts right before the screen is left and ends on the way out.
    // The page is held here so that its counter can be read afterwards.
    this->pages()->changeScroll(1, 0.1);
    const auto page = std::static_pointer_cast<PageView>(pages[1]->view());
    show(KXGEScreensTags::MAIN_MENU);
    EXPECT_EQ(page->timesShown, 0) << "it came to rest while the screen was leaving";
}

TEST_F(NavigatorTest, OneBrokenPageFailsAllAndNoPageIsAnEmptyScreen) {
    // Page 1 throws while its model is set up, and the whole navigator gives way to the main menu.
    // An empty list of pages, tried next, is no failure.
    open(3, 0, {{"broken", 1}});
    run();
    EXPECT_EQ(shown(), KXGEScreensTags::MAIN_MENU);
    open(0, 0);
    EXPECT_EQ(shown(), "navigator");
}

TEST_F(NavigatorTest, GuidesLeaveWithTheNavigatorWhoeverShowsThem) {
    addPlayer();
    open(2, 0);
    const auto navigator = std::static_pointer_cast<NavigatorController>(screens->currentScreen());
    const auto& pages = std::static_pointer_cast<NavigatorModel>(navigator->model())->items;
    // The second page is off to the side, yet its guide must go as well. The subtitles make the
    // two tutorial names differ.
    for (const auto& page : pages)
        page->view()->showTutorial("lesson " + page->getSubtitle(), make<Lesson>());
    show(KXGEScreensTags::MAIN_MENU);
    EXPECT_EQ(screens->tutorialLayer()->numChildren(), 0U);
}

TEST_F(NavigatorTest, WithoutItsPagesItLeadsToTheMainMenu) {
    open(2, 0);
    screens->reloadCurrentScreen(); // which forgets the parameters
    run();
    // A missing list ends here, whereas an empty one keeps the navigator open.
    EXPECT_EQ(shown(), KXGEScreensTags::MAIN_MENU);
}

TEST_F(NavigatorTest, NeighbouringNamesLookInFromBothSides) {
    const auto names = make<SubsContainer>(std::vector<std::string>{"First", "Second", "Third"}, 640);
    const auto texts = std::static_pointer_cast<lattice::Sprite>(names->childAt(0));
    const auto places = [&](double position) {
        names->onScrollChanged(position);
        position = std::max(position, 0.0);
        std::vector<int> edges; // the right one of what leaves to the left, the middle, the left one
        for (int i = 0; i < 3; ++i) {
            auto& name = *texts->childAt(i);
            // Picks the edge that matters: a name left of the position counts with its right edge,
            // the current one with its middle, a later one with its left edge. At 640 that gives
            // 108, 320 and 532, so both neighbours reach 108 into the 640 wide strip.
            const double share = i * 640 < position ? 1 : i * 640 == position ? 0.5 : 0;
            edges.push_back(static_cast<int>(std::round(name.x() + share * name.width())));
        }
        return edges;
    };
    EXPECT_THAT(places(0), ElementsAre(320, 532, 640));
    EXPECT_THAT(places(640), ElementsAre(108, 320, 532));
    EXPECT_THAT(places(1280), ElementsAre(108 - 640, 108, 320));
    EXPECT_THAT(places(-50), ElementsAre(320, 532, 640)) << "the pages bounce, their names don't";
}
