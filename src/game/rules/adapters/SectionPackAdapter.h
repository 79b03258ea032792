/*
 * Extends the reading of pack sections; the factory's template type is what the cast in initModel
 * relies on.
 */
#pragma once

#include "engine/models/adapters/KXGESectionPackAdapter.h"

class SectionPackAdapter : public KXGESectionPackAdapter {
protected:
    std::shared_ptr<KXGESectionPackTemplate> modelFactory(const Value& element) const override;
    void initModel(KXGESectionPackTemplate& section, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
