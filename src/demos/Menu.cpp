/*
 * Builds the start menu from the registered demonstrations: a centered title above a scrolling
 * list with a button for each, which reports the chosen name to the caller.
 */
#include "demos/Menu.h"

#include "demos/Demo.h"
#include "game/gui/widgets/AppTitleImage.h"
#include "platform/controls/Button.h"
#include "platform/controls/ScrollContainer.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Stage2D.h"
#include "platform/lattice/TextField.h"

namespace demos {

namespace {

constexpr double ROW_WIDTH = 580, ROW_HEIGHT = 84, TOP = 300;

// Each call makes a new skin, as a row needs two different ones, for its normal and its pressed
// state.
lattice::DisplayObjectPtr ground(lattice::Color color, lattice::Color edge) {
    const auto skin = make<lattice::Sprite>();
    skin->addChild(make<lattice::Quad>(ROW_WIDTH, ROW_HEIGHT, color, 0.88));
    skin->addChild(make<lattice::Quad>(5, ROW_HEIGHT, edge));
    return skin;
}

void write(controls::Button& row, const std::string& text, const lattice::TextFormat& format, double y,
           double height) {
    // The 44 are 24 on the left, as set below, and 20 on the right.
    const auto field = make<lattice::TextField>(ROW_WIDTH - 44, height, text, format);
    field->setPosition(24, y);
    row.addChild(field);
}

}

void showMenu(const lattice::SpritePtr& root, Callback<const std::string&> onChosen) {
    const auto title = make<AppTitleImage>();
    title->setPosition((root->stage()->width() - title->width()) / 2, 50);
    root->addChild(title);

    const auto list = make<controls::ScrollContainer>(controls::VerticalLayout{.gap = 10});
    list->setSize(ROW_WIDTH, root->stage()->height() - TOP);
    list->setPosition((root->stage()->width() - ROW_WIDTH) / 2, TOP);
    // The map is sorted by id, so the rows are alphabetical, whatever order the demos registered
    // in.
    for (const auto& [id, demo] : Demo::all()) {
        const auto row = make<controls::Button>();
        row->setSkin(ground(0x0D2C60, 0x30C9FF));
        row->setSkin(ground(0x1B5AA8, 0xFFFFFF), controls::states::DOWN);
        write(*row, id, {"DosisSemibold", 28, 0xFFFFFF}, 6, 36);
        write(*row, demo->description(), {"ExoMedium", 16, 0x9FD8FF}, 40, 40);
        // The name is copied into the listener along with the callback, so a tap needs neither
        // this loop nor the function's arguments.
        row->addEventListener("triggered", list.get(), [onChosen, name = id] { onChosen(name); });
        list->addChild(row);
    }
    root->addChild(list);
}

}
