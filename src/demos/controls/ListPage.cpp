/*
 * Shows a list of a thousand numbers with a line above it that tells the scroll position and how
 * many cell objects the list holds for them.
 */
#include "demos/controls/NumberCell.h"
#include "demos/controls/Pages.h"

#include "platform/lattice/Image.h"

namespace demos {

using namespace controls;

void showList(Gui& gui) {
    const auto list = NumberCell::list(gui, 1000, 640, gui.stage().height() - 60);
    list->setY(60);
    const auto state = Gui::label("", Gui::format(22));
    state->setPosition(20, 16);
    const auto tell = [list = list.get(), state = state.get()] {
        state->setText("at " + toText(std::round(list->verticalScrollPosition())) + " of " +
                       toText(list->maxVerticalScrollPosition()) + ", " +
                       std::to_string(list->renderers().size()) + " cells");
    };
    // "scroll" alone would leave the line empty until the first movement; "created" fills it at
    // the start.
    for (const char* type : {"scroll", "created"})
        list->addEventListener(type, state.get(), tell);
    gui.stage().addChild(list);
    gui.stage().addChild(state);
}

}
