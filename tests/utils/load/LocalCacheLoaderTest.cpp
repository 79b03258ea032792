/*
 * Runs the loader on documents and archives, from storage and from local servers, and checks what
 * is served again, what is fetched anew and how failures are told. The fixture's load() starts a
 * bundle, steps the application until the completion callback has copied results and errors, and
 * leaves the progress in steps. Loader and stored files last through a test, so each load depends
 * on the ones before it.
 */
#include "utils/load/LocalCacheLoader.h"

#include "platform/runtime/Hashes.h"
#include "tests/platform/runtime/Archive.h"
#include "tests/platform/runtime/RuntimeTest.h"
#include "tests/platform/runtime/Server.h"

using runtime::File;

struct LocalCacheLoaderTest : RuntimeTest {
    std::shared_ptr<LocalCacheLoader> loader = make<LocalCacheLoader>();
    LocalCacheLoader::Results results;
    LocalCacheLoader::Errors errors;
    std::vector<std::string> steps;

    /// Documents, or archives where the first address ends so.
    void load(const std::vector<LCLURL>& files) {
        bool hasEnded = false;
        const auto keep = [&](const auto& newResults, const auto& newErrors) {
            results = newResults;
            errors = newErrors;
            hasEnded = true;
        };
        const auto follow = [&](const LCLProgress& progress) {
            steps.push_back(progress.step + " " + progress.processedFile + " " + toText(progress.progress));
        };
        steps.clear();
        // The first address picks the call for the whole list, so the list must not be empty.
        files[0].sourceURL.ends_with("zip") ? loader->loadAssetsCompressedFileBundle(files, keep, follow)
                                            : loader->loadConfigFileBundle(files, keep, follow);
        // The limit turns a load that never completes into a failed expectation instead of an
        // endless loop.
        for (int i = 0; i < 100 && !hasEnded; ++i)
            application->step(500);
        EXPECT_TRUE(hasEnded);
    }
};

TEST_F(LocalCacheLoaderTest, ServesAStoredDocumentWhileItIsNewEnough) {
    using Loader = LocalCacheLoader;
    const std::string hash = runtime::md5("[2]");
    struct Case {
        const char *stored, *wanted;
        std::string hash;
        bool isStoredServed;
        Loader::CompareErrorAction action = Loader::COMPARE_ERROR_ACTION_PREFER_REMOTE;
    };
    // Parts of a version compare as numbers: 1.3.10 is newer than 1.3.2, and 1.10 satisfies 1.9.
    // Versions with unequal numbers of parts, such as 1.3 and 1.3.0, can't be compared, and the
    // action decides. An empty wanted version accepts what is stored, while a hash that differs
    // from the stored content forces a fetch even if the versions agree.
    const Case cases[] = {
        {"1.3.2", "1.3.2", "", true},
        {"1.3.2", "1.3.10", "", false},
        {"1.10", "1.9", "", true},
        {"1.2", "1.3.0", "", false},
        {"1.3.2", "", "", true},
        {"", "", "", true},
        {"1.3.2", "1.3.2", hash, false},
        {"1.3", "1.3.0", "", false},
        {"1.3", "1.3.0", "", true, Loader::COMPARE_ERROR_ACTION_PREFER_LOCAL},
        {"", "1.3.0", "", true, Loader::COMPARE_ERROR_ACTION_PREFER_LOCAL},
    };
    const std::string address = "app-storage:/file.json";
    for (const Case& c : cases) {
        loader->clearCache();
        File(address).write("[1]");
        load({{.sourceURL = address, .version = c.stored, .cacheID = "id"}});
        // The file changes after it was stored, so the number read tells the source: 1 is the
        // stored copy, 2 a new fetch.
        File(address).write("[2]");
        loader->compareErrorAction = c.action;
        load({{.sourceURL = address, .version = c.wanted, .cacheID = "id", .hash = c.hash}});
        EXPECT_EQ(results[address].at(0).number(), c.isStoredServed ? 1 : 2) << c.stored << " " << c.wanted;
    }

    loader->compareErrorAction = Loader::COMPARE_ERROR_ACTION_THROW_ERROR;
    // The last case leaves a document stored under this id with an empty version. The error comes
    // out of the call itself, not through the callback.
    EXPECT_THROW(loader->loadConfigFile({.sourceURL = address, .version = "1.x", .cacheID = "id"}, {}),
                 Error);
    loader->forceRemote = true;
    File(address).write("[3]");
    // Without a wanted version the stored copy would do, as the cases above show; forceRemote
    // fetches regardless.
    load({{.sourceURL = address, .cacheID = "id"}});
    EXPECT_EQ(results[address].at(0).number(), 3);
}

