/*
 * Shows the chosen ship with its health panel above a dock of the others. A tap in the dock sends
 * an event; once the choice is stored, changeStarship fades the side out, redraws everything
 * through updateUI and fades it in again. The buttons depend on whether the ship has compartment
 * places.
 */
#include "game/screens/fight/FightStarshipView.h"

#include "game/base/navigator/NavigationManager.h"
#include "game/gui/lists/ListFactory.h"
#include "game/screens/fight/SelectStarshipGroupItemRenderer.h"
#include "localization/Locale.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

namespace {

constexpr double FADE_SECONDS = 0.25;
constexpr double CARD_HEIGHT = 290;

}

BaseScreenView::Paths FightStarshipView::getApplicationAssetsPaths() const {
    Paths paths{"assets/fight_starships"};
    for (const std::string& path : ScreenAssets::getAssetsPathsForFightStarship())
        paths.push_back(path);
    return paths;
}

void FightStarshipView::drawInitialUI() {
    _side = createStage(CARD_HEIGHT + HealthPanel::HEIGHT);
    _panel =
        make<HealthPanel>(assetManager(), true, [this] { showPopupStarshipInfo(dock().selectedShip()); });
    _side->addChild(_panel, {.top = CARD_HEIGHT, .horizontalCenter = 0});
    _ship = make<StarshipView>(HeroView::TYPE_STARSHIP_SELECTED, assetManager());
    _side->addChild(_ship, {.top = 0, .horizontalCenter = 0});
    // Reads the ship at the tap, so the detail screen belongs to the ship chosen by then.
    make<lattice::Tap>(_ship, guard(this, [this](lattice::Tap&) {
                           showScreen(NavigationManager::starshipDetailBundle(dock().selectedShip(), 0));
                       }));
    drawBox("fight_starship_selectable_box_sc3", "select_starship_dock",
            ListFactory::createListCompartments(
                stageWidth(),
                [assets = assetManager()] { return make<SelectStarshipGroupItemRenderer>(assets); },
                [this](Event& tap) {
                    const auto ship = tap.data.object<StarshipViewData>();
                    // Excluded ships stay visible in the dock, but a tap on one sends nothing.
                    if (!dock().isExcluded(ship->templateId()))
                        dispatchEvent(EVENT_STARSHIP_SELECTED, true, ship->id());
                }),
            true);
    drawButtons();
}

void FightStarshipView::drawButtons() {
    constexpr double GAP = 15, HEIGHT = 86;
    // Two equal buttons share the row with a gap of 15. With a stage of 640 and a margin of 20,
    // each would be (640 - 40 - 15) / 2 = 292.5 wide.
    const double half = (stageWidth() - 2 * MARGIN - GAP) / 2;
    _continueBtn = addButton(ScaleButton::BLUE, translate("continue"),
                             {MARGIN, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM, half, HEIGHT},
                             [this] { dispatchEvent(EVENT_FIGHT_COMPARTMENT, true); });
    _engageBtn = addEngage(MARGIN + half + GAP, half);
    // Lies over the same row as the pair; updateButtons shows either the pair or this one.
    _wideEngageBtn = addEngage();
}

// With places available the player may go on to the compartments or engage at once. With none, or
// with no ship, the wide button stands alone.
void FightStarshipView::updateButtons() {
    const auto ship = dock().selectedShip();
    const bool hasPlaces = ship && ship->hasCompartmentSlotsAvailable();
    _continueBtn->setVisible(hasPlaces);
    _engageBtn->setVisible(hasPlaces);
    _wideEngageBtn->setVisible(!hasPlaces);
}

// The dock and the buttons are renewed before the early return, so they are right even when no
// ship is chosen and the side is hidden.
void FightStarshipView::updateUI() {
    const auto records = std::make_shared<controls::ListCollection>();
    for (const auto& ship : dock().ships())
        records->add(Value::newTable(
            {{"ship", make<StarshipViewData>(ship)},
             {"type", dock().isExcluded(ship->templateID()) ? HeroView::TYPE_STARSHIP_SELECTABLE_LOCKED
                                                            : HeroView::TYPE_STARSHIP_SELECTABLE}}));
    _candidates->setCollection(records);
    updateButtons();
    const auto ship = dock().selectedShip();
    _side->setVisible(ship != nullptr);
    if (!ship) return;
    _ship->data = make<StarshipViewData>(ship);
    _ship->updateUI();
    _panel->show(ship, "select_ship", dock().itemsHealHero());
}

// A hidden side needs no fading out, so its first step takes no time. From a visible ship the
// whole change takes 0.75 s: 0.25 out, 0.25 of delay, 0.25 in.
void FightStarshipView::changeStarship() {
    const double out = _side->visible() ? FADE_SECONDS : 0;
    _side->setTouchable(false); // until it shows the ship that a tap would mean
    // The dock can still be tapped during a fade, so an earlier one may be running on the same
    // alpha.
    tween::killTweens(_side.get());
    tween::to(_side, out, {{ALPHA, 0}},
              {.ease = "linear", .onComplete = guard(this, [this] {
                                     // Redraws while the side is transparent, so the exchange of
                                     // ships isn't seen. It also makes the side visible if this is
                                     // the first ship.
                                     updateUI();
                                     tween::to(_side, FADE_SECONDS, {{ALPHA, 1}},
                                               {.delay = FADE_SECONDS,
                                                .ease = "linear",
                                                .onComplete = [this] { _side->setTouchable(true); }});
                                 })});
}

// The end is reported by the ship's animation alone; the panel's runs beside it and isn't waited
// for.
void FightStarshipView::playRecoverHealthAnimation(Callback<> complete) {
    _panel->playHealAnimation();
    _ship->playHealAnimation(std::move(complete));
}
