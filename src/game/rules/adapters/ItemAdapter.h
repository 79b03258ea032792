/*
 * Chooses the template by the item's type, then fills in what the game adds to that template.
 */
#pragma once

#include "engine/models/adapters/KXGEItemAdapter.h"

class ItemAdapter : public KXGEItemAdapter {
protected:
    std::shared_ptr<KXGEItemTemplate> modelFactory(const Value& element) const override;
    void initModel(KXGEItemTemplate& item, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
