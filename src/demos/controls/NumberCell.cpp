/*
 * Draws one number of a list as a row with a picture, a title, a percentage, a bar and a button.
 * NumberCell::list makes the list and its records; initialize then builds the parts of a cell, and
 * commitData fills them from the cell's record, so everything that depends on the number belongs
 * in the latter.
 */
#include "demos/controls/NumberCell.h"

#include "platform/lattice/Image.h"
#include "platform/lattice/Scale9Image.h"

namespace demos {

using namespace controls;
using lattice::Scale9Image;

std::shared_ptr<controls::List> NumberCell::list(Gui& gui, int count, double width, double height) {
    // Requires a Gui that is owned by a shared pointer. The factory passes this pointer to every
    // cell, so the Gui lives as long as the list can make cells.
    const auto self = std::static_pointer_cast<Gui>(gui.shared_from_this());
    const auto list = make<controls::List>(
        [self] { return make<NumberCell>(self); },
        VerticalLayout{.gap = 10, .paddingTop = 10, .paddingBottom = 10, .horizontalAlign = Align::CENTER});
    list->setSize(width, height);
    const auto numbers = make<ListCollection>();
    for (int i = 1; i <= count; ++i)
        numbers->add(i);
    list->setCollection(numbers);
    return list;
}

void NumberCell::initialize() {
    setSize(580, 118);
    addChild(make<Scale9Image>(_gui->texture("rec_reward"), Rectangle{16, 16, 8, 8}),
             {.left = 0, .right = 0, .top = 0, .bottom = 0});
    _picture = make<lattice::Image>(nullptr);
    _title = Gui::label("", Gui::format(28, 0xFFFFFF));
    _amount = Gui::label("", Gui::format(20, 0x8FB7DC));
    _bar = make<ProgressBar>();
    const Rectangle centre{15, 0, 10, 32};
    const auto fill = make<Scale9Image>(_gui->texture("bar_blue_full"), centre);
    // Drops the natural size of the texture before the bar takes over the fill.
    fill->setSize(0, 0);
    _bar->setBackgroundSkin(make<Scale9Image>(_gui->texture("bar_blue_empty"), centre));
    _bar->setFillSkin(fill);
    _bar->setSize(240, 24);
    const auto button = _gui->button("green", "Open", 130);
    button->setHeight(66);
    // The new title is not stored in the record, so the next commitData puts "Pack" and the number
    // back.
    button->addEventListener("triggered", this, [this] { _title->setText("Opened " + toText(data())); });

    addChild(_picture, {.left = 10, .verticalCenter = 0});
    addChild(_title, {.left = 130, .top = 14});
    addChild(_amount, {.left = 380, .bottom = 18});
    addChild(_bar, {.left = 130, .bottom = 20});
    addChild(button, {.right = 14, .verticalCenter = 0});
}

void NumberCell::commitData() {
    constexpr const char* PICTURES[] = {"icon_pack_blue", "icon_pack_red", "icon_pack_yellow",
                                        "icon_gems_reward"};
    // The number must not be negative, as its remainder by 4 picks the picture: 4 gives the first,
    // 5 the second. The percentage is merely a scattered value from 0 to 100: for 3 it is 111 %
    // 101 = 10, shown as "10%" with the bar at 0.1.
    const int number = toInteger(data());
    _picture->setTexture(_gui->texture(PICTURES[number % 4]));
    _title->setText("Pack " + std::to_string(number));
    _amount->setText(std::to_string(number * 37 % 101) + "%");
    _bar->setValue(number * 37 % 101 / 100.0);
}

}
