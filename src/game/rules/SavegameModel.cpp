/*
 * Prepares a new save so that the player starts with units. Once the base has set up the save,
 * rewards are collected, then heroes recruited, the team chosen, ships recruited and ships
 * selected. Each step starts the next through its success callback, and an error ends the chain in
 * onError.
 */
#include "game/rules/SavegameModel.h"

#include "engine/registry/KXGEModelContainer.h"
#include "game/rules/GameManager.h"
#include "game/rules/save/SavegameDocument.h"

namespace {

constexpr std::size_t MAX_SELECTED_HEROES = 3;

}

std::unique_ptr<KXGESavegameDocument> SavegameModel::documentFactory() const {
    return std::make_unique<SavegameDocument>();
}

void SavegameModel::initializeSavegame(Callback<> onComplete, Callback<> onError) {
    KXGESavegameModel::initializeSavegame(
        [=, self = shared(this)] { self->recruitFirstUnits(onComplete, onError); }, onError);
}

// Each step saves, so the next one reads the client data anew.
void SavegameModel::recruitFirstUnits(const Callback<>& onComplete, const Callback<>& onError) {
    const auto rules = getModel<GameManager>();
    // The steps are written last to first, because each one captures a copy of the step that
    // follows it. Holding self keeps the model alive until the callbacks have run.
    const auto selectShips = [=, self = shared(this)] {
        for (const std::string& ship : self->clientData().shipsId())
            rules->setSelectedShip(ship, {}, {}, false);
        onComplete();
    };
    const auto recruitShips = [=, self = shared(this)] {
        auto team = self->clientData().heroesId();
        // Five heroes are cut to the first three; two stay two, as resize() must not add empty
        // ids.
        team.resize(std::min(team.size(), MAX_SELECTED_HEROES));
        rules->setSelectedHeroes(team, {}, {}, false);
        rules->addShipsToTemplate(self->clientData().pendingShipsIds(), selectShips, onError, false);
    };
    const auto recruitHeroes = [=, self = shared(this)] {
        rules->addHeroesToTemplate(self->clientData().pendingHeroesId(), recruitShips, onError, false);
    };
    rules->consumeCurrentRewards(recruitHeroes, onError);
}
