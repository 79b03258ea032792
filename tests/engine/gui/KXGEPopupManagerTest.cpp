/*
 * Checks how the popup manager stacks popups, of which the top one is on the stage while the
 * covered ones wait, and how taps, the overlay and animations play together. The popups write
 * their events into a shared list and hold back the ends of their animations, so that a test
 * decides when a popup is fully shown or hidden. Time passes only through layer->advance(), which
 * makes the short waits exact. The manager is one object for all tests, so the fixture gives it a
 * root at first and empties it at the end.
 */
#include "engine/gui/KXGEPopupManager.h"

#include "platform/controls/PopUpLayer.h"
#include "tests/platform/lattice/LayerTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Tells what happens to it, and animates as long as the test wants.
struct TestPopup : KXGEPopupBase {
    TestPopup(std::string popupName, std::vector<std::string>& told)
        : _name(std::move(popupName)), _told(told) {}

    Callback<> shown, hidden;
    bool isAnimated = false;

    // An animated popup keeps the callback, and the test ends the animation by calling shown() or
    // hidden(); any other completes within the call. The casts to void give both branches the same
    // type.
    void showAnimation(Callback<> complete) override { isAnimated ? void(shown = complete) : complete(); }
    void hideAnimation(Callback<> complete) override { isAnimated ? void(hidden = complete) : complete(); }
    bool isOnScreen() const { return isOnStage(); }

protected:
    void init() override {
        KXGEPopupBase::init();
        for (const char* event : {ADD_EVENT, ADDED_EVENT, REMOVE_EVENT, REMOVED_EVENT})
            addEventListener(event, this, [this, event] { _told.push_back(_name + " " + event); });
    }
    void initializeContent() override {
        _contentContainer->addChild(make<lattice::Quad>(200, 100, 0xFFFFFF));
    }

private:
    std::string _name;
    std::vector<std::string>& _told;
};
using TestPopupPtr = std::shared_ptr<TestPopup>;

// It needs a class of its own, because the manager knows a loading popup by its class record.
struct LoadingPopup : TestPopup {
    using TestPopup::TestPopup;
};

struct KXGEPopupManagerTest : LayerTest {
    KXGEPopupManager& popups = KXGEPopupManager::get();
    // Weak, so that this list doesn't itself keep alive a popup that should have gone.
    std::vector<std::weak_ptr<TestPopup>> opened;

    KXGEPopupManagerTest() {
        const auto root = add(make<lattice::Sprite>());
        popups.initialize(root);
        popups.loadingClass = ClassRecord::of<LoadingPopup>();
    }
    ~KXGEPopupManagerTest() override {
        popups.disposeAll();
        for (const auto& popup : opened)
            if (const TestPopupPtr left = popup.lock()) left->shown = left->hidden = {}; // they hold it
    }

    template <class Popup = TestPopup>
    TestPopupPtr open(const std::string& name, bool isAnimated = false) {
        const auto popup = make<Popup>(name, told);
        // Set before addPopUp(), which may start the show animation at once.
        popup->isAnimated = isAnimated;
        popups.addPopUp(popup);
        opened.push_back(popup);
        return popup;
    }
    // Longer than the time for which a popup on top takes no answer: that ends between 0.4 and
    // 0.55 seconds.
    void read() { layer->advance(0.6); }
    void tapBesidePopup() {
        touch(Phase::BEGAN, {10, 10});
        touch(Phase::ENDED, {10, 10});
    }
    static Callback<> count(int& calls) {
        return [&calls] { ++calls; };
    }
};

}

// Closing the upper popup brings the lower one back without a second round of add events, which is
// why the list is cleared just before. An x of 220 with content 200 wide is the middle of a stage
// of 640.
TEST_F(KXGEPopupManagerTest, APopupComesBackWhenTheOneAboveItGoes) {
    const auto below = open("below"), above = open("above");
    EXPECT_FALSE(below->isOnScreen());
    told.clear();
    above->requestClose();
    EXPECT_THAT(told, ElementsAre("above removeEvent", "above removedEvent")) << "nothing begins anew below";
    EXPECT_TRUE(below->isOnScreen());
    EXPECT_EQ(below->x(), 220) << "in the middle";
    EXPECT_TRUE(above->disposed());

    const auto third = open("third");
    popups.removePopUp(below);
    EXPECT_TRUE(third->isOnScreen()) << "a covered one can go too";
    EXPECT_EQ(popups.currentPopup(), third);
}

// Other covered popups wait for their return, but a loading one is disposed. Removing it again, or
// removing the current popup when there is none, must still run the callback, or whoever waits for
// it would stand still.
TEST_F(KXGEPopupManagerTest, ALoadingPopupGoesForGoodUnderAnother) {
    const auto loading = open<LoadingPopup>("loading"), message = open("message");
    EXPECT_TRUE(loading->disposed()) << "or its ring turns for ever";
    popups.removePopUp(message);
    EXPECT_EQ(popups.currentPopup(), nullptr);
    int calls = 0;
    popups.removePopUp(loading, count(calls));
    popups.removeCurrentPopUp(count(calls));
    EXPECT_EQ(calls, 2) << "who waits for the end of one that is gone goes on";
}

// A request to close does nothing until the show animation has ended. After it the popup stops
// being the current one at once, yet stays on the stage until the hide animation ends.
TEST_F(KXGEPopupManagerTest, OnlyAShownPopupCanBeAskedToClose) {
    const auto popup = open("popup", true);
    popup->requestClose();
    EXPECT_EQ(popups.currentPopup(), popup);
    popup->shown();
    popup->requestClose();
    EXPECT_EQ(popups.currentPopup(), nullptr);
    EXPECT_TRUE(popup->isOnScreen()) << "it is still on its way out";
    popup->hidden();
    EXPECT_FALSE(popup->isOnScreen());

    told.clear();
    const auto hasty = open("hasty", true);
    popups.removePopUp(hasty, {}, false);
    // The end of the show animation comes after the removal and must not report the popup as
    // added.
    hasty->shown();
    EXPECT_THAT(told, testing::Not(testing::Contains("hasty addedEvent")));
}

