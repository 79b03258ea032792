#pragma once

#include "engine/models/timing/KXGETimingService.h"
#include "game/models/GameManager.h"
#include "game/models/SavegameModel.h"
#include "game/models/StatsManager.h"
#include "kestrova/Kestrova.h"
#include "tests/game/GameTest.h"

/// A back end that answers when the test says so.
struct SavegameService : Savegame {
    struct Request {
        std::string action, id;
        Value document;
        Callback<Value> succeed;
        Callback<Response> fail;
    };
    std::vector<Request> requests;

    void create(Callback<Value> onSuccess, Callback<Response> onError) override {
        requests.push_back({"create", "", {}, onSuccess, onError});
    }
    void load(const std::string& id, Callback<Value> onSuccess, Callback<Response> onError) override {
        requests.push_back({"load", id, {}, onSuccess, onError});
    }
    void save(const std::string& id, const Value& savegame, Callback<Value> onSuccess,
              Callback<Response> onError) override {
        requests.push_back({"save", id, savegame, onSuccess, onError});
    }
};

struct BackEnd : Kestrova {
    std::shared_ptr<SavegameService> service = make<SavegameService>();
    SavegamePtr savegame() override { return service; }
};

struct StandingClock : KXGETimingService {
    double time = 1000;
    double getTime() const override { return time; }
};

struct SaveGameTest : GameTest {
    SaveGameTest() {
        auto& container = KXGEModelContainer::instance();
        container.setModel(Kestrova::KEY, backEnd);
        container.setModel(KXGETimingService::KEY, clock);
        container.setModel(StatsManager::KEY, stats);
        savegames = make<SavegameModel>();
        container.setModel(SavegameModel::KEY, savegames);
    }
    // Requests hold whoever waits for their answers.
    ~SaveGameTest() override { backEnd->service->requests.clear(); }

    std::shared_ptr<BackEnd> backEnd = make<BackEnd>();
    std::shared_ptr<StandingClock> clock = make<StandingClock>();
    std::shared_ptr<StatsManager> stats = make<StatsManager>();
    std::shared_ptr<SavegameModel> savegames;
};
