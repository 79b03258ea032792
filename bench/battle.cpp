// uses: development
//
// Whole battles.
//
//   bench_battle [BATTLES]
//       Computers fight without a display, so many battles of each kind, at random levels and with all kinds
//       of powers: how long each takes, who wins, in how many turns, and whether one hangs.
//   bench_battle frames [SECONDS]
//       A battle of heroes is played and drawn with all its effects: what each frame takes.
//
// Times are those of the processor, all threads together, and one core does the drawing: other programs and
// the number of cores hardly count.

#include "development/LocalBackend.h"
#include "development/ScreenOpener.h"
#include "game/catalogue/ScreensIds.h"
#include "game/main/Main.h"
#include "tests/game/battle/ComputersBattle.h"

#include <GLES3/gl3.h>

#include <ctime>
#include <iostream>

namespace {

double percentile(const std::vector<double>& sorted, double share) {
    return sorted[std::min(sorted.size() - 1, std::size_t(share * double(sorted.size())))];
}

void print(const char* what, std::vector<double> values, const char* unit) {
    std::ranges::sort(values);
    std::cout << what << ": median " << percentile(values, 0.5) << unit << ", 99 of 100 below "
              << percentile(values, 0.99) << unit << ", most " << values.back() << unit << '\n';
}

double processorMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double millisecondsOf(const std::function<void()>& work) {
    const double begun = processorMilliseconds();
    work();
    return processorMilliseconds() - begun;
}

/// The number of those that hang.
template <class Kind>
int fight(const char* kind, int battles) {
    BattleOfComputers<Kind> battle(VESPARON_SOURCE_DIR);
    std::vector<double> milliseconds, turns, seconds;
    int wins = 0, hanging = 0;
    for (int number = 0; number < battles; ++number) {
        seedChance(std::uint64_t(number));
        Random::shared().setSeed(number);
        milliseconds.push_back(millisecondsOf([&] {
            battle.start(battle.drawTeam(), battle.drawTeam("-rival"));
            KXGlobalModel::instance().engineAI()->difficultyLevel = randomInteger(0, 4);
            hanging += !battle.playToTheEnd(randomInteger(0, 4));
        }));
        const GameRecord& record = *battle.controller->model()->record;
        wins += battle.controller->hasWon;
        turns.push_back(record.turnUserCounter);
        seconds.push_back(record.secondsPlayed);
        battle.controller->dispose();
    }
    std::cout << battles << " battles of " << kind << ", " << wins << " won by the player's side, " << hanging
              << " hanging\n";
    print("time", milliseconds, " ms");
    print("turns of the player", turns, "");
    print("length without displays", seconds, " s");
    return hanging;
}

int measureFrames(double seconds) {
    setenv("LP_NUM_THREADS", "0", true); // the software renderer's own
    constexpr double FRAME = 1000.0 / 60;
    using runtime::StartOptions;
    const auto application = make<runtime::Application>(
        StartOptions{.display = StartOptions::Display::OFFSCREEN, .width = 640, .height = 1136});
    const development::LocalBackend backend(*application, "rich");
    bool hasBegun = false;
    const Table parameters = {{"seed", "7"}, {"computer", "4"}, {"energy", "40"}};
    const auto game = make<Main>([&] {
        return make<development::ScreenOpener>(ScreensIds::GAME_CHARACTER, parameters,
                                               [&hasBegun] { hasBegun = true; });
    });
    while (!hasBegun)
        application->step(FRAME);
    std::vector<double> frames;
    for (double time = 0; time < seconds; time += FRAME / 1000)
        frames.push_back(millisecondsOf([&] {
            application->step(FRAME);
            glFinish(); // else the drawing piles up
        }));
    print("frames", frames, " ms");
    application->exit();
    return 0;
}

}

int main(int count, char** arguments) {
    const std::string first = count > 1 ? arguments[1] : "1000";
    if (first == "frames") return measureFrames(count > 2 ? std::atof(arguments[2]) : 60);
    const int battles = std::atoi(first.c_str());
    const int hanging = fight<CharacterGameController>("heroes", battles) +
                        fight<StarshipGameController>("ships", battles) +
                        fight<DiplomacyGameController>("words", battles);
    return hanging == 0 ? 0 : 1;
}
