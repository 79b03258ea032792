#pragma once

#include "engine/screens/KXGEScreenManager.h"

/// Which class shows which screen.
namespace ScreenTable {

void registerScreens(KXGEScreenManager& screens);
/// Of the screens that show something.
std::vector<std::string> ids();

}
