/*
 * Makes one shop section template and fills it, resolving its pack names against the packs in the
 * templates it receives.
 */
#pragma once

#include "engine/models/adapters/IKXGEComponentAdapter.h"

class KXGESectionPackAdapter : public IKXGEComponentAdapter<KXGESectionPackTemplate> {
protected:
    KXGESectionPackTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGESectionPackTemplate& section, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
