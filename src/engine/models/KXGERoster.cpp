#include "engine/models/KXGERoster.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"

int KXGERoster::kits() const {
    return std::max(0, getModel<KXGESavegameModel>()->currentSaveGame->getItemAmount(names.kit));
}
