/*
 * Runs one hero's card: prepares its copy of the 3D model, brings it in, keeps gems, behaviour
 * icons and bars in step with the hero, and plays its death. The sprite only takes touches; what
 * is seen is the 3D tree in _setup. drawInitialUI must come first, since it finds the nodes and
 * materials and makes the bars that the other methods use. fadeIn then shows the card and sets
 * _hasEntered, from when on updateUI may play the death. Animations are started by label through
 * play, and delayed steps go through wait.
 */
#include "game/battle/character/HeroPlayerView.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/base/Prism3DManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/effects/PrismUtils.h"
#include "platform/lattice/Stage2D.h"
#include "platform/lattice/Tap.h"
#include "platform/lattice/TouchEvent.h"
#include "platform/tween/Tweening.h"

using Helper = CharacterAnimationHelper;
using prism::ColorLayer;
using prism::TextureLayer;

namespace {

constexpr double ROW_Z = 15; // where the 2D layer's upper edge lies in the scene
constexpr int FRAMES_PER_SECOND = 30;
constexpr double FADE_IN_SECONDS = 1.6, SELECTION_SECONDS = 0.25, DEATH_SECONDS = 1;
constexpr double BEAM_HEIGHT = 60;
constexpr double DIMMED_LIGHT = 0.35, PRESSED_LIGHT = 1.3;
constexpr int FIGURE_LAYER = 150;
constexpr int GEMS = 6;

constexpr const char* BEHAVIOR_ICONS[] = {"BASE_ICON_01", "BASE_ICON_002", "BASE_ICON_003"};
constexpr const char* EFFECT_SHEETS[] = {"EFFECT_CURE", "EFFECT_POISON", "EFFECT_TELE"};

void setTexture(const prism::NodePtr& mesh, std::size_t layer, const lattice::TexturePtr& texture) {
    for (const prism::Surface& surface : mesh->surfaces)
        surface.material->layer<TextureLayer>(layer)->texture = texture;
}

}

void HeroPlayerView::init() {
    Sprite::init();
    addChild(make<lattice::Quad>(WIDTH, HEIGHT, 0x000000, 0));
    addEventListener("touch", this, &HeroPlayerView::onTouch);
    make<lattice::Tap>(shared(this),
                       guard(this, [this] { dispatchEvent(HERO_TOUCHED_EVENT, true, shared(this)); }));
}

void HeroPlayerView::onDispose() {
    _lockedMsg->dispose();
    // The bars exist only after drawInitialUI, and a card may be disposed before that.
    if (_bars) _bars->dispose();
    Sprite::onDispose();
}

void HeroPlayerView::drawInitialUI() {
    // Must precede the lookups of materials below, so that _figureMaterial and _cardMaterial are
    // this card's clones and not the shared originals.
    ownMaterials();
    liftBeam();
    _figure = find("CHARACTER_02");
    _card = find("Dummy_02");
    _beam = find("laser001");
    _figureMaterial = _figure->material("test user");
    _cardMaterial = _setup.character3D->material("card_user");
    // Emitters stay silent and hidden until playParticle or behaviorTrigger starts one; without a
    // delay it then begins at once.
    for (const prism::EmitterPtr& emitter : _setup.character3D->emitters()) {
        emitter->settings.delay = 0;
        emitter->stop();
        emitter->visible = false;
    }
    // Needs _figure, _card and _beam, which targetsOf hands out.
    addAnimationsLabels();

    _setup.character3D->setScale(scale());
    _setup.character3D->setX(x());
    // The 2D y runs against the scene's z: a card at y = 100 gets z = 15 - 100 = -85.
    _setup.character3D->setZ(ROW_Z - y());
    _bars = make<BarsPlayerView>(type(), _setup.model, hero(), _setup.character3D, _setup.library3D);
    _bars->drawInitialUI();
    initializeLooks();
    _setup.character3D->visible = false; // until it enters
}

/// What changes on this card must not show on the others.
void HeroPlayerView::ownMaterials() {
    for (const prism::NodePtr& mesh : _setup.character3D->meshes())
        for (prism::Surface& surface : mesh->surfaces) {
            surface.material = surface.material->clone();
            surface.material->transparent = true;
            // This layer is what playDeathAnimation fades later. The effect sheets are not given
            // one.
            if (!core::contains(EFFECT_SHEETS, mesh->name)) surface.material->append(make<ColorLayer>());
        }
}

void HeroPlayerView::liftBeam() {
    const prism::NodePtr beam = find("laser001");
    // Writes one fixed height over the beam's keys in each laser animation. The end frame is left
    // out: from 10 to 13 sets frames 10, 11 and 12.
    for (const CharacterAnimation& laser : _setup.animations->getLaserAnimations())
        for (int frame = laser.from; frame < laser.to; ++frame)
            beam->setKeyY(frame, BEAM_HEIGHT);
}

