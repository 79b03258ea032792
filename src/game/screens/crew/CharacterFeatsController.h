/*
 * Joins the feats view to the shared model and controller of unit pages, adding a translated
 * subtitle.
 */
#pragma once

#include "game/screens/crew/CharacterFeatsView.h"
#include "game/screens/units/UnitPageController.h"

class CharacterFeatsController : public Screen<CharacterFeatsView, UnitPageModel, UnitPageController> {
public:
    std::string getSubtitle() const override { return translate("character_detail_feats"); }
};
