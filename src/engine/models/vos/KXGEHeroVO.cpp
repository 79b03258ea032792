/*
 * Works out a unit's level, limits and damage from its template and the few numbers it stores. The
 * number of evolutions picks a form in the tier, the form sets the highest level, and that level
 * caps the experience; the current level is then found from the experience again at each call.
 * Health is capped by the level in turn. A setter checks only its own value, so lowering an
 * earlier one doesn't trim those that depend on it.
 */
#include "engine/models/vos/KXGEHeroVO.h"

const Fields<KXGEHeroVO> KXGEHeroVO::FIELDS{
    {"id", &KXGEHeroVO::id},
    {"numEvolutions", &KXGEHeroVO::numEvolutions, &KXGEHeroVO::setNumEvolutions},
    {"totalXP", &KXGEHeroVO::totalXP, &KXGEHeroVO::setTotalXP},
    {"currentLevel", &KXGEHeroVO::currentLevel, &KXGEHeroVO::setCurrentLevel},
    {"currentHP", &KXGEHeroVO::currentHP, &KXGEHeroVO::setCurrentHP},
    {"turnsParalized", &KXGEHeroVO::turnsParalized},
};

KXGEHeroVO::KXGEHeroVO(KXGEHeroTemplatePtr heroTemplate)
    : id(heroTemplate->id), _template(std::move(heroTemplate)) {}

void KXGEHeroVO::setNumEvolutions(int number) {
    // The inner max keeps the upper bound at 1 for a tier without evolutions, since std::clamp
    // needs a range that isn't reversed.
    _numEvolutions = std::clamp(number, 1, std::max(1, maxEvolutions()));
}

void KXGEHeroVO::setTotalXP(int experience) {
    // Experience past the start of the highest level is dropped: if that level starts at 300, then
    // 450 is stored as 300.
    _totalXP = std::min(experience, _template->tier->getAcumulatedCostPerLevel(maxLevel()));
}

void KXGEHeroVO::setCurrentHP(int points) {
    _currentHP = std::max(0, std::min(points, maxHP()));
}

int KXGEHeroVO::currentLevel() const {
    return _template->tier->levelForTotalXPAndEvolution(_totalXP, _numEvolutions);
}

void KXGEHeroVO::setCurrentLevel(int level) {
    // Without this check setTotalXP() would quietly cap the experience and leave the unit at a
    // lower level than was asked for.
    if (level > maxLevel()) throw Error("Bad value for currentLevel. Cannot be greater than maxLevel");
    setTotalXP(_template->tier->getAcumulatedCostPerLevel(level));
}

int KXGEHeroVO::maxLevel() const {
    const auto evolution = currentEvolution();
    return evolution ? evolution->maxLevel : 0;
}

int KXGEHeroVO::pxForNextLevel() const {
    // At the tier's level limit the sum stops growing, so this comes to 0.
    return _template->tier->getAcumulatedCostPerLevel(currentLevel() + 1) - _totalXP;
}

int KXGEHeroVO::getMaxLevelByEvolution(int numEvolution) const {
    const auto evolution = _template->tier->getEvolution(numEvolution);
    return evolution ? evolution->maxLevel : -1;
}

std::optional<KXGECoinValueVO> KXGEHeroVO::upgradingCost() const {
    if (!canEvolve()) return std::nullopt;
    // canEvolve() has made sure that the next evolution exists, so the pointer isn't null here.
    return _template->tier->getEvolution(_numEvolutions + 1)->upgradeCost;
}

std::shared_ptr<KXGEHeroVO> KXGEHeroVO::clone() const {
    const auto copy = make<KXGEHeroVO>(_template);
    // The constructor gave the copy the template's id, which differs from this one for a rival
    // with a number.
    copy->id = id;
    copy->powers = powers;
    copy->currentEnergy = currentEnergy;
    copy->turnsParalized = turnsParalized;
    copy->_numEvolutions = _numEvolutions;
    copy->_totalXP = _totalXP;
    copy->_currentHP = _currentHP;
    return copy;
}

void KXGEHeroVO::setPowers(const std::function<int(const KXGEPowerTemplate&)>& levelOf) {
    powers.clear();
    for (const auto& power : _template->powerTemplates)
        powers.push_back(make<KXGEPowerVO>(power, levelOf(*power)));
}

int KXGEHeroVO::maxPowerLevels() const {
    const auto evolution = currentEvolution();
    return evolution ? evolution->maxPowerLevel : 0;
}

int KXGEHeroVO::availablePowerLevels() const {
    int available = maxPowerLevels();
    for (const auto& power : powers)
        available -= power->level;
    // With 5 levels allowed and powers at 2 and 1, there are 2 left to give.
    return available;
}

bool KXGEHeroVO::hasActivePowers() const {
    return std::ranges::any_of(powers, [](const auto& power) { return power->level > 0; });
}

KXGEPowerVOPtr KXGEHeroVO::getPowerById(std::string_view templateId) const {
    return findBy(powers, &KXGEPowerVO::templateID, templateId);
}

double KXGEHeroVO::damageForType(std::string_view type) const {
    return _template->damageForTypeAndLevel(type, currentLevel());
}

double KXGEHeroVO::damageInShipForType(std::string_view type) const {
    return _template->damageInShipForTypeAndLevel(type, currentLevel());
}

std::vector<KXGEGemDamageVO> KXGEHeroVO::damagePerGems() const {
    std::vector<KXGEGemDamageVO> damages;
    for (const auto& [gem, damage] : _template->damagesPerGems)
        damages.push_back({gem, damageForType(gem), damageInShipForType(gem)});
    // Gems of equal damage keep the template's order. maxDamage() relies on the strongest being in
    // front.
    std::ranges::stable_sort(damages, std::ranges::greater(), &KXGEGemDamageVO::damage);
    return damages;
}

int KXGEHeroVO::maxDamage() const {
    const auto damages = damagePerGems();
    return damages.empty() ? 0 : toInteger(damages.front().damage);
}

std::vector<std::string> KXGEHeroVO::gemsForDimplomacy() const {
    std::vector<std::string> gems;
    for (const auto& [gem, damage] : _template->damagesPerGems)
        if (damage->isGoodForDiplomacy) gems.push_back(gem);
    return gems;
}
