#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/gui/widgets/GemComponent.h"

/// What a hero is good for besides its own battles: a title, a line about it, and gems with their numbers.
class FeatDescriptor : public controls::LayoutGroup, public IComponentView {
public:
    enum Type { DIPLOMACY, STARSHIP };

    FeatDescriptor(Type type, std::shared_ptr<lattice::AssetManager> assetManager, KXGEHeroVOPtr hero);

    KXGEHeroVOPtr heroVO; // seen after the next updateUI()

    void drawInitialUI() override;
    void updateUI() override;

    static constexpr double WIDTH = 540, HEIGHT = 290;

protected:
    void init() override;

private:
    Type _type;
    std::shared_ptr<lattice::AssetManager> _assetManager;
    std::vector<std::shared_ptr<GemComponent>> _gems;
};
