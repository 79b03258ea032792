/*
 * Checks the small helpers of the interface: shortened numbers, the cache with its time limit, a
 * queue of steps, searching, covering an area and converting coordinates between stage sizes. Most
 * are plain functions called with fixed values. The cache and the scaler depend on shared state,
 * namely the clock and the stage, so there the order of the calls is part of the test.
 */
#include "game/gui/util/ActionQueue.h"
#include "game/gui/util/CoordinateScaler.h"
#include "game/gui/util/UtilsVX.h"
#include "game/gui/util/abbrNumber.h"
#include "game/gui/util/fit.h"
#include "game/rules/CacheManager.h"
#include "platform/core/ClassRecord.h"
#include "platform/lattice/Quad.h"
#include "platform/runtime/Clock.h"
#include "tests/platform/lattice/LayerTest.h"

using AbbrNumber = LayerTest;
TEST_F(AbbrNumber, ShortensFromTenThousandOn) {
    // Below 10,000 nothing changes, and neither do negative numbers. One decimal is kept unless it
    // is 0. The unit is chosen before rounding, so 999,950 gives 1000K and not 1M, while 1,250,000
    // rounds up to 1.3M.
    const std::pair<double, const char*> cases[] = {
        {9'999, "9999"},    {10'000, "10K"},   {12'345, "12.3K"},   {999'949, "999.9K"},
        {999'950, "1000K"}, {1'000'000, "1M"}, {1'250'000, "1.3M"}, {-20'000, "-20000"}};
    for (const auto& [number, text] : cases)
        EXPECT_EQ(abbrNumber(number), text);
}

TEST(CacheManager, ForgetsWhatIsTooOld) {
    CacheManager& cache = CacheManager::instance();
    runtime::Clock::advance(0);
    cache.setCache("oldversus1", "list");
    // The clock counts milliseconds, the limit seconds. An entry exactly 120 seconds old is still
    // valid; one millisecond later it is gone.
    runtime::Clock::advance(120'000);
    EXPECT_EQ(cache.getCache("oldversus1", 120).text(), "list");
    runtime::Clock::advance(1);
    EXPECT_TRUE(cache.getCache("oldversus1", 120).isNull());
    cache.setCache("oldversus1", "list");
    // Here the time of day jumps by an hour without the clock being advanced, and the entry must
    // age all the same.
    runtime::Clock::setNow(runtime::Clock::now() + 3'600'000);
    EXPECT_TRUE(cache.getCache("oldversus1", 120).isNull()) << "the device has slept";
    cache.setCache("oldversus1", "list");
    // The key doesn't begin with "versus" but contains it, and that is enough for it to be
    // cleared.
    cache.clearCacheByPrefix("versus");
    EXPECT_TRUE(cache.getCache("oldversus1", 120).isNull());
    // The clock is shared, so later tests need it back in its normal state.
    runtime::Clock::reset();
}

TEST(ActionQueue, StartsTheNextStepBeforeAnImmediateOne) {
    std::string order;
    Callback<> finishSlow;
    const auto step = [&](char name) { return [&order, name] { order += name; }; };
    {
        // The queue's handle ends with this block while the slow step is still open, yet its
        // completion must still work.
        const auto queue = make<ActionQueue>();
        queue->addAction(step('a'));
        queue->addAction(step('b'), true);
        queue->addAction(
            [&](Callback<> onComplete) {
                order += 'c';
                finishSlow = onComplete;
            },
            true);
        queue->addAction(step('d'));
        queue->execute(step('!'));
    }
    // After a, step b is next, but an immediate step first starts the one behind it. So b starts
    // c, c starts d, and then they run on the way back: d, c, b.
    EXPECT_EQ(order, "adcb");
    // The final callback waits for the slow step, although the steps around it ended long before.
    finishSlow();
    EXPECT_EQ(order, "adcb!");
    // An empty queue has nothing to wait for and completes at once.
    make<ActionQueue>()->execute(step('0'));
    EXPECT_EQ(order, "adcb!0");
}

TEST(UtilsVX, SearchesFromEitherEnd) {
    const std::vector<int> numbers{1, 2, 3, 4};
    const auto isEven = [](int number) { return number % 2 == 0; };
    EXPECT_EQ(UtilsVX::getItemFromArray(numbers, isEven), 2);
    // With -1 the search runs from the back and so meets 4 before 2. An empty list gives the
    // type's default value, 0 for int.
    EXPECT_EQ(UtilsVX::getItemFromArray(numbers, isEven, -1), 4);
    EXPECT_EQ(UtilsVX::getItemFromArray(std::vector<int>(), isEven), 0);
}

TEST(Cover, KeepsThePicturesShapeAndLeavesNothingBare) {
    const auto picture = make<lattice::Quad>(640, 661);
    // The larger ratio decides the scale: 1 for 640 by 485 (the width), about 1.70 for 640 by 1125
    // (the height), about 1.41 for 900 by 300 (the width). One picture serves all three, so the
    // scale left by one call must not disturb the next.
    for (const Point area : {Point{640, 485}, Point{640, 1125}, Point{900, 300}}) {
        cover(picture, area);
        EXPECT_DOUBLE_EQ(picture->scaleX(), picture->scaleY());
        EXPECT_DOUBLE_EQ(picture->x() + picture->width() / 2, area.x / 2);
        EXPECT_DOUBLE_EQ(picture->y() + picture->height() / 2, area.y / 2);
        EXPECT_GE(picture->width(), area.x);
        EXPECT_GE(picture->height(), area.y);
    }
}

TEST(CoordinateScaler, FitsPlacesToTheStage) {
    EXPECT_EQ(CoordinateScaler::converFromIphone5ToIphone4SCoordinates(1136), 960);
    EXPECT_EQ(CoordinateScaler::converToLatticeStageCoordinates(480), 0) << "there is no stage yet";
    // The layer brings the stage into being, which the conversion needs to know its target size.
    const auto layer = make<lattice::Layer>();
    EXPECT_EQ(CoordinateScaler::converFromIphone5ToLatticeCoordinates(1136), 960);
}

TEST_F(LayerTest, CoordinateScalerAddsWhatWasDrawnForTheTallStage) {
    const auto parent = add(make<lattice::Sprite>());
    const auto texture = lattice::Texture::fromColor(10, 10, 0xFFFFFF);
    // Halfway down a height of 1136: scaled by 960/1136, y 568 becomes 480 and the height 284
    // becomes 240.
    const Rectangle place{50, 568, 100, 284};
    const auto image = make<lattice::Image>(texture);
    const auto button = make<lattice::Button>(texture);
    CoordinateScaler::addGenericImage(image, parent, place);
    CoordinateScaler::addGenericButtonNew(button, parent, place);
    // The helpers differ in what they convert: images and plain buttons keep both values, generic
    // buttons and progress bars scale both, and text fields scale y but not the height. x and
    // width stay as they are.
    const std::tuple<lattice::DisplayObjectPtr, double, double> cases[] = {
        {image, 568, 284},
        {CoordinateScaler::addButton(parent, texture, nullptr, "", place), 568, 284},
        {button, 480, 240},
        {CoordinateScaler::addGenericProgressBar(parent, texture, texture, place), 480, 240},
        {CoordinateScaler::addTextField(parent, "12", "Arial", 20, 0, place), 480, 284}};
    for (const auto& [object, y, height] : cases) {
        const Rectangle bounds = object->bounds(nullptr);
        EXPECT_EQ(bounds, (Rectangle{50, y, 100, height})) << className(*object);
    }
}
