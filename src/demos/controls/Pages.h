#pragma once

#include "demos/controls/Gui.h"

namespace demos {

void showWidgets(Gui& gui);
void showLayouts(Gui& gui);
/// A thousand cells.
void showList(Gui& gui);
/// Lists on the pages of a carousel.
void showCarousel(Gui& gui);
void showPopups(Gui& gui);

}
