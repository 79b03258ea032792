// uses: backend
//
// Two hundred players at once against the real program on loopback, each through first start, wins, packs and
// versus. Prints how long the answers took and checks every balance at the end.
//
//   bench_backend [PLAYERS] [ROUNDS] [PAUSE]   PAUSE: the mean time between two requests of a player, in ms

#include "backend/Catalogue.h"
#include "tests/backend/Program.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <iostream>
#include <random>
#include <thread>

using backend::Json;
using Clock = std::chrono::steady_clock;

namespace {

constexpr auto HERO = "dovan-1", PACK = "recruits-basic"; // each player sells one and buys the other
constexpr int LEVEL = 4;

const std::filesystem::path SOURCE = VESPARON_SOURCE_DIR;

// What a round leaves in coins.
std::int64_t profit() {
    // Read from the same content that the program is started with, so the expected balance follows
    // the catalogue.
    const backend::Catalogue catalogue{backend::DataFiles{SOURCE / "content" / "data"}};
    // With a sale amount of 50 and a pack at 120, a round would leave 50 * 4 - 120 = 80 coins.
    return catalogue.units.at(HERO).tier.sale.amount * LEVEL - catalogue.packs.at(PACK).price.amount;
}

// One that runs now.
std::string versusEvent() {
    const auto now = std::chrono::system_clock::to_time_t(std::chrono::system_clock::now());
    // Two events share the week, and this moment parts them. A visitor asks once, before his
    // rounds, so his victories all count for one ranking.
    return now < backend::EventWeek::at(now).date("@120") ? "vey-dock-brawl" : "vey-night-watch";
}

// Plays like the game does, and remembers how long it waited.
class Visitor {
public:
    // The distribution takes a rate, the inverse of the mean: 100 ms become 0.01. The lower bound
    // avoids a division by zero when no pause is wanted. The number seeds the generator, so a
    // player draws the same pauses in each run.
    Visitor(Player player, int number, double pause)
        : _player(std::move(player)), _random(static_cast<unsigned>(number)),
          _pause(1 / std::max(pause, 1e-3)), _isPaced(pause > 0) {}

    void play(int rounds, const Json& clientData) {
        // The order matters: the session comes first, then the save game, whose id the player
        // needs from then on.
        ask("users/newAnonymousUser");
        ask("users/me");
        const Json game = ask("savegames/createSavegame");
        _player.savegame = game["_id"];
        ask("savegames/consumeRewards", {{"rewards", {game["rewards"][0]["_id"]}}});
        const Json saved = {{"savegame", {{"clientData", clientData}}}};
        ask("savegames/save", saved);

        const std::string event = versusEvent();
        for (int round = 0; round < rounds; ++round) {
            ask("game/resolveGame", win("vey-1-1", round));
            // The same victory with the same round number. It must not count twice, as check
            // expects numCompleted to equal the rounds.
            if (round % 5 == 0) ask("game/resolveGame", win("vey-1-1", round)); // as after a lost answer
            ask("savegames/save", saved);
            ask("game/sellHero", {{"heroKey", HERO}, {"heroLevel", LEVEL}});
            ask("purchases/purchase", {{"keyItem", PACK}});
            const Json bought = ask("savegames/save", saved);
            // The pack just bought is the last in the answer. It is opened in even rounds and kept
            // in odd ones, so 7 rounds leave 3 packs.
            if (round % 2 == 0) ask("game/consumePacket", {{"packetId", bought["packets"].back()["_id"]}});
            // The victory that follows clears the rival, so the next one is free and no price for
            // a change enters the balance.
            ask("game/getPVPEventRival", {{"eventKey", event}});
            ask("game/resolveGame", versusWin(event));
            ask("rankings/rankingWithTarget", {{"stageType", "eventspvp"},
                                               {"eventKey", event},
                                               {"numElemsRanking", 20},
                                               {"numElemsTarget", 10},
                                               {"numElemsTop", 20}});
        }
        // Reached only if no request threw; otherwise isRight stays false and the player counts as
        // wrong.
        isRight = check(_player.document(), rounds, clientData);
    }

