#pragma once

#include "game/base/Screen.h"

/// Stands where a screen isn't built yet, so that the way there and back can be tried.
class PlaceholderView : public BaseScreenView {
protected:
    std::string getMainTitle() const override { return "Under construction"; }
};

class PlaceholderScreen : public Screen<PlaceholderView> {};
