/*
 * Extends the reading of rivals with a crew and items; factory and reader must agree on the
 * template's type.
 */
#pragma once

#include "engine/models/adapters/KXGERivalAdapter.h"

class RivalAdapter : public KXGERivalAdapter {
protected:
    std::shared_ptr<KXGERivalTemplate> modelFactory(const Value& element) const override;
    void initModel(KXGERivalTemplate& rival, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
