/*
 * Leads a new player through two steps: the constructor lists the text and its place for each, and
 * the overrides build the box and make the mask for the current one.
 */
#include "demos/screens/Guide.h"

#include "engine/text/KXGETextManager.h"
#include "platform/lattice/Quad.h"

namespace demos {

namespace {

constexpr Rectangle FIRST_CARD{20, 180, 198, 320}, BACK_BUTTON{14, 10, 64, 64};

}

Guide::Guide() {
    addStep({"This is your crew. Tap somebody to see more.", {240, 560, 380, 110}});
    addStep({"And this leads back.", {90, 100, 380, 80}});
}

lattice::DisplayObjectPtr Guide::createTextContainer(const KXGETutorialStep& step) {
    const auto box = make<lattice::Sprite>();
    box->setPosition(step.area.x, step.area.y);
    box->addChild(make<lattice::Quad>(step.area.width, step.area.height, 0x0D2C60));
    box->addChild(make<lattice::Quad>(5, step.area.height, 0x30C9FF));
    const auto text = KXGETextManager::getTextfield("exo_medium_26_white", "center", "center");
    // 15 stay free on either side: in a box 380 wide the text is 350 wide and starts at 15, clear
    // of the stripe of 5.
    text->setSize(step.area.width - 30, step.area.height);
    text->setText(step.text);
    text->setX(15);
    box->addChild(text);
    return box;
}

// Every step but the first gets the back button, so a third one would need a case of its own.
void Guide::baseStep(bool clickable) {
    createDisablerMask(currentStep() == 1 ? FIRST_CARD : BACK_BUTTON, true, true, clickable);
}

}
