#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/gui/popups/store/PopupPackProbabilities.h"
#include "game/rules/templates/SectionPackTemplate.h"

/// One section of the pack store: a basic, a normal and a deluxe pack.
class PackStoreModel : public ScreenModelMVC {
public:
    SectionPackTemplatePtr pack;
    std::vector<PopupPackProbabilities::PackProbabilities> packProbabilities;

    void setPack(const SectionPackTemplatePtr& section);

    void addItemPack(const std::string& itemTemplateId) { ++_held.edit(itemTemplateId); }
    /// The number of unopened packs of this kind.
    int getItemPacks(const KXGEPackTemplate& kind) const { return _held[kind.items.front()->item->id]; }
    void clearItemPacks() { _held = {}; }

private:
    Dictionary<int> _held;
};
