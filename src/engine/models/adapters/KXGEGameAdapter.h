/*
 * Reads the game data with the help of two adapters it owns, one for single items and one for shop
 * sections. The constructor accepts others in their place, but neither may be null, as initModel
 * dereferences both without a check.
 */
#pragma once

#include "engine/models/adapters/IKXGEAdapter.h"
#include "engine/models/adapters/KXGEItemAdapter.h"
#include "engine/models/adapters/KXGESectionPackAdapter.h"

/// Reads the file "game": everything that players hold or buy besides units.
class KXGEGameAdapter : public IKXGEAdapter<KXGETemplates> {
public:
    explicit KXGEGameAdapter(
        std::unique_ptr<KXGEItemAdapter> itemAdapter = std::make_unique<KXGEItemAdapter>(),
        std::unique_ptr<KXGESectionPackAdapter> sectionAdapter = std::make_unique<KXGESectionPackAdapter>())
        : _itemAdapter(std::move(itemAdapter)), _sectionAdapter(std::move(sectionAdapter)) {}

    void initModel(KXGETemplates& templates, const Value& data) const override;

private:
    std::unique_ptr<KXGEItemAdapter> _itemAdapter;
    std::unique_ptr<KXGESectionPackAdapter> _sectionAdapter;
};
