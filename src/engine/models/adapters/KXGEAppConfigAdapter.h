/*
 * Declares the adapter that copies known keys of the parsed data into a KXGEAppConfigVO.
 */
#pragma once

#include "engine/models/KXGEAppConfigVO.h"
#include "engine/models/adapters/IKXGEAdapter.h"

/// Reads the remote application configuration.
class KXGEAppConfigAdapter : public IKXGEAdapter<KXGEAppConfigVO> {
public:
    void initModel(KXGEAppConfigVO& config, const Value& data) const override;
};