// A label goes to each node that will play it, because play later calls every target by itself
// with Scope::NODE. A laser move is thus added to both the figure and the beam.
void HeroPlayerView::addAnimationsLabels() {
    for (const auto& [label, animation] : _setup.animations->itemsLabels())
        for (const prism::NodePtr& target : targetsOf(animation))
            target->addLabel(animation);
}

std::vector<prism::NodePtr> HeroPlayerView::targetsOf(const CharacterAnimation& animation) const {
    switch (animation.targetItem) {
    case CharacterAnimation::CARD_ITEM:
        return {_card};
    case CharacterAnimation::LASER_ITEM:
        return {_figure, _beam};
    case CharacterAnimation::CHARACTER_ITEM:
        break;
    }
    // Reached by the character's case, and by a value that the switch does not name.
    return {_figure};
}

void HeroPlayerView::initializeLooks() {
    const auto& library = *_setup.library3D;
    const auto face = _figureMaterial->layer<TextureLayer>(0);
    face->texture = library.item(hero()->id);
    face->mask[0] = 0.1;
    _figure->drawLayer = FIGURE_LAYER;
    find("CHARACTER_REVERSE")->visible = false;
    _beam->visible = false;
    // The user's cards keep the textures of the model; only rivals get others. Layer 1 is the one
    // that setSelected fades in and out.
    if (type() != KXPlayer::RIVAL) return;
    _cardMaterial->layer<TextureLayer>(0)->texture = library.item(TextureNames::CARD_RIVAL);
    _cardMaterial->layer<TextureLayer>(1)->texture = library.item(TextureNames::CARD_RIVAL_SELECTED);
}

/// It drops into its place while it turns.
void HeroPlayerView::fadeIn(Callback<> onComplete) {
    // Made transparent before it is made visible, or the card would show during the wait for
    // introTime.
    PrismUtils::alphaPivot3d(_setup.character3D, 0);
    _setup.character3D->visible = true;
    _setup.character3D->goTo(Helper::INTRO, prism::Scope::TREE);
    // Cards further along the row start higher: the first by 225, the second by 250. Their draw
    // layers are spread by the same order.
    _card->setY(_card->y() + 200 + 25 * _setup.indexOrder);
    _card->drawLayer += 3 * _setup.indexOrder;
    const prism::NodePtr teleport = find("EFFECT_TELE");
    teleport->drawLayer += 15 * _setup.indexOrder;
    // The mask stays at 0.5 during the entrance and goes to 0 when the teleport sheet has played.
    const auto frame = _cardMaterial->layer<TextureLayer>(0);
    frame->mask[0] = 0.5;

    wait(_setup.introTime, [this, teleport, frame] {
        KXGESoundManager::playEffect(SoundNames::SFX_CHARACTER_INTRO_1);
        PrismUtils::fadePivot3d(_setup.character3D, false, FADE_IN_SECONDS, {"cure"});
        play(Helper::IMPACT_GENERAL_ROTATION);
        PrismUtils::startSpritesheetAnimation(teleport, 1, [frame] { frame->mask[0] = 0; });
    });
    // With an introTime of 0.5 the card counts as entered after 0.5 + 1.6 = 2.1 seconds. updateUI
    // must follow the flag, so that a hero who fell in the meantime dies now.
    wait(_setup.introTime + FADE_IN_SECONDS, [this, onComplete] {
        _hasEntered = true;
        updateUI();
        onComplete();
    });
}

void HeroPlayerView::updateUI() {
    if (_hasEntered && !hero()->isAlive()) playDeathAnimation(); // else the entrance would raise the fallen
    updateAttackGems();
    updateBehaviors();
    _bars->updateUI();
    // Sent at every refresh while a power is full, not just when it fills, so listeners must
    // expect repeats.
    if (type() == KXPlayer::USER && hero()->isAlive() && !_bars->powersFilled().empty())
        dispatchEvent(POWER_FILLED_EVENT, true, shared(this));
}

/// Which gems the player should match to let this hero attack.
void HeroPlayerView::updateAttackGems() {
    // Rivals get an empty list, which hides the panel and all the icons.
    const auto gems =
        type() == KXPlayer::USER ? _setup.model->damageGems[hero()->id] : std::vector<std::string>();
    const prism::NodePtr panel = find("fondo_minigems");
    panel->visible = !gems.empty();
    if (!gems.empty())
        setTexture(panel, 0, _setup.library3D->item(format(TextureNames::BG_INFO_GEMS, int(gems.size()))));
    const auto& scene = Prism3DManager::instance().scene();
    // Goes through all six icons to clear what a longer list left: with two gems, gem_1 and gem_2
    // show and gem_3 to gem_6 are hidden.
    for (std::size_t i = 0; i < GEMS; ++i) {
        const prism::NodePtr icon = find("gem_" + std::to_string(i + 1));
        icon->visible = i < gems.size();
        if (icon->visible) setTexture(icon, 0, scene->texture(gems[i] + "_mini.png"));
    }
}

