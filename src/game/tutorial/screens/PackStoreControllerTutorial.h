/*
 * When a page is shown, looks for the button whose first item is the first packet the player
 * holds, and announces that one alone. A page without it, or a player without packets, gets no
 * step.
 */
#pragma once

#include "game/rules/lookups.h"
#include "game/screens/stores/PackStoreController.h"
#include "game/tutorial/screens/GuidedPage.h"
#include "game/tutorial/screens/places.h"

class PackStoreViewTutorial : public PackStoreView {
public:
    void onPageShown() override {
        const auto& held = saveGame().packets;
        if (held.empty()) return;
        for (const PackButtonPtr& pack : _packButtons)
            if (pack->packTemplate()->items.front()->item->id == held.front()->itemTemplateId)
                return readyForTutorial(*this, {{brightPlace(*pack, ABOVE)}});
    }
};

/// Has the player open the first pack.
class PackStoreControllerTutorial
    : public HintPage<PackStoreController, PackStoreViewTutorial, TutorialManager::CALLED_BY_PACK_STORE> {};
