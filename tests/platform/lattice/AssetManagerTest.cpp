/*
 * Runs the asset manager against real files in app storage, from queueing to lookup by name. Tests
 * write files, enqueue them and call load, which steps the application until the progress reaches
 * 1. What a file becomes depends on its kind and content: textures, atlas parts, XML, objects or
 * raw bytes. A final test outside the fixture feeds oversized claims to the bitmap decoder and the
 * particle system.
 */
#include "platform/lattice/AssetManager.h"

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/ParticleSystem.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <gmock/gmock.h>

#include <SDL2/SDL_image.h>

namespace lattice {

using runtime::File;
using testing::ElementsAre;

struct AssetManagerTest : RuntimeTest {
    std::shared_ptr<AssetManager> assets = make<AssetManager>();
    std::vector<double> progress;

    static void write(const std::string& name, const std::string& content) {
        ASSERT_TRUE(File("app-storage:/assets/" + name).write(content));
    }
    static void writePicture(const std::string& name, int width, int height) {
        const File file("app-storage:/assets/" + name);
        // IMG_SavePNG creates no folders, so the empty write comes first to make the path exist,
        // as for the picture in sub.
        file.write("");
        SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ABGR8888);
        IMG_SavePNG(picture, file.path().c_str());
        SDL_FreeSurface(picture);
    }
    // Progress has to be empty on entry, because the first check proves that loadQueue doesn't
    // call back before it returns. The loop gives up after 20 steps, and the extra step at the end
    // would expose a second report of 1.
    void load() {
        assets->loadQueue([this](double ratio) { progress.push_back(ratio); });
        EXPECT_TRUE(progress.empty());
        for (int i = 0; i < 20 && (progress.empty() || progress.back() < 1); ++i)
            application->step(16);
        application->step(16);
    }
};

TEST_F(AssetManagerTest, AFolderGivesEachFileByWhatItHolds) {
    writePicture("gems.png", 64, 32);
    // The parts are listed in reverse, so that getTextures has to sort them by name.
    write("gems.xml", R"(<atlas><part name="gem_2" x="32" y="0" width="32" height="32"/>)"
                      R"(<part name="gem_1" x="0" y="0" width="32" height="32"/></atlas>)");
    // The asset's name is decoded and loses just its last extension, which gives "big box 1.9".
    writePicture("sub/big box%201.9.png", 10, 20);
    // An atlas without a picture of the same name is dropped and not offered as XML.
    write("lonely.xml", R"(<atlas><part name="x"/></atlas>)");
    write("spark.pex", "<particle><maxParticles value='3'/></particle>");
    write("rules.json", R"({"turns": 3})");
    write("broken.json", "{");
    write("broken.png", "no picture");
    write("scene.zip", "bytes");
    assets->enqueue(File("app-storage:/assets"), File("app-storage:/missing.png"));
    load();

    EXPECT_EQ(assets->getTexture("gem_2")->width(), 32);
    EXPECT_THAT(assets->getTextures("gem_"),
                ElementsAre(assets->getTexture("gem_1"), assets->getTexture("gem_2")));
    EXPECT_EQ(assets->getTexture("gems"), nullptr); // only its parts are pictures
    EXPECT_EQ(assets->getTexture("big box 1.9")->height(), 20);
    EXPECT_NE(assets->getXml("spark"), nullptr);
    EXPECT_EQ(assets->getXml("lonely"), nullptr);
    EXPECT_EQ(assets->getObject("rules")["turns"].number(), 3);
    EXPECT_TRUE(assets->getObject("broken").isAbsent());
    EXPECT_EQ(*assets->getByteArray("scene"), "bytes");
    EXPECT_EQ(std::count(progress.begin(), progress.end(), 1), 1);

    assets->dispose();
    EXPECT_EQ(assets->getTexture("gem_2"), nullptr);
    progress.clear();
    // A disposed manager has forgotten its assets but can be filled again.
    assets->enqueue(std::string("app-storage:/assets/scene.zip"));
    load();
    EXPECT_NE(assets->getByteArray("scene"), nullptr);
}

TEST_F(AssetManagerTest, AnEmptyQueueAnswersLaterAndAPurgedOneNever) {
    load();
    EXPECT_THAT(progress, ElementsAre(1));

    progress.clear();
    write("a.txt", "a");
    assets->enqueue(File("app-storage:/assets/a.txt"));
    assets->loadQueue([this](double ratio) { progress.push_back(ratio); });
    // Purging after loadQueue also withdraws the callback, so not even the final 1 arrives.
    assets->purge();
    for (int i = 0; i < 5; ++i)
        application->step(16);
    EXPECT_TRUE(progress.empty());
}

TEST_F(AssetManagerTest, WhatCanNotBeLoadedIsReplaced) {
    struct WithStore : AssetManager {
        // Called for an asset that failed to load. The answer may come at once, as a finished
        // bitmap or as text that is then read according to the asset's type; an empty text means
        // there is no replacement.
        void getAlternativeAsset(const Asset&, const std::string& name,
                                 Callback<Replacement> onComplete) override {
            asked.push_back(name);
            if (name == "face") return onComplete(make<Bitmap>(7, 7));
            onComplete(name == "data" ? "<data/>" : "");
        }
        std::vector<std::string> asked;
    };
    const auto store = make<WithStore>();
    // The fixture's load works on assets, while store keeps the derived type so that asked can be
    // read.
    assets = store;
    // One connection makes the requests follow the order of the queue, which the check on asked
    // relies on.
    assets->numConnections = 1;
    assets->enqueue(std::string("app-storage:/face.png"), std::string("app-storage:/data.xml"),
                    std::string("app-storage:/gone.png"));
    load();
    EXPECT_THAT(store->asked, ElementsAre("face", "data", "gone"));
    EXPECT_EQ(assets->getTexture("face")->width(), 7);
    EXPECT_NE(assets->getXml("data"), nullptr);
    EXPECT_EQ(assets->getTexture("gone"), nullptr);
    EXPECT_EQ(progress.back(), 1);
}

TEST(FileLimitsTest, WhatASmallFileClaimsCostsLittle) {
    // The length of 29 is given because the literal contains zero bytes: 8 for the signature, 8
    // for the chunk's length and name, 13 for its content. The width 0x36B0 is 14000, and no pixel
    // data follows, so the error must come from the header alone.
    const std::string header("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x36\xB0\0\0\0\x01\x08\x06\0\0\0", 29);
    try {
        Bitmap::decode(header);
        FAIL() << "14,000 pixels are too wide";
    } catch (const Error& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr("14000"));
    }

    const auto config = std::make_shared<ParticleConfig>();
    config->capacity = INT_MAX;
    // The second system also reaches 8192, so whatever the first one held no longer counts once it
    // is disposed.
    for (const char* turn : {"first", "after the first has gone"}) {
        const auto particles = make<ParticleSystem>(config);
        particles->start();
        particles->advance(0.1);
        EXPECT_EQ(particles->numParticles(), 8192) << turn;
        particles->dispose();
    }
}

}
