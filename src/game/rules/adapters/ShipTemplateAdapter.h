/*
 * Extends the reading of heroes to ships, with the class of the template telling the two apart.
 */
#pragma once

#include "engine/models/adapters/KXGEHeroTemplateAdapter.h"

class ShipTemplateAdapter : public KXGEHeroTemplateAdapter {
protected:
    std::shared_ptr<KXGEHeroTemplate> modelFactory(const Value& element) const override;
    void initModel(KXGEHeroTemplate& unit, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
