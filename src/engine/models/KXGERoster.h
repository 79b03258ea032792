#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/models/vos/KXGEPendingHeroVO.h"

/// One kind of unit that the player owns, for the rules that serve all kinds: the units themselves and the
/// cards of those that wait to be recruited. It keeps nothing and reads the save game in force at each use.
class KXGERoster {
public:
    /// What has a name of its own for each kind.
    struct Names {
        const char* kit; // the item that heals one unit
        const char* slot;
        const char *kitPacks, *slotPacks; // the store's sections
        int kitPurchase, slotPurchase;    // how the game names the two when it asks whether to buy

        // Achievements
        const char* recruited; // followed by the tier
        const char* sold;
        const char* healed;
        const char* slotBought;

        // Why coins are spent, for the statistics
        const char *levelUp, *upgrade;
    };
    explicit KXGERoster(const Names& ownNames) : names(ownNames) {}
    virtual ~KXGERoster() = default;

    const Names names;

    virtual std::vector<KXGEHeroVOPtr> units() const = 0;
    virtual std::vector<KXGEPendingHeroVOPtr> cards() const = 0;
    virtual int slots() const = 0;
    /// Those that can fight where this one does, which is among them.
    virtual std::vector<KXGEHeroVOPtr> comradesOf(const KXGEHeroVO& unit) const = 0;
    /// Since when the kits have been growing back; 0 when they aren't.
    virtual double& kitClock() const = 0;

    int kits() const;

    /// Nobody owns two units of one template, and a unit has its template's id.
    KXGEHeroVOPtr getUnit(std::string_view id) const { return findBy(units(), &KXGEHeroVO::id, id); }
    KXGEPendingHeroVOPtr getCard(std::string_view id) const {
        return findBy(cards(), &KXGEPendingHeroVO::id, id);
    }
    bool hasCardOf(std::string_view templateId) const {
        return findBy(cards(), &KXGEPendingHeroVO::heroTemplateID, templateId) != nullptr;
    }
    /// Of those that haven't expired.
    int numWaitingCards() const;
    int freeSlots() const { return std::max(0, slots() - static_cast<int>(units().size())); }

    /// A new unit with one power learned.
    virtual void add(const KXGEHeroTemplatePtr& heroTemplate) const = 0;
    virtual void remove(std::string_view id) const = 0;
    virtual void addCard(const KXGEHeroTemplatePtr& heroTemplate, double time) const = 0;
    virtual void removeCard(std::string_view id) const = 0;
    virtual void removeOldestCardOf(std::string_view templateId) const = 0;
    /// The card that is given for a new unit.
    virtual void removeRecruited(const KXGEPendingHeroVO& card) const { removeCard(card.id()); }
    virtual void regenerate(KXGEHeroVO& unit, int points) const {
        unit.setCurrentHP(unit.currentHP() + points);
    }

    // For the statistics
    /// A unit or its card came to the player.
    virtual void reportAdded(const std::string& templateId, const std::string& reason,
                             const Value& source) const = 0;
    virtual void reportLevelUp(const std::string& templateId, int level) const = 0;
    virtual void reportUpgrade(const std::string& templateId, int maxLevel) const = 0;
    virtual void reportPowerRaised(const std::string& templateId, const std::string& powerId,
                                   int level) const = 0;
};
