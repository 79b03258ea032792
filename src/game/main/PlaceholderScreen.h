#pragma once

#include "game/base/Screen.h"

/// Stands where a screen isn't built yet, so that the way there and back can be tried.
class PlaceholderView : public BaseScreenView {
protected:
    std::string getMainTitle() const override { return "Under construction"; }
};

class PlaceholderScreen : public Screen<PlaceholderView> {};

/// The screen manager tells screens apart by their classes, so each row of the table has its own.
template <class Row>
class PlaceholderOf : public PlaceholderScreen {};
