#pragma once

#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/adapters/IKXGEAdapter.h"

/// Reads the game variables, those of the computer player included.
class KXGEGlobalModelAdapter : public IKXGEAdapter<KXGEGlobalModel> {
public:
    void initModel(KXGEGlobalModel& model, const Value& data) const override;
};
