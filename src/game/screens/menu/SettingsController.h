#pragma once

#include "game/base/Screen.h"

/// Empty: the settings are a popup.
class SettingsView : public BaseScreenView {
protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/settings"}; }
};

class SettingsController : public Screen<SettingsView> {};
