/*
 * Shows and hides one gem of the 3D scene by two labelled frame ranges, and gives its meshes other
 * materials. setShown starts an animation and notes its goal; the "end" event makes that goal the
 * current state.
 */
#include "game/battle/diplomacy/Gem3D.h"

#include "engine/utils/KXGESoundManager.h"

namespace {

const prism::FrameRange SHOW{"show", 207, 236}, HIDE{"hide", 270, 299};

}

Gem3D::Gem3D(const std::shared_ptr<prism::Scene>& scene, const Place& place)
    : _scene(scene), _place(place), _socket(scene->find(place.socket)), _gem(scene->find(place.gem)) {}

void Gem3D::init() {
    Object::init();
    for (const prism::FrameRange& range : {SHOW, HIDE})
        _gem->addLabel(range);
    _gem->addEventListener("end", this, [this] { _isShowed = _willBeShowed; });
}

void Gem3D::leaveEmpty() {
    _socket->visible = _gem->visible = false;
}

void Gem3D::dress(const prism::MaterialPtr& gem, const prism::MaterialPtr& socket, bool isGood) {
    const std::string label = _place.label;
    // The materials to replace are found by the label the place was drawn with, not by the gem it
    // now holds. A good place was drawn with a red socket, as white_red, so red is looked up there
    // and the green one put in.
    _gem->replaceMaterial(_scene->material(label + "_gem"), gem);
    _socket->replaceMaterial(_scene->material(label + (isGood ? "_red" : "_green")), socket);
}

void Gem3D::setShown(bool isShown) {
    if (isShown == _isShowed) return;
    _willBeShowed = isShown;
    _gem->play(isShown ? SHOW.name : HIDE.name, BLEND_FRAMES, prism::Scope::TREE);
    KXGESoundManager::playEffect(isShown ? "aparecen_gemas" : "desaparece_gema");
}
