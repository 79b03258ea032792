#pragma once

#include "engine/models/save/KXGESaveGameVO.h"
#include "game/rules/save/ClientDataVO.h"

class SaveGameVO : public KXGESaveGameVO {
public:
    SaveGameVO() { clientData = make<ClientDataVO>(); }

    int shipSlots = 0;

    ClientDataVO& gameClientData() const { return static_cast<ClientDataVO&>(*clientData); }

    int getAvailableShipSlots() const;
    /// Slots as the player sees them: the units of a locked generation take theirs away unseen.
    int getShipSlotsUnlocked() const;
    int getHeroSlotsUnlocked() const;

    void updateLevel() override;
};
using SaveGameVOPtr = std::shared_ptr<SaveGameVO>;
