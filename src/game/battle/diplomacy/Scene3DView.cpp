/*
 * Plays what happens in the 3D scene during a turn: energy running along a street to a gem, and
 * nerves and a card reacting to the result. A gem's place in RivalView is also the index of its
 * street. showEneryPath keeps its callbacks with the street until the "end" event calls them. The
 * nerves use the same event to play their reaction once more.
 */
#include "game/battle/diplomacy/Scene3DView.h"

#include "engine/utils/KXGESoundManager.h"
#include "platform/tween/Tweening.h"

using prism::Scope;
using prism::TextureLayer;

namespace {

// In the order of the places in RivalView, which is not the order of the numbers in the names.
constexpr const char* STREETS[] = {"dummy_Pstreet",    "dummy_Pstreet001", "dummy_Pstreet002",
                                   "dummy_Pstreet005", "dummy_Pstreet004", "dummy_Pstreet003"};
constexpr auto STREAM = "street", REACTION = "reaction";
const prism::FrameRange ENERGY_PATH{"energy_path", 438, 504};

constexpr auto GOOD_NERVES = "neuronas_flash", BAD_NERVES = "neuronas_flash_red";
/// What each of them plays when the turn was good or bad.
const std::pair<const char*, prism::FrameRange> REACTIONS[] = {
    {GOOD_NERVES, {REACTION, 505, 519}},
    {BAD_NERVES, {REACTION, 530, 553}},
    {Scene3DView::USER_CARD, {REACTION, 620, 634}},
    {Scene3DView::RIVAL_CARD, {REACTION, 610, 620}},
};

constexpr int TURNS = 6;
constexpr double TURN_SECONDS = 0.15, STREAM_SECONDS = 0.6;
constexpr Point ANYWHERE{300, 300};

}

void Scene3DView::init() {
    Object::init();
    _rivalView = make<RivalView>(_scene, _model);
    for (const char* name : STREETS) {
        const prism::NodePtr street = _scene->find(name);
        street->visible = false;
        street->addLabel(ENERGY_PATH);
        // The index is captured, not a reference, because _streets may move its elements while
        // this loop still adds to it.
        street->addEventListener("end", this,
                                 [this, place = _streets.size()] { onStreetEnded(_streets[place]); });
        _streets.push_back({street, {}});
    }
    for (const auto& [name, range] : REACTIONS)
        _scene->find(name)->addLabel(range);
    for (const std::string nerves : {GOOD_NERVES, BAD_NERVES})
        _scene->find(nerves)->addEventListener("end", this, [this, nerves] {
            // react sets the count to 1, so the first end plays the reaction again and the second
            // finds 0 and stops: two flashes for each turn.
            if (_flickers[nerves] == 0) return;
            --_flickers.edit(nerves);
            _scene->find(nerves)->play(REACTION, Gem3D::BLEND_FRAMES, Scope::TREE);
        });
}

void Scene3DView::showEneryPath(const std::string& gem, Callback<> onCompleted) {
    const int place = _rivalView->placeOf(gem);
    if (place < 0) return onCompleted();
    Street& street = _streets[std::size_t(place)];
    // Several gems may be on their way to the same street. Their callbacks gather here and are
    // called together when it ends.
    street.waiting.push_back(std::move(onCompleted));
    street.node->visible = true;
    street.node->play(ENERGY_PATH.name, Gem3D::BLEND_FRAMES, Scope::TREE);
    lightUp(street.node);
    KXGESoundManager::playEffect("recorrido_particula_circuito");
}

void Scene3DView::onStreetEnded(Street& street) {
    street.node->goTo(ENERGY_PATH.from, Scope::TREE);
    // The list is emptied before the calls, so a callback that sends energy down this street again
    // adds to a fresh list and not to the one being walked.
    for (const auto& onCompleted : std::exchange(street.waiting, {}))
        onCompleted();
}

void Scene3DView::lightUp(const prism::NodePtr& street) {
    const prism::NodePtr stream = street->find(STREAM);
    // The stream needs a surface whose material has two texture layers, the inner one first.
    const auto& look = stream->surfaces.front().material;
    const auto inner = look->layer<TextureLayer>(0), outer = look->layer<TextureLayer>(1);
    // Gems may arrive while it still shines for those before; their light must not put this one out.
    tween::killTweens(stream.get());
    tween::killTweens(inner.get());
    tween::killTweens(outer.get());

    stream->visible = true;
    tween::to(stream, TURN_SECONDS, {},
              {.ease = "linear", .runs = TURNS, .onUpdate = [stream = stream.get()](double, double share) {
                   stream->rotateY(360 * share);
               }});
    // A tween without properties serves as a timer. It belongs to the stream, so the kill above
    // also stops an older timer from hiding the new light. The six turns would take 0.9 s; this
    // ends the light at 0.6 s.
    tween::to(stream, STREAM_SECONDS, {},
              {.onComplete = [stream = stream.get()] { stream->visible = false; }});

    // Killed tweens may have left any value, so both layers start afresh. Both fades end at 0.6 s,
    // just when the stream is hidden: 0.45 + 0.15 and 0.3 + 0.3.
    inner->alpha = 0.8;
    outer->alpha = 1;
    tween::to(inner, 0.2, {{prism::ALPHA<TextureLayer>, 2}});
    tween::to(inner, 0.15, {{prism::ALPHA<TextureLayer>, 0}}, {.delay = 0.45});
    tween::to(outer, 0.3, {{prism::ALPHA<TextureLayer>, 0}}, {.delay = 0.3});
}

void Scene3DView::showFinishTurnAnimation(double score) {
    if (score == 0) return;
    react(score > 0 ? GOOD_NERVES : BAD_NERVES, score > 0 ? USER_CARD : RIVAL_CARD);
    KXGESoundManager::playEffect(score > 0 ? "explosion_verde_arterias" : "explosion_roja_arterias");
}

void Scene3DView::react(const std::string& nerves, const std::string& card) {
    _flickers.set(nerves, 1);
    for (const std::string& name : {nerves, card})
        _scene->find(name)->play(REACTION, Gem3D::BLEND_FRAMES, Scope::TREE);
}

Point Scene3DView::getGem3DPosition(const std::string& gem) const {
    const prism::NodePtr node = _rivalView->gemNode(gem);
    // A gem without a place, or one whose point on the screen can't be told, still gets a usable
    // point.
    return node ? _scene->screenPoint(*node).value_or(ANYWHERE) : ANYWHERE;
}
