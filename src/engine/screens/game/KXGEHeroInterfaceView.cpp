/*
 * Draws a hero's panel from left to right. Text fields grow with their text, and addText returns
 * the right edge, from which the place of the health bar follows. A hero without powers gets no
 * power row.
 */
#include "engine/screens/game/KXGEHeroInterfaceView.h"

#include "engine/text/KXGETextField.h"

void KXGEHeroInterfaceView::draw() {
    constexpr double NAME_X = 40, TEXT_Y = 5, BAR_GAP = 10, BAR_Y = 7, POINTS_X = 200;
    addImage("stats_bg", 0, 0);
    // With deltaPos.x = 220 the name starts at 260; if it is 100 wide, the bar starts at 260 + 100
    // + 10 = 370.
    const double barX = addText(hero->name(), "db", 30, {deltaPos.x + NAME_X, TEXT_Y}) + BAR_GAP;
    addImage("lifebar_bg", barX, BAR_Y);
    addImage("lifebar", barX + 1, BAR_Y + 1);
    addText(std::to_string(hero->currentHP()), "Arial", 16, {barX + POINTS_X, TEXT_Y});
    updateHPs(hero->currentHP(), false);
    if (!hero->powers.empty()) drawPower(*hero->powers.front());
}

double KXGEHeroInterfaceView::addText(const std::string& text, const char* font, double size, Point place) {
    const auto field =
        make<KXGETextField>(lattice::TextFormat{.font = font, .size = size, .color = 0xFFFFFF});
    field->setAutoSize("horizontal");
    field->setText(text);
    field->setPosition(place.x, place.y);
    addChild(field);
    return place.x + field->width();
}

void KXGEHeroInterfaceView::drawPower(const KXGEPowerVO& power) {
    constexpr int SLOTS = 10, FILLED = 6;
    constexpr double SLOT_X = 80, SLOT_STEP = 12, SLOT_Y = 10, EMPTY_ALPHA = 0.3;
    const double left = deltaPos.x + 70, top = 22;
    addImage(atlasName() + "_power", left, top);
    for (int slot = 0; slot < SLOTS; ++slot) {
        // With deltaPos.x = 220, left is 290, so the slots run from x = 370 to 478 in steps of 12.
        const double x = left + SLOT_X + SLOT_STEP * slot;
        const auto ground = addImage("gems_bg", x, top + SLOT_Y);
        const auto gem = addImage(power.type(), x + 1, top + SLOT_Y + 1);
        // Two pixels smaller and shifted by one, the gem leaves a border of its ground visible.
        gem->setSize(ground->width() - 2, ground->height() - 2);
        if (slot >= FILLED) gem->setAlpha(EMPTY_ALPHA);
    }
    addText(power.name(), "db", 20, {left + 50, top + 20});
}
