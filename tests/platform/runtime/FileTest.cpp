/*
 * Covers how addresses turn into paths, what may be written, and how a Store keeps its data
 * through damaged files and failed writes. Store tests change files behind the store's back, call
 * forgetAll() to drop what is in memory, and open it again to see what the disk gives. Background
 * work is finished by stepping the application.
 */
#include "platform/runtime/File.h"
#include "platform/core/Json.h"
#include "platform/runtime/Store.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <csignal>
#include <filesystem>
#include <fstream>

#include <sys/resource.h>

using namespace runtime;

using FileTest = RuntimeTest;
using StoreTest = RuntimeTest;

TEST_F(FileTest, AddressesStayInsideTheirFolder) {
    const std::string app = application->options().applicationFolder,
                      storage = application->options().storageFolder;
    // A leading slash without a scheme still means the application folder, and ".." is fine as
    // long as the result stays inside. Whatever leaves the folder or uses another scheme gets an
    // empty path.
    const std::pair<std::string_view, std::string> cases[] = {
        {"app:/assets//game/a.png", app + "/assets/game/a.png"},
        {"/etc/passwd", app + "/etc/passwd"},
        {"texts/../a.json", app + "/a.json"},
        {"app-storage:/x/", storage + "/x"},
        {"app-storage:/", storage},
        {"app-storage:/../x", ""},
        {"app:/a/../../x", ""},
        {"http://host/x", ""},
        {"file:///etc/passwd", ""},
    };
    for (const auto& [address, path] : cases)
        EXPECT_EQ(File(address).path(), path) << address;

    EXPECT_EQ(File("app-storage:/a").resolve("b/c.tar.gz").url(), "app-storage:/a/b/c.tar.gz");
    // The target would still be in the storage folder, but resolve() may not leave the folder it
    // starts from.
    EXPECT_EQ(File("app-storage:/a").resolve("../stores/x"), File());
    EXPECT_EQ(File("c.tar.gz").extension(), "gz");
    EXPECT_FALSE(isPlainName("../x") || isPlainName("a/b") || isPlainName("a\\b") || isPlainName(""));
}

TEST_F(FileTest, OnlyThePlayersFolderCanBeWritten) {
    EXPECT_FALSE(File("app:/x").write("x"));
    EXPECT_FALSE(File("app:/x").read());
    EXPECT_FALSE(File("app-storage:/missing").read());
    EXPECT_TRUE(File("app-storage:/missing").list().empty());

    const File folder("app-storage:/assets");
    // Each file contains its own name, so reading them in turn shows the order of listAll():
    // sorted, with subfolders included.
    for (const char* name : {"b.txt", "a/2", "a/1", "c"})
        EXPECT_TRUE(folder.resolve(name).write(name));
    std::string names;
    for (const File& file : folder.listAll())
        names += *file.read() + " ";
    EXPECT_EQ(names, "a/1 a/2 b.txt c ");

    folder.removeLater([&] { heard.push_back("gone"); }, [&] { heard.push_back("failed"); });
    // The folder is gone at once, before any step, so its name can be used again while the removal
    // is still running. The new file must survive that removal.
    EXPECT_FALSE(folder.exists());
    folder.resolve("new").writeLater("x", [&] { heard.push_back("written"); });
    application->step(1);
    EXPECT_EQ(File("app-storage:/").list(), std::vector{folder});
    EXPECT_EQ(folder.list().size(), 1u);
    // The two answers may come in either order.
    std::sort(heard.begin(), heard.end());
    EXPECT_EQ(heard, (Heard{"gone", "written"}));
}

TEST_F(StoreTest, SurvivesHalfAFileAndAFullDisk) {
    // A missing number gives -1, which cannot be mistaken for a saved amount.
    const auto value = [] { return Store::open("savegame.json")->get("coins").number(-1); };
    const auto save = [&](int coins) {
        Store::open("savegame.json")->set("coins", coins);
        Store::open("savegame.json")->flush();
    };
    save(1);
    application->step(1); // the first one is on the disk for sure
    save(2);

    const File file("app-storage:/stores/savegame.json");
    // Five bytes are no complete JSON, so the store has to fall back on the save before, which
    // holds 1.
    std::filesystem::resize_file(file.path(), 5);
    Store::forgetAll();
    EXPECT_EQ(value(), 1);

    save(3);
    // Going over the file size limit would end the process by this signal. Ignored, it leaves the
    // write to fail with an error, much like a full disk.
    signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // The 11 bytes of {"coins":3} are already more than the 4 allowed. Only the soft limit is
    // lowered, so it can be raised again below.
    const rlimit full{4, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    save(4);
    setrlimit(RLIMIT_FSIZE, &before);
    // The failed write must leave the earlier content whole, not half replaced.
    EXPECT_EQ(*file.read(), R"({"coins":3})");
    EXPECT_EQ(file.resolve("..").path(), "");

    application->exit(); // what couldn't be written before is written now
    Store::forgetAll();
    EXPECT_EQ(value(), 4);
    EXPECT_EQ(std::filesystem::status(file.path()).permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
}

TEST_F(StoreTest, AFileThatNeverChangesHasASecondCopyToo) {
    const File file("app-storage:/stores/session"), copy("app-storage:/stores/session.previous");
    const auto damage = [&] { std::filesystem::resize_file(file.path(), 5); };
    const auto token = [] {
        Store::forgetAll();
        return Store::open("session")->get("token").text();
    };
    Store::open("session")->set("token", "mine");
    Store::open("session")->flush();
    application->step(1);
    // The next open has to make the copy again although no value changes; otherwise the damage
    // below would lose the token.
    copy.remove(); // as an older version left it
    EXPECT_EQ(token(), "mine");
    application->step(1);
    damage();
    EXPECT_EQ(token(), "mine");
}

TEST_F(StoreTest, WhatIsForgottenIsGoneAlsoFromAFullDisk) {
    const auto store = Store::open("session");
    // Two saves, so that there is a previous copy to remove as well.
    for (const char* token : {"the first", "the second"}) {
        store->set("token", token);
        store->flush();
        application->step(1);
    }
    signal(SIGXFSZ, SIG_IGN);
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Not one byte can be written now, so clearing has to work by deleting the files.
    const rlimit full{0, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    store->clear();
    store->flush();
    setrlimit(RLIMIT_FSIZE, &before);
    application->step(1);
    EXPECT_FALSE(File("app-storage:/stores/session").exists());
    EXPECT_FALSE(File("app-storage:/stores/session.previous").exists());
}

TEST_F(StoreTest, ASecondGameLeavesTheFilesAlone) {
    StartOptions options{.display = StartOptions::Display::NONE};
    // A folder of its own, since the fixture's application is already using the other one.
    options.storageFolder = application->options().storageFolder + "/player";
    auto first = make<Application>(options);
    EXPECT_THROW(make<Application>(options), Error);
    // Once the first application is gone, the same folder can be opened again.
    first.reset();
    make<Application>(options);
}
