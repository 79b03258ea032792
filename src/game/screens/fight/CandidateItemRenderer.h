#pragma once

#include "game/gui/lists/PendingHeroItemRenderer.h"

/// A hero who may be chosen for a battle. Its record: "hero", "type" and, for one who is chosen already and
/// takes no room, "isChosen".
class CandidateItemRenderer : public PendingHeroItemRenderer {
public:
    using PendingHeroItemRenderer::PendingHeroItemRenderer;

protected:
    bool isAvailable() const override { return !data()["isChosen"].boolean(); }
};