TEST_F(LocalCacheLoaderTest, UnpacksArchivesAndMissesTheirFiles) {
    const std::string address = "app-storage:/bundle.zip";
    File(address).write(archiveOf({{"heroes/", ""}, {"heroes/a.png", "A"}, {"b.png", "B"}}));
    load({{.sourceURL = address}});
    // Reading comes first, then all entries are uncompressed, then all are written. Writing
    // progress is the share of entries done: 1/3, 2/3, 1.
    EXPECT_EQ(steps,
              (Heard{"readingStep  1", "uncompressingStep heroes/ 1", "uncompressingStep heroes/a.png 1",
                     "uncompressingStep b.png 1", "writingStep heroes/ 0.3333333333333333",
                     "writingStep heroes/a.png 0.6666666666666666", "writingStep b.png 1"}));
    // An archive's result lists the addresses of its unpacked files, not their contents.
    EXPECT_EQ(results[address].at(1).text(), "app-storage:/loader_assets/heroes/a.png");
    EXPECT_EQ(File("app-storage:/loader_assets/heroes/a.png").read(), "A");

    load({{.sourceURL = address}});
    EXPECT_EQ(steps, Heard()) << "all of it is there";
    // One missing file is enough to unpack the whole archive again, with all seven steps.
    File("app-storage:/loader_assets/b.png").remove();
    load({{.sourceURL = address}});
    EXPECT_EQ(steps.size(), 7u);
    EXPECT_EQ(File("app-storage:/loader_assets/b.png").read(), "B");

    // An entry that leads out of the folder fails the whole archive: even the entry listed before
    // it isn't written.
    File(address).write(archiveOf({{"inside", ""}, {"../outside", ""}}));
    loader->forceRemote = true;
    load({{.sourceURL = address}});
    EXPECT_EQ(errors[address], "complete");
    EXPECT_FALSE(File("app-storage:/loader_assets/inside").exists());
}

TEST_F(LocalCacheLoaderTest, ANewArchiveMakesOnlyThoseLoadAgainThatShareFilesWithIt) {
    const std::string first = "app-storage:/first.zip", second = "app-storage:/second.zip";
    File(second).write(archiveOf({{"shared.png", "2"}}));
    for (const bool overlap : {true, false}) {
        loader->archivesOverlap = overlap;
        load({{.sourceURL = second}});
        // A new file name and cacheID in each round make the first archive new both times. The
        // names never clash with shared.png, so it is the flag that decides whether the second
        // archive is unpacked again.
        File(first).write(archiveOf({{overlap ? "a.png" : "b.png", "1"}}));
        load({{.sourceURL = first, .cacheID = overlap ? "a" : "b"}, {.sourceURL = second}});
        EXPECT_EQ(contains(steps, "writingStep shared.png 1"), overlap);
    }
}

TEST_F(LocalCacheLoaderTest, EveryFailureIsToldAndNothingWaitsForEver) {
    // The body would parse, so it is the status that makes this an ioError.
    Server refusing("HTTP/1.1 500 Oh\r\n\r\n[1]", Server::End::HANGS_UP);
    // Nine bytes are promised and one arrives, so only the timeout can end this request.
    Server silent("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n[", Server::End::STALLS);
    File("app-storage:/good").write("[1]");
    File("app-storage:/null").write("null");
    load({{"app-storage:/good"},
          {"app-storage:/null"},
          {"app-storage:/none"},
          {refusing.url},
          {silent.url},
          {"x"}});
    EXPECT_EQ(results.size(), 1u);
    // Data that arrives but can't be used is reported as "complete", as null is here.
    const std::pair<std::string, std::string> expected[] = {{"app-storage:/null", "complete"},
                                                            {"app-storage:/none", "ioError"},
                                                            {refusing.url, "ioError"},
                                                            {silent.url, "TIMEOUT"},
                                                            {"x", "TIMEOUT"}};
    for (const auto& [address, error] : expected)
        EXPECT_EQ(errors[address], error) << address;
    EXPECT_THROW(LocalCacheLoader::setTimeout(0), Error);
    // The rejected value leaves the timeout as it was.
    EXPECT_EQ(LocalCacheLoader::timeout(), LocalCacheLoader::DEFAULT_TIMEOUT);
}

TEST_F(LocalCacheLoaderTest, ANewOperationSilencesTheOneBefore) {
    File("app-storage:/a").write("[1]");
    loader->loadConfigFile({"app-storage:/a"}, [&] { heard.push_back("first"); });
    loader->loadConfigFile({"app-storage:/a"}, [&] {
        heard.push_back("second");
        loader->loadConfigFile({"app-storage:/a"}, [&] { heard.push_back("third"); });
    });
    // No callback runs before the first step, so the second call still silences the first. The
    // third starts inside the second's callback, which has already been heard by then.
    application->step(1);
    application->step(1);
    EXPECT_EQ(heard, (Heard{"second", "third"}));
}

TEST_F(LocalCacheLoaderTest, ASingleArchiveIsUnpackedLikeABundle) {
    File("app-storage:/one.zip").write(archiveOf({{"a/one.txt", "1"}, {"two.txt", "2"}}));
    File("app-storage:/three.txt").write("3");
    Value found;
    const auto load = [&](const char* address) {
        // The loop below waits for a value to appear, so the one from the previous call must go
        // first.
        found = {};
        loader->loadAssetsFile({address}, [&](const Value& files, const std::string&) { found = files; });
        for (int i = 0; i < 100 && found.isAbsent(); ++i)
            application->step(500);
        return found.size();
    };
    EXPECT_EQ(load("app-storage:/one.zip"), 2u);
    EXPECT_EQ(load("app-storage:/three.txt"), 1u);
    // The order asked for is kept, while four.txt, which doesn't exist, and the path out of the
    // folder are left out. File::name drops the a/ from a/one.txt.
    EXPECT_EQ(mapped(LocalCacheLoader::getAssetsBundle({"two.txt", "four.txt", "a/one.txt", "../three.txt"}),
                     &File::name),
              (std::vector<std::string>{"two.txt", "one.txt"}));
}
