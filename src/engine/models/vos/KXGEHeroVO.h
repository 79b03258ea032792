#pragma once

#include "engine/match/KXGECollectionHeroBehavior.h"
#include "engine/models/templates/KXGEHeroTemplate.h"
#include "engine/models/vos/KXGEGemDamageVO.h"
#include "engine/models/vos/KXGEPowerVO.h"

#include <optional>

/// A unit that somebody owns or fights. It keeps its experience, evolutions and health; level, strength and
/// prices follow from its template whenever they are asked for.
class KXGEHeroVO : public Object {
public:
    explicit KXGEHeroVO(KXGEHeroTemplatePtr heroTemplate);

    std::string id; // the template's; rivals have a number behind it
    int turnsParalized = 0;
    KXGECollectionHeroBehavior behaviorsCollection;
    std::vector<KXGEPowerVOPtr> powers;
    Dictionary<int> currentEnergy; // by gem

    const KXGEHeroTemplatePtr& heroTemplate() const { return _template; }
    const std::string& templateID() const { return _template->id; }
    const std::string& commonKey() const { return _template->commonKey; }
    const std::string& name() const { return _template->name; }
    const std::string& shortName() const { return _template->shortName; }
    const std::string& story1() const { return _template->story1; }
    const std::string& story2() const { return _template->story2; }
    const std::string& version() const { return _template->version; }
    const std::string& tierID() const { return _template->tier->id; }
    int tierNum() const { return _template->tier->tier; }
    int levelLimit() const { return _template->tier->levelLimit; }

    // Set them in this order: the evolution limits the experience, and that the health.
    int numEvolutions() const { return _numEvolutions; }
    void setNumEvolutions(int number);
    int totalXP() const { return _totalXP; }
    void setTotalXP(int experience);
    int currentHP() const { return _currentHP; }
    void setCurrentHP(int points);
    void resetHP() { setCurrentHP(maxHP()); }
    int maxHP() const { return _template->maxHPForLevel(currentLevel()); }

    int currentLevel() const;
    /// Leaves just the experience at which the level starts. Throws above maxLevel.
    void setCurrentLevel(int level);
    int maxLevel() const;
    bool canLevelUp() const { return currentLevel() < maxLevel(); }
    int pxForNextLevel() const;

    int maxEvolutions() const { return static_cast<int>(_template->tier->evolutions.size()); }
    KXGETierEvolutionTemplatePtr currentEvolution() const {
        return _template->tier->getEvolution(_numEvolutions);
    }
    bool canEvolve() const { return maxEvolutions() > _numEvolutions; }
    /// -1 for an evolution that the unit doesn't have.
    int getMaxLevelByEvolution(int numEvolution) const;
    /// None at the last evolution.
    std::optional<KXGECoinValueVO> upgradingCost() const;
    KXGECoinValueVO sellingValue() const { return _template->getCoinValuePerlevel(currentLevel()); }

    /// With the same powers, not with copies of them. Without effects of its battle.
    std::shared_ptr<KXGEHeroVO> clone() const;

    /// One for each of the template's, in its order.
    void setPowers(const std::function<int(const KXGEPowerTemplate&)>& levelOf);
    int maxPowerLevels() const;
    int availablePowerLevels() const;
    bool hasActivePowers() const;
    KXGEPowerVOPtr getPowerById(std::string_view templateId) const;
    std::vector<std::string> powerIds() const { return mapped(powers, &KXGEPowerVO::templateID); }

    bool isAlive() const { return _currentHP > 0; }
    bool isParalized() const { return turnsParalized > 0; }
    bool canAct() const { return isAlive() && !isParalized(); }
    double damageForType(std::string_view type) const;
    /// What it adds to the ship it serves on.
    double damageInShipForType(std::string_view type) const;
    /// The strongest gem first.
    std::vector<KXGEGemDamageVO> damagePerGems() const;
    int maxDamage() const;
    std::vector<std::string> gemsForDimplomacy() const;

    /// For setting them by name. What is stored is told by KXGESavegameDocument.
    static const Fields<KXGEHeroVO> FIELDS;

private:
    KXGEHeroTemplatePtr _template;
    int _numEvolutions = 1;
    int _totalXP = 0;
    int _currentHP = 0;
};
using KXGEHeroVOPtr = std::shared_ptr<KXGEHeroVO>;
