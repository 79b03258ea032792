/*
 * Starts the local storage three times and follows in heard what each start finds: a new game at
 * first, a known one after a save, and a new one again after clear().
 */
#include "kestrova/savegame/SavegameStorageLocal.h"
#include "tests/platform/runtime/RuntimeTest.h"

TEST_F(RuntimeTest, WithoutABackEndTheDeviceKeepsTheGame) {
    Value opened;
    const auto start = [&] {
        // The saved game has to be found even after this call, which lets each start stand for a
        // new run of the application.
        runtime::Store::forgetAll();
        const auto storage = make<SavegameStorageLocal>("savegame.json");
        storage->initFromUserData(UserData(),
                                  [&](const Value& document, bool isNew) {
                                      opened = document;
                                      heard.push_back(isNew ? "new" : "known");
                                  },
                                  {});
        return storage;
    };
    const Value played = Value::newTable({{"clientData", Value::newTable({{"level", 3}})}});
    start()->synchronize(played, {}, [this] { heard.push_back("saved"); }, {});
    const auto storage = start();
    EXPECT_EQ(opened["clientData"]["level"], Value(3));
    storage->clear();
    EXPECT_TRUE(storage->update(played).isNone()) << "nobody is logged in";
    start();
    EXPECT_EQ(heard, (Heard{"new", "saved", "known", "new"}));
}
