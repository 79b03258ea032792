/*
 * Plays one or more timeline animations in the middle of a single layer. For each name in "bundle"
 * it finds the folder, starts a reader and, once that is done, makes a clip with the scale,
 * blending and looping asked for.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"
#include "platform/timeline/TimelineClip.h"
#include "platform/timeline/TimelineReader.h"

using namespace timeline;

namespace {

/// The folder of the bundle that has this name, wherever the game keeps it.
runtime::File findBundle(const std::string& name) {
    // The first match wins. For "ship", a file assets/fx/ship.tla gives the folder assets/fx.
    for (const runtime::File& file : runtime::File("assets").listAll())
        if (file.name() == name + ".tla") return runtime::File(file.url().substr(0, file.url().rfind('/')));
    throw Error("There is no timeline animation \"" + name + "\"");
}

void play(const TimelinePtr& timeline, const lattice::LayerPtr& layer, const Table& parameters) {
    const auto clip = make<TimelineClip>(timeline);
    clip->setScale(parameters.has("scale") ? toNumber(parameters["scale"]) : 1);
    // Centres the clip: 200 wide on a stage of 640, it stands at x = 220. Several bundles
    // therefore lie over each other, in the order their readers finish.
    clip->setPosition((layer->stage()->width() - clip->width()) / 2,
                      (layer->stage()->height() - clip->height()) / 2);
    if (parameters.has("add")) clip->setBlendMode(lattice::BlendMode::ADD);
    clip->loop = !parameters.has("once");
    layer->stage()->addChild(clip);
    if (parameters.has("play"))
        clip->gotoAndPlay(parameters["play"].text());
    else
        clip->play();
}

void showTimeline(const Table& parameters) {
    const lattice::LayerPtr layer = demos::openLayer();
    for (const std::string& name : split(parameters["bundle"].text(), ",")) {
        const auto reader = make<TimelineReader>(); // lives until it has answered
        // Registered before read(). It captures a raw pointer because a shared one would make the
        // reader own itself.
        reader->addEventListener(
            TimelineReader::DONE, reader.get(),
            [reader = reader.get(), layer, parameters] { play(reader->timeline(), layer, parameters); });
        reader->read(findBundle(name));
    }
}

const demos::Demo DEMO("timeline",
                       "drawn animations; --param bundle=NAME,NAME…, play=SEQUENCE, scale=2, add=1, once=1",
                       showTimeline);

}
