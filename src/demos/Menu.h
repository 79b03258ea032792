#pragma once

#include "platform/lattice/Sprite.h"

namespace demos {

/// All demonstrations by name. A tap chooses one.
void showMenu(const lattice::SpritePtr& root, Callback<const std::string&> onChosen);

}
