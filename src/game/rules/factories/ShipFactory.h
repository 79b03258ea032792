#pragma once

#include "engine/models/templates/KXGERivalTemplate.h"
#include "game/catalogue/ModelContainerKeys.h"
#include "game/rules/vos/ShipVO.h"

/// Makes ships with full hull and shield.
class ShipFactory : public Object {
public:
    static constexpr const char* KEY = ModelContainerKeys::SHIP_FACTORY;

    /// The parameters set fields of the ship by name.
    ShipVOPtr createFromTemplate(const ShipTemplatePtr& shipTemplate, const Value& params = {}) const;
    ShipVOPtr createFromTemplateWithAllPowers(const ShipTemplatePtr& shipTemplate, const Value& params = {},
                                              int level = 1) const;
    /// Fully evolved, with its crew and items. None when the rival's template is unknown.
    ShipVOPtr createFromRivalTemplate(const KXGERivalTemplate& rivalTemplate) const;
};
