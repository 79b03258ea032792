/*
 * Lets the engine's roster rules work on both heroes and ships. A shared template reaches the
 * lists, slots and clocks of the current save through pointers to members, and the two structs
 * below add what differs: factories, crews, shields and reports. Rosters hold no units themselves,
 * which is why their methods are const although they change the save. Rosters::of() picks the
 * roster by the type of a template, and one object of each kind serves the whole program.
 */
#include "game/rules/Rosters.h"

#include "engine/models/timing/KXGETimingService.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/AchievementsKeys.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/GlobalData.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/StatsManager.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/rules/vos/HeroVO.h"
#include "platform/core/Chance.h"

namespace {

constexpr auto FIRST_SHIP = "solvanteer-1"; // always knows its first power

// Looked up on each call, so a roster never holds on to the data of a save that has been replaced.
// A save game must be in force.
ClientDataVO& clientData() {
    return getModel<SavegameModel>()->clientData();
}

/// Where the client data keeps one kind of unit.
template <class Unit, class Card>
class Roster : public KXGERoster {
public:
    // Pointers to members name a field, not an address, so they fit whichever save is current.
    // Slots lie in SaveGameVO, the other three in ClientDataVO.
    struct Places {
        std::vector<std::shared_ptr<Unit>> ClientDataVO::*units;
        std::vector<std::shared_ptr<Card>> ClientDataVO::*cards;
        int SaveGameVO::*slots;
        double ClientDataVO::*kitClock;
    };
    Roster(const Names& ownNames, const Places& places) : KXGERoster(ownNames), _places(places) {}

    // A new list of base pointers: adding to it or erasing from it leaves the save alone, but the
    // units in it are the saved ones.
    std::vector<KXGEHeroVOPtr> units() const override { return {ownUnits().begin(), ownUnits().end()}; }
    std::vector<KXGEPendingHeroVOPtr> cards() const override {
        return {ownCards().begin(), ownCards().end()};
    }
    int slots() const override { return (*getModel<SavegameModel>()->saveGame()).*_places.slots; }
    /// Of the same story. Where a unit belongs to none, all others count.
    std::vector<KXGEHeroVOPtr> comradesOf(const KXGEHeroVO& unit) const override {
        // Lower case makes stories match however they are written. The cast is unchecked, so every
        // unit in a roster has to be a HeroVO.
        const auto storyOf = [](const KXGEHeroVO& other) {
            return lowerCase(static_cast<const HeroVO&>(other).generation());
        };
        // The story of the given unit is worked out once, in the capture. The unit itself is not
        // left out if it is in the roster.
        return filtered(units(), [&, story = storyOf(unit)](const KXGEHeroVOPtr& other) {
            return story.empty() || storyOf(*other) == story;
        });
    }
    // A reference into the save, so writing to it changes the stored time.
    double& kitClock() const override { return clientData().*_places.kitClock; }

    void remove(std::string_view id) const override { removeBy(ownUnits(), &KXGEHeroVO::id, id); }
    void removeCard(std::string_view id) const override { removeBy(ownCards(), &KXGEPendingHeroVO::id, id); }
    void removeOldestCardOf(std::string_view templateId) const override {
        removeBy(ownCards(), &KXGEPendingHeroVO::heroTemplateID, templateId); // new ones go to the end
    }

protected:
    std::vector<std::shared_ptr<Unit>>& ownUnits() const { return clientData().*_places.units; }
    std::vector<std::shared_ptr<Card>>& ownCards() const { return clientData().*_places.cards; }
    /// A pack may hold two of a kind. Each is won at a moment of its own, since the id is made from it.
    template <class Template>
    void addCardOf(const std::shared_ptr<Template>& unit, double time) const {
        // Three cards of one template won at 1000 get the times 1000, 1001 and 1002: each try that
        // meets a taken id moves on by one. Without this, a lookup or removal by id could not tell
        // them apart.
        auto card = make<Card>(unit, time);
        while (getCard(card->id()))
            card = make<Card>(unit, ++time);
        ownCards().push_back(card);
    }

private:
    Places _places;
};

// Sets the power at that index to level 1. A unit without powers is left as it is; for others an
// index out of range throws.
void learnOne(const KXGEHeroVO& unit, int power) {
    if (!unit.powers.empty()) unit.powers.at(power)->level = 1;
}
// With four powers the range is 0 to 3. With none it is 0 to 0 instead of reaching −1, and
// learnOne() then ignores the result.
int anyPower(const KXGEHeroVO& unit) {
    return randomInteger(0, std::max(0, static_cast<int>(unit.powers.size()) - 1));
}

struct Heroes : Roster<KXGEHeroVO, KXGEPendingHeroVO> {
    using Roster::Roster;

