/*
 * Demonstrates the layouts of the controls. The upper part is a frame whose height is animated
 * while its children stay anchored to its edges; below it, three lines arrange the same three
 * boxes with different gaps, paddings and alignments. showLayouts puts both on the stage.
 */
#include "demos/controls/Pages.h"

#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/tween/Tweening.h"

namespace demos {

using namespace controls;

namespace {

DisplayObjectPtr box(double width, double height, lattice::Color color = 0x30C9FF) {
    return make<lattice::Quad>(width, height, color);
}

/// A frame that opens and closes. Its parts keep to its edges.
LayoutGroupPtr openingFrame(Gui& gui) {
    const auto frame = make<LayoutGroup>(AnchorLayout());
    frame->setSize(560, 184);
    // Only the strip of 2 pixels that begins at 91 stretches, so the ornaments at both ends keep
    // their shape while the frame grows.
    frame->addChild(make<lattice::Scale3Image>(gui.texture("bg_popup_general"), 91, 2,
                                               lattice::Scale3Image::Direction::VERTICAL),
                    {.left = 0, .right = 0, .top = 0, .bottom = 0});
    // Negative distances put a part outside the frame: this one begins 42 above the upper edge.
    frame->addChild(gui.image("pop_up_up"), {.top = -42, .horizontalCenter = 0});
    frame->addChild(gui.image("pop_up_down"), {.bottom = -40, .horizontalCenter = 0});
    frame->addChild(gui.image("btn_red_x"), {.right = -20, .top = -50});
    frame->addChild(Gui::label("top left", Gui::format(24)), {.left = 40, .top = 40});
    frame->addChild(Gui::label("in the middle", Gui::format(24)),
                    {.horizontalCenter = 0, .verticalCenter = 0});
    frame->addChild(Gui::label("bottom right", Gui::format(24)), {.right = 40, .bottom = 40});
    // The height runs from 184 to 420 and back without end, resting 0.6 seconds between runs. The
    // anchors follow it: the lower edge of "bottom right" moves from 144 to 380.
    tween::to(frame, 1.2, {{lattice::HEIGHT, 420}},
              {.ease = "cubicInOut", .runs = 0, .runDelay = 0.6, .alternate = true});
    return frame;
}

LayoutGroupPtr line(const std::string& name, const HorizontalLayout& layout) {
    const auto group = make<LayoutGroup>(VerticalLayout{.gap = 6});
    group->addChild(Gui::label(name, Gui::format(20)));
    const auto ground = make<LayoutGroup>(AnchorLayout());
    ground->setSize(580, 80);
    ground->addChild(box(1, 1, 0x1B2450), {.left = 0, .right = 0, .top = 0, .bottom = 0});
    const auto row = make<LayoutGroup>(layout);
    row->addChild(box(120, 30));
    row->addChild(box(80, 60, 0xF5C542));
    row->addChild(box(100, 45, 0xC03BE0));
    // Anchored to all four edges, the row fills the ground of 580 by 80. Without that it would
    // have no spare room in which its alignment could show.
    ground->addChild(row, {.left = 0, .right = 0, .top = 0, .bottom = 0});
    group->addChild(ground);
    return group;
}

}

void showLayouts(Gui& gui) {
    // The padding of 560 leaves room for the frame: it stands at 70, grows to 420 and has an
    // ornament reaching 40 below it, which ends at 530.
    const auto page = make<LayoutGroup>(VerticalLayout{.gap = 18, .paddingTop = 560, .paddingLeft = 30});
    page->addChild(line("Start, gap 10", {.gap = 10}));
    // The boxes are 300 wide together and lose 20 twice, which leaves 260, so the row begins at
    // 160 of 580.
    page->addChild(line("Centred both ways, overlapping by 20",
                        {.gap = -20, .horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER}));
    // Stretching gives every box the height 80 - 8 - 8 = 64 in place of its own. With two gaps the
    // row is 320 wide and runs from 252 to 572.
    page->addChild(line("At the end, stretched across, padding 8", {.gap = 10,
                                                                    .paddingTop = 8,
                                                                    .paddingRight = 8,
                                                                    .paddingBottom = 8,
                                                                    .horizontalAlign = Align::END,
                                                                    .verticalAlign = Align::JUSTIFY}));
    gui.stage().addChild(page);
    const auto frame = openingFrame(gui);
    frame->setPosition(40, 70);
    gui.stage().addChild(frame);
}

}
