/*
 * Keeps accounts, the identities that lead to them and the sessions opened for them. A login turns
 * an identity into an account and openSession turns the account into a token; later requests come
 * back through accountOf, which turns the token into the account again. Identities and sessions
 * share the database, so finding and linking an identity happen within one transaction. Passwords
 * are hashed and compared outside of it.
 */
#include "backend/rules/Users.h"

#include "backend/Crypto.h"
#include "backend/ShowGame.h"
#include "backend/rules/Documents.h"

namespace backend {
namespace {

constexpr auto ANONYMOUS = "Anonymous";
constexpr auto EMAIL = "email";

// What a player proves himself with. The key depends on the provider: the e-mail address in lower
// case, the hash of a social token, or the account's number for an anonymous player.
struct Identity {
    std::string provider;
    std::string key;
};

// Everybody reads it in the rankings.
std::string readName(const Params& params, const char* parameter) {
    constexpr std::size_t LONGEST_NAME = 200; // bytes
    std::string name = params.text(parameter);
    // The size counts bytes, so a name in a script that needs several bytes a letter reaches the
    // limit sooner.
    if (name.size() > LONGEST_NAME) throw Refusal(code::MISSING_PARAMETER, "the name is too long");
    return name;
}

// Changes ASCII letters alone; the bytes of other letters stay as they are. Registration and login
// both go through it, so an address is found however its ASCII letters were typed.
std::string lowerCase(std::string text) {
    for (char& letter : text)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return text;
}

// Gives nothing when the identity is new. Callers that link afterwards stay in the same
// transaction, so the answer still holds when they write.
std::optional<std::int64_t> findAccount(World& world, const Identity& identity) {
    Rows rows = world.database.query("SELECT account FROM identities WHERE provider = ? AND identity = ?",
                                     identity.provider, identity.key);
    return rows.next() ? std::optional(rows.whole(0)) : std::nullopt;
}

// A known identity moves to the given account and keeps its stored password: the update sets the
// account alone. Whoever must not take over an identity has to look with findAccount first.
void link(World& world, const Identity& identity, std::int64_t account, const std::string& password = "") {
    world.database.run("INSERT INTO identities (provider, identity, password, account) VALUES (?, ?, ?, ?) "
                       "ON CONFLICT (provider, identity) DO UPDATE SET account = excluded.account",
                       identity.provider, identity.key, password, account);
}

// Without a name the player is numbered, until he chooses one.
std::int64_t createAccount(World& world, const std::string& name = "") {
    Database& database = world.database;
    database.run("INSERT INTO accounts (name, lastLogin) VALUES (?, ?)", name, world.now());
    // To be read before anything else is inserted, as createShowGame may do below.
    const std::int64_t account = database.lastId();
    // The number exists only after the insert, hence the second statement: account 17 becomes
    // Anonymous17.
    if (name.empty())
        database.run("UPDATE accounts SET name = ? WHERE id = ?", ANONYMOUS + std::to_string(account),
                     account);
    if (!world.settings.showGame.is_null()) createShowGame(world, account);
    return account;
}

std::string openSession(World& world, std::int64_t account) {
    const std::string token = randomId(32);
    // The table holds the token's hash, and the token itself goes out in the answer. accountOf
    // therefore hashes what it is given before it looks.
    world.database.run("INSERT INTO sessions (token, account) VALUES (?, ?)", sha256(token), account);
    world.database.run("UPDATE accounts SET lastLogin = ? WHERE id = ?", world.now(), account);
    return Json{{"accessToken", token}}.dump();
}

std::string loginByEmail(World& world, const Params& params) {
    const Identity identity{EMAIL, lowerCase(params.text("email"))};
    const std::string password = params.text("password");
    // This transaction just reads. It ends before the password is compared, and a second one opens
    // the session.
    const auto [account, hash] = world.database.transaction([&] {
        Rows rows = world.database.query(
            "SELECT account, password FROM identities WHERE provider = ? AND identity = ?", identity.provider,
            identity.key);
        if (!rows.next()) throw Refusal(code::UNKNOWN_USER, "unknown e-mail address");
        return std::pair(rows.whole(0), rows.text(1));
    });
    if (!passwordMatches(password, hash)) throw Refusal(code::WRONG_PASSWORD, "wrong password");
    return world.database.transaction([&, id = account] { return openSession(world, id); });
}

// Within a session the identity is linked to its account.
std::string loginBySocialNetwork(World& world, const Call& call, const Params& params) {
    if (call.socialToken.empty()) throw Refusal(code::MISSING_PARAMETER, "missing: access_token");
    // The key is derived from the token, so the same token finds the same identity again.
    const Identity identity{params.text("provider"), sha256(call.socialToken)};
    if (identity.provider != "facebook" && identity.provider != "Google")
        throw Refusal(code::UNKNOWN_ELEMENT, "unknown provider");
    return world.database.transaction([&]() -> std::string {
        const std::optional<std::int64_t> linked = findAccount(world, identity);
        // Without a session a known identity opens its account, and a new one gets a fresh account
        // that it is linked to at once.
        if (call.token.empty()) {
            const std::int64_t account = linked ? *linked : createAccount(world);
            if (!linked) link(world, identity, account);
            return openSession(world, account);
        }
        const std::int64_t account = accountOf(world, call.token);
        // The player was asked which game to go on with and chose the one of this session.
        const bool keepsThisGame = params.has("chosenAccount") && params.text("chosenAccount") == ANONYMOUS;
        // An identity of another account is refused unless the player keeps this game; then link
        // moves it here. One that is new or already linked here passes.
        if (linked && *linked != account && !keepsThisGame)
            throw Refusal(code::IDENTITY_TAKEN, "the identity has another game");
        link(world, identity, account);
        // The session goes on, so the caller gets his own token back.
        return Json{{"accessToken", call.token}}.dump();
    });
}

}

std::int64_t accountOf(World& world, const std::string& token) {
    Rows rows = world.database.query("SELECT account FROM sessions WHERE token = ?", sha256(token));
    // An empty token is refused before the result is even read.
    if (token.empty() || !rows.next()) throw Refusal(code::NO_SESSION, "no session");
    return rows.whole(0);
}

std::string newAnonymousUser(World& world, const Call&) {
    return world.database.transaction([&] {
        const std::int64_t account = createAccount(world);
        // The account's number serves as the key, so no two anonymous players share an identity.
        link(world, {ANONYMOUS, std::to_string(account)}, account);
        return openSession(world, account);
    });
}

std::string login(World& world, const Call& call) {
    const Params params(call.params);
    return params.has("provider") ? loginBySocialNetwork(world, call, params) : loginByEmail(world, params);
}

std::string registerUser(World& world, const Call& call) {
    const Params params(call.params);
    const Identity identity{EMAIL, lowerCase(params.text("email"))};
    const std::string name = readName(params, "username");
    // Hashed before the transaction begins, even if the address then turns out to be taken.
    const std::string hash = hashPassword(params.text("password"));
    return world.database.transaction([&] {
        // Needed because link doesn't fail on a known address: it would point it to the new
        // account.
        if (findAccount(world, identity)) throw Refusal(code::DUPLICATED_USER, "the e-mail address is taken");
        link(world, identity, createAccount(world, name), hash);
        // No session is opened: the player logs in afterwards.
        return std::string(NOTHING);
    });
}

std::string me(World& world, std::int64_t account, const Params&) {
    Json providers = Json::array();
    // An account can have several identities of one provider, one for each token it was linked
    // with; the provider is listed once.
    Rows links = world.database.query("SELECT DISTINCT provider FROM identities WHERE account = ?", account);
    while (links.next())
        providers.push_back(links.text(0));

    Rows rows = world.database.query("SELECT name, lastLogin FROM accounts WHERE id = ?", account);
    rows.next();
    const Json user = {{"user", {{"displayName", rows.text(0)}, {"providers", providers}}},
                       {"lastLogin", isoTime(rows.whole(1))}};
    // The save game is put in as text, within an array, instead of being parsed and written again.
    return withMember(user.dump(), "savegames", "[" + findDocument(world, account) + "]");
}

std::string setDisplayName(World& world, std::int64_t account, const Params& params) {
    const std::string name = readName(params, "displayName");
    world.database.run("UPDATE accounts SET name = ? WHERE id = ?", name, account);
    return Json{{"displayName", name}}.dump();
}

}