    void add(const KXGEHeroTemplatePtr& heroTemplate) const override {
        // The factory gives the hero all its powers; one picked at random is then raised to level
        // 1 before the hero joins the save.
        const auto hero = getModel<KXGEHeroFactory>()->createFromTemplateWithAllPowers(heroTemplate, {}, 0);
        learnOne(*hero, anyPower(*hero));
        ownUnits().push_back(hero);
    }
    void remove(std::string_view id) const override {
        // A ship refers to its crew by id, so the hero is taken off every ship as well. Otherwise
        // a ship would keep the id of a hero that is gone.
        Roster::remove(id);
        for (const auto& ship : clientData().ships)
            clientData().removeHeroFromShip(ship->id, id);
    }
    void addCard(const KXGEHeroTemplatePtr& heroTemplate, double time) const override {
        addCardOf(heroTemplate, time);
    }
    // The roster rules call these report methods without knowing the kind of unit; heroes go out
    // as characters, ships through the ship reports of StatsManager.
    void reportAdded(const std::string& templateId, const std::string& reason,
                     const Value& source) const override {
        getModel<StatsManager>()->addCharacter(templateId, reason, source);
    }
    void reportLevelUp(const std::string& templateId, int level) const override {
        getModel<StatsManager>()->levelUpCharacter(templateId, level);
    }
    void reportUpgrade(const std::string& templateId, int maxLevel) const override {
        getModel<StatsManager>()->upgradeCharacter(templateId, maxLevel);
    }
    void reportPowerRaised(const std::string& templateId, const std::string& powerId,
                           int level) const override {
        getModel<StatsManager>()->upgradePowerCharacter(templateId, powerId, level);
    }
};

struct Ships : Roster<ShipVO, PendingShipVO> {
    using Roster::Roster;

    void add(const KXGEHeroTemplatePtr& heroTemplate) const override {
        // The cast is unchecked: only templates of ships may come here, which holds when the
        // roster was chosen with Rosters::of().
        const auto ship = getModel<ShipFactory>()->createFromTemplateWithAllPowers(
            std::static_pointer_cast<ShipTemplate>(heroTemplate), {}, 0);
        // Index 0 is the first power. Every other ship gets one at random, as heroes do.
        learnOne(*ship, heroTemplate->id == FIRST_SHIP ? 0 : anyPower(*ship));
        ownUnits().push_back(ship);
    }
    void addCard(const KXGEHeroTemplatePtr& heroTemplate, double time) const override {
        addCardOf(std::static_pointer_cast<ShipTemplate>(heroTemplate), time);
    }
    void removeRecruited(const KXGEPendingHeroVO& card) const override {
        // The card passed in only tells the template. With cards won at 1000 and 5000, recruiting
        // from the later one removes that of 1000 and leaves the player the one that lasts longer.
        removeOldestCardOf(card.heroTemplateID()); // it would expire first
    }
    void regenerate(KXGEHeroVO& unit, int points) const override {
        // Hull and shield each get the full points, not a share: 5 points add 5 to the health and
        // 5 to the shield.
        KXGERoster::regenerate(unit, points);
        auto& ship = static_cast<ShipVO&>(unit);
        ship.setCurrentShield(ship.currentShield() + points);
    }
    void reportAdded(const std::string& templateId, const std::string& reason,
                     const Value& source) const override {
        getModel<StatsManager>()->addShip(templateId, reason, source);
    }
    void reportLevelUp(const std::string& templateId, int level) const override {
        getModel<StatsManager>()->levelUpShip(templateId, level);
    }
    void reportUpgrade(const std::string& templateId, int maxLevel) const override {
        getModel<StatsManager>()->upgradeShip(templateId, maxLevel);
    }
    void reportPowerRaised(const std::string& templateId, const std::string& powerId,
                           int level) const override {
        getModel<StatsManager>()->upgradePowerShip(templateId, powerId, level);
    }
};

}

