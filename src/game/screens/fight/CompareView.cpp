/*
 * Draws the hexagon that compares a hero with the rival. init() lays down the background, the
 * marks and the layer of outlines, then shows the rival alone; show() clears that layer and draws
 * afresh. Both outlines are scaled by the strongest gem of the two units, so their sizes can be
 * compared.
 */
#include "game/screens/fight/CompareView.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"

using namespace GlobalConstants;

namespace {

constexpr Point CENTER_VIEW{110, 127};

struct Axis {
    const char* gem;
    Point vertex, marker;
};
// Runs clockwise from the top. outline() joins the points in this order, so another order would
// make its lines cross.
constexpr Axis AXES[] = {
    {GEM_ID_YELLOW, {110, 37}, {110, -10}}, {GEM_ID_WHITE, {192, 78}, {230, 55}},
    {GEM_ID_RED, {186, 169}, {223, 196}},   {GEM_ID_PURPLE, {110, 215}, {111, 264}},
    {GEM_ID_ORANGE, {34, 172}, {1, 197}},   {GEM_ID_BLUE, {32, 82}, {-5, 57}},
};

double strongestGem(const KXGEHeroVOPtr& unit) {
    const auto damages = unit ? unit->damagePerGems() : std::vector<KXGEGemDamageVO>();
    // Takes the first damage as the largest, which relies on damagePerGems() putting the strongest
    // first. No unit or no damages give 0.
    return damages.empty() ? 0 : damages.front().damage;
}

}

void CompareView::init() {
    Sprite::init();
    setTouchable(false);
    const auto addImage = [this](const char* name) {
        const auto image = make<lattice::Image>(VXAssetsManager::getFallbackTexture(_assetManager, name));
        addChild(image);
        return image;
    };
    addImage("hexagon_comparation");
    // Without a rival the list is empty and the marks are green.
    const auto rivalGems = _rival ? _rival->gemsForDimplomacy() : std::vector<std::string>();
    for (const Axis& axis : AXES) {
        const auto marker = addImage(core::contains(rivalGems, axis.gem) ? "point_red" : "point_green");
        marker->centerPivot();
        marker->setPosition(axis.marker.x, axis.marker.y);
    }
    // Added last, so that the outlines lie above the hexagon and the marks.
    addChild(_outlines);
    show(nullptr);
}

void CompareView::show(const KXGEHeroVOPtr& hero) {
    _outlines->disposeChildren();
    const double strongest = std::max(strongestGem(hero), strongestGem(_rival));
    // The rival comes first, so the hero's line lies on top where they meet.
    if (_rival) addOutline(*_rival, strongest, 0xFE6E6D);
    if (hero) addOutline(*hero, strongest, 0x2FC9FF);
}

std::vector<Point> CompareView::outline(const KXGEHeroVO& unit, double strongest) {
    std::vector<Point> points;
    for (const Axis& axis : AXES) {
        // With no damage on either side the share is 0 and the outline shrinks to the centre,
        // without a division by zero.
        const double share = strongest > 0 ? unit.damageForType(axis.gem) / strongest : 0;
        const Point way{axis.vertex.x - CENTER_VIEW.x, axis.vertex.y - CENTER_VIEW.y};
        // Dividing by the vertex's distance evens out the axes, as the drawn corners aren't
        // equally far away. For yellow the way is (0, -90); damage 50 of a strongest 100 gives 0.5
        // * 88 / 90, and the point lands at (110, 83), 44 above the centre.
        const double scale = share * DISTANCE_BETWEEN_CENTER_AND_VERTEX / std::hypot(way.x, way.y);
        points.push_back({CENTER_VIEW.x + way.x * scale, CENTER_VIEW.y + way.y * scale});
    }
    // Repeats the first point to close the line.
    points.push_back(points.front());
    return points;
}

void CompareView::addOutline(const KXGEHeroVO& unit, double strongest, lattice::Color color) {
    constexpr double THICKNESS = 3;
    const auto shape = make<lattice::Shape>();
    shape->setLine(THICKNESS, color);
    shape->drawLine(outline(unit, strongest));
    _outlines->addChild(shape);
}
