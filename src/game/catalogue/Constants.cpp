/*
 * Works out the settings and stage sizes that can't be constants: the heights follow the screen,
 * and the server's name follows its address.
 */
#include "game/catalogue/Constants.h"

#include "platform/lattice/Layer.h"
#include "platform/runtime/Application.h"

int Constants::getStageHeight() {
    if (!runtime::Application::exists()) return STAGE_HEIGHT_DEFAULT;
    const auto& screen = runtime::Application::current().stage();
    // The width stays 640 and the height is cut to a whole number: a 750 by 1334 screen gives
    // 1138.
    return STAGE_WIDTH_DEFAULT * screen->fullScreenHeight() / screen->fullScreenWidth();
}

std::string Constants::KESTROVA_SERVER() {
    if (isTrue(runtime::Settings::get("IS_BACKEND_LOCAL"))) return "";
    std::string address = KESTROVA_URL();
    // Trailing slashes go first, or they would end up as underscores in the name.
    while (address.ends_with('/'))
        address.pop_back();
    const std::size_t scheme = address.find("://");
    // Drops the scheme and makes the rest one flat word: "host/api" becomes "host_api".
    return replaced(scheme == std::string::npos ? address : address.substr(scheme + 3), "/", "_");
}

double Constants::stageHeight() {
    const auto layer = lattice::Layer::current();
    return layer ? layer->stage()->height() : 0;
}
