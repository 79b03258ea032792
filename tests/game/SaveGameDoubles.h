/*
 * Replaces the back end and the clock, so that a test decides when an answer comes and what time
 * it is. Each call of load is stored with its callback, and nothing happens until the test calls
 * succeed or fail on it. The fixture registers these doubles for the savegame model and takes the
 * clock and the model out of the container at the end.
 */
#pragma once

#include "engine/models/timing/KXGETimingService.h"
#include "engine/server/KXGEKestrova.h"
#include "game/rules/GameManager.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/StatsManager.h"
#include "kestrova/ErrorCode.h"
#include "tests/game/GameTest.h"

/// A back end that answers when the test says so.
struct BackEnd : ServiceRequest {
    struct Request {
        std::string controller, action;
        Value params;
        Callback<Response> answer;

        void succeed(const Value& result = Value::newTable()) const {
            // The result is wrapped under the key "success", as the receiver expects it inside the
            // raw data.
            answer({.success = true, .rawData = Value::newTable({{"success", result}})});
        }
        void fail(const std::string& code = ErrorCode::TRANSFER_ERROR) const { answer({.errorCode = code}); }
    };
    /// A test that waits for what nobody has sent ends with an exception, not with the whole program.
    struct Requests : std::vector<Request> {
        const Request& front() const { return at(0); }
        // On an empty list size() - 1 wraps around to a huge index, for which at throws as well.
        const Request& back() const { return at(size() - 1); }
    };
    Requests requests;

    BackEnd() : ServiceRequest("", "", "", "") {}
    void load(const std::string& section, const std::string& action, Callback<Response> handler,
              const Value& data, const Value&) override {
        requests.push_back({section, action, data, handler});
    }
};

struct StandingClock : KXGETimingService {
    // Moves when a test sets it, and not by itself.
    double time = 1000;
    double getTime() const override { return time; }
};

struct SaveGameTest : GameTest {
    SaveGameTest() {
        auto& container = KXGEModelContainer::instance();
        container.setModel(Kestrova::KEY, make<KXGEKestrova>(backEnd));
        container.setModel(KXGETimingService::KEY, clock);
        container.setModel(StatsManager::KEY, stats);
        // Made here and not with the members below, so that back end, clock and stats are
        // registered before it exists.
        savegames = make<SavegameModel>();
        container.setModel(SavegameModel::KEY, savegames);
    }
    ~SaveGameTest() override {
        backEnd->requests.clear(); // they hold whoever waits for their answers
        auto& container = KXGEModelContainer::instance();
        container.setModel(KXGETimingService::KEY, nullptr); // the game keeps one it finds
        container.setModel(SavegameModel::KEY, nullptr);
    }

    std::shared_ptr<BackEnd> backEnd = make<BackEnd>();
    std::shared_ptr<StandingClock> clock = make<StandingClock>();
    std::shared_ptr<StatsManager> stats = make<StatsManager>();
    std::shared_ptr<SavegameModel> savegames;
};
