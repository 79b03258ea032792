/*
 * Checks how unpacked animation bundles are converted into timelines, played on a stage and
 * replaced when damaged. The timelines manager draws on an asset manager, and reports the end of a
 * conversion by a callback while the application is stepped. Playing is driven by the layer's
 * frames instead. Replacement needs a fallback store in the shared model container, so the fixture
 * removes any that an earlier test has left there.
 */
#include "engine/utils/TimelineAssetsManager.h"

#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/AlternativeAssetManager.h"
#include "platform/lattice/Layer.h"
#include "tests/platform/runtime/Archive.h"
#include "tests/platform/runtime/RuntimeTest.h"

using runtime::File;

namespace {

constexpr auto POWER = "power-red-character";

}

struct TimelineTest : RuntimeTest {
    std::shared_ptr<KXGECustomAssetManager> assets = make<KXGECustomAssetManager>();
    std::shared_ptr<TimelineAssetsManager> timelines = make<TimelineAssetsManager>(assets);
    const File bundle =
        File("app:/assets/firstLaunch/powers/power_power-red-character/power-red-character_power_anim");

    TimelineTest() { KXGEModelContainer::instance().setModel(AlternativeAssetManager::KEY, nullptr); }

    // Stops after 50 steps, so that a callback that never comes fails the test instead of blocking
    // it. An empty list has to call back too.
    void convert(const std::vector<TimelineDao>& bundles) {
        bool hasEnded = false;
        timelines->convertAssets(bundles, [&] { hasEnded = true; });
        for (int i = 0; i < 50 && !hasEnded; ++i)
            application->step(100);
        EXPECT_TRUE(hasEnded);
    }
};

TEST_F(TimelineTest, WhatIsMissingHoldsNothingUp) {
    assets->enqueue(File(bundle.url() + ".zip")); // it lies there unpacked
    // Fewer connections than bundles: if a missing bundle kept its connection, the later ones
    // would never get their turn and the end would not come.
    timelines->numConnections = 2;
    convert({{POWER, TimelineDao::POWER_SUFFIX}, {POWER, "_other"}, {"missing"}, {"a"}, {"b"}, {"c"}});
    ASSERT_TRUE(timelines->hasAnimation(POWER));
    EXPECT_FALSE(timelines->hasAnimation("missing"));
    const auto* whole = timelines->getAsset(POWER)->sequence("default");
    // Frames count from 1, and the last one is included.
    EXPECT_EQ(whole->from, 1);
    EXPECT_EQ(whole->to, timelines->getAsset(POWER)->frames());
    convert({});
    timelines->dispose();
    EXPECT_FALSE(timelines->hasAnimation(POWER));
}

TEST_F(TimelineTest, WhatTheProgramsEndCutsShortIsFreed) {
    auto screen = make<lattice::Sprite>();
    // Watches the sprite without owning it. After the reset below, the pending callback is the one
    // owner left, so the sprite expires when the application drops that callback.
    const std::weak_ptr waiting = screen;
    timelines->convertAssets({{.id = POWER, .file = bundle}}, [screen] {});
    screen.reset();
    EXPECT_FALSE(waiting.expired());
    application.reset();
    EXPECT_TRUE(waiting.expired());
}

TEST_F(TimelineTest, PlaysOnceAndLeaves) {
    const auto layer = make<lattice::Layer>();
    layer->start();
    const auto scene = make<lattice::Sprite>();
    layer->stage()->addChild(scene);
    convert({{.id = POWER, .file = bundle}});

    timelines->playTimeline(POWER, scene,
                            [&] { heard.push_back("children " + std::to_string(scene->numChildren())); });
    // The last argument is an offset: the position 5 set below is shown as 10 + 5 = 15.
    const auto staying = timelines->getAnimation(POWER, {}, false, 10);
    staying->setPosY(5);
    EXPECT_EQ(staying->y(), 15);
    scene->addChild(staying);
    // 300 frames of a sixtieth make five seconds, enough for the timeline to end.
    for (int frame = 0; frame < 60 * 5; ++frame)
        layer->advance(1.0 / 60);
    // The callback comes while the played timeline is still in the scene, so it counts two
    // children. One remains once the timeline has left.
    EXPECT_EQ(heard, Heard{"children 2"});
    EXPECT_EQ(scene->numChildren(), 1u);
}

TEST_F(TimelineTest, ADamagedFolderIsReplacedOnce) {
    KXGECustomAssetManager::alternativeStorageAssetPath = File("app-storage:/first");
    KXGEModelContainer::instance().setModel(AlternativeAssetManager::KEY,
                                            make<AlternativeAssetManager>("", "1"));
    // The address of the store is empty, but its copy for version "1" already lies in the cache,
    // so nothing has to be downloaded.
    const File damaged("app-storage:/first/anim"), copy("app-storage:/cache/1/anim");
    for (const File& file : bundle.list()) {
        // The files are named after the id of the bundle, "anim", in both folders; the copy gets
        // the real content.
        const std::string name = "anim." + file.extension();
        damaged.resolve(name).write("damaged");
        copy.resolve(name).write(*file.read());
    }
    convert({{.id = "anim", .file = damaged}});
    EXPECT_TRUE(timelines->hasAnimation("anim"));

    // Now the replacement is damaged as well. The conversion still has to end, without an
    // animation and without trying again forever.
    copy.resolve("anim.tla").write("damaged too");
    convert({{.id = "anim", .file = damaged}});
    EXPECT_FALSE(timelines->hasAnimation("anim"));
    KXGECustomAssetManager::alternativeStorageAssetPath = {};
}
