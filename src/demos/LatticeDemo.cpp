/*
 * Draws one page of the 2D layer straight onto the stage of a newly opened layer, chosen by name
 * from a table.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"
#include "demos/lattice/Pages.h"

namespace demos {

namespace {

// The first entry is the page shown without a parameter, so reordering changes the default.
constexpr struct {
    const char* name;
    void (*show)(lattice::Sprite& page);
} PAGES[] = {
    {"objects", showObjects}, {"skins", showSkins},   {"texts", showTexts},         {"masks", showMasks},
    {"filters", showFilters}, {"motion", showMotion}, {"particles", showParticles}, {"touches", showTouches},
    {"overlay", showOverlay}, {"assets", showAssets},
};

void show(const Table& parameters) {
    const std::string wanted = parameters["page"].isText() ? parameters["page"].text() : PAGES[0].name;
    // The layer is opened only after a name has matched; a wrong name throws without one.
    for (const auto& page : PAGES)
        if (wanted == page.name) return page.show(*openLayer()->stage());
    throw Error("There is no page \"" + wanted + "\"");
}

const Demo DEMO("lattice",
                "the 2D layer; --param page=objects, skins, texts, masks, filters, motion, particles, "
                "touches, overlay or assets",
                show);

}

}
