/*
 * Works out what a ship's level, crew and weapons give it: open compartments, damage per gem and
 * the crew's health after a battle. The slot counts rest on the steps that the template lists in
 * ascending order, and the damage list rests on totalDamageForType.
 */
#include "game/rules/vos/ShipVO.h"

namespace {

/// The last step at or below the level. The steps ascend.
template <class Stretch>
std::shared_ptr<Stretch> current(const std::vector<std::shared_ptr<Stretch>>& stretches, int level) {
    // With steps at 1, 10 and 20, level 12 stops at 20 and returns the step at 10. Level 0 returns
    // null.
    std::shared_ptr<Stretch> reached;
    for (const auto& stretch : stretches) {
        if (stretch->maxLevel > level) break;
        reached = stretch;
    }
    return reached;
}

template <class Stretch>
std::shared_ptr<Stretch> next(const std::vector<std::shared_ptr<Stretch>>& stretches, int level) {
    // Strictly above the level: with steps at 10 and 20, level 10 gives the step at 20 and level
    // 20 gives null.
    for (const auto& stretch : stretches)
        if (stretch->maxLevel > level) return stretch;
    return nullptr;
}

}

const Fields<ShipVO> ShipVO::FIELDS{KXGEHeroVO::FIELDS,
                                    {{"currentShield", &ShipVO::currentShield, &ShipVO::setCurrentShield}}};

SlotStretchTemplatePtr ShipVO::getCurrentSlotStretch() const {
    return current(getShipTemplate()->slotsStretches, currentLevel());
}

SlotStretchTemplatePtr ShipVO::getNextSlotStretch() const {
    return next(getShipTemplate()->slotsStretches, currentLevel());
}

ItemStretchTemplatePtr ShipVO::getCurrentItemStretch() const {
    return current(getShipTemplate()->itemsStretches, currentLevel());
}

ItemStretchTemplatePtr ShipVO::getNextItemStretch() const {
    return next(getShipTemplate()->itemsStretches, currentLevel());
}

int ShipVO::getCurrentNumberSlotsCrewAvailable() const {
    const auto stretch = getCurrentSlotStretch();
    return stretch ? stretch->slots : 0;
}

int ShipVO::getCurrentNumberSlotsItemAvailable() const {
    const auto stretch = getCurrentItemStretch();
    return stretch ? stretch->items : 0;
}

bool ShipVO::hasCompartmentSlotsAvailable() const {
    // Asks whether the level has opened compartments at all; occupied ones count too.
    return getCurrentNumberSlotsCrewAvailable() > 0 || getCurrentNumberSlotsItemAvailable() > 0;
}

int ShipVO::getTotalItemsAdded() const {
    int total = 0;
    for (const auto& [itemId, item] : items)
        total += item->numElems;
    return total;
}

int ShipVO::totalDamageForType(const std::string& type) const {
    int total = toInteger(damageForType(type));
    for (const auto& member : crew)
        total += toInteger(member->damageInShipForType(type));
    for (const auto& [itemId, item] : items)
        if (item->idGem == type) total += item->getTotalDamage();
    return total;
}

std::vector<KXGEGemDamageVO> ShipVO::totalDamagePerGems() const {
    auto damages = damagePerGems();
    // Only gems that the unit itself lists appear here; a weapon for another gem adds no entry.
    for (auto& gem : damages)
        gem.damage = totalDamageForType(gem.id);
    // Strongest first; gems with equal damage keep their order.
    std::ranges::stable_sort(damages, std::ranges::greater(), &KXGEGemDamageVO::damage);
    return damages;
}

void ShipVO::adjustShipCrewHPAtEndOfGame() {
    // The product is 64-bit because health times 100 can exceed an int. The percentage is whole: 1
    // of 3 points gives 33, so a member with a maximum of 250 gets 82, and a ship below 1 percent
    // leaves its crew at 0.
    const std::int64_t percent = maxHP() > 0 ? std::int64_t(currentHP()) * 100 / maxHP() : 0;
    for (const auto& member : crew)
        member->setCurrentHP(static_cast<int>(percent * member->maxHP() / 100));
}
