/*
 * Builds the first view by hand: a centred title near the top and a yellow button near the bottom
 * that shows the screen "crew".
 */
#include "demos/screens/DockScreen.h"

#include "demos/controls/Gui.h"
#include "game/base/BaseScreenView.h"
#include "game/gui/widgets/AppTitleImage.h"

namespace demos {

namespace {

class DockView : public BaseScreenView {
protected:
    void drawInitialUI() override {
        const auto title = make<AppTitleImage>();
        title->setPosition((stageWidth() - title->width()) / 2, 170);
        addChild(title);
        const auto crew = Gui::button("yellow", "Crew", 400);
        // Half of what the 400 wide button leaves free goes to its left: 120 on a stage 640 wide.
        crew->setPosition((stageWidth() - 400) / 2, stageHeight() - 2.5 * DEFAULT_BUTTON_MARGING_BOTTOM);
        crew->addEventListener("triggered", this, [this] { showScreen("crew"); });
        addChild(crew);
    }
};

}

KXGEScreenViewPtr DockScreen::createView() {
    return make<DockView>();
}

}
