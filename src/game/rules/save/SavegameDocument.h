#pragma once

#include "engine/models/save/KXGESavegameDocument.h"
#include "game/rules/vos/ShipVO.h"

/// Adds ships, their cards and the selections of each generation.
class SavegameDocument : public KXGESavegameDocument {
protected:
    KXGESaveGameVOPtr savegameFactory() const override;
    KXGEItemVOPtr itemFactory(const KXGEItemTemplatePtr& itemTemplate, int count) const override;
    void readSlots(KXGESaveGameVO& saveGame) const override;
    void readClientData(KXGEClientDataVO& clientData, const Value& data) const override;
    void writeClientData(const KXGEClientDataVO& clientData, Table& data) const override;
    KXGEHeroVOPtr readRivalUnit(const Value& data) const override;

private:
    /// None when the template is unknown. Who serves aboard depends on whose ship it is.
    ShipVOPtr readShip(const Value& data, const std::function<KXGEHeroVOPtr(const Value&)>& readMember) const;
    static Value writeShip(const ShipVO& ship);
};
