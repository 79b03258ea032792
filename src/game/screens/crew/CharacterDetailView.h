#pragma once

#include "game/screens/units/UnitDetailView.h"

/// The pages of a hero run in, and the buttons follow.
class CharacterDetailView : public UnitDetailView {
public:
    void enterAnimation(Callback<> complete) override;

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/heroes_detail"}; }
};
