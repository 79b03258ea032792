/*
 * Reads the game's own global variables after those of the engine, from the same data object.
 */
#include "game/rules/adapters/GlobalModelAdapter.h"

#include "game/rules/GlobalModel.h"

namespace {

const Fields<GlobalModel> VARIABLES{
    {"gameModes", &GlobalModel::gameModes},
    {"tips", &GlobalModel::tips},
    {"rateAppConfig", &GlobalModel::rateAppConfig},
};

}

void GlobalModelAdapter::initModel(KXGEGlobalModel& model, const Value& data) const {
    KXGEGlobalModelAdapter::initModel(model, data);
    // The cast requires that callers pass a GlobalModel.
    VARIABLES.assign(static_cast<GlobalModel&>(model), data);
}
