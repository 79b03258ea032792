/*
 * Checks how queued files become assets under their bare file names, and what steps in when a file
 * is missing or damaged. Loading is asynchronous: loadQueue takes a progress callback, and the
 * tests step the application until it reports 1. The sound manager and the fallback store are
 * found through the model container, so a test registers them before it loads. The last test
 * covers the expansion files, whose folder comes from a replaceable runtime service.
 */
#include "engine/utils/APKExpansionFilesManager.h"
#include "engine/utils/AlternativeAssetManager.h"
#include "engine/utils/KXGEAssetsData.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "engine/utils/KXGESoundManager.h"

#include "platform/core/Json.h"
#include "tests/platform/runtime/RuntimeTest.h"
#include "tests/platform/runtime/Server.h"

using runtime::File;

namespace {

constexpr auto ALTERNATIVE = "app-storage:/first";

}

struct AssetQueue : RuntimeTest {
    std::shared_ptr<KXGECustomAssetManager> queue = make<KXGECustomAssetManager>();

    // The path is static and outlives the fixture, so the destructor has to empty it again for the
    // tests that follow.
    AssetQueue() { KXGECustomAssetManager::alternativeStorageAssetPath = File(ALTERNATIVE); }
    ~AssetQueue() override { KXGECustomAssetManager::alternativeStorageAssetPath = {}; }

    // Gives up after 100 steps, so that a queue that never reports 1 fails the check below instead
    // of hanging the program.
    void load() {
        double ratio = 0;
        queue->loadQueue([&](double newRatio) { ratio = newRatio; });
        for (int i = 0; i < 100 && ratio < 1; ++i)
            application->step(500);
        EXPECT_EQ(ratio, 1);
    }
    std::string loaded(std::string_view name) {
        const auto bytes = queue->getByteArray(name);
        return bytes ? *bytes : "nothing";
    }
};

TEST_F(AssetQueue, TheFirstCopyOfAFileNameCounts) {
    // Both files yield the asset name "a", and their order in enqueue is their order of
    // preference.
    const File stored("app-storage:/loader_assets/heroes/a.bin"), shipped("app-storage:/first/heroes/a.bin");
    shipped.write("shipped");
    EXPECT_EQ(KXGEAssetsData::getAssetFirstExistingAbsolutePath("heroes/&1.bin", "a"), shipped.url());
    queue->enqueue(stored, shipped);
    load();
    EXPECT_EQ(loaded("a"), "shipped") << "a missing file reserves nothing";

    // From here both copies exist and the lookup prefers loader_assets, but the queue still holds
    // "a" from the first load and keeps it.
    stored.write("stored");
    EXPECT_EQ(KXGEAssetsData::getAssetFirstExistingAbsolutePath("heroes/&1.bin", "a"), stored.url());
    queue->enqueue(stored);
    load();
    EXPECT_EQ(loaded("a"), "shipped") << "until the queue is purged";
    queue->purge();
    queue->enqueue(stored, shipped);
    load();
    EXPECT_EQ(loaded("a"), "stored");

    // With no copy anywhere the answer is still a path, the one below loader_assets.
    EXPECT_EQ(KXGEAssetsData::getAssetFirstExistingAbsolutePath("no/&1", "b"),
              "app-storage:/loader_assets/no/b");
    // Each &1 is filled in, which gives powers/power_x/x_icon.png; folder and extension are then
    // dropped.
    EXPECT_EQ(KXGEAssetsData::getAssetNameFromTemplate("powers/power_&1/&1_icon.png", "x"), "x_icon");
}

TEST_F(AssetQueue, AnUnpackedFolderStandsForItsArchive) {
    // Writing the file creates the folder p_anim beside the place where p_anim.zip would lie.
    // Nothing of that kind exists for none.zip, so that name stays unknown.
    File("app-storage:/first/p_anim/timeline.json").write("{}");
    queue->enqueue(File("app-storage:/none.zip"), File("app-storage:/first/p_anim.zip"));
    EXPECT_EQ(queue->getDirZipUncompressedByName("p_anim").url(), "app-storage:/first/p_anim");
    EXPECT_FALSE(queue->getDirZipUncompressedByName("none").exists());
    load();
    EXPECT_EQ(loaded("p_anim"), "nothing");
}

TEST_F(AssetQueue, SoundsAreKnownBeforeTheQueueReportsItsEnd) {
    const auto sounds = make<KXGESoundManager>();
    KXGEModelContainer::instance().setModel(KXGESoundManager::KEY, sounds);
    const auto isHeard = [&] {
        sounds->playSound("PoPup_in");
        return sounds->isPlayed("PoPup_in");
    };
    queue->enqueue(File("app:/assets/gui/PoPup_in.mp3"));
    bool wasHeardAtTheEnd = false;
    // The sound has to be playable inside the callback itself, because whoever waits for ratio 1
    // may use it at once.
    queue->loadQueue([&](double ratio) { wasHeardAtTheEnd = ratio == 1 && isHeard(); });
    for (int i = 0; i < 5; ++i)
        application->step(1);
    EXPECT_TRUE(wasHeardAtTheEnd);
    // The sound went to the registered manager. The queue throws for the same name, yet its
    // dispose also takes the sound from the manager.
    EXPECT_THROW(queue->playSound("PoPup_in"), Error);
    queue->dispose();
    EXPECT_FALSE(isHeard());
}

