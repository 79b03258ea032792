#pragma once

#include "engine/models/templates/KXGEPowerTemplate.h"
#include "engine/models/templates/KXGETierTemplate.h"

/// What a unit does with the gems of one type. Without a number it does no damage.
struct KXGEDamagePerGemTemplate : Object {
    static constexpr double NONE = std::numeric_limits<double>::quiet_NaN();

    std::string id;             // the gem's label
    double initDamage = NONE;   // at level 1
    double factorDamage = NONE; // added by each further level, also aboard a ship
    double damageInShip = NONE; // what it adds to its ship at level 1
    bool isGoodForDiplomacy = false;
};
using KXGEDamagePerGemTemplatePtr = std::shared_ptr<KXGEDamagePerGemTemplate>;

/// A kind of unit: a hero or a starship. Owned units derive what they are from it.
class KXGEHeroTemplate : public Object {
public:
    std::string id;
    std::string commonKey;
    std::string name;
    std::string shortName;
    std::string story1;
    std::string story2;
    std::string version;
    std::string type; // "ship" for a starship
    int hitPointsInit = 0;
    int hitPointsPerLevel = 0;
    KXGETierTemplatePtr tier = make<KXGETierTemplate>();
    std::vector<KXGEPowerTemplatePtr> powerTemplates;
    Dictionary<KXGEDamagePerGemTemplatePtr> damagesPerGems;

    int maxHPForLevel(int level) const { return valueForLevel(hitPointsInit, hitPointsPerLevel, level); }
    int damageForTypeAndLevel(std::string_view gemId, int level) const;
    int damageInShipForTypeAndLevel(std::string_view gemId, int level) const;
    KXGECoinValueVO getCoinValuePerlevel(int level) const;

protected:
    /// Grows from a start value, or from nothing when there is none.
    static int valueForLevel(int init, int perLevel, int level);

private:
    int damageForLevel(std::string_view gemId, double KXGEDamagePerGemTemplate::*init, int level) const;
};
using KXGEHeroTemplatePtr = std::shared_ptr<KXGEHeroTemplate>;