    std::vector<double> waits; // milliseconds
    bool isRight = false;

private:
    Json ask(const std::string& action, Json params = Json::object()) {
        // The pause lies before the clock starts, so it isn't part of the measured wait.
        if (_isPaced) std::this_thread::sleep_for(std::chrono::duration<double, std::milli>(_pause(_random)));
        const auto start = Clock::now();
        Json result = _player.get(action, std::move(params));
        waits.push_back(std::chrono::duration<double, std::milli>(Clock::now() - start).count());
        return result;
    }

    static bool check(const Json& game, int rounds, const Json& clientData) {
        int points = 0;
        // Repeats the server's rule for points: 3 rounds give 10 + 15 + 20 = 45, and 10 rounds
        // give 320, the last two at the limit of 50.
        for (int won = 0; won < rounds; ++won)
            points += std::min(10 + 5 * won, 50);
        const Json& versus = game["events"].front();
        // The game begins with 500 coins, and each round adds its profit. A victory counted twice
        // or a sale lost shows up here.
        return game["campaign"]["vey"]["vey-1"]["vey-1-1"]["numCompleted"] == rounds &&
               game["coins"]["coins"] == 500 + rounds * profit() &&
               game["packets"].size() == static_cast<std::size_t>(rounds / 2) &&
               versus["rankingPoints"] == points && versus["numRivals"] == rounds &&
               game["clientData"] == clientData;
    }

    Player _player;
    std::mt19937 _random;
    std::exponential_distribution<> _pause;
    bool _isPaced;
};

// Needs a sorted list that isn't empty. The position is rounded down: of 4 values the median is
// the second.
double at(const std::vector<double>& sorted, double part) {
    return sorted[static_cast<std::size_t>(part * static_cast<double>(sorted.size() - 1))];
}

}

int main(int count, char** arguments) {
    // A text that is no number reads as 0 and is raised to 1.
    const int players = count > 1 ? std::clamp(std::atoi(arguments[1]), 1, 400) : 200;
    const int rounds = count > 2 ? std::clamp(std::atoi(arguments[2]), 1, 100) : 10;
    // With 0 or less the players don't pause at all.
    const double pause = count > 3 ? std::atof(arguments[3]) : 100;

    const std::filesystem::path storage =
        std::filesystem::temp_directory_path() / ("bench-" + backend::randomId());
    const Json clientData =
        Json::parse(std::ifstream(SOURCE / "backend" / "players" / "begun.json"))["clientData"];
    // Declared outside the block so that the waits and results outlive the program and the
    // threads.
    std::vector<Visitor> visitors;
    std::atomic failures = 0;
    const auto start = Clock::now();
    {
        Program program(SOURCE / "content", storage);
        // All visitors are in place before the first thread starts: a growing vector would move
        // those that threads already refer to.
        for (int i = 0; i < players; ++i)
            visitors.emplace_back(program.newPlayer(), i, pause);
        // Declared after the program and so destroyed before it: the threads are joined while the
        // program can still answer.
        std::vector<std::jthread> threads;
        for (Visitor& visitor : visitors)
            threads.emplace_back([&] {
                // An exception that left the thread would end the whole process. The first one is
                // printed; the others show in the count of right save games.
                try {
                    visitor.play(rounds, clientData);
                } catch (const std::exception& error) {
                    if (++failures == 1) std::cerr << error.what() << std::endl;
                }
            });
    }
    // Includes starting and ending the program and creating the players, so the rate comes out a
    // little lower than that of the requests alone.
    const double seconds = std::chrono::duration<double>(Clock::now() - start).count();
    std::filesystem::remove_all(storage);
    std::filesystem::remove(storage.string() + ".log");

    std::vector<double> waits;
    for (const Visitor& visitor : visitors)
        waits.insert(waits.end(), visitor.waits.begin(), visitor.waits.end());
    std::sort(waits.begin(), waits.end());
    const auto right =
        std::count_if(visitors.begin(), visitors.end(), [](const Visitor& one) { return one.isRight; });
    std::printf("%d players, %zu requests in %.1f s: %.0f a second\n", players, waits.size(), seconds,
                static_cast<double>(waits.size()) / seconds);
    std::printf("answers: median %.2f ms, 99 %% within %.2f ms, worst %.2f ms\n", at(waits, 0.5),
                at(waits, 0.99), waits.back());
    std::printf("save games that hold exactly what was played: %ld of %d\n", static_cast<long>(right),
                players);
    // Succeeds only if every player's save game is right, whatever the times were.
    return right == players ? 0 : 1;
}
