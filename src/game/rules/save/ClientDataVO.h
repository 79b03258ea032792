#pragma once

#include "engine/models/save/KXGEClientDataVO.h"
#include "game/rules/vos/PendingShipVO.h"
#include "game/rules/vos/ShipVO.h"

/// Adds ships, and one selection for each generation and kind of battle. Generations are "vey" and "zor"; an
/// empty one stands for all units where a list is asked for.
class ClientDataVO : public KXGEClientDataVO {
public:
    Dictionary<int> shipLevel{{"vey", 0}, {"zor", 0}}; // the highest of each generation, for the back end
    Dictionary<int> characterLevel{{"vey", 0}, {"zor", 0}};
    Dictionary<int> diplomacyLevel{{"vey", 0}, {"zor", 0}};
    Dictionary<std::vector<std::string>> selectedHeroesIdForBattle{{"vey", {}}, {"zor", {}}};
    Dictionary<std::string> selectedShipId;
    Dictionary<std::string> selectedHeroForDiplomacyId;
    std::string seletedGenerationOnStart; // none until the player has chosen
    bool generationLocked = true;
    Dictionary<Dictionary<int>> energyPanelUse{{"character", {{"show", 0}, {"execute", 0}}},
                                               {"starship", {{"show", 0}, {"execute", 0}}}};
    Dictionary<bool> userActionsExecuted;
    bool nickNameChanged = false;
    std::vector<ShipVOPtr> ships;
    std::vector<PendingShipVOPtr> pendingShips;
    double lastRepairUpdateTimestamp = 0;

    std::vector<double*> clocks() override {
        return {&lastHealthUpdateTimestamp, &lastDrinksUpdateTimestamp, &lastRepairUpdateTimestamp};
    }

    // Ships
    std::vector<std::string> shipsId() const { return mapped(ships, &ShipVO::id); }
    ShipVOPtr getShip(std::string_view shipID) const { return findBy(ships, &ShipVO::id, shipID); }
    std::vector<ShipVOPtr> getShipsByGeneration(std::string_view generation) const;

    std::vector<std::string> pendingShipsIds() const { return mapped(pendingShips, &PendingShipVO::id); }

    // The game has no use for these: its rules find and change both through Rosters::ships().
    ShipVOPtr getShipByTemplateID(std::string_view templateID) const;
    bool setShip(std::string_view shipID, const Value& params);
    bool removeShip(std::string_view shipID) { return removeBy(ships, &ShipVO::id, shipID); }
    PendingShipVOPtr getPendingShip(std::string_view cardID) const;
    bool isPendingShipByTemplateID(std::string_view shipTemplateID) const;
    /// The card with this id or, failing that, the first one of the template with this id.
    void removePendingShip(std::string_view cardOrTemplateID);
    void removePendingShipByTemplateID(std::string_view shipTemplateID);

    // Selections
    /// The team of the last hero's generation.
    bool selectHeroes(const std::vector<std::string>& heroIDs) override;
    std::vector<KXGEHeroVOPtr> getSelectedHeroesForBattle(std::string_view generation) const;
    bool selectShip(std::string_view shipID);
    void setSelectedShip(const ShipVO& ship);
    void unSelectShip(std::string_view generation);
    const std::string& getSelectedShipId(std::string_view generation) const;
    ShipVOPtr getSelectedShip(std::string_view generation) const {
        return getShip(getSelectedShipId(generation));
    }
    std::vector<ShipVOPtr> getUnselectedShips(std::string_view generation) const;
    bool selectHeroForDiplomacy(std::string_view heroID);
    KXGEHeroVOPtr getSelectedHeroForDiplomacy(std::string_view generation) const;
    std::vector<KXGEHeroVOPtr> getHeroesForCampaign(std::string_view campaignId) const;

    // The game has no use for these: before a battle it offers getHeroesForCampaign().
    std::vector<KXGEHeroVOPtr> getUnselectedHeroesForCharacters(std::string_view generation) const;
    std::vector<KXGEHeroVOPtr> getUnselectedHeroForDiplomacy(std::string_view generation) const;

    // The generation that the player didn't choose stays locked at first
    bool isCampaignSelectedOnStart() const { return !seletedGenerationOnStart.empty(); }
    bool isHeroLockedByGeneration(const KXGEHeroTemplate& hero) const;
    std::vector<KXGEHeroVOPtr> getHeroesUnlocked() const; // the highest level first
    std::vector<ShipVOPtr> getShipsUnlocked() const;
    std::vector<KXGEPendingHeroVOPtr> getPendingHeroesUnlocked() const;
    std::vector<PendingShipVOPtr> getPendingShipsUnlocked() const;

    // Crew and weapons. Free places are the rules' concern.
    void addHeroToShip(std::string_view shipId, std::string_view heroTemplateId);
    void removeHeroFromShip(std::string_view shipId, std::string_view heroId);
    std::vector<KXGEHeroVOPtr> getHeroesForShip(std::string_view shipId) const;
    /// Without those aboard it already.
    std::vector<KXGEHeroVOPtr> getHerosAvailableForShip(std::string_view shipId) const;
    void addItemToShip(std::string_view shipId, const std::string& itemId);
    void removeItemFromShip(std::string_view shipId, std::string_view itemId);
    std::vector<ItemVOPtr> getWeaponItemsAvailableForShipByGeneration(std::string_view generation) const;

    // The game has no use for these: a ship is offered the weapons of its generation.
    std::vector<ItemVOPtr> getItemsAvailableForShip() const;
    std::vector<ItemVOPtr> getWeaponItemsAvailableForShipByRace(std::string_view race) const;

    // Counters of the energy panels ("character" or "starship") and things that happen once
    int getEnergyPanelNumShowed(std::string_view gameType) const { return energyPanelUse[gameType]["show"]; }
    int getEnergyPanelNumExecute(std::string_view gameType) const {
        return energyPanelUse[gameType]["execute"];
    }
    void addEnergyPanelShow(const std::string& gameType);
    void addEnergyPanelExecution(const std::string& gameType);
    void resetEnergyPanelShowed(const std::string& gameType);
    bool isUserActionExecuted(std::string_view key) const { return userActionsExecuted[key]; }
    void setUserActionExecuted(const std::string& key, bool value = true) {
        userActionsExecuted.set(key, value);
    }
    bool isEventsUnlockedShowedMessage() const { return isUserActionExecuted(EVENTS_UNLOCKED_SHOWED); }
    void setEventsUnlockedShowedMessage() { setUserActionExecuted(EVENTS_UNLOCKED_SHOWED); }

    /// What is stored as it stands, besides the engine's share.
    static const Fields<ClientDataVO> FIELDS;

private:
    static constexpr const char* EVENTS_UNLOCKED_SHOWED = "eventsPVPUnlockedShowedMessage";

    std::vector<ItemVOPtr>
    weapons(const std::function<bool(const ItemVO& item, const std::string& race)>& test) const;
    void setEnergyPanelUse(const std::string& gameType, const std::string& counter, int value);
};
using ClientDataVOPtr = std::shared_ptr<ClientDataVO>;