const KXGERoster& Rosters::heroes() {
    // Built on the first call and kept until the program ends, so references to it stay valid. The
    // named fields must keep the order in which Names and Places declare them, or this won't
    // compile.
    static const Heroes HEROES({.kit = GlobalConstants::ITEM_HEAL_HERO_KEY,
                                .slot = GlobalConstants::ITEM_HERO_SLOT_KEY,
                                .kitPacks = GlobalData::SECTION_PACK_HEAL_KEY,
                                .slotPacks = GlobalData::SECTION_PACK_SLOT_HERO_KEY,
                                .kitPurchase = GlobalConstants::TYPE_ITEM_BUY_HERO_HEAL,
                                .slotPurchase = GlobalConstants::TYPE_ITEM_BUY_SLOT_HERO,
                                .recruited = AchievementsKeys::GET_CHARACTER_ID,
                                .sold = AchievementsKeys::SELL_HERO_ID,
                                .healed = AchievementsKeys::HEAL_USED_PREFIX,
                                .slotBought = AchievementsKeys::BUY_CHARACTER_SLOT_PREFIX,
                                .levelUp = StatsManager::REASON_LEVELUP_HERO,
                                .upgrade = StatsManager::REASON_UPGRADE_HERO},
                               {.units = &ClientDataVO::heroes,
                                .cards = &ClientDataVO::pendingHeroes,
                                .slots = &SaveGameVO::slots,
                                .kitClock = &ClientDataVO::lastDrinksUpdateTimestamp});
    return HEROES;
}

const KXGERoster& Rosters::ships() {
    // The counterpart for ships. Each entry must point to the ships' own field, since a mix-up
    // between fields of the same type, such as slots and shipSlots, would still compile.
    static const Ships SHIPS({.kit = GlobalConstants::ITEM_HEAL_SHIP_KEY,
                              .slot = GlobalConstants::ITEM_SHIP_SLOT_KEY,
                              .kitPacks = GlobalData::SECTION_PACK_REPAIR_KEY,
                              .slotPacks = GlobalData::SECTION_PACK_SLOT_SHIP_KEY,
                              .kitPurchase = GlobalConstants::TYPE_ITEM_BUY_SHIP_REPAIR,
                              .slotPurchase = GlobalConstants::TYPE_ITEM_BUY_SLOT_SHIP,
                              .recruited = AchievementsKeys::GET_STARSHIP_ID,
                              .sold = AchievementsKeys::SELL_STARSHIP_ID,
                              .healed = AchievementsKeys::REAPIR_USED_PREFIX,
                              .slotBought = AchievementsKeys::BUY_STARSHIP_SLOT_PREFIX,
                              .levelUp = StatsManager::REASON_LEVELUP_SHIP,
                              .upgrade = StatsManager::REASON_UPGRADE_SHIP},
                             {.units = &ClientDataVO::ships,
                              .cards = &ClientDataVO::pendingShips,
                              .slots = &SaveGameVO::shipSlots,
                              .kitClock = &ClientDataVO::lastRepairUpdateTimestamp});
    return SHIPS;
}

const KXGERoster& Rosters::of(const KXGEHeroTemplate& unit) {
    // The actual type of the template decides; whatever is not a ShipTemplate counts as a hero.
    return dynamic_cast<const ShipTemplate*>(&unit) ? ships() : heroes();
}
