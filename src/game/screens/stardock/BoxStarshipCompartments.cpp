/*
 * Builds the box in layers: the panel, two rows for the compartments, the selector and, last, two
 * shadows. The rows go to a CompartmentComponent, and the selector's two callbacks lead back into
 * that component. updateUI() relies on it, so drawInitialUI() has to run first.
 */
#include "game/screens/stardock/BoxStarshipCompartments.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/effects/BGInterferenceImage.h"
#include "game/gui/pictures/ImageTile.h"
#include "game/gui/widgets/SelectorShipCompartments.h"

using Names = VXAssetsManager;

namespace {

constexpr double SELECTOR_TOP = 10, PLACES_TOP = 66;
// The lower row is aligned with the panel's bottom, not its top: 352 + 302 - 284 = 370, which is
// 18 below the panel's top edge.
constexpr double PANEL_TOP = 352, PANEL_LEFT = 2, PANEL_WIDTH = 576, PANEL_HEIGHT = 302, ROW_HEIGHT = 284;
/// The panel's edge, in its own coordinates.
const std::vector<Point> POLYGON_POINTS_BOX_COMPARTMENTE_DETAIL{{0, 14},   {186, 14}, {200, 1},   {376, 1},
                                                                {390, 14}, {576, 14}, {576, 290}, {564, 301},
                                                                {12, 301}, {0, 290},  {0, 152},   {0, 15}};

}

void BoxStarshipCompartments::drawInitialUI() {
    BoxDetail::drawInitialUI();
    const auto panel = make<BGInterferenceImage>(
        make<ImageTile>(_assetManager->getTexture(Names::BOX_COMPARTMENT_DETAIL_SC3), PANEL_WIDTH,
                        PANEL_HEIGHT),
        true, POLYGON_POINTS_BOX_COMPARTMENTE_DETAIL);
    addIntoBox(panel, {.left = PANEL_LEFT, .top = PANEL_TOP});

    const auto addRow = [this](double top) {
        const auto row = make<controls::LayoutGroup>(controls::AnchorLayout());
        row->setSize(PANEL_WIDTH, ROW_HEIGHT);
        addIntoBox(row, {.left = PANEL_LEFT, .top = top});
        return CompartmentComponent::Row{row, {.left = 0, .top = 0, .bottom = 0}};
    };
    _compartmentComponent =
        make<CompartmentComponent>(_assetManager, _model, addRow(PLACES_TOP),
                                   addRow(PANEL_TOP + PANEL_HEIGHT - ROW_HEIGHT), PANEL_WIDTH);
    // The callbacks hold a plain pointer and don't keep the component alive; this box owns it.
    // They must not be called after the box has let it go, and the component has to exist before
    // the selector is made.
    const auto editor = _compartmentComponent.get();
    addIntoBox(make<SelectorShipCompartments>([editor] { editor->onCrewSelectorCallback(); },
                                              [editor] { editor->onItemSelectorCallback(); }),
               {.top = SELECTOR_TOP, .horizontalCenter = 0});

    const auto addShadow = [this](const char* name, const controls::Anchors& anchors) {
        const auto shadow = make<lattice::Image>(Names::getTextureFromGui(name));
        // The shadows are added over the rows and would otherwise catch touches meant for what
        // lies beneath.
        shadow->setTouchable(false);
        addIntoBox(shadow, anchors);
    };
    addShadow(Names::SHADOW_LEFT_COMPARTMENT_DETAIL, {.left = PANEL_LEFT, .top = PANEL_TOP});
    addShadow(Names::SHADOW_RIGHT_COMPARTMENT_DETAIL, {.right = PANEL_LEFT, .top = PANEL_TOP});
}