void HeroPlayerView::updateBehaviors() {
    // The map is rebuilt from nothing, so behaviorTrigger finds only the behaviours that have an
    // icon now.
    _activeBehaviors.clear();
    const auto ground = _setup.library3D->item(
        type() == KXPlayer::USER ? TextureNames::BACKGROUND_USER_ICON : TextureNames::BACKGROUND_RIVAL_ICON);
    std::size_t slot = 0;
    for (const auto& behavior : hero()->behaviorsCollection.getActiveBehaviors()) {
        const auto icon = _setup.library3D->item(format(TextureNames::BEHAVIOR_ICON, behavior->type));
        // A behaviour without a picture uses up no slot, and once three slots are taken the rest
        // are passed over. Of five behaviours, one of them without a picture, three are shown.
        if (!icon || slot == std::size(BEHAVIOR_ICONS)) continue;
        const prism::NodePtr mesh = find(BEHAVIOR_ICONS[slot++]);
        setTexture(mesh, 0, ground);
        setTexture(mesh, 1, icon);
        _activeBehaviors.set(behavior->type, mesh);
    }
    for (std::size_t i = 0; i < std::size(BEHAVIOR_ICONS); ++i)
        find(BEHAVIOR_ICONS[i])->visible = i < slot;
}

void HeroPlayerView::setSelected(bool selected) {
    // exchange stores the new state and returns the old one, so a repeated call does not start the
    // fade again.
    if (std::exchange(_selected, selected) == selected) return;
    tween::to(_cardMaterial->layer<TextureLayer>(1), SELECTION_SECONDS,
              {{prism::ALPHA<TextureLayer>, selected ? 1.0 : 0.0}});
}

void HeroPlayerView::onTouch(Event& event) {
    // A moving finger leaves the light as it is; phases other than BEGAN and MOVED restore _light.
    // A dimmed card under the finger gets 0.35 * 1.3 = 0.455, and on release goes back to 0.35.
    const auto phase = static_cast<lattice::TouchEvent&>(event).phase;
    if (phase != lattice::TouchPhase::MOVED)
        shine(phase == lattice::TouchPhase::BEGAN ? _light * PRESSED_LIGHT : _light);
}

void HeroPlayerView::setDimmed(bool dimmed) {
    _light = dimmed ? DIMMED_LIGHT : 1;
    shine(_light);
}

// Sets the multipliers outright instead of scaling them, so repeated calls do not add up. Alpha
// stays at 1.
void HeroPlayerView::shine(double light) {
    for (const prism::MaterialPtr& material : {_cardMaterial, _figureMaterial})
        for (const auto& layer : material->layers)
            if (const auto transform = std::dynamic_pointer_cast<prism::TransformLayer>(layer))
                transform->multiplier = {light, light, light, 1};
}

void HeroPlayerView::play(std::string_view label, Callback<> onComplete) {
    const CharacterAnimation* animation = _setup.animations->getAnimation(label);
    // An unknown label calls back at once, so that a chain of steps waiting for it goes on.
    if (!animation) return onComplete();
    for (const prism::NodePtr& target : targetsOf(*animation))
        target->play(animation->name, animation->blendFrames, prism::Scope::NODE);
    // The end is worked out from the frames, not reported by the nodes: an animation from 30 to 60
    // calls back after 30 / 30 = 1 second.
    if (onComplete)
        wait(double(animation->to - animation->from) / FRAMES_PER_SECOND, [onComplete] { onComplete(); });
}

void HeroPlayerView::playParticle(std::string_view name) {
    const auto emitter = std::dynamic_pointer_cast<prism::Emitter>(find(name));
    // A node that is not an emitter is ignored, as is a name that is not found.
    if (!emitter) return;
    emitter->visible = true;
    emitter->start();
}

void HeroPlayerView::playDeathAnimation(Callback<> onComplete) {
    // updateUI calls this at each refresh of a fallen hero, and the flag lets only the first call
    // through. Later callers are answered at once, even if the first run is still playing.
    if (std::exchange(_isDying, true)) return onComplete();
    if (hero()->isParalized()) showHeroUnParalyzed();
    _bars->disposePowerFull();
    // Listeners hear of the death as it begins; onComplete comes a second later, when the fades
    // are due to end.
    onHeroDeath();
    KXGESoundManager::playEffect(SoundNames::SFX_CHARACTER_DEATH);
    playParticle("Particles_shine1");
    play(Helper::DEATH);
    // The figure stays as a shade.
    for (const prism::MaterialPtr& material : _setup.character3D->materials())
        for (const auto& layer : material->layers)
            if (const auto color = std::dynamic_pointer_cast<ColorLayer>(layer))
                tween::to(color, DEATH_SECONDS,
                          {{prism::ALPHA<ColorLayer>, material == _figureMaterial ? 0.6 : 0.0}},
                          {.ease = "linear"});
    wait(DEATH_SECONDS, [onComplete] { onComplete(); });
}
