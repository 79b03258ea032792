/*
 * Extends the reading of versus events; the model that the factory makes is the one that initModel
 * casts to.
 */
#pragma once

#include "engine/models/adapters/KXGEEventPVPAdapter.h"

class EventPVPAdapter : public KXGEEventPVPAdapter {
protected:
    std::shared_ptr<KXGEEventPVPTemplate> modelFactory(const Value& element) const override;
    void initModel(KXGEEventPVPTemplate& event, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
