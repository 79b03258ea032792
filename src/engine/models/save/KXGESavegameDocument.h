#pragma once

#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESaveGameVO.h"

/// The save game as the back end sends it and the device stores it. What names a template that the data files
/// lack is out of play, but a player's units, cards and weapons come back with it.
class KXGESavegameDocument {
public:
    virtual ~KXGESavegameDocument() = default;

    KXGESaveGameVOPtr read(const Value& document) const;
    /// {"clientData": …}, the only part that the game writes.
    Value write(const KXGESaveGameVO& saveGame) const;

    /// A rival from another player's stored units, at full health.
    KXGERivalPVPEventVOPtr readRival(const Value& rival) const;

protected:
    virtual KXGESaveGameVOPtr savegameFactory() const { return make<KXGESaveGameVO>(); }
    virtual KXGEItemVOPtr itemFactory(const KXGEItemTemplatePtr& itemTemplate, int count) const;
    virtual void readSlots(KXGESaveGameVO& saveGame) const;
    virtual void readClientData(KXGEClientDataVO& clientData, const Value& data) const;
    virtual void writeClientData(const KXGEClientDataVO& clientData, Table& data) const;
    virtual KXGEHeroVOPtr readRivalUnit(const Value& data) const { return readHero(data); }

    /// None when the template is unknown.
    KXGEHeroVOPtr readHero(const Value& data) const;

    // What heroes and ships share: evolutions, experience, health and powers.
    static void readUnit(KXGEHeroVO& unit, const Value& data);
    static TablePtr writeUnit(const KXGEHeroVO& unit);

    /// Units or cards. The reader gives none for an unknown template.
    template <class Record, class Read>
    static void readList(KXGEClientDataVO& clientData, const Value& data, const std::string& name,
                         std::vector<std::shared_ptr<Record>>& records, Read read) {
        data[name].forEach([&](const std::string&, const Value& entry) {
            if (auto record = read(entry))
                records.push_back(std::move(record));
            else
                clientData.unknownEntries.emplace_back(name, entry);
        });
    }
    template <class Record, class Write>
    static Value writeList(const std::vector<std::shared_ptr<Record>>& records, Write write) {
        return toValue(mapped(records, [&](const auto& record) { return Value(write(*record)); }));
    }

private:
    Dictionary<KXGEItemVOPtr> readItems(const Value& data) const;
    std::vector<KXGEEventProgressVOPtr> readEvents(const Value& data) const;
};
