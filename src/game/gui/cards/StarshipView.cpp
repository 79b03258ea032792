/*
 * Adapts the hero card to ships: wider measures, grounds behind the texts in the lower corners,
 * and counters for crew and weapons. On the detail card the ship also turns: updateImage() starts
 * a repeated call of turn(), which cross-fades between two stacked images until the card leaves
 * the stage. The base class drives the drawing and calls the overrides here, which then work on
 * the parts it has made.
 */
#include "game/gui/cards/StarshipView.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Shape.h"
#include "platform/tween/Tweening.h"

using controls::Align, controls::HorizontalLayout;

namespace {

constexpr int ROTATION_FRAMES = 8;
constexpr double ROTATION_SECONDS = 4; // between two frames

/// Texts in the card's lower corners stand over the hull, which may have their colour.
lattice::DisplayObjectPtr textGround(double width, double height, bool isLeft = false) {
    constexpr double SLANT = 14, CUT = 10;
    // The left edge slants and the lower right corner is cut. At 98 x 40 the points are (14, 0),
    // (98, 0), (98, 30), (88, 40) and (0, 40).
    std::vector<Point> outline{
        {SLANT, 0}, {width, 0}, {width, height - CUT}, {width - CUT, height}, {0, height}};
    // Mirrored for the left corner: at a width of 112, x = 14 becomes 98 and x = 0 becomes 112.
    if (isLeft)
        for (Point& point : outline)
            point.x = width - point.x;
    const auto ground = make<lattice::Shape>();
    ground->setFill(0x001E3A, 0.7);
    ground->drawPolygon(std::move(outline));
    return ground;
}

}

HeroView::Measures StarshipView::defaultMeasures() const {
    const bool isLost = type() == TYPE_STARSHIP_LOSE || type() == TYPE_STARSHIP_LOSE_DAMAGED;
    const double height = isLost ? 266 : 236;
    // The card is 60 higher than its frame: 326 for a lost ship, 296 for others. The portrait is
    // wider than the frame, 460 against 376.
    return {{376, height + 60}, {376, height}, {460, 270}};
}

void StarshipView::init() {
    HeroView::init();
    // The repeated call holds a bare pointer to this card, so it has to end when the card goes.
    addEventListener("removedFromStage", this, &StarshipView::stopTurning);
}

void StarshipView::drawParts() {
    // A redraw may be for a type without counters, and updateUI() takes a null _crew to mean just
    // that.
    _crew = _weapons = nullptr;
    HeroView::drawParts();
    if (look().has(CardType::COUNTERS)) drawCounters();
    // A ship reaches beyond its frame.
    if (_parts.portrait && _parts.corners)
        _cardContainer->setChildIndex(_parts.corners, _cardContainer->childIndex(_parts.portrait.get()));
    if (!_parts.level) return;
    const auto ground = textGround(look().level == CardType::LONG_LEVEL ? 142 : 98, 40);
    // Directly above the lit copy, so an effect on the portrait doesn't wash over the ground. This
    // needs a type that shows a level to have a portrait copy too.
    _cardContainer->addChildAt(ground, _cardContainer->childIndex(_parts.portraitCopy.get()) + 1);
    _cardContainer->setAnchors(ground, {.right = 5, .bottom = 5});
}

void StarshipView::drawPowers() {
    // With a title, or on the detail card, the powers sit inside the frame at the lower right.
    // Elsewhere the negative anchor hangs them 35 below it, at the left.
    const bool isAlone = look().name == CardType::TITLE || type() == TYPE_DETAIL;
    addPowers(HorizontalLayout{.gap = 7}, isAlone ? controls::Anchors{.right = 20, .bottom = 20}
                                                  : controls::Anchors{.left = 0, .bottom = -35});
}

controls::Anchors StarshipView::nameAnchors() const {
    if (look().name == CardType::FULL_NAME) return HeroView::nameAnchors();
    return {.left = 2, .top = frame().bottom()};
}

