#pragma once

#include "game/catalogue/Constants.h"
#include "localbackend/LocalBackend.h"
#include "tests/game/SaveGameDoubles.h"

/// The game as it is, up to the back end that it starts itself.
struct LocalBackendTest : SaveGameTest {
    LocalBackend backend{*application};
    std::shared_ptr<KXGEKestrova> client;

    LocalBackendTest() { restart(); }
    ~LocalBackendTest() override { runtime::Settings::load(""); }

    void restart() {
        client = make<KXGEKestrova>(
            make<ServiceRequest>(Constants::KESTROVA_PROYECT, Constants::KESTROVA_PRIVATE_KEY(),
                                 Constants::KESTROVA_URL(), Constants::KESTROVA_VERSION));
        KXGEModelContainer::instance().setModel(Kestrova::KEY, client);
        savegames = make<SavegameModel>();
        KXGEModelContainer::instance().setModel(SavegameModel::KEY, savegames);
    }

    /// Runs the game until the call has answered. Gives the code of a failure, which may be empty, or "ok".
    template <class Call>
    std::string outcome(Call call) {
        std::vector<std::string> answers;
        call([&] { answers.push_back("ok"); }, [&](const std::string& code) { answers.push_back(code); });
        for (int i = 0; i < 5000 && answers.empty(); ++i)
            application->step(1);
        application->step(1);
        return answers.empty() ? "no answer" : join(answers, " and ");
    }
};
