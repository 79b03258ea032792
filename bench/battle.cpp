// uses: development
//
// Battles of heroes.
//
//   bench_battle [BATTLES]   computers fight without a display, at random levels and with all kinds of
//   powers:
//                            how long each takes, who wins, in how many turns, and whether one hangs

#include "tests/game/battle/ComputersBattle.h"

#include <chrono>
#include <iostream>

using Clock = std::chrono::steady_clock;

namespace {

double percentile(const std::vector<double>& sorted, double share) {
    return sorted[std::min(sorted.size() - 1, std::size_t(share * double(sorted.size())))];
}

void print(const char* what, std::vector<double> values, const char* unit) {
    std::ranges::sort(values);
    std::cout << what << ": median " << percentile(values, 0.5) << unit << ", 99 of 100 below "
              << percentile(values, 0.99) << unit << ", most " << values.back() << unit << '\n';
}

}

int main(int count, char** arguments) {
    const int battles = count > 1 ? std::atoi(arguments[1]) : 1000;
    ComputersBattle battle(VESPARON_SOURCE_DIR);
    std::vector<double> milliseconds, turns, seconds;
    int wins = 0, hanging = 0;
    for (int number = 0; number < battles; ++number) {
        seedChance(std::uint64_t(number));
        Random::shared().setSeed(number);
        const auto begun = Clock::now();
        battle.start(ComputersBattle::drawTeam(), ComputersBattle::drawTeam("-rival"));
        KXGlobalModel::instance().engineAI()->difficultyLevel = randomInteger(0, 4);
        hanging += !battle.playToTheEnd(randomInteger(0, 4));
        milliseconds.push_back(std::chrono::duration<double, std::milli>(Clock::now() - begun).count());
        const GameRecord& record = *battle.controller->model()->record;
        wins += battle.controller->hasWon;
        turns.push_back(record.turnUserCounter);
        seconds.push_back(record.secondsPlayed);
        battle.controller->dispose();
    }
    std::cout << battles << " battles, " << wins << " won by the player's side, " << hanging << " hanging\n";
    print("time", milliseconds, " ms");
    print("turns of the player", turns, "");
    print("length without displays", seconds, " s");
    return hanging == 0 ? 0 : 1;
}
