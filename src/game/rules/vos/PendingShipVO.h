/*
 * A ship's card with its creation time; the constructor takes only a ShipTemplate, so
 * shipTemplate() can cast back without a check.
 */
#pragma once

#include "engine/models/vos/KXGEPendingHeroVO.h"
#include "game/rules/templates/ShipTemplate.h"

class PendingShipVO : public KXGEPendingHeroVO {
public:
    PendingShipVO(ShipTemplatePtr shipTemplate, double creationTime)
        : KXGEPendingHeroVO(std::move(shipTemplate), creationTime) {}

    ShipTemplatePtr shipTemplate() const { return std::static_pointer_cast<ShipTemplate>(heroTemplate()); }
};
using PendingShipVOPtr = std::shared_ptr<PendingShipVO>;