TEST_F(KXGEPopupManagerTest, NothingKeepsAPopupThatHasGone) {
    auto popup = open("popup");
    layer->advance(1);
    popup->requestClose();
    layer->advance(1);
    // The exchange drops the test's own pointer, so the weak one expires only if neither the
    // manager nor a finished animation still holds the popup.
    const std::weak_ptr gone = std::exchange(popup, nullptr);
    EXPECT_TRUE(gone.expired());
}

TEST_F(KXGEPopupManagerTest, ATapBesideThePopupClosesItWhenAllowed) {
    const auto popup = open("popup");
    read();
    popup->closeOnOverlayTouch = false;
    tapBesidePopup();
    EXPECT_EQ(popups.currentPopup(), popup);
    popup->closeOnOverlayTouch = true;
    tapBesidePopup();
    EXPECT_EQ(popups.currentPopup(), nullptr);

    const auto opening = open("opening", true);
    // The waiting time is over here, so only the unfinished show animation keeps the tap from
    // closing it.
    read();
    tapBesidePopup();
    EXPECT_EQ(popups.currentPopup(), opening) << "what begins when it is open would never begin";
}

// While the upper popup is animated away there is no open popup, and a second quick tap must not
// fall through to the lower one. That closes only by a tap after it has come back and its own wait
// has passed.
TEST_F(KXGEPopupManagerTest, ASecondTapLeavesThePopupBelow) {
    const auto below = open("below"), above = open("above", true);
    above->shown();
    read();
    tapBesidePopup();
    EXPECT_FALSE(popups.openPopup()) << "the first one leaves, the other isn't there yet";
    tapBesidePopup();
    above->hidden();
    read();
    EXPECT_EQ(popups.openPopup(), below);
    tapBesidePopup();
    EXPECT_TRUE(popups.isEmpty());
}

TEST_F(KXGEPopupManagerTest, WhatComesToTheTopTakesNoAnswerBeforeItCanHaveBeenRead) {
    int answers = 0;
    // Taps just inside the popup's corner and gives the number of touch events since the last
    // call, setting it back to zero. The check is for more than zero, as one tap has two phases.
    const auto tap = [&](const TestPopupPtr& popup) {
        const Point place{popup->x() + 5, popup->y() + 5};
        touch(Phase::BEGAN, place);
        touch(Phase::ENDED, place);
        return std::exchange(answers, 0);
    };
    const auto below = open("below"), above = open("above");
    for (const auto& popup : {below, above})
        popup->addEventListener("touch", popup.get(), [&](Event&) { ++answers; });
    // The order matters: above must close before below can be tapped. Each is tapped at 0.4
    // seconds without effect and at 0.55 with one, so the wait starts anew for the popup that
    // returns.
    for (const auto& popup : {above, below}) { // the other one comes back when the first goes
        layer->advance(0.4);
        EXPECT_EQ(tap(popup), 0);
        tapBesidePopup();
        EXPECT_EQ(popups.currentPopup(), popup);
        EXPECT_FALSE(popups.openPopup()) << "nor does the back key answer it";
        layer->advance(0.15);
        EXPECT_GT(tap(popup), 0);
        popup->requestClose();
    }
    open("hasty");
    popups.removeCurrentPopUp();
    layer->advance(0.35);
    EXPECT_FALSE(layer->stage()->hitTest({10, 10})) << "the screen is free at once";
}

// The first popup's hide animation ends after the second has opened. If that late callback took
// the overlay away, the tap beside the second would meet nothing and leave it open.
TEST_F(KXGEPopupManagerTest, TheOverlayStaysForAPopupThatFollowsAtOnce) {
    const auto first = open("first", true);
    layer->advance(1);
    popups.removePopUp(first);
    layer->advance(0.1);
    open("second");
    first->hidden();
    layer->advance(1);
    tapBesidePopup();
    EXPECT_EQ(popups.currentPopup(), nullptr) << "the overlay took the tap";
}

TEST_F(KXGEPopupManagerTest, TheOverlayFadesAlsoWhenThePopupGoesAtOnce) {
    const auto popup = open("popup");
    layer->advance(1);
    // Fetched before the removal, after which the popup has no parent to ask. The one child left
    // at 0.1 seconds is the fading overlay, and by 0.4 it has gone too.
    const auto root = popup->parent();
    popups.removePopUp(popup);
    layer->advance(0.1);
    EXPECT_EQ(root->numChildren(), 1);
    layer->advance(0.3);
    EXPECT_EQ(root->numChildren(), 0);
}

// Disposing of the whole stack sends no events, neither for the top popup nor for the covered one.
// The overlay lies at index 0, below the popup, and has to start from an alpha of 0 again.
TEST_F(KXGEPopupManagerTest, AllCanGoAtOnce) {
    const auto below = open("below"), above = open("above");
    told.clear();
    popups.disposeAll();
    EXPECT_THAT(told, IsEmpty());
    EXPECT_TRUE(below->disposed() && above->disposed());
    EXPECT_EQ(popups.currentPopup(), nullptr);

    layer->advance(1);
    const auto later = open("later");
    EXPECT_EQ(later->parent()->childAt(0)->alpha(), 0) << "the stage darkens anew";
}
