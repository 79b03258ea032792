#pragma once

#include "engine/screens/ScreenBundleMVC.h"

/// How developers reach a screen without playing up to it.
namespace development {

/// The request for a screen with what it needs of its player: the first hero, the next mission, a running
/// event. The parameters hold over that, and reach the screen both as its own and as global ones.
/// Pages open their navigator.
ScreenBundleMVCPtr openedScreen(const std::string& screenId, const Table& parameters);

}
