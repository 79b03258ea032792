#pragma once

#include "game/base/Screen.h"
#include "game/screens/menu/MainMenuView.h"

/// The hub. On every arrival it finds out what the player has to be asked first: to log in, to choose a
/// story, or whether a new versus event tempts them.
class MainMenuController : public Screen<MainMenuView> {
public:
    MainMenuController();
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;
    void updateOnActivateCallback(Callback<> success, Callback<> error) override;

protected:
    void initModelWithExtraParams() override;

private:
    void announceEvent();
};
