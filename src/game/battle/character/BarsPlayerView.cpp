/*
 * Drives the health bar and the power bars on a hero's 3D card. The constructor ties learned
 * powers to slots of meshes, and drawInitialUI then sets their textures and hides the meshes of
 * empty slots. Health passes through lifeValueComponent: updateLifeBar copies the model's points
 * into it, animateDamage moves it without touching the model, and both end in showLife. Energy is
 * read afresh by updateEnergyBars, which also rebuilds the list of filled powers and switches the
 * light on full bars.
 */
#include "game/battle/character/BarsPlayerView.h"

#include "game/battle/character/CardNumber.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/effects/PrismUtils.h"
#include "game/rules/lookups.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double ANIMATION_POWER_BAR_TIME = 0.2, ANIMATION_LIFE_TIME = 0.2;
constexpr int LIFEBAR_WIDTH = 144, LIFEBAR_HEIGHT = 24;
const lattice::TextFormat LIFE_FORMAT{.font = "ExoSemiBold",
                                      .size = 20,
                                      .color = 0xFFFFFF,
                                      .glow = lattice::Glow{.color = 0x0B2653, .blur = 2}};
// Added to each share, so an empty bar keeps a scale of 0.01 instead of collapsing to zero, and a
// full one ends at 1.01.
constexpr double EMPTY_SLIVER = 0.01;
constexpr double PASSIVE_ALPHA = 0.6;
constexpr double SWEEP = 60, SWEEP_SECONDS = 2.2; // from one end of the bar to the other

// The nodes are looked up by these names, uneven zeros included (END_Bar_01, then END_Bar_002), so
// they can only change together with the 3D card.
constexpr const char* BARS[] = {"Bar_01", "Bar_02", "Bar_03"};
constexpr const char* STARTS[] = {"START_Bar_01", "START_Bar_02", "START_Bar_03"};
constexpr const char* ENDS[] = {"END_Bar_01", "END_Bar_002", "END_Bar_003"};
constexpr const char* FULLS[] = {"Power Full_Bar_01", "Power Full_Bar_002", "Power Full_Bar_003"};

bool isPassive(const KXGEPowerVO& power) {
    return power.powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE;
}

void stopEmitters(const prism::NodePtr& node) {
    for (const prism::EmitterPtr& emitter : node->emitters()) {
        emitter->stop();
        emitter->visible = false;
    }
}

void startEmitters(const prism::NodePtr& node) {
    for (const prism::EmitterPtr& emitter : node->emitters()) {
        emitter->settings.loops = 0;
        emitter->visible = true;
        emitter->start();
    }
}

}

// Members are initialised in the order the header declares them. lifeValueComponent reads hero
// before it is moved into _hero, and _lifeBar is found through _character3D, which has to be set
// by then. Moving the declarations around can break both.
BarsPlayerView::BarsPlayerView(int type, std::shared_ptr<CharacterGameModel> model, KXGEHeroVOPtr hero,
                               prism::NodePtr character3D, std::shared_ptr<prism::TextureLibrary> library3D)
    : lifeValueComponent(hero->currentHP()), _type(type), _model(std::move(model)), _hero(std::move(hero)),
      _character3D(std::move(character3D)), _lifeBar(_character3D->find("LifeBar_02")),
      _library3D(std::move(library3D)) {
    // Powers of level 0 take no slot and the others close up: with levels 2, 0 and 1 the first two
    // slots are filled and the third gets a null power. A fourth learned power would have no bar.
    const auto learned =
        filtered(_hero->powers, [](const KXGEPowerVOPtr& power) { return power->level > 0; });
    for (std::size_t i = 0; i < _slots.size(); ++i)
        _slots[i] = findSlot(i, i < learned.size() ? learned[i] : nullptr);
}

BarsPlayerView::Slot BarsPlayerView::findSlot(std::size_t number, KXGEPowerVOPtr power) const {
    // The sweep is left out and so starts as null, which means that the bar doesn't shine yet.
    return {std::move(power), _character3D->find(BARS[number]), _character3D->find(STARTS[number]),
            _character3D->find(ENDS[number]), _character3D->find(FULLS[number])};
}

void BarsPlayerView::drawInitialUI() {
    for (Slot& slot : _slots) {
        for (const auto& mesh : {slot.bar, slot.start, slot.end})
            mesh->visible = slot.power != nullptr;
        // Comes before the check for an empty slot, because the full node of an empty slot has to
        // be hidden too.
        showNormal(slot);
        if (!slot.power) continue;
        const std::string& gem = slot.power->type();
        setTexture(slot.bar, format(TextureNames::BAR_POWER, gem));
        setTexture(slot.start, format(TextureNames::BAR_POWER, gem));
        setTexture(slot.end, format(TextureNames::INDICATOR_POWER, gem));
        // A passive power never charges here, as updateEnergyBars skips it, so its end piece stays
        // hidden.
        if (isPassive(*slot.power)) slot.end->visible = false;
    }
    // The cast matters: 45 of 60 points give 0.75, while whole-number division would give 0 for
    // any wounded hero.
    _lifeBar->setScaleX(double(lifeValueComponent) / _hero->maxHP());
    showLifeText();
}

