/*
 * Makes one item template and fills it, using the packets in the templates for items that are
 * packets.
 */
#pragma once

#include "engine/models/adapters/IKXGEComponentAdapter.h"

class KXGEItemAdapter : public IKXGEComponentAdapter<KXGEItemTemplate> {
protected:
    KXGEItemTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGEItemTemplate& item, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
