#pragma once

#include "engine/models/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// The rules of everything that changes a player's save game.
class GameManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::GAME_MANAGER;
    using Ids = std::vector<std::string>;

    /// An owned hero's or ship's health with what has healed since it was stored; 0 for an unknown one.
    virtual int getHeroHealthUpdated(std::string_view heroId) = 0;
    /// Collects every waiting reward. Its units join the roster or become cards.
    virtual void consumeCurrentRewards(Callback<> onSuccess, Callback<std::string> onError = {}) = 0;
    /// Recruits the units of the cards.
    virtual void addHeroesToTemplate(const Ids& pendingHeroesIds, Callback<> onSuccess,
                                     Callback<std::string> onError, bool remoteSync = true) = 0;
    virtual void addShipsToTemplate(const Ids& pendingShipsIds, Callback<> onSuccess,
                                    Callback<std::string> onError, bool remoteSync = true) = 0;
    /// The teams that fight, one for each generation among the heroes.
    virtual void setSelectedHeroes(const Ids& selectedIDs, Callback<> onSuccess,
                                   Callback<std::string> onError, bool remoteSync = true) = 0;
    virtual void setSelectedShip(const std::string& shipID, Callback<> onSuccess,
                                 Callback<std::string> onError, bool remoteSync = true) = 0;
};
