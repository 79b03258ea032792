/*
 * Divides the stage into zones, one below the other, and plays a scene's lines through them.
 * init() builds everything; then either showStep() is called for each step or autoplay() chains
 * the steps by itself. _currentZone goes down the zones as they run out of lines, and showAll()
 * cuts the sequence short.
 */
#include "game/screens/scenes/PositionableSceneComponent.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/screens/scenes/DialogueComponent.h"
#include "game/screens/scenes/NarratorComponent.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Quad.h"
#include "utils/LatticeUtils.h"

#include <numeric>

namespace {

/// For the lines of a zone.
struct Places {
    int count;
    double height, roomBelow = 0;
};

constexpr double LINE_HEIGHT = 10; // between zones, half of it in each

/// All lines stand closer where the last one would reach into what is covered at the zone's lower end.
Places above(double covered, double boxHeight, const Places& places) {
    const auto& [count, height, _] = places;
    // A box is centred in its place, so half of the spare height already lies below the last one.
    const double hidden = covered - (height - boxHeight) / 2;
    if (hidden <= 0) return places;
    // Closing up lowers the last box's own margin as well, hence the factor. For 2 places of 284,
    // boxes of 218 and 95 covered, 62 is hidden: the room becomes 82.7 and each place 242.7, which
    // puts the last box exactly 95 above the end.
    const double room = hidden * 2 * count / (2 * count - 1);
    return {count, height - room / count, room};
}

/// Where boxes would have to shrink for that, there is one place less.
Places aboveButtons(const Places& places) {
    constexpr double BOX_HEIGHT = 218, BUTTONS_HEIGHT = 95;
    const Places closer = above(BUTTONS_HEIGHT, BOX_HEIGHT, places);
    // Three places of 240 would shrink to 206.4, less than a box, so two of 240 remain and the
    // third becomes the room below. A single place is kept, and its box shrinks instead.
    if (closer.height < BOX_HEIGHT && places.count > 1)
        return {places.count - 1, places.height, places.height};
    return closer;
}

Places aboveLine(const Places& places) {
    constexpr double SEEN_HEIGHT = 186, GAP = 6; // of a box without its shadow
    return above(LINE_HEIGHT / 2 + GAP, SEEN_HEIGHT, places);
}

}

void PositionableSceneComponent::init() {
    LayoutGroup::init();
    const Point stage = LatticeUtils::stageSize().value_or(Point());
    // The background and the zones read this size, and the lines need the zones, so the order of
    // these calls matters.
    setSize(stage.x, stage.y);
    drawBackground();
    _positions = positionsOfZones();
    drawZones();
    addDialogs();
}

std::vector<int> PositionableSceneComponent::positionsOfZones() const {
    const std::string& type = _sceneTemplate->sceneTypeTemplate->id;
    if (type == GlobalConstants::SCENE_TYPE_66X33) return {2, 1};
    if (type == GlobalConstants::SCENE_TYPE_33X66) return {1, 2};
    const int zones = std::max(_sceneTemplate->resources(), 1);
    // Each zone gets an equal share and at least one place: 4 positions in 2 zones give 2 each.
    return std::vector<int>(zones, std::max(_sceneTemplate->positions() / zones, 1));
}

lattice::TexturePtr PositionableSceneComponent::pictureOfZone(int order) const {
    return _assetManager->getTexture(
        VXAssetsManager::bgSceneName(_sceneTemplate->order, std::to_string(order + 1)));
}

void PositionableSceneComponent::drawZones() {
    const int total = std::accumulate(_positions.begin(), _positions.end(), 0);
    double y = 0;
    for (std::size_t i = 0; i < _positions.size(); ++i) {
        // With places {2, 1} a height of 960 is split into 640 and 320.
        const double zoneHeight = height() * _positions[i] / total;
        const Places evenly{_positions[i], zoneHeight / _positions[i]};
        const Places places = i + 1 == _positions.size() ? aboveButtons(evenly) : aboveLine(evenly);
        const auto zone = make<DialogsScrollableZone>(places.count, int(places.height), places.roomBelow);
        zone->setSize(width(), zoneHeight);
        zone->setY(y);
        if (const auto picture = pictureOfZone(int(i))) zone->setBackground(make<lattice::Image>(picture));
        addChild(zone);
        _zones.push_back(zone);
        y += zoneHeight;
    }
    // The boundaries are drawn after all zones, so that they cover the edges of both neighbours.
    y = 0;
    for (std::size_t i = 0; i + 1 < _zones.size(); ++i)
        drawBoundary(y += _zones[i]->height());
}

void PositionableSceneComponent::drawBoundary(double y) {
    const auto line = make<lattice::Quad>(width(), LINE_HEIGHT, 0x000000);
    line->setY(y - LINE_HEIGHT / 2);
    addChild(line);
}

void PositionableSceneComponent::addDialogs() {
    for (const auto& dialog : _sceneTemplate->dialogs) {
        std::shared_ptr<BaseDialogueComponent> box;
        if (dialog->actor == GlobalConstants::ACTOR_NARRATOR)
            box = make<NarratorComponent>(_assetManager, dialog);
        else
            box = make<DialogueComponent>(_assetManager, dialog);
        zoneAt(dialog->position).addDialog(box);
    }
}

DialogsScrollableZone& PositionableSceneComponent::zoneAt(int position) {
    int last = 0;
    // Positions count from 1 through all zones: with {2, 1}, 1 and 2 lie in the first and 3 in the
    // second. Higher ones go to the last.
    for (std::size_t i = 0; i < _zones.size(); ++i)
        if (position <= (last += _positions[i])) return *_zones[i];
    return *_zones.back();
}

bool PositionableSceneComponent::hasNextStep() const {
    // A later zone is still dim, so it has a step to offer even without lines.
    return _zones[_currentZone]->hasNext() || _currentZone + 1 < _zones.size();
}

void PositionableSceneComponent::showStep(Callback<> onComplete) {
    // Call this only while hasNextStep() holds, or the index runs past the last zone.
    if (!_zones[_currentZone]->hasNext()) ++_currentZone;
    _zones[_currentZone]->next(std::move(onComplete));
}

void PositionableSceneComponent::autoplay(double delay, double firstDelay) {
    if (hasNextStep()) playNext(delay, firstDelay);
}

void PositionableSceneComponent::playNext(double delay, double wait) {
    // Kept so that showAll() can cancel a step that is still waiting.
    _nextStep = lattice::juggler().delayCall(this, wait, [this, delay] {
        showStep(guard(this, [this, delay] {
            // A step under way during showAll() may end later; it must neither go on nor report
            // completion a second time.
            if (_isHurried) return;
            hasNextStep() ? playNext(delay, delay) : dispatchEvent("complete");
        }));
    });
}

void PositionableSceneComponent::showAll() {
    _isHurried = true;
    lattice::juggler().remove(_nextStep);
    for (; _currentZone < _zones.size(); ++_currentZone)
        _zones[_currentZone]->showAll();
    // The loop ends one past the last zone, and hasNextStep() needs a valid index.
    _currentZone = _zones.size() - 1;
    dispatchEvent("complete");
}
