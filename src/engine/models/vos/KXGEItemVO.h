#pragma once

#include "engine/models/templates/KXGEItemTemplate.h"

/// So many of one item, held by a player or fitted to a ship.
class KXGEItemVO : public Object {
public:
    explicit KXGEItemVO(KXGEItemTemplatePtr itemTemplate, int count = 0)
        : numElems(count), _template(std::move(itemTemplate)) {}

    int numElems;

    const KXGEItemTemplatePtr& itemTemplate() const { return _template; }
    const std::string& templateID() const { return _template->id; }

private:
    KXGEItemTemplatePtr _template;
};
using KXGEItemVOPtr = std::shared_ptr<KXGEItemVO>;
