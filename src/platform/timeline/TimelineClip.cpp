/*
 * Plays a timeline as a sprite: init builds a display object for each drawn one, and every
 * enterFrame event is turned from seconds into frames for advance. That steps frame by frame, with
 * show placing the objects and report telling the events. Listeners may stop, move or dispose the
 * clip in the middle of a step, so report tells its callers whether to go on. _objects runs
 * parallel to the description's objects, and both show and object rely on equal indices.
 */
#include "platform/timeline/TimelineClip.h"

#include "platform/core/Trace.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/MovieClip.h"
#include "platform/lattice/Shape.h"

#include <algorithm>
#include <numbers>

namespace timeline {

using lattice::Matrix;

namespace {

/// Places the object as the pose tells, while its x and y stay free for others: its pivot does the moving.
void apply(const std::optional<Pose>& pose, Point pivot, lattice::DisplayObject& object) {
    // Scales of zero are hidden, as the pivot below is divided by them.
    object.setVisible(pose && pose->alpha > 0 && pose->scaleX != 0 && pose->scaleY != 0);
    if (!object.visible()) return;
    const double angle = pose->rotation * std::numbers::pi / 180;
    const double cos = std::cos(angle), sin = std::sin(angle);
    object.setRotation(angle);
    object.setScaleX(pose->scaleX);
    object.setScaleY(pose->scaleY);
    // The offset is turned back and unscaled before it is taken from the pivot. Unrotated, with
    // pivot 50, x 20 and scaleX 2, the new pivot is 40, which puts the old one at (50 - 40) * 2 =
    // 20.
    object.setPivot(pivot.x - (cos * pose->x + sin * pose->y) / pose->scaleX,
                    pivot.y - (cos * pose->y - sin * pose->x) / pose->scaleY);
    object.setAlpha(pose->alpha);
}

}

TimelineClip::TimelineClip(TimelinePtr timeline, std::optional<double> clipFps)
    : _timeline(std::move(timeline)) {
    if (_timeline) fps = clipFps.value_or(_timeline->fps());
}

void TimelineClip::init() {
    Sprite::init();
    _sequence = {"", 1, frames()};
    addObjects();
    show();
    addEventListener("enterFrame", this, &TimelineClip::onEnterFrame);
}

void TimelineClip::addObjects() {
    if (!_timeline) return;
    std::map<std::string, lattice::ShapePtr> masks;
    // Masks get a pass of their own, since a picture may come before its mask in the list.
    for (const DrawnObject& drawn : _timeline->description().objects)
        if (drawn.isMask) masks[drawn.id] = lattice::polygonMask(drawn.polygon);

    for (const DrawnObject& drawn : _timeline->description().objects) {
        if (drawn.isMask) {
            // The mask still takes its place in _objects, which keeps the indices equal and lets
            // show move it.
            _objects.push_back(masks[drawn.id]);
            continue;
        }
        _objects.push_back(createPicture(drawn));
        const auto mask = masks.find(drawn.maskedBy);
        if (mask == masks.end()) {
            addChild(_objects.back());
            continue;
        }
        const auto window = make<Sprite>(); // stands still while the object moves behind it
        window->setMask(mask->second);
        window->addChild(_objects.back());
        addChild(window);
    }
}

lattice::DisplayObjectPtr TimelineClip::createPicture(const DrawnObject& drawn) const {
    const auto textures =
        mapped(drawn.textures, [this](const std::string& name) { return _timeline->texture(name); });
    if (textures.size() == 1) return make<lattice::Image>(textures.front());
    const auto film = make<lattice::MovieClip>(textures, drawn.texturesFps);
    // Counts the objects made so far, masks included: with three textures, the object at index 1
    // starts at 5 % 3 = 2.
    film->setCurrentFrame(_objects.size() * 5 % textures.size()); // equal ones don't move together
    lattice::juggler().add(film);
    return film;
}

lattice::DisplayObjectPtr TimelineClip::object(std::string_view id) const {
    for (std::size_t i = 0; i < _objects.size(); ++i)
        if (_timeline->description().objects[i].id == id) return _objects[i];
    return nullptr;
}

lattice::Rectangle TimelineClip::contentBounds() {
    return _timeline ? lattice::Rectangle{0, 0, _timeline->size().x, _timeline->size().y}
                     : lattice::Rectangle();
}

void TimelineClip::gotoAndPlay(std::string_view sequence) {
    gotoAndStop(sequence);
    play();
}

void TimelineClip::gotoAndStop(std::string_view name) {
    const Sequence* found = _timeline ? _timeline->sequence(name) : nullptr;
    if (!found) trace(format("a timeline clip has no sequence %s", name));
    // Ending at 0, before its start, marks the sequence as empty; advance then reports its end in
    // the next step.
    _sequence = found ? *found : Sequence{std::string(name), 1, 0};
    moveTo(found ? found->from : _frame);
}

void TimelineClip::gotoAndPlay(int frame) {
    gotoAndStop(frame);
    play();
}

void TimelineClip::gotoAndStop(int frame) {
    // Without a timeline frames() is 0, and the clamp still needs an upper bound of at least 1.
    const int chosen = std::clamp(frame, 1, std::max(1, frames()));
    if (chosen < _sequence.from || chosen > _sequence.to) _sequence = {"", 1, frames()};
    moveTo(chosen);
}

void TimelineClip::moveTo(int frame) {
    stop();
    // Lets report notice a listener's move even when it chose the same frame and plays again.
    ++_moves;
    _frame = frame;
    _passed = 0;
    _isReported = false;
    show();
}

void TimelineClip::onEnterFrame(Event& event) {
    if (_isPlaying) advance(event.data.number() * fps);
}

void TimelineClip::advance(double frames) {
    constexpr double WHOLE = 1 - 1e-6; // sixty sixtieths of a second are sixty frames

    if (_sequence.to < _sequence.from) {
        stop();
        report(SEQUENCE_END);
        return;
    }
    if (!_isReported && !reportFrame()) return;
    // A long step skips nothing: 0.05 seconds at 60 fps enter three frames, each shown and
    // reported.
    for (_passed += frames; _passed >= WHOLE; _passed -= 1) {
        if (_frame == _sequence.to) {
            // Stopping first makes report return false, so the clip stays on its last frame unless
            // a listener calls play.
            if (!loop) stop();
            if (!report(SEQUENCE_END)) return;
        }
        _frame = _frame == _sequence.to ? _sequence.from : _frame + 1;
        show();
        if (!reportFrame()) return;
    }
}

bool TimelineClip::reportFrame() {
    // Set before the listeners run, because a move by one of them clears it again for the new
    // frame.
    _isReported = true;
    for (const FrameEvent& event : _timeline->description().events)
        if (event.frame == _frame && !report(event.name)) return false;
    return true;
}

bool TimelineClip::report(const std::string& type) {
    const int moves = _moves;
    dispatchEvent(type);
    return _isPlaying && moves == _moves && !disposed();
}

void TimelineClip::show() {
    for (std::size_t i = 0; i < _objects.size(); ++i) {
        const DrawnObject& drawn = _timeline->description().objects[i];
        const lattice::Rectangle size = drawn.isMask ? lattice::Rectangle() : _objects[i]->contentBounds();
        apply(drawn.poseAt(_frame), drawn.pivot.value_or(Point{size.width / 2, size.height / 2}),
              *_objects[i]);
    }
}

}
