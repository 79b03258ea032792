#pragma once

#include "engine/models/KXGETemplatesModel.h"
#include "game/rules/templates/DailyRewardTemplate.h"
#include "game/rules/templates/ItemWeaponTemplate.h"
#include "game/rules/templates/ShipTemplate.h"

class TemplatesModel : public KXGETemplatesModel {
public:
    /// None for the id of a hero.
    ShipTemplatePtr getShipTemplateById(std::string_view id) const;
    std::vector<ShipTemplatePtr> getShipTemplates() const;
    /// Those of one race, or all.
    std::vector<ItemWeaponTemplatePtr> getWeapons(std::string_view race = {}) const;
    /// As getDailyRewards().
    std::vector<KXGERewardTemplatePtr> getDailyRewardsByGeneration(int initPosition, int endPosition,
                                                                   const std::string& generation) const;

protected:
    void init() override;
};
