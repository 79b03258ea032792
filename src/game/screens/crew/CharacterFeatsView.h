#pragma once

#include "game/base/navigator/NavigatorItemView.h"
#include "game/gui/widgets/BoxDetail.h"
#include "game/screens/crew/FeatDescriptor.h"

/// What a hero does aboard a ship and in diplomacy.
class CharacterFeatsView : public NavigatorItemView {
public:
    void updateUI() override;

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;

private:
    std::vector<std::shared_ptr<FeatDescriptor>> _feats;
};
