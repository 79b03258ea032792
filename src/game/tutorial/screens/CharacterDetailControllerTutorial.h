#pragma once

#include "game/screens/crew/CharacterDetailController.h"

/// Its pages stand still from the start, so that a hint can point at them.
class CharacterDetailViewTutorial : public CharacterDetailView {
public:
    void enterAnimation(Callback<> complete) override { BaseScreenView::enterAnimation(std::move(complete)); }
};

class CharacterDetailControllerTutorial : public CharacterDetailController {
protected:
    KXGEScreenViewPtr createView() override { return make<CharacterDetailViewTutorial>(); }
};
