/*
 * Lays out the compartment editor, its box, the selector between crew and weapons, and the button
 * that starts the battle. The editor gets the model and two rows: the ship's places and the list
 * in the box. The selector switches the list and its title together; updateUI leaves the redrawing
 * to the editor.
 */
#include "game/screens/fight/FightStarshipCompartmentView.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/Constants.h"
#include "game/gui/effects/BGInterferenceImage.h"
#include "game/gui/pictures/ImageTile.h"
#include "localization/Locale.h"

namespace {

// Leaves 3 units below the lowest point of the outline, which lies at 342.
constexpr double BOX_HEIGHT = 345;
// A closed line: the last point repeats the first. The top edge rises from 22 to 2 between x 220
// and 420, around the middle where the title stands on a stage 640 wide.
const std::vector<Point> BOX_OUTLINE{{0, 40},    {20, 22},  {199, 22},  {220, 2},   {420, 2},
                                     {441, 22},  {640, 22}, {640, 322}, {560, 322}, {539, 342},
                                     {101, 342}, {80, 322}, {0, 322},   {0, 40}};

}

std::string FightStarshipCompartmentView::getMainTitle() const {
    return translate("starship_ship_compartments");
}

BaseScreenView::Paths FightStarshipCompartmentView::getApplicationAssetsPaths() const {
    Paths paths{"assets/fight_starships_next"};
    for (const std::string& path : ScreenAssets::getAssetsPathsForFightStarshipCompartment())
        paths.push_back(path);
    return paths;
}

void FightStarshipCompartmentView::drawInitialUI() {
    constexpr double LIST_TOP = 45, MARGIN = 20, BUTTON_HEIGHT = 86;
    const auto places = getFloatingAnchorLayoutGroup(1, 2);
    const auto box = drawBox();
    // The editor works on the screen's own model, seen through ICompartmentModel, so both share
    // one state. It must exist before updateUI runs or the selector is used, as both call it
    // without a test for null.
    _editor = make<CompartmentComponent>(assetManager(), std::dynamic_pointer_cast<ICompartmentModel>(model),
                                         CompartmentComponent::Row{places, {.left = 0, .verticalCenter = 0}},
                                         CompartmentComponent::Row{box, {.left = 0, .top = LIST_TOP}},
                                         stageWidth());
    drawSelector();
    // The width leaves 20 on either side: a stage of 640 gives a button of 600.
    addButton(
        ScaleButton::YELLOW, translate("engage"),
        {MARGIN, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM, stageWidth() - 2 * MARGIN, BUTTON_HEIGHT},
        [this] { dispatchEvent(EVENT_COMPARTMENT_FIGHT_STARSHIP, true); },
        {.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_YELLOW_GLOW)});
}

// Creates the box with its title and attaches it to the stage, then returns it so that the editor
// can put its list inside. That list starts at 45, which leaves room for the title at 6.
controls::LayoutGroupPtr FightStarshipCompartmentView::drawBox() {
    constexpr double TITLE_TOP = 6, LOW_STAGE_LIFT = -10; // the button reaches into that half
    const auto box = make<controls::LayoutGroup>(controls::AnchorLayout());
    box->setSize(stageWidth(), BOX_HEIGHT);
    getFloatingAnchorLayoutGroup(2, 2)->addChild(
        box, {.verticalCenter = Constants::heightLowerThanIphone6() ? LOW_STAGE_LIFT : 0});
    box->addChild(make<BGInterferenceImage>(
        make<ImageTile>(texture(VXAssetsManager::BOX_COMPARTMENT_SC3), stageWidth(), BOX_HEIGHT), true,
        BOX_OUTLINE));
    _boxTitle = KXGETextManager::getLabel("exo_medium_26_light_blue", "center");
    // Starts with the crew, and the selector's callbacks replace the text later.
    _boxTitle->setText(translate("characters"));
    box->addChild(_boxTitle, {.top = TITLE_TOP, .horizontalCenter = 0});
    return box;
}

void FightStarshipCompartmentView::drawSelector() {
    constexpr double TOP = 150;
    // The first callback is for the crew, the second for the weapons. Both change the title along
    // with the list, so the two can't disagree.
    const auto selector =
        make<SelectorShipCompartments>(guard(this,
                                             [this] {
                                                 _boxTitle->setText(translate("characters"));
                                                 _editor->onCrewSelectorCallback();
                                             }),
                                       guard(this, [this] {
                                           _boxTitle->setText(translate("weapons"));
                                           _editor->onItemSelectorCallback();
                                       }));
    // Centred by hand from its width: on a stage of 640, a selector 300 wide would stand at x 170.
    selector->setPosition((stageWidth() - selector->width()) / 2, TOP);
    addChild(selector);
}

void FightStarshipCompartmentView::updateUI() {
    _editor->updateUI();
}
