// uses: development
//
// All screens, one after the other, as a player who owns everything.
//
//   bench_screens [CHANGES]
//       How long each takes to open, and what its frames take from then on; then memory over so many changes.
//   bench_screens SCREEN...
//       Only these, as "vesparon --help" lists them.
//
// Times are those of the processor, as in bench_battle.

#include "bench/Measure.h"
#include "development/OpenedScreen.h"
#include "development/ScreenOpener.h"
#include "engine/gui/KXGEPopupManager.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/main/Main.h"
#include "game/main/ScreenTable.h"
#include "localbackend/LocalBackend.h"
#include "platform/lattice/Graphics.h"

#include <cstdio>
#include <malloc.h>

namespace {

constexpr int MOST_FRAMES = 1200; // until a screen is open

/// Seconds of work, apart from the drawing: files are read as fast as the machine can, not one a frame as
/// here.
double workUntil(runtime::Application& application, const bool& hasHappened) {
    lattice::Graphics::setWatched(false);
    double milliseconds = 0;
    for (int frame = 0; !hasHappened && frame < MOST_FRAMES; ++frame)
        milliseconds += frameMilliseconds(application);
    lattice::Graphics::setWatched(true);
    return milliseconds / 1000;
}

double megabytesInUse() {
    const auto memory = mallinfo2();
    return double(memory.uordblks + memory.hblkhd) / (1 << 20); // the latter holds the pictures
}

class Screens {
public:
    Screens() : _backend(*_application, "rich") {
        _game = make<Main>([this] {
            return make<development::ScreenOpener>(ScreensIds::MAIN_MENU, Table(),
                                                   [this] { _isLoaded = true; });
        });
        workUntil(*_application, _isLoaded);
        const auto screens = getModel<ScreenManager>();
        screens->addEventListener(ScreenManager::SCREEN_LOADED_EVENT, screens.get(),
                                  [this] { _isLoaded = true; });
        screens->addEventListener(ScreenManager::SCREEN_SHOWN_EVENT, screens.get(),
                                  [this] { _isShown = true; });
        workUntil(*_application, _isShown);
    }
    ~Screens() { _application->exit(); }

    /// Gives the seconds of work until it begins to enter.
    double open(const std::string& id) {
        _isLoaded = _isShown = false;
        getModel<ScreenManager>()->showScreenByBundleMVC(development::openedScreen(id, {}));
        const double seconds = workUntil(*_application, _isLoaded);
        workUntil(*_application, _isShown);
        return seconds;
    }

    std::vector<double> play(double seconds) {
        std::vector<double> frames;
        for (double time = 0; time < seconds * 1000; time += FRAME)
            frames.push_back(frameMilliseconds(*_application));
        return frames;
    }

    /// What pops up over a screen would be measured with it.
    void closePopups() {
        constexpr int LATEST = 60; // frames
        for (int frame = 0; frame < LATEST; ++frame) {
            KXGEPopupManager::get().disposeAll();
            _application->step(FRAME);
        }
    }

private:
    std::shared_ptr<runtime::Application> _application = startOffscreen();
    LocalBackend _backend;
    std::shared_ptr<Main> _game;
    bool _isLoaded = false, _isShown = false;
};

/// Pages are no screens of their own. The menu comes last, since it is open at first.
std::vector<std::string> screenIds() {
    std::vector<std::string> ids = ScreenTable::ids();
    std::erase_if(ids, [](const std::string& id) {
        return id == ScreensIds::LOGIN || id == ScreensIds::MAIN_MENU ||
               development::openedScreen(id, {})->screenId != id;
    });
    ids.push_back(ScreensIds::MAIN_MENU);
    return ids;
}

void measure(Screens& screens, const std::string& id) {
    const double seconds = screens.open(id);
    screens.closePopups();
    std::printf("%-28s opens after %.2f s of work, ", id.c_str(), seconds);
    printFrames(screens.play(2));
}

}

int main(int count, char** arguments) {
    Screens screens;
    if (count > 1 && !std::isdigit(*arguments[1])) {
        for (int i = 1; i < count; ++i)
            measure(screens, arguments[i]);
        return 0;
    }
    const int changes = count > 1 ? std::atoi(arguments[1]) : 100;
    const std::vector<std::string> ids = screenIds();
    for (const std::string& id : ids)
        measure(screens, id);
    for (int change = 1; change <= changes; ++change) {
        screens.open(ids[std::size_t(change) % ids.size()]);
        if (change % 20 == 0) std::printf("%d changes: %.1f MB in use\n", change, megabytesInUse());
    }
    return 0;
}
