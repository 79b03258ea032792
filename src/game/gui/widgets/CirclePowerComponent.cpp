/*
 * Lays a level number over a circle picture that is chosen by the power's type. Both children are
 * built once; updateUI() then fills or clears them from powerVO.
 */
#include "game/gui/widgets/CirclePowerComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"

void CirclePowerComponent::init() {
    LayoutGroup::init();
    setSize(30, 30);
    drawInitialUI();
    updateUI();
}

void CirclePowerComponent::drawInitialUI() {
    addChild(_circle, {.horizontalCenter = 0, .verticalCenter = 0});
    _level = KXGETextManager::getLabel("exo_semibold_20_white", "center");
    _level->renderer()->setNativeFilters({{.color = 0x001E3A}}); // some circles are light
    addChild(_level, {.horizontalCenter = 0, .verticalCenter = 0});
}

void CirclePowerComponent::updateUI() {
    // Assigning powerVO changes nothing on the screen until this runs. Null takes away both the
    // picture and the number.
    _circle->setTexture(powerVO ? VXAssetsManager::getTextureFromGui("circle_" + powerVO->type()) : nullptr);
    _level->setText(powerVO ? toText(powerVO->level) : "");
}
