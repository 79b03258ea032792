#include "game/catalogue/Constants.h"

#include "platform/lattice/Layer.h"
#include "platform/runtime/Application.h"

int Constants::getStageHeight() {
    if (!runtime::Application::exists()) return STAGE_HEIGHT_DEFAULT;
    const auto& screen = runtime::Application::current().stage();
    return STAGE_WIDTH_DEFAULT * screen->fullScreenHeight() / screen->fullScreenWidth();
}

double Constants::stageHeight() {
    const auto layer = lattice::Layer::current();
    return layer ? layer->stage()->height() : 0;
}
