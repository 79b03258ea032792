/*
 * Runs the loader's steps one at a time on data files that lie in the device's storage. run turns
 * a step with two callbacks into a yes or no by letting the application's time pass. restart
 * writes the configuration out and makes a new loader, which has to find in the storage what
 * earlier runs have left. The tests change the configuration, the files or the language and look
 * at what is read or fetched again.
 */
#include "game/rules/ModelLoader.h"

#include "engine/utils/KXGECustomAssetManager.h"
#include "game/rules/GlobalModel.h"
#include "localization/Locale.h"
#include "platform/runtime/Device.h"
#include "tests/game/LocalData.h"
#include "tests/platform/runtime/Archive.h"

using runtime::File;
using ::testing::ElementsAre;

/// The data files lie on the device itself, at the addresses that the configuration names.
struct ModelLoaderTest : GameTest {
    std::shared_ptr<ModelLoader> loader;
    // The value is const but its table is not: tests edit the entries, which count from the next
    // restart on.
    const Value config = localConfiguration();

    ModelLoaderTest() {
        Locale::restart();
        // Set before anything is loaded, as the data files have the language in their names.
        runtime::Device::current().language = "en";
        KXGEModelContainer::instance().setModel(KXGEGlobalModel::KEY, nullptr);
        putDataOnDevice();
        restart();
    }
    ~ModelLoaderTest() override {
        // These settings belong to the whole program and would otherwise reach the next test.
        Locale::restart();
        KXGECustomAssetManager::alternativeStorageAssetPath = {};
    }

    /// As in a new run of the program, with what the configuration says now.
    void restart() {
        File("app-storage:/config").write(writeJson(config));
        loader = make<ModelLoader>();
        EXPECT_TRUE(run(&KXGEModelLoader::loadAppConfig));
    }
    template <class... More>
    bool run(void (KXGEModelLoader::*step)(Callback<>, Callback<>, More...)) {
        // Empty until one of the callbacks comes. A step that gives no answer within 100
        // application steps counts as failed. Parameters after the callbacks get their default
        // values.
        std::optional<bool> success;
        ((*loader).*step)([&] { success = true; }, [&] { success = false; }, More()...);
        for (int i = 0; i < 100 && !success; ++i)
            application->step(100);
        return success.value_or(false);
    }
};

TEST_F(ModelLoaderTest, ReadsTheDataOnceAndTheRestAtEveryStart) {
    EXPECT_EQ(loader->getApplicationVersion(), "1.3.2");
    EXPECT_TRUE(run(&KXGEModelLoader::copyFirstLaunchAssets));
    EXPECT_EQ(KXGECustomAssetManager::alternativeStorageAssetPath.url(), "app:/assets/firstLaunch");
    EXPECT_TRUE(run(&KXGEModelLoader::downloadAssetsIfNeeded));
    EXPECT_TRUE(run(&KXGEModelLoader::loadTemplates));
    EXPECT_FALSE(templatesModel->getEvents().empty());
    EXPECT_TRUE(run(&KXGEModelLoader::downloadEventAssetsIfNeeded));
    EXPECT_TRUE(run(&KXGEModelLoader::loadGlobalModel));
    EXPECT_GT(getModel<GlobalModel>()->healthIncreasePerSecond, 0);

    // The originals go, so loadTemplates can succeed from the device's stored copies alone.
    for (const char* key : {"heroes", "game", "campaign"})
        File(std::string("app-storage:/1.3.2/") + key + "_en").remove();
    restart();
    EXPECT_TRUE(run(&KXGEModelLoader::loadTemplates)) << "the device has them";
    config.table()->set("versions", json("['1.3.2.1']"));
    restart();
    EXPECT_TRUE(run(&KXGEModelLoader::loadTemplates)) << "what can't be compared is no newer version";
    // Takes the stored copies away as well. With both gone the step has to fail without touching
    // the catalogue already in memory.
    loader->disposeStorageFiles();
    EXPECT_FALSE(run(&KXGEModelLoader::loadTemplates));
    EXPECT_NE(templatesModel->getHeroTemplateByID("dovan-1"), nullptr) << "the old catalogue stays";
    File("app-storage:/1.3.2/gameVars_en").remove();
    EXPECT_FALSE(run(&KXGEModelLoader::loadGlobalModel));
}

TEST_F(ModelLoaderTest, ADataFileWithAMistakeIsFetchedAnew) {
    const File heroes("app-storage:/1.3.2/heroes_en");
    const std::string right = heroes.read().value();
    // If this text were kept as the stored copy, the start after the correction would read it
    // again and fail.
    heroes.write("{'heroes': {'rust': {}}}");
    EXPECT_FALSE(run(&KXGEModelLoader::loadTemplates));
    heroes.write(right);
    restart();
    EXPECT_TRUE(run(&KXGEModelLoader::loadTemplates));
}