void BarsPlayerView::setTexture(const prism::NodePtr& mesh, const std::string& name) const {
    for (const prism::Surface& surface : mesh->surfaces)
        surface.material->layer<prism::TextureLayer>(0)->texture = _library3D->item(name);
}

void BarsPlayerView::updateUI() {
    updateLifeBar();
    updateEnergyBars();
}

void BarsPlayerView::updateLifeBar() {
    lifeValueComponent = _hero->currentHP();
    showLife();
}

void BarsPlayerView::animateDamage(int damageValue, Callback<> onComplete) {
    // Keeps the shown points within the bar: with 30 of 100, a damage of 50 stops at 0 and one of
    // -90 stops at 100.
    lifeValueComponent = std::clamp(lifeValueComponent - damageValue, 0, _hero->maxHP());
    showLife(std::move(onComplete));
}

void BarsPlayerView::showLife(Callback<> onComplete) {
    // The number changes only when the bar has arrived, and onComplete follows it. The points are
    // read at that moment, so after two quick hits the text shows the result of both.
    tween::to(_lifeBar, ANIMATION_LIFE_TIME, {{prism::SCALE_X, double(lifeValueComponent) / _hero->maxHP()}},
              {.onComplete = guard(this, [this, onComplete] {
                   showLifeText();
                   onComplete();
               })});
}

void BarsPlayerView::showLifeText() {
    const std::string text = std::to_string(lifeValueComponent);
    // Stores the new text and compares it with the old one in one step; an unchanged number costs
    // no new texture.
    if (text == std::exchange(_currentText, text)) return;
    const auto texture = CardNumber::draw(text, LIFE_FORMAT, LIFEBAR_WIDTH, LIFEBAR_HEIGHT,
                                          {0, 0, LIFEBAR_WIDTH, LIFEBAR_HEIGHT});
    _character3D->find("DATA_LifeBar_01")->surfaces.at(0).material->layer<prism::TextureLayer>(0)->texture =
        texture;
    // The old texture is disposed only after the material has received the new one, so the card
    // never draws with a disposed texture. The first call finds none.
    if (const auto old = std::exchange(_lifeTextTexture, texture)) old->dispose();
}

void BarsPlayerView::updateEnergyBars(const Dictionary<int>& pending) {
    _powersFilled.clear();
    for (Slot& slot : _slots) {
        if (!slot.power || isPassive(*slot.power)) {
            if (slot.power && _hero->isAlive())
                for (const auto& mesh : {slot.bar, slot.start})
                    PrismUtils::alphaPivot3d(mesh, PASSIVE_ALPHA);
            continue;
        }
        const std::string& gem = slot.power->type();
        // With 12 in the model, 3 pending and a cost of 10, 9 counts as seen: the share is 0.9,
        // the bar goes to 0.91 and the power isn't listed as filled.
        const int energy = _model->game()->getEnergyByTurn(_type)[gem] - pending[gem];
        const double share = std::clamp(double(energy) / slot.power->energyCost(), 0.0, 1.0);
        tween::to(slot.bar, ANIMATION_POWER_BAR_TIME, {{prism::SCALE_X, share + EMPTY_SLIVER}});
        // Comparing with exactly 1 works because the clamp turns any energy at or above the cost
        // into 1.0.
        if (share == 1) _powersFilled.push_back(slot.power);
        // The rival's bars grow and its filled powers are listed, but they never shine and no
        // charge is registered for them.
        if (_type == KXPlayer::RIVAL) continue;
        share == 1 && _hero->isAlive() ? showFull(slot) : showNormal(slot);
    }
}

/// A light runs along the bar until the power is launched.
void BarsPlayerView::showFull(Slot& slot) {
    // A sweep that is set means the bar already shines. Without this return each energy update
    // would register the charge again and restart the light.
    if (slot.sweep) return;
    statsManager().registerPowerCharged(_hero->templateID(), slot.power);
    slot.full->visible = true;
    startEmitters(slot.full);
    slot.full->setX(-SWEEP);
    slot.sweep = tween::to(slot.full, SWEEP_SECONDS, {{prism::X, SWEEP}},
                           {.ease = "linear", .runs = 0, .owner = this});
}

// Clearing the sweep is what allows showFull to light the bar again. On a bar that doesn't shine
// this only repeats the hiding.
void BarsPlayerView::showNormal(Slot& slot) {
    if (const auto sweep = std::exchange(slot.sweep, nullptr)) sweep->kill();
    slot.full->visible = false;
    stopEmitters(slot.full);
}

// Leaves _powersFilled as it is. If the energy is still there, the next updateEnergyBars lights
// the bar again and registers another charge.
void BarsPlayerView::disposePowerFull() {
    for (Slot& slot : _slots)
        showNormal(slot);
}