TEST_F(AssetQueue, TheFallbackStoreReplacesWhatIsDamaged) {
    // The header promises 5 bytes and the body has 4 before the connection ends, so the download
    // is incomplete.
    auto server =
        std::make_unique<Server>("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\n{\"a\"", Server::End::HANGS_UP);
    const auto store = make<AlternativeAssetManager>(server->url + "fallback/", "1.3.2");
    KXGEModelContainer::instance().setModel(AlternativeAssetManager::KEY, store);
    // What follows /first in the path is kept: heroes/x.json is requested below fallback/1.3.2/
    // and stored below cache/1.3.2/.
    const File damaged("app-storage:/first/heroes/x.json"), copy("app-storage:/cache/1.3.2/heroes/x.json");
    damaged.write("{");
    const auto loadAgain = [&] {
        queue->purge();
        queue->enqueue(damaged);
        load();
        return writeJson(queue->getObject("x"));
    };

    loadAgain();
    EXPECT_TRUE(server->request.starts_with("GET /fallback/1.3.2/heroes/x.json "));
    EXPECT_FALSE(copy.exists()) << "half an answer is none";

    // Without a server a download can't succeed, so the right answer below has to come from the
    // copy.
    server = nullptr;
    copy.write(R"({"a":1})");
    EXPECT_EQ(loadAgain(), R"({"a":1})") << "the copy needs no server";

    heard.clear();
    // A file outside the alternative folder and a folder that doesn't exist both get an empty
    // address, but the callback is still called.
    store->getAlternativeAsset("app-storage:/elsewhere.json",
                               [&](const std::string& c) { heard.push_back(c); });
    store->getAlternativeAssetDir(damaged.resolve("none"), [&](const std::string& c) { heard.push_back(c); });
    EXPECT_EQ(heard, (Heard{"", ""}));
    KXGEModelContainer::instance().setModel(AlternativeAssetManager::KEY, nullptr);
}

TEST_F(AssetQueue, TheFallbackStoreCopiesWholeFolders) {
    const Server server("HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\nnew", Server::End::HANGS_UP);
    const auto store = make<AlternativeAssetManager>(server.url, "1");
    const File folder("app-storage:/first/anim");
    folder.resolve("a.atf").write("bad");
    folder.resolve("b.atf").write("bad");
    std::string address;
    // The address stays empty until the callback has come, which is what the loop waits for.
    store->getAlternativeAssetDir(folder, [&](const std::string& copy) { address = copy; });
    for (int i = 0; i < 20 && address.empty(); ++i)
        application->step(100);
    EXPECT_EQ(File(address).resolve("a.atf").read(), "new");
    EXPECT_EQ(File(address).list().size(), 2u);
}

namespace {

/// A phone that has its expansion file only after some downloads.
struct Phone : runtime::ExpansionFiles {
    // How many calls of resumeDownload are still needed before requestStatus reports the main file
    // as present.
    int missingDownloads = 1;
    bool isSupported() const override { return true; }
    void requestStatus(std::int32_t, std::int32_t) override {
        dispatchEvent("STATUS", false, Value::newTable({{"main", missingDownloads == 0}}));
    }
    // Starting alone fetches nothing: the download pauses, and the manager has to resume it.
    void startDownload() override { dispatchEvent("STATE", false, Value::newTable({{"state", "Paused"}})); }
    void resumeDownload() override {
        // Completed is reported even if downloads are still missing, so the manager can't rely on
        // it and has to ask for the status again.
        if (missingDownloads > 0) --missingDownloads;
        dispatchEvent("PROGRESS", false, Value::newTable({{"percent", "100%"}}));
        dispatchEvent("STATE", false, Value::newTable({{"state", "Completed"}}));
    }
    std::string resolve(const std::string&) const override { return "app-storage:/expansion"; }
};

}

TEST_F(AssetQueue, ExpansionFilesAreFetchedTwiceAtMost) {
    const auto manager = make<APKExpansionFilesManager>();
    const auto ask = [&] {
        manager->initialize([&](const std::string& root) { heard.push_back(root); },
                            [&](const std::string& reason) { heard.push_back(reason); });
    };
    // Asked before the phone is in place, so the root is the alternative folder.
    ask();
    const auto phone = make<Phone>();
    runtime::replaceService<runtime::ExpansionFiles>(phone);
    ask();
    // One missing download was made good by a single resume; three outlast the manager's tries and
    // end in "Failed".
    phone->missingDownloads = 3;
    ask();
    EXPECT_EQ(heard, (Heard{"app-storage:/first/", "app-storage:/expansion/", "Failed"}));
}