TEST_F(ModelLoaderTest, NewerBundlesAreWrittenOverOlderOnes) {
    const auto versions = [&](const char* list) { config.table()->set("versions", json(list)); };
    const auto bundle = [](const std::string& version, const std::vector<runtime::ZipEntry>& entries) {
        File("app-storage:/" + version + "_en.zip").write(archiveOf(entries));
    };
    const File common("app-storage:/loader_assets/common"), old("app-storage:/loader_assets/old");
    // As text, 1.3.10 would sort before 1.3.3, yet it is the newer one and its 10 has to win in
    // common. The application's own version, 1.3.2, gets no bundle here, and the step still
    // succeeds.
    bundle("1.3.3", {{"common", "3"}, {"old", "3"}});
    bundle("1.3.10", {{"common", "10"}});
    versions("['1.3.2', '1.3.3', '1.3.10']");
    restart();
    EXPECT_TRUE(run(&KXGEModelLoader::copyFirstLaunchAssets));
    EXPECT_TRUE(run(&KXGEModelLoader::downloadAssetsIfNeeded));
    EXPECT_EQ(common.read(), "10");

    // The missing file makes the 1.3.3 bundle come back, which also holds an older common; that
    // one must not replace the 10.
    old.remove();
    EXPECT_TRUE(run(&KXGEModelLoader::downloadAssetsIfNeeded));
    EXPECT_EQ(old.read(), "3");
    EXPECT_EQ(common.read(), "10") << "though the older bundle came last";

    versions("['1.3.2', '1.3.11']");
    restart();
    EXPECT_FALSE(run(&KXGEModelLoader::downloadAssetsIfNeeded)) << "there is no such bundle";
}

TEST_F(ModelLoaderTest, BundlesComeAnewWhenTheLanguageHasChanged) {
    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
    const auto event = templatesModel->getEvents().front();
    event->assetsVersion = "2";
    // In this address &2 is the language and &1 the version; in the next one &3 is the language
    // and &1 the event's id.
    config["urls"].table()->set("assets", "app-storage:/&2/&1.zip");
    config["urls"].table()->set("events_assets", "app-storage:/&3/&1.zip");
    config.table()->set("versions", json("['1.3.2', '1.3.3']"));
    for (const std::string language : {"en", "ja"}) {
        File("app-storage:/" + language + "/1.3.3.zip").write(archiveOf({{"button", language}}));
        File("app-storage:/" + language + "/" + event->id + ".zip").write(archiveOf({{"cover", language}}));
    }
    // The return to en matters: its bundles were fetched once before and still have to replace the
    // files from ja.
    for (const std::string language : {"en", "ja", "en"}) {
        Locale::restart();
        runtime::Device::current().language = language;
        restart();
        EXPECT_TRUE(run(&KXGEModelLoader::copyFirstLaunchAssets));
        EXPECT_TRUE(run(&KXGEModelLoader::downloadAssetsIfNeeded));
        EXPECT_TRUE(run(&KXGEModelLoader::downloadEventAssetsIfNeeded));
        EXPECT_EQ(File("app-storage:/loader_assets/button").read(), language);
        EXPECT_EQ(File("app-storage:/loader_assets/cover").read(), language);
    }
}

TEST_F(ModelLoaderTest, AfterAFailureTheEventsPicturesComeAnewToo) {
    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);
    templatesModel->getEvents().front()->assetsVersion = "2";
    const File cover("app-storage:/loader_assets/cover");
    config["urls"].table()->set("events_assets", "app-storage:/event.zip");
    File("app-storage:/event.zip").write(archiveOf({{"cover", "picture"}}));
    restart();
    EXPECT_TRUE(run(&KXGEModelLoader::downloadEventAssetsIfNeeded));
    EXPECT_TRUE(cover.exists());
    loader->disposeStorageFiles();
    // Gives the disposal time to finish before the file is looked for.
    for (int i = 0; i < 20; ++i)
        application->step(100);
    EXPECT_FALSE(cover.exists());
    restart();
    // The event still has version 2, so the disposal must also have undone whatever marks that
    // version as fetched.
    EXPECT_TRUE(run(&KXGEModelLoader::downloadEventAssetsIfNeeded));
    EXPECT_TRUE(cover.exists());
}

TEST_F(ModelLoaderTest, StepsThatComeTooEarlySaySo) {
    // This loader has no configuration yet. After restart it has one, and loadCommonAssets still
    // comes too early. Both throw instead of calling back, so run isn't used.
    loader = make<ModelLoader>();
    EXPECT_THROW(loader->downloadAssetsIfNeeded({}, {}), Error);
    restart();
    EXPECT_THROW(loader->loadCommonAssets({}), Error);
}

TEST_F(ModelLoaderTest, AsianPlayersGetTheEnglishGameVariables) {
    Locale::restart();
    runtime::Device::current().language = "ja-JP";
    restart();
    // loadCommonTexts has a single callback and doesn't fit run, so the application is stepped by
    // hand.
    bool hasTexts = false;
    loader->loadCommonTexts([&] { hasTexts = true; });
    for (int i = 0; i < 5; ++i)
        application->step(10);
    EXPECT_TRUE(hasTexts);
    EXPECT_EQ(KXGEModelLoader::getBestLanguageForConfig(), "ja");
    EXPECT_EQ(translate("popup_settings_continue"), "続ける");
    EXPECT_TRUE(run(&KXGEModelLoader::loadGlobalModel));
}
