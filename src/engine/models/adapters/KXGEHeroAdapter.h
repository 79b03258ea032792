/*
 * Reads powers and tiers itself and leaves single units to an adapter it owns, which the
 * constructor lets callers replace but which must not be null.
 */
#pragma once

#include "engine/models/adapters/IKXGEAdapter.h"
#include "engine/models/adapters/KXGEHeroTemplateAdapter.h"

/// Reads the file "heroes": units with their tiers and powers.
class KXGEHeroAdapter : public IKXGEAdapter<KXGETemplates> {
public:
    explicit KXGEHeroAdapter(
        std::unique_ptr<KXGEHeroTemplateAdapter> heroAdapter = std::make_unique<KXGEHeroTemplateAdapter>())
        : _heroAdapter(std::move(heroAdapter)) {}

    void initModel(KXGETemplates& templates, const Value& data) const override;

private:
    std::unique_ptr<KXGEHeroTemplateAdapter> _heroAdapter;
};
