#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/AssetManager.h"

/// What a hero adds to a ship's shots and shield while aboard, a line for each gem.
class StarshipGemsDamageByCharacterAboard : public controls::LayoutGroup {
public:
    StarshipGemsDamageByCharacterAboard(std::shared_ptr<lattice::AssetManager> assetManager,
                                        KXGEHeroVOPtr hero)
        : LayoutGroup(controls::VerticalLayout{}), _assetManager(std::move(assetManager)),
          _hero(std::move(hero)) {}

protected:
    void init() override;

private:
    std::shared_ptr<lattice::AssetManager> _assetManager;
    KXGEHeroVOPtr _hero;
};
