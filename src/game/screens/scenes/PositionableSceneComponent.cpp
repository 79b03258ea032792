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

/// Where the last line would lie under the screen's buttons, all stand closer; where boxes would have to
/// shrink for that, there is one place less.
Places aboveButtons(const Places& places) {
    constexpr double BOX_HEIGHT = 218, BUTTONS_HEIGHT = 95;
    const auto& [count, height, _] = places;
    const double covered = BUTTONS_HEIGHT - (height - BOX_HEIGHT) / 2;
    if (covered <= 0) return places;
    const double room = covered * 2 * count / (2 * count - 1), closer = height - room / count;
    if (closer < BOX_HEIGHT && count > 1) return {count - 1, height, height};
    return {count, closer, room};
}

}

void PositionableSceneComponent::init() {
    LayoutGroup::init();
    const Point stage = LatticeUtils::stageSize().value_or(Point());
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
        const double zoneHeight = height() * _positions[i] / total;
        Places places{_positions[i], zoneHeight / _positions[i]};
        if (i + 1 == _positions.size()) places = aboveButtons(places);
        const auto zone = make<DialogsScrollableZone>(places.count, int(places.height), places.roomBelow);
        zone->setSize(width(), zoneHeight);
        zone->setY(y);
        if (const auto picture = pictureOfZone(int(i))) zone->setBackground(make<lattice::Image>(picture));
        addChild(zone);
        _zones.push_back(zone);
        y += zoneHeight;
    }
    y = 0;
    for (std::size_t i = 0; i + 1 < _zones.size(); ++i)
        drawBoundary(y += _zones[i]->height());
}

void PositionableSceneComponent::drawBoundary(double y) {
    constexpr double LINE_HEIGHT = 10;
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
    for (std::size_t i = 0; i < _zones.size(); ++i)
        if (position <= (last += _positions[i])) return *_zones[i];
    return *_zones.back();
}

bool PositionableSceneComponent::hasNextStep() const {
    return _zones[_currentZone]->hasNext() || _currentZone + 1 < _zones.size();
}

void PositionableSceneComponent::showStep(Callback<> onComplete) {
    if (!_zones[_currentZone]->hasNext()) ++_currentZone;
    _zones[_currentZone]->next(std::move(onComplete));
}

void PositionableSceneComponent::autoplay(double delay, double firstDelay) {
    if (hasNextStep()) playNext(delay, firstDelay);
}

void PositionableSceneComponent::playNext(double delay, double wait) {
    _nextStep = lattice::juggler().delayCall(this, wait, [this, delay] {
        showStep(guard(this, [this, delay] {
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
    _currentZone = _zones.size() - 1;
    dispatchEvent("complete");
}
