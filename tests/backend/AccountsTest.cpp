/*
 * Follows accounts from guest to registered user through the answers a client gets. Each Player
 * stands for one device: its token says which account it speaks for, and a new Player without a
 * token has to log in to reach an existing game. Error codes are compared as text. Requests with a
 * social identity use ask(), as get() and code() can't pass one on.
 */
#include "BackendTest.h"

class AccountsTest : public BackendTest {};

TEST_F(AccountsTest, AGuestIsNumberedUntilHeChoosesAName) {
    Player player = newPlayer();
    player.get("users/newAnonymousUser");
    Json me = player.get("users/me");
    EXPECT_THAT(me["user"]["displayName"].get<std::string>(), testing::StartsWith("Anonymous"));
    EXPECT_EQ(me["user"]["providers"], Json::array({"Anonymous"}));
    EXPECT_EQ(me["savegames"], Json::array());

    const Json game = player.get("savegames/createSavegame");
    // Asking again gives the game that exists, not a second one.
    EXPECT_EQ(player.get("savegames/createSavegame")["_id"], game["_id"]);
    EXPECT_EQ(player.get("users/setDisplayName", {{"displayName", "Kess"}})["displayName"], "Kess");
    me = player.get("users/me");
    EXPECT_EQ(me["user"]["displayName"], "Kess");
    EXPECT_EQ(me["savegames"], Json::array({game}));
}

TEST_F(AccountsTest, RegistersAndLogsInByEmail) {
    Player player = newPlayer();
    const Json data = {{"username", "Fenn"}, {"email", "Fenn@example.org"}, {"password", "six bolts"}};
    EXPECT_EQ(player.get("accounts/register", data), Json::object());
    // Registering opens no session; the player has to log in.
    EXPECT_EQ(player.token, "");
    EXPECT_EQ(player.code("users/register", data), "305");
    Json endless = data;
    // With a fresh address, the name of 201 characters is the one thing left to refuse.
    endless["username"] = std::string(201, 'F');
    endless["email"] = "other@example.org";
    EXPECT_EQ(player.code("users/register", endless), "600");
    // A wrong password gives 300, an unknown address 304 and a missing password 600. The address
    // is found in any mix of capitals.
    EXPECT_EQ(player.code("users/login", {{"email", "fenn@example.org"}, {"password", "seven bolts"}}),
              "300");
    EXPECT_EQ(player.code("users/login", {{"email", "ulla@example.org"}, {"password", "six bolts"}}), "304");
    EXPECT_EQ(player.code("users/login", {{"email", "fenn@example.org"}}), "600");
    player.get("users/login", {{"email", "FENN@example.org"}, {"password", "six bolts"}});
    EXPECT_EQ(player.get("users/me")["user"]["displayName"], "Fenn");
}

TEST_F(AccountsTest, ASocialIdentityBelongsToOneGame) {
    const Json facebook = {{"provider", "facebook"}};
    Player first = startedPlayer();
    const std::string session = first.token;
    EXPECT_TRUE(first.ask("users/login", facebook, "identity").contains("success"));
    // Logging in during a session ties the identity to the present account and keeps the session.
    EXPECT_EQ(first.token, session);
    EXPECT_THAT(first.get("users/me")["user"]["providers"],
                testing::UnorderedElementsAre("Anonymous", "facebook"));

    // Without a session, the identity alone leads to the first player's game.
    Player sameElsewhere = newPlayer();
    sameElsewhere.ask("users/login", facebook, "identity");
    EXPECT_EQ(sameElsewhere.get("users/me")["savegames"][0]["_id"], first.savegame);

    Player second = startedPlayer();
    // Both sides have a game now, so the back end asks which one shall stay instead of choosing.
    EXPECT_EQ(second.ask("users/login", facebook, "identity")["error"]["code"], "307");
    // "Anonymous" keeps the second player's own game. The identity moves over to it, so the next
    // login from a new device finds that game and not the first one.
    second.ask("users/login", {{"provider", "facebook"}, {"chosenAccount", "Anonymous"}}, "identity");
    Player afterwards = newPlayer();
    afterwards.ask("users/login", facebook, "identity");
    EXPECT_EQ(afterwards.get("users/me")["savegames"][0]["_id"], second.savegame);

    // Without an identity the provider is not enough; "email" is refused as a provider even with
    // one.
    EXPECT_EQ(newPlayer().code("users/login", facebook), "600");
    EXPECT_EQ(newPlayer().ask("users/login", {{"provider", "email"}}, "identity")["error"]["code"], "500");
}
