/*
 * Extends the engine's reading of global variables with the game's own.
 */
#pragma once

#include "engine/models/adapters/KXGEGlobalModelAdapter.h"

class GlobalModelAdapter : public KXGEGlobalModelAdapter {
public:
    void initModel(KXGEGlobalModel& model, const Value& data) const override;
};
