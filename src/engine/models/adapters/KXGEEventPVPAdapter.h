/*
 * Supplies the template object for a single event against other players and fills it from its
 * element, id and templates.
 */
#pragma once

#include "engine/models/adapters/IKXGEComponentAdapter.h"

class KXGEEventPVPAdapter : public IKXGEComponentAdapter<KXGEEventPVPTemplate> {
protected:
    KXGEEventPVPTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGEEventPVPTemplate& event, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
