#pragma once

#include "engine/models/adapters/KXGEAppConfigAdapter.h"

/// Also reads the start popup, in the language that the configuration leads to.
class AppConfigAdapter : public KXGEAppConfigAdapter {
public:
    void initModel(KXGEAppConfigVO& config, const Value& data) const override;
};
