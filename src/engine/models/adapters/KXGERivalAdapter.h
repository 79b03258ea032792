/*
 * Makes one rival template and fills it from its element alone, though the interface also passes
 * an id and templates.
 */
#pragma once

#include "engine/models/adapters/IKXGEComponentAdapter.h"

class KXGERivalAdapter : public IKXGEComponentAdapter<KXGERivalTemplate> {
protected:
    KXGERivalTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGERivalTemplate& rival, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
