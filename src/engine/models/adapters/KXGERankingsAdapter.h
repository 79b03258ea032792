#pragma once

#include "engine/models/KXGETemplates.h"
#include "engine/models/adapters/IKXGEAdapter.h"

/// Reads the file "rankings": what the places of each ranking give.
class KXGERankingsAdapter : public IKXGEAdapter<KXGETemplates> {
public:
    void initModel(KXGETemplates& templates, const Value& data) const override;
};
