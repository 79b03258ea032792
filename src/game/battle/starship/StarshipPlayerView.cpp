/*
 * Builds one side of the battle and keeps its bars, ship and numbers in step with the ship's data.
 * init() creates all the parts but the score numbers, so it must run before the other methods.
 * Afterwards updateUI() copies the current values at once, while the update methods for health and
 * shield give the bars a new value to move to. Only the user's side has power meters; for the
 * rival that pointer stays null.
 */
#include "game/battle/starship/StarshipPlayerView.h"

#include "game/battle/starship/SpaceBackground.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Tap.h"

namespace {

constexpr double HEALTH_Y = 11, SHIELD_Y = 41; // below the plate's top
constexpr double USER_BARS_X = 15, RIVAL_HEALTH_X = 45, RIVAL_SHIELD_X = 57;
constexpr double USER_PLATE_Y = 19, RIVAL_PLATE_Y = 372;
// With no room above, the user's bars start 15 right of the plate's edge. 70 of room gives 15 - 10
// * 0.5 = 10, and from 140 on the inset stays at 5.
constexpr double MOST_CROWDED = 10, ROOM_AT_MOST_CROWDED = 140; // the steeper the divide, the nearer it is
constexpr Point USER_NUMBERS{0, 150}, RIVAL_NUMBERS{320, 0};

}

void StarshipPlayerView::init() {
    Sprite::init();
    addChild(make<SpaceBackground>(_scene, _isHero));
    const auto area =
        _scene->addPicture(*this, _isHero ? "blue_area" : "red_area", _scene->bandsOfHalf(_isHero));
    // The tap belongs to the coloured area. Ship, plate and bars are made untouchable so that they
    // don't take the tap from it.
    make<lattice::Tap>(area, guard(this, [this] { dispatchEvent("triggered"); }));

    _shipView = make<StarShip>(_scene, _shipVO, _isHero, _scoreVariations);
    _shipView->setTouchable(false);
    // The rival's ship is cut at the edge of its half; the user's ship gets no mask.
    if (!_isHero) _shipView->setMask(_scene->rivalHalf());
    addChild(_shipView);
    drawBars();

    const Point numbers = _isHero ? USER_NUMBERS : RIVAL_NUMBERS;
    _scoreVariations->setPosition(numbers.x, numbers.y);
    addChild(_scoreVariations);
    // The rival's side ends here without meters, which is why the power updates below test the
    // pointer.
    if (!_isHero) return;
    _powersView = make<PowerMetersView>(_scene->assets, _shipVO, _game);
    // Puts the meters' right and bottom edges on those of the space. They become a child of the
    // scene's overlay and not of this view, so moving or hiding this view leaves them as they are.
    _powersView->setPosition(SpaceScene::SPACE_WIDTH - _powersView->width(),
                             SpaceScene::SPACE_HEIGHT - _powersView->height());
    _scene->overlayFullFXLayer->addChildAt(_powersView, 0);
}

void StarshipPlayerView::drawBars() {
    const double room = _scene->roomAbove();
    const double userX = USER_BARS_X - MOST_CROWDED * std::min(1.0, room / ROOM_AT_MOST_CROWDED);
    const auto plate = make<lattice::Image>(
        _scene->assets->getTexture(_isHero ? "background-gui-user" : "background-gui-rival"));
    plate->setTouchable(false);
    // The user's plate rises by the room above, but no higher than -top. With a room of 10 it goes
    // from 19 to 9, if top is at least -9. The rival's plate has a fixed height and ends at the
    // right edge.
    plate->setPosition(_isHero ? 0 : SpaceScene::SPACE_WIDTH - plate->width(),
                       _isHero ? std::max(USER_PLATE_Y - room, -_scene->top) : RIVAL_PLATE_Y);
    // The mask sits on a sprite around the rival's plate alone. The bars are added to this view
    // instead, so it doesn't cut them.
    const auto half = make<lattice::Sprite>(); // where the plate ends
    if (!_isHero) half->setMask(_scene->rivalHalf());
    half->addChild(plate);
    addChild(half);

    _userHeroHealth = make<HealthProgressBar>(_scene->assets, _isHero);
    _userHeroHealth->setPosition(plate->x() + (_isHero ? userX : RIVAL_HEALTH_X), plate->y() + HEALTH_Y);
    _userHeroHealth->setMaximum(_shipVO->maxHP());
    _userHeroShieldHealth = make<ShieldProgressBar>(_scene->assets, _isHero);
    _userHeroShieldHealth->setPosition(plate->x() + (_isHero ? userX : RIVAL_SHIELD_X),
                                       plate->y() + SHIELD_Y);
    _userHeroShieldHealth->setMaximum(_shipVO->maxShield());
    // Both pointers are converted to the base type because an initializer list needs one common
    // type.
    for (const std::shared_ptr<ShipBar>& bar :
         {std::shared_ptr<ShipBar>(_userHeroHealth), std::shared_ptr<ShipBar>(_userHeroShieldHealth)}) {
        bar->setTouchable(false);
        addChild(bar);
    }
    _userHeroHealth->setValueWithoutAnimation(_shipVO->currentHP());
    _userHeroShieldHealth->setValueWithoutAnimation(_shipVO->currentShield());
}

// Sets the bars without animation, so a movement meant to be seen has to go through
// updateHeroHPs() or updateShield().
void StarshipPlayerView::updateUI() {
    updatePowers();
    _userHeroShieldHealth->setValueWithoutAnimation(_shipVO->currentShield());
    _userHeroHealth->setValueWithoutAnimation(_shipVO->currentHP());
    _shipView->updateUI();
}

void StarshipPlayerView::updatePowers() {
    if (_powersView) _powersView->updateUI();
}

void StarshipPlayerView::updateEnergyAfterApplyPower(const std::string& powerId) {
    if (_powersView) _powersView->updatePower(powerId);
}

// The bar takes the shield that the ship has when the number is done, not the old value plus the
// variation. If the data changes meanwhile, the bar still ends at the current value.
void StarshipPlayerView::showShieldVariation(int variation, Callback<> onComplete) {
    _scoreVariations->showShieldVariation(variation, guard(this, [this, onComplete] {
                                              updateShield(_shipVO->currentShield());
                                              onComplete();
                                          }));
}

// For the user's side only, since it uses the meters without a null check. The point is the middle
// of the full-size meter, however much it is charged.
Point StarshipPlayerView::getPowerCoordinates(std::string_view gem) const {
    const auto meter = _powersView->getPowerByPowerType(gem);
    return meter->toStage({PowerMeterProgressBar::FULL_WIDTH / 2, PowerMeterProgressBar::FULL_HEIGHT / 2});
}

// Plate, bars and background keep their places.
void StarshipPlayerView::updateYPos(double offset) {
    _shipView->setStarshipOffset(offset);
    _scoreVariations->setOffsetY(offset);
}
