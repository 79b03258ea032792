#pragma once

#include "game/rules/templates/ShipTemplate.h"
#include "game/rules/vos/HeroVO.h"
#include "game/rules/vos/ItemVO.h"

/// A starship: a unit whose health is its hull, with a shield, a crew and weapons.
class ShipVO : public HeroVO {
public:
    explicit ShipVO(ShipTemplatePtr shipTemplate) : HeroVO(std::move(shipTemplate)) {}

    std::vector<KXGEHeroVOPtr> crew; // an owned ship's are the very units of the roster
    Dictionary<ItemVOPtr> items;     // by item id
    List unknownItems;               // as they are stored: the data files lack them

    ShipTemplatePtr getShipTemplate() const { return std::static_pointer_cast<ShipTemplate>(heroTemplate()); }
    bool mirroredVersion() const { return getShipTemplate()->mirroredVersion; }

    int currentShield() const { return _currentShield; }
    /// May go below 0: a battle takes from the hull what the shield couldn't stop.
    void setCurrentShield(int points) { _currentShield = std::min(points, maxShield()); }
    int maxShield() const { return getShipTemplate()->maxShieldForLevel(currentLevel()); }
    int resgerationShield() const { return getShipTemplate()->regenerationShieldForLevel(currentLevel()); }

    int getMaxSlotsCrew() const { return getShipTemplate()->maxSlotsCrew; }
    int getMaxSlotsItems() const { return getShipTemplate()->maxSlotsItem; }
    /// The step that the ship's level has reached, and the one that comes next. Either may be missing.
    SlotStretchTemplatePtr getCurrentSlotStretch() const;
    SlotStretchTemplatePtr getNextSlotStretch() const;
    ItemStretchTemplatePtr getCurrentItemStretch() const;
    ItemStretchTemplatePtr getNextItemStretch() const;
    int getCurrentNumberSlotsCrewAvailable() const;
    int getCurrentNumberSlotsItemAvailable() const;
    bool hasCompartmentSlotsAvailable() const;

    int getTotalItemsAdded() const;
    KXGEHeroVOPtr getHeroInCrew(std::string_view heroID) const {
        return findBy(crew, &KXGEHeroVO::id, heroID);
    }

    /// With crew and weapons.
    int totalDamageForType(const std::string& type) const;
    std::vector<KXGEGemDamageVO> totalDamagePerGems() const;

    /// Leaves each crew member the share of health that the ship has left.
    void adjustShipCrewHPAtEndOfGame();

    /// For setting them by name. What is stored is told by SavegameDocument.
    static const Fields<ShipVO> FIELDS;

private:
    int _currentShield = 0;
};
using ShipVOPtr = std::shared_ptr<ShipVO>;
