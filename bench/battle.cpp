// uses: development
//
// Whole battles.
//
//   bench_battle [BATTLES]
//       Computers fight without a display, so many battles of each kind, at random levels and with all kinds
//       of powers: how long each takes, who wins, in how many turns, and whether one hangs.
//   bench_battle game_character|game_starship|game_diplomacy [SECONDS]
//       A battle is played and drawn with all its effects: what each frame takes, then the same with a popup
//       over it.

#include "bench/Measure.h"
#include "development/ScreenOpener.h"
#include "engine/gui/KXGEPopupManager.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/main/Main.h"
#include "localbackend/LocalBackend.h"
#include "tests/game/battle/ComputersBattle.h"

#include <iostream>

namespace {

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

void measureFrames(const char* kind, double seconds) {
    const auto application = startOffscreen();
    const LocalBackend backend(*application, "rich");
    bool hasBegun = false;
    const Table parameters = {{"seed", "7"}, {"computer", "4"}, {"energy", "40"}};
    const auto game = make<Main>(
        [&] { return make<development::ScreenOpener>(kind, parameters, [&hasBegun] { hasBegun = true; }); });
    while (!hasBegun)
        application->step(FRAME);
    const auto measure = [&] {
        std::vector<double> frames;
        for (double time = 0; time < seconds * 1000; time += FRAME)
            frames.push_back(frameMilliseconds(*application));
        printFrames(frames);
    };
    measure();
    KXGEPopupManager::get().addPopUp(make<PopupInfo>());
    measure();
    application->exit();
}

}

int main(int count, char** arguments) {
    const std::string first = count > 1 ? arguments[1] : "1000";
    const int battles = std::atoi(first.c_str());
    if (!battles) {
        measureFrames(first.c_str(), count > 2 ? std::atof(arguments[2]) : 60);
        return 0;
    }
    const int hanging = fight<CharacterGameController>("heroes", battles) +
                        fight<StarshipGameController>("ships", battles) +
                        fight<DiplomacyGameController>("words", battles);
    return hanging == 0 ? 0 : 1;
}
