/*
 * Maps key codes to small functions that act on the running 2D layer, the 3D scene and the game's
 * models. Each key press runs through one table, but only once a layer and a scene exist, because
 * several actions use them without a check of their own. In a battle all but Tab is ignored.
 */
#include "game/main/TestingUtils.h"

#include "engine/registry/KXGEModelContainer.h"
#include "game/base/Prism3DManager.h"
#include "game/base/ScreenManager.h"
#include "game/battle/GameController.h"
#include "game/main/MainController.h"
#include "game/main/TestTimelines.h"
#include "game/rules/GameManager.h"
#include "platform/core/ClassRecord.h"
#include "platform/runtime/Application.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr int DIGIT_0 = 48, UP = 38, RIGHT = 39, DOWN = 40, KEY_R = 82;

// Depth first, with two more spaces for each level. What is no sprite ends its branch.
void list(const lattice::DisplayObject& object, const std::string& indent = {}) {
    trace(indent + className(object) + " " + object.name());
    if (const auto* sprite = dynamic_cast<const lattice::Sprite*>(&object))
        for (const auto& child : sprite->children())
            list(*child, indent + "  ");
}

/// Null while no 3D scene is loaded.
prism::CameraPtr camera() {
    const auto& scene = Prism3DManager::instance().scene();
    // A camera without a viewport gets one at first use, so callers may rely on it. With a scene
    // viewport that starts at x = 20 it is 660 wide and 512 high.
    if (scene->camera && !scene->camera->viewport) {
        scene->camera->viewport = Rectangle{0, 0, 640 + scene->viewport.x, 512};
        scene->camera->setZ(0);
    }
    return scene->camera;
}

void resizeCamera(double height) {
    if (const auto seen = camera()) seen->viewport->height += height;
}

// Both values are steps from where the camera stands, not positions.
void moveCamera(double y, double z) {
    const auto seen = camera();
    if (!seen) return;
    seen->setY(seen->y() + y);
    seen->setZ(seen->z() + z);
}

void emptyScene() {
    Prism3DManager::instance().leaveScene();
}

void restartGame() {
    // Does nothing when the root is of another type.
    if (const auto root = std::dynamic_pointer_cast<MainController>(lattice::Layer::current()->root()))
        root->reset();
}

void cutOrRestoreConnection() {
    const auto game = findModel<GameManager>();
    if (!game) return;
    game->internetConnectionEnabled = !game->internetConnectionEnabled;
    trace(game->internetConnectionEnabled ? "The connection is back" : "The connection is cut");
}

// False too while there is no screen manager, so the other keys then stay open.
bool isInBattle() {
    const auto screens = findModel<ScreenManager>();
    return screens && std::dynamic_pointer_cast<GameController>(screens->currentScreen());
}

struct KeyAction {
    int code;
    void (*run)();
};

// The lambdas capture nothing, so they fit plain function pointers. Codes must differ: the loop in
// onKeyDown() runs every match.
constexpr KeyAction ACTIONS[] = {
    {DIGIT_0 + 1, [] { lattice::Layer::current()->dispose(); }},
    {DIGIT_0 + 2, [] { Prism3DManager::instance().scene()->stop(prism::Scope::TREE); }},
    {DIGIT_0 + 3, [] { tween::killAll(); }},
    {DIGIT_0 + 5, emptyScene},
    {DIGIT_0 + 6, [] { list(*lattice::Layer::current()->stage()); }},
    {DIGIT_0 + 7, [] { resizeCamera(1); }},
    {DIGIT_0 + 8, [] { resizeCamera(-1); }},
    {DIGIT_0 + 9, [] { moveCamera(1, 0); }},
    {DIGIT_0, [] { moveCamera(-1, 0); }},
    {UP, [] { moveCamera(0, 1); }},
    {DOWN, [] { moveCamera(0, -1); }},
    {RIGHT, [] { make<TestTimelines>(); }},
    {runtime::KeyEvent::TAB, cutOrRestoreConnection},
    {KEY_R, restartGame},
};

}

void TestingUtils::init() {
    runtime::Application::current().stage()->addEventListener("keyDown", this, &TestingUtils::onKeyDown);
}

void TestingUtils::onKeyDown(runtime::KeyEvent& key) {
    const bool isRunning = lattice::Layer::current() && Prism3DManager::instance().scene();
    if (!isRunning || (isInBattle() && key.code != runtime::KeyEvent::TAB)) return;
    for (const KeyAction& action : ACTIONS)
        if (action.code == key.code) action.run();
}
