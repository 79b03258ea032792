#pragma once

#include "platform/runtime/Stage.h"

/// Keys with which developers look into the running game, with --debug alone: 1 ends the 2D layer, 2 stops
/// the 3D scene, 3 ends all tweens, 5 empties the scene, 6 lists what the 2D layer shows, 7 and 8 change the
/// height of the camera's picture, 9, 0, up and down move the camera, Tab cuts the game's connection
/// or gives it back, R starts the game anew, right plays all timeline animations. Battles have keys of their
/// own and leave only Tab to these.
class TestingUtils : public Object {
protected:
    void init() override;

private:
    void onKeyDown(runtime::KeyEvent& key);
};