void StarshipView::drawCounters() {
    const bool isRed = type() == TYPE_STARSHIP_RIVAL;
    const auto row = make<controls::LayoutGroup>(HorizontalLayout{.gap = 5, .verticalAlign = Align::CENTER});
    const auto add = [&](const char* icon) {
        // A rival's "icon_weapons" becomes "icon_weapons_white".
        row->addChild(make<lattice::Image>(texture(std::string(icon) + (isRed ? "_white" : ""))));
        const auto count = KXGETextManager::getLabel(isRed ? "exo_medium_24_white" : "exo_medium_24_blue");
        count->renderer()->setNativeFilters({{.color = 0x001E3A}});
        row->addChild(count);
        return count;
    };
    const auto ground = textGround(112, 32, true);
    ground->setPosition(-8, -2);
    row->addChild(ground);
    // Keeps the ground at its own position behind the row. In the layout it would take a place of
    // 112 and push the icons aside.
    row->setInLayout(ground, false);
    _crew = add("icon_tripulation");
    _weapons = add("icon_weapons");
    _cardContainer->addChild(row, {.left = 16, .bottom = 12});
}

void StarshipView::updateUI() {
    HeroView::updateUI();
    const auto ship = shipData();
    if (!_crew || !ship) return;
    _crew->setText(toText(ship->numberOfCrewMembers()));
    _weapons->setText(toText(ship->numberOfCurrentItems()));
}

lattice::TexturePtr StarshipView::rotationFrame(int frame) const {
    return _assetManager->getTexture(VXAssetsManager::shipRotationName(data->templateId(), frame));
}

void StarshipView::updateImage() {
    // The data and asset manager are tested first because rotationFrame() uses both. If the first
    // frame isn't there, the ship gets the base class's still picture.
    if (type() != TYPE_DETAIL || !data || !_assetManager || !rotationFrame(0)) return HeroView::updateImage();
    // Later updates end here, so they don't add another image or another repeated call.
    if (_frame >= 0) return;
    _frame = 0;
    setSource(rotationFrame(0));
    _otherView = make<lattice::Image>(nullptr);
    _otherView->setAlpha(0);
    // Goes in at the portrait's index, hence right beneath it, with the same anchors so that both
    // ships line up.
    _cardContainer->addChildAt(_otherView, _cardContainer->childIndex(_parts.portrait.get()));
    _cardContainer->setAnchors(_otherView, portraitAnchors());
    _turning = lattice::juggler().repeatCall(this, ROTATION_SECONDS, [this] { turn(); });
}

void StarshipView::turn() {
    // The frame number stays too, so no view of the ship is skipped; the next call, 4 seconds on,
    // tries again.
    if (_parts.portraitCopy->visible()) return; // it lights up in the shape that is seen now
    _frame = (_frame + 1) % ROTATION_FRAMES;
    const Point size = defaultMeasures().portrait;
    // Odd frames use the other view and even ones the portrait, which began with frame 0. The step
    // from 7 back to 0 still swaps the images because the number of frames is even.
    const auto& shown = _frame % 2 ? _otherView : _parts.portrait;
    const auto& former = _frame % 2 ? _parts.portrait : _otherView;
    // The copy follows along, so that the next effect lights up the shape then seen. The size is
    // set again after the texture to hold 460 x 270.
    for (const auto& view : {shown, _parts.portraitCopy}) {
        view->setTexture(rotationFrame(_frame));
        view->setSize(size.x, size.y);
    }
    tween::to(former, 0.5, {{lattice::FADE, 0}}, {.ease = "linear"});
    // Fades in more slowly than the former view fades out, and ends after 1.5, well before the
    // next turn.
    tween::to(shown, 1.5, {{lattice::FADE, 1}}, {.ease = "linear"});
}

void StarshipView::stopTurning() {
    if (!_turning) return;
    // Clears the handle as it is passed on, so a second call returns early.
    lattice::juggler().remove(std::exchange(_turning, nullptr));
    // Fades may still be running on both images when the card leaves.
    for (const auto& view : {_parts.portrait, _otherView})
        tween::killTweens(view.get());
}
