/*
 * Queues the animation files found below a folder, converts them all at once and then plays them
 * one by one on the 2D stage. The end of the conversion, the end of an animation and the S key all
 * lead into the same step, which drops what plays and starts the next.
 */
#include "game/main/TestTimelines.h"

#include "platform/lattice/Layer.h"
#include "platform/lattice/Stage2D.h"
#include "platform/runtime/Application.h"

void TestTimelines::init() {
    search(runtime::File(_dir));
    if (_queue.empty()) return;
    runtime::Application::current().stage()->addEventListener("keyDown", this, &TestTimelines::onKeyDown);
    // What waits and what plays keeps this alive.
    _timelines->convertAssets({_queue.begin(), _queue.end()},
                              [self = shared(this)] { self->onCompleteAnim(); });
}

void TestTimelines::search(const runtime::File& folder) {
    // The id is the name without its ending and the dot: "boom.tla" has 8 characters, and 8 - 3 -
    // 1 leaves "boom".
    constexpr std::string_view EXTENSION = "tla";
    for (const runtime::File& file : folder.list())
        if (file.isFolder())
            search(file);
        else if (const std::string name = file.name(); file.extension() == EXTENSION)
            _queue.push_back({.id = name.substr(0, name.size() - EXTENSION.size() - 1), .file = folder});
}

void TestTimelines::onKeyDown(runtime::KeyEvent& key) {
    if (key.code == 'S') onCompleteAnim();
}

void TestTimelines::onCompleteAnim() {
    const auto self = shared(this); // the last animation may be all that holds it
    // Emptied first, since the loop below starts something only while nothing plays.
    if (const auto seen = std::exchange(_animation, nullptr)) seen->dispose();
    while (!_queue.empty() && !_animation) {
        const std::string id = _queue.front().id;
        _queue.pop_front();
        if (!_timelines->hasAnimation(id)) {
            trace("There is no animation " + id);
            continue;
        }
        _animation = _timelines->getAnimation(id, [self] { self->onCompleteAnim(); });
        lattice::Layer::current()->stage()->addChild(_animation);
    }
}
