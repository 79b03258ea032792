/*
 * Plays the client's side of the protocol for the tests. ask() builds the request, signs it and
 * hands it to the Send function, which decides whether it goes to an API object in the same
 * process or over HTTP. A token in a successful answer is kept and used from the next request on.
 * get() and code() wrap ask() for requests that must succeed and for those that should be refused.
 * The functions below the class build common parameters.
 */
#pragma once

#include "backend/Crypto.h"
#include "backend/Json.h"

#include <functional>
#include <openssl/evp.h>

// A player's client: signs requests and remembers session and save game.
class Player {
public:
    using Json = backend::Json;
    // Takes "data", "hash" and "access_token"; gives the answer's text, or nothing for a refused signature.
    using Send =
        std::function<std::optional<std::string>(const std::string&, const std::string&, const std::string&)>;

    explicit Player(Send send) : _send(std::move(send)) {}

    // The action is written as "game/sellHero". Answers {"success"} or {"error"}; null without an answer.
    Json ask(const std::string& action, Json params = Json::object(), const std::string& socialToken = "") {
        const std::size_t slash = action.find('/');
        Json request = {{"controller", action.substr(0, slash)}, {"action", action.substr(slash + 1)}};
        if (!token.empty()) request["accessToken"] = token;
        // A caller who names a save game himself keeps his choice.
        if (!savegame.empty() && !params.contains("savegameId")) params["savegameId"] = savegame;
        params["version"] = nullptr;
        params["lang"] = "en";
        request["params"] = std::move(params);

        // The token counts towards the signature, so it has to be the same one that went into the
        // request above.
        const std::string signedText = action.substr(0, slash) + action.substr(slash + 1) + token;
        const auto text =
            _send(base64(request.dump()), backend::signature("localdevelkeys", signedText), socialToken);
        // A refused signature gives null, which contains no "success": get() then throws.
        if (!text) return nullptr;
        Json answer = Json::parse(*text);
        const Json& result = backend::member(answer, "success");
        // Answers without a token leave the present session as it is.
        if (result.contains("accessToken")) token = result["accessToken"];
        return answer;
    }

    // For requests that have to succeed.
    Json get(const std::string& action, Json params = Json::object()) {
        Json answer = ask(action, std::move(params));
        if (!answer.contains("success")) throw std::runtime_error(action + ": " + answer.dump());
        return answer["success"];
    }

    // The code of a refusal; empty after a success.
    std::string code(const std::string& action, Json params = Json::object()) {
        const Json answer = ask(action, std::move(params));
        return backend::text(backend::member(answer, "error"), "code");
    }

    // What the game does at its very first start.
    void start() {
        get("users/newAnonymousUser");
        // The order matters: the first answer brings the token this request needs, and collect()
        // can't name the save game before its id is stored.
        const Json game = get("savegames/createSavegame");
        savegame = game["_id"];
        collect();
    }

    Json document() { return get("savegames/get"); }

    // Fetches the document first, because rewards are consumed by their ids; with no rewards the
    // list sent is empty.
    Json collect() {
        Json ids = Json::array();
        const Json game = document();
        for (const Json& reward : game["rewards"])
            ids.push_back(reward["_id"]);
        return get("savegames/consumeRewards", {{"rewards", ids}});
    }

    // Open to the tests, which swap token and save game to ask in another's name or without a
    // session.
    std::string token;
    std::string savegame;

private:
    static std::string base64(const std::string& text) {
        // Four characters for each three bytes begun, and one for the zero that EVP_EncodeBlock
        // appends: 4 bytes need 8 + 1. It returns the length without that zero, to which the
        // string is then cut.
        std::string encoded((text.size() + 2) / 3 * 4 + 1, '\0');
        encoded.resize(static_cast<std::size_t>(EVP_EncodeBlock(
            reinterpret_cast<unsigned char*>(encoded.data()),
            reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()))));
        return encoded;
    }

    Send _send;
};

// Cuts the keys out of the chapter's: "vey-1-1" gives campaign "vey" and act "vey-1". So the
// campaign must have three letters and the act one digit. winsBefore is the count before this win.
inline backend::Json win(const std::string& chapter, int winsBefore) {
    return {{"stageType", "campaign"},
            {"campaignKey", chapter.substr(0, 3)},
            {"actKey", chapter.substr(0, 5)},
            {"chapterKey", chapter},
            {"isWinner", 1},
            {"numCompleted", winsBefore},
            {"noDailyReward", false}};
}

// Leaves out the save game's id, which ask() adds beside it.
inline backend::Json saveOf(const backend::Json& clientData) {
    return {{"savegame", {{"clientData", clientData}}}};
}

inline backend::Json versusWin(const std::string& event) {
    return {{"stageType", "eventspvp"},
            {"eventKey", event},
            {"isWinner", 1},
            {"giveUp", 0},
            {"userRes", 0},
            {"rivalRes", 0},
            {"noDailyReward", true}};
}
