/*
 * Makes two slanted tabs of which one is selected, and reports a press to the callback of the tab
 * that was hit. Every tab goes into one list, and a press walks through it to select the pressed
 * tab and deselect the other.
 */
#include "game/gui/widgets/SelectorShipCompartments.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/slantedOutline.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

namespace {

constexpr double SLANT = 50; // where the two tabs meet

}

void SelectorShipCompartments::init() {
    LayoutGroup::init();
    // The pictures overlap: characters reach from 0 to 230, weapons start at 175. The outlines
    // divide the touches there, as both seams run from x = 173 at the top to 218 at the bottom.
    // Moving a tab means changing this match.
    addTab(VXAssetsManager::BTN_WEAPONS, "weapons", 175, 0, SLANT, _onItem);
    addTab(VXAssetsManager::BTN_CHARACTER, "characters", 0, SLANT, 0, _onCrew)->setSelected(true);
}

controls::ButtonPtr SelectorShipCompartments::addTab(const char* skin, const char* text, double x,
                                                     double right, double left, Callback<> onSelect) {
    using controls::states::SELECTED;
    const auto image = [&](const char* suffix) {
        return make<lattice::Image>(VXAssetsManager::getTextureFromGui(std::string(skin) + suffix));
    };
    const auto tab = make<controls::Button>();
    tab->setSkin(image(""));
    tab->setSkin(image(VXAssetsManager::BUTTON_ON_SUFFIX), SELECTED);
    tab->setOutline(slantedOutline(skin));
    tab->setLabelFormat(TextFormat::FORMAT_EXO_MEDIUM_26_SELECTOR_DARK_BLUE);
    tab->setLabelFormat(TextFormat::FORMAT_EXO_MEDIUM_26_SELECTOR_BLUE, SELECTED);
    // The padding on the slanted side keeps the label out of the overlap.
    tab->setPaddings(0, right, 0, left);
    tab->setLabel(translate(text));
    tab->setX(x);
    // The raw pointer only serves for comparison. A shared one, held by the tab's own listener,
    // would keep the tab alive.
    tab->addEventListener("triggered", this, [this, tab = tab.get(), onSelect] {
        KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_FORWARD);
        for (const auto& each : _tabs)
            each->setSelected(each.get() == tab);
        // Called after the selection is set, and also when the selected tab is pressed again, so
        // the callback must bear repeats.
        onSelect();
    });
    _tabs.push_back(tab);
    addChild(tab);
    return tab;
}
