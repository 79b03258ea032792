/*
 * Checks which requests the back end turns away, with which code and in which order, and what it
 * keeps of a saved game. The signature cases hand self-made data and hashes straight to the API.
 * The session and save cases go through Player, which signs correctly, so their refusals come from
 * the checks behind the signature. The last test asks a settings file of its own, without any
 * request.
 */
#include "BackendTest.h"

#include <fstream>

using backend::signature;

TEST(Signature, CoversControllerActionAndToken) {
    // The signed text is controller, action and token joined without separators; a request without
    // a session just ends after the action.
    EXPECT_EQ(signature("localdevelkeys", "usersnewAnonymousUser"),
              "9146fcc5fbd0a14777347b3ee98e739b24d763a3bd03de519b7051e5e5b365a3");
    EXPECT_EQ(signature("localdevelkeys", "usersmetok1"),
              "ce9e89382e42a2b7984c47215a84fffda9caf432cb953488a0fc684a7745d7ae");
}

class AccessTest : public BackendTest {};

TEST_F(AccessTest, RefusesWhatIsNotSignedForThisRequest) {
    const std::string data =
        "eyJjb250cm9sbGVyIjoidXNlcnMiLCJhY3Rpb24iOiJuZXdBbm9ueW1vdXNVc2VyIn0="; // newAnonymousUser
    const std::string hash = signature("localdevelkeys", "usersnewAnonymousUser");
    // The unchanged pair has to pass first, or the refusals below would prove nothing.
    EXPECT_TRUE(api.answer(data, hash, ""));

    const std::string deep = "eyJwYXJhbXMiOg" + std::string(40000, 'W') + "=="; // {"params":[[[[…
    // Each row spoils one thing: the key, the signed action, the hash or the data. A cut at 40
    // characters ends on a whole group of four and is still valid base64, of 30 bytes; a cut at 41
    // breaks a group.
    const std::pair<std::string, std::string> REFUSED[] = {
        {data, signature("anotherkeyhere", "usersnewAnonymousUser")},
        {data, signature("localdevelkeys", "usersme")},
        {data, ""},
        {data.substr(0, 40), hash},
        {data.substr(0, 41), hash},
        {"bm8ganNvbg==", hash},
        {"", hash},
        {deep, hash},
    };
    for (const auto& [sent, sentHash] : REFUSED)
        EXPECT_FALSE(api.answer(sent, sentHash, "")) << sent.substr(0, 60);
}

TEST_F(AccessTest, ChecksSessionThenOwnerThenParametersThenBalance) {
    Player owner = startedPlayer();
    Player stranger = startedPlayer();
    // The stranger keeps his own session but now names the owner's save game, which Player adds to
    // his requests.
    const std::string ownSavegame = std::exchange(stranger.savegame, owner.savegame);
    EXPECT_EQ(stranger.code("savegames/get"), "402");
    // No item is given here, yet the code is that for a foreign save game: the owner is checked
    // before the parameters. With his own save game the same request gets 600 below.
    EXPECT_EQ(stranger.code("purchases/purchase"), "402");
    EXPECT_EQ(stranger.code("savegames/save", {{"savegame", {{"clientData", {{"heroes", 1}}}}}}), "402");
    // The refused save left no trace in the owner's document.
    EXPECT_EQ(owner.document()["clientData"], Json::object());

    stranger.savegame = ownSavegame;
    EXPECT_EQ(stranger.code("purchases/purchase"), "600");
    EXPECT_EQ(stranger.code("purchases/purchase", {{"keyItem", 7}}), "600");
    EXPECT_EQ(stranger.code("purchases/purchase", {{"keyItem", "' OR 1=1 --"}}), "500");
    EXPECT_EQ(stranger.code("game/unheardOf"), "500");
    EXPECT_EQ(stranger.get("gifts/list"), Json::object());

    // Player leaves an empty token out of the request, so this covers a missing session and an
    // unknown one. Even an action that doesn't exist gets 205, as the session is checked first.
    for (const std::string token : {"", "tok1"}) {
        stranger.token = token;
        EXPECT_EQ(stranger.code("savegames/get"), "205");
        EXPECT_EQ(stranger.code("game/unheardOf"), "205");
    }
}

TEST_F(AccessTest, KeepsTheClientDataAsItCame) {
    Player player = startedPlayer();
    const Json clientData = Json::parse(
        R"({"z": 1.7976931348623157e308, "a": [1, -2.5, null, true, "Ünï ☄ \u0000 '); DROP TABLE savegames; --"], "m": {}})");
    // Compared as text, because 1 and 1.0 are equal as Json values but are written differently.
    EXPECT_EQ(player
                  .get("savegames/save",
                       {{"savegame", {{"clientData", clientData}, {"coins", 9999}}}})["clientData"]
                  .dump(),
              clientData.dump());
    const Json document = player.document();
    EXPECT_EQ(document["clientData"].dump(), clientData.dump());
    // The coins sent along are ignored: the document still has the 500 of the start.
    EXPECT_EQ(document["coins"]["coins"], 500);
    EXPECT_EQ(player.code("savegames/save", {{"savegame", Json::object()}}), "600");
}

TEST_F(AccessTest, TrialsFailRequestsAsOftenAsTheSettingsSay) {
    const std::filesystem::path file = folder.path / "settings.json";
    const auto write = [&](const char* trials) {
        std::ofstream(file) << R"({"signingKey": "localdevelkeys", "trials": )" << trials << "}";
    };
    write("[]");
    backend::Settings ownSettings(file);
    EXPECT_FALSE(ownSettings.trial("game", "resolveGame"));
    // Moved back an hour, so that the next write surely gives the file another time, however
    // coarse the file clock is.
    std::filesystem::last_write_time(file, std::filesystem::last_write_time(file) - std::chrono::hours(1));
    EXPECT_FALSE(ownSettings.trial("game", "resolveGame"));

    write(R"([{"controller": "game", "action": "resolveGame", "code": "606.12", "delay": 900, "times": 2}])");
    // "times" is 2: two calls get the trial, the third gets none. The same Settings object sees
    // the rewritten file.
    for (int i = 0; i < 2; ++i) {
        const auto trial = ownSettings.trial("game", "resolveGame");
        ASSERT_TRUE(trial);
        EXPECT_EQ(trial->code, "606.12");
        EXPECT_EQ(trial->delay, 900);
    }
    EXPECT_FALSE(ownSettings.trial("game", "resolveGame"));
    EXPECT_FALSE(ownSettings.trial("game", "consumeItem"));

    write(R"([{"controller": "game", "action": "sellHero", "code": 605.2}])");
    EXPECT_EQ(ownSettings.trial("game", "sellHero")->code, "605.2") << "also without quotation marks";
    write(R"({"controller": "game", "action": "sellHero"})");
    EXPECT_FALSE(ownSettings.trial("game", "sellHero")) << "is no list";
}
