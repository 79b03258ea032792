/*
 * Puts four number lists side by side in a horizontal scroller that snaps to pages, under a title
 * that follows the current page.
 */
#include "demos/controls/NumberCell.h"
#include "demos/controls/Pages.h"

namespace demos {

using namespace controls;

void showCarousel(Gui& gui) {
    constexpr int PAGES = 4;
    const double height = gui.stage().height() - 120;
    const auto pages =
        make<ScrollContainer>(HorizontalLayout{.gap = 60, .paddingRight = 30, .paddingLeft = 30});
    // A list of 580 plus the gap of 60 makes 640, exactly one page, so each list rests centred
    // with 30 on both sides.
    pages->setSize(640, height);
    pages->setY(100);
    pages->setSnapToPages(true);
    pages->setHorizontalPolicy(ScrollPolicy::ON);
    for (int i = 0; i < PAGES; ++i)
        pages->addChild(NumberCell::list(gui, 10 + 10 * i, 580, height));

    const auto title = Gui::label("Page 1", Gui::format(36, 0xFFFFFF));
    title->setPosition(40, 30);
    // pageIndex counts from zero, hence the added one.
    pages->addEventListener("scroll", title.get(), [pages = pages.get(), title = title.get()] {
        title->setText("Page " + std::to_string(pages->pageIndex() + 1));
    });
    gui.stage().addChild(title);
    gui.stage().addChild(pages);
}

}
