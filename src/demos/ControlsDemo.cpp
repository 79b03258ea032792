/*
 * Opens one page of the controls kit in a Gui, looked up by name in a table whose first entry is
 * the default.
 */
#include "demos/Demo.h"
#include "demos/controls/Pages.h"

namespace demos {

namespace {

constexpr struct {
    const char* name;
    Gui::Show show;
} PAGES[] = {
    {"widgets", showWidgets},   {"layouts", showLayouts}, {"list", showList},
    {"carousel", showCarousel}, {"popups", showPopups},
};

void show(const Table& parameters) {
    const std::string wanted = parameters["page"].isText() ? parameters["page"].text() : PAGES[0].name;
    // Returning from the loop means the error below is reached only without a match.
    for (const auto& page : PAGES)
        if (wanted == page.name) return Gui::open(page.show);
    throw Error("There is no page \"" + wanted + "\"");
}

const Demo DEMO("controls", "the controls kit: --param page=widgets, layouts, list, carousel, popups", show);

}

}
