/*
 * Shows the basic widgets on one page, from top to bottom: buttons, toggles, bars, pictures, a
 * wrapping label and text inputs. Each helper builds one group and returns it, and showWidgets
 * stacks the groups in a vertical layout. Groups share no state; what changes later is kept alive
 * by listeners and tweens.
 */
#include "demos/controls/Pages.h"

#include "platform/controls/ImageLoader.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/controls/ProgressBar.h"
#include "platform/controls/TextInput.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/tween/Tweening.h"

namespace demos {

using namespace controls;

namespace {

// Ties the getter and the setter of the bar's value together, so that a tween can animate it like
// a built-in property.
constexpr auto VALUE = tween::property<ProgressBar, &ProgressBar::value, &ProgressBar::setValue>("value");

LayoutGroupPtr row(double gap = 16) {
    return make<LayoutGroup>(HorizontalLayout{.gap = gap, .verticalAlign = Align::CENTER});
}

LayoutGroupPtr buttons(Gui& gui) {
    // Three buttons of 180 and two gaps of 20 fill the width of 580 exactly, so the six buttons
    // take two rows and the counter goes to a third.
    const auto rows = make<LayoutGroup>(RowsLayout{.horizontalGap = 20, .verticalGap = 12});
    rows->setWidth(580);
    const auto counter = Gui::label("0 presses", Gui::format(22));
    // Shared, because every listener copies what it captures: with a plain number each button
    // would keep its own count.
    const auto presses = std::make_shared<int>(0);
    for (const char* color : {"blue", "yellow", "red", "purple", "green"}) {
        const auto button = gui.button(color, color, 180);
        button->addEventListener("triggered", counter.get(), [=, counter = counter.get()] {
            counter->setText(std::to_string(++*presses) + " presses");
        });
        rows->addChild(button);
    }
    const auto disabled = gui.button("blue", "disabled", 180);
    disabled->setEnabled(false);
    // Gui::button sets skins only for the normal and the pressed state, so the disabled look is
    // made by hand.
    disabled->setAlpha(0.5);
    rows->addChild(disabled);
    rows->addChild(counter);
    return rows;
}

/// A press tells the program, which selects.
LayoutGroupPtr toggles(Gui& gui) {
    const auto group = row();
    for (const char* name : {"btn_character", "btn_weapons"}) {
        const auto toggle = make<Button>();
        toggle->setSkin(gui.image(name));
        toggle->setSkin(gui.image(name + std::string("_on")), states::SELECTED);
        toggle->addEventListener("triggered", toggle.get(), [toggle = toggle.get(), group = group.get()] {
            // Sets every button in the group anew, so exactly the pressed one ends up selected.
            // Pressing the selected one again leaves it selected.
            for (const auto& child : group->children())
                if (const auto other = std::dynamic_pointer_cast<Button>(child))
                    other->setSelected(other.get() == toggle);
        });
        group->addChild(toggle);
    }
    // Nothing has been pressed yet, so the first toggle is chosen here. The cast relies on the
    // group's first child being a button.
    std::static_pointer_cast<Button>(group->childAt(0))->setSelected(true);
    return group;
}

LayoutGroupPtr bars(Gui& gui) {
    const auto group = row(30);
    // The stretching part begins at the top edge, so only the 15 pixels at the left and what lies
    // right of x 25 stay fixed.
    const Rectangle centre{15, 0, 10, 32};
    for (const char* name : {"bar_heal", "bar_blue"}) {
        const auto bar = make<ProgressBar>();
        const auto fill = make<lattice::Scale9Image>(gui.texture(name + std::string("_full")), centre);
        fill->setSize(0, 0);
        bar->setBackgroundSkin(make<lattice::Scale9Image>(gui.texture(name + std::string("_empty")), centre));
        bar->setFillSkin(fill);
        bar->setSize(218, 32);
        // Fills the bar in two seconds, empties it in the same time and repeats this without end.
        tween::to(bar, 2, {{VALUE, 1}}, {.ease = "sineInOut", .runs = 0, .alternate = true});
        group->addChild(bar);
    }
    const auto meter = make<ProgressBar>(VERTICAL);
    meter->setBackgroundSkin(make<lattice::Quad>(24, 80, 0x1B2450));
    meter->setFillSkin(make<lattice::Quad>(24, 1, 0x30C9FF));
    // Set before the value, so that 4.5 falls within the range. It fills 45 percent of the height
    // of 80, which is 36.
    meter->setMaximum(10);
    meter->setValue(4.5);
    group->addChild(meter);
    return group;
}

LayoutGroupPtr pictures(Gui& gui) {
    const auto group = row(12);
    // A zero means that this side is not set and is left to the loader. The last two entries
    // differ only in the aspect: a square picture would be stretched to 120 by 60 in one and
    // fitted as 60 by 60 in the other.
    const struct {
        double width, height;
        bool keepsAspect;
    } SIZES[] = {{0, 0, false}, {50, 0, false}, {120, 60, false}, {120, 60, true}};
    for (const auto& size : SIZES) {
        const auto loader = make<ImageLoader>();
        loader->setSource(gui.texture("icon_pack_red"));
        if (size.width) loader->setWidth(size.width);
        if (size.height) loader->setHeight(size.height);
        loader->setKeepAspect(size.keepsAspect);
        group->addChild(loader);
    }
    const auto icon = make<Button>();
    // Cut like the skin in Gui::button, but built here because this button also has an icon and a
    // fixed height.
    icon->setSkin(make<lattice::Scale9Image>(gui.texture("btn_blue"), Rectangle{93, 35, 34, 16}));
    icon->setIcon(gui.image("icon_heal"));
    icon->setLabelFormat(Gui::format(30, 0xFFFFFF, "DosisSemibold"));
    // The leading space keeps the number apart from the icon.
    icon->setLabel(" 12");
    icon->setSize(130, 80);
    group->addChild(icon);
    return group;
}

std::shared_ptr<TextInput> input(const std::string& prompt, bool isPassword) {
    const auto field = make<TextInput>();
    // The size of the quad does not matter, as the field is set to 280 by 56 below.
    field->setBackgroundSkin(make<lattice::Quad>(10, 10, 0x1B2450));
    field->setTextFormat(Gui::format(28, 0xFFFFFF));
    field->setPadding(10);
    field->setPrompt(prompt);
    field->setDisplayAsPassword(isPassword);
    field->setSize(280, 56);
    return field;
}

}

void showWidgets(Gui& gui) {
    const auto page = make<LayoutGroup>(VerticalLayout{.gap = 24, .paddingTop = 30, .paddingLeft = 30});
    page->addChild(buttons(gui));
    page->addChild(toggles(gui));
    page->addChild(bars(gui));
    page->addChild(pictures(gui));

    const auto story =
        Gui::label("A label breaks its lines at the width that it was given and grows in height, so "
                   "that what follows moves down.",
                   Gui::format(22));
    // Wrapping needs the width set next, as that is where the lines break. The height is left open
    // so that the label can grow.
    story->setWordWrap(true);
    story->setWidth(580);
    page->addChild(story);

    // Two fields of 280 and the gap of 16 make 576, which stays within the 580 used by the groups
    // above.
    const auto inputs = row();
    inputs->addChild(input("Tap and type", false));
    inputs->addChild(input("Password", true));
    page->addChild(inputs);
    gui.stage().addChild(page);
}

}
