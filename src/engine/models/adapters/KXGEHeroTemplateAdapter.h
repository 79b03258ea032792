/*
 * Makes one hero template and fills it, linking it to the tiers and powers in the templates it
 * receives.
 */
#pragma once

#include "engine/models/adapters/IKXGEComponentAdapter.h"

class KXGEHeroTemplateAdapter : public IKXGEComponentAdapter<KXGEHeroTemplate> {
protected:
    KXGEHeroTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGEHeroTemplate& hero, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
