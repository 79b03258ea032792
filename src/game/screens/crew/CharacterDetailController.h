#pragma once

#include "game/base/Screen.h"
#include "game/base/detail/BaseDetailController.h"
#include "game/screens/crew/CharacterDetailView.h"

/// One hero: values, powers and feats.
class CharacterDetailController : public Screen<CharacterDetailView, BaseDetailModel, BaseDetailController> {
};
