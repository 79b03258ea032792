/*
 * Shows a hero while the chosen ship can take him and otherwise folds the cell to no width. Every
 * new record settles this afresh in resetDisplay; the effects then animate the same two values,
 * the card's alpha and the cell's horizontal scale.
 */
#include "game/gui/lists/PendingHeroItemRenderer.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/rules/lookups.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

namespace {

// How long both effects last. On the way out the steps fill it exactly, 0.9 + 0.3; on the way in
// they end at 0.9, and the wait holds completion back until 1.2.
constexpr double SECONDS = 1.2;

}

bool PendingHeroItemRenderer::isAvailable() const {
    const auto hero = cardData();
    // With no hero or no saved game there is nothing to check against, so the cell stays open.
    if (!hero || !hasSaveGame()) return true;
    const std::string shipId =
        _shipId.empty() ? clientData().getSelectedShipId(lowerCase(hero->generation())) : _shipId;
    return findBy(clientData().getHerosAvailableForShip(shipId), &KXGEHeroVO::templateID,
                  hero->templateId()) != nullptr;
}

void PendingHeroItemRenderer::resetDisplay() {
    CardItemRenderer::resetDisplay();
    // Has to come before isAvailable, which reads _shipId. A record that names no ship leaves the
    // earlier one in force.
    if (const Value& ship = data()["shipID"]; ship.isText()) _shipId = ship.text();
    const bool isShown = isAvailable();
    _card->setAlpha(isShown);
    setScaleX(isShown);
}

void PendingHeroItemRenderer::playInEffect(const Value&, Callback<> complete) {
    const auto copy = addCopy(_card->type(), _card->data);
    playColorAnimation(copy->imageCharacter(), 1.5,
                       {.color = BEAM, .tint = 0.8, .brightness = 0.6, .isRising = false});
    KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_SHOW);
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    beam->wait(SECONDS, 0);
    // The cell opens first, then the light starts at 0.3 s while card and copy fade in. The copy
    // is gone again by 0.9 s and leaves the plain card.
    beam->add(tween::to(shared(this), 0.3, {{SCALE_X, 1}}), 0);
    beam->call([this] { playTeleport({}); }, 0.3);
    beam->add(tween::to(_card, 0.3, {{ALPHA, 1}}), 0.3);
    beam->add(tween::to(copy, 0.3, {{ALPHA, 1}}, {.ease = "linear"}), 0.3);
    beam->add(tween::to(copy, 0.3, {{ALPHA, 0}}, {.ease = "linear"}), 0.6);
}

void PendingHeroItemRenderer::playOutEffect(Callback<> complete) {
    playBeamOut(_card);
    const auto beam = make<tween::Timeline>();
    beam->setOwner(this);
    beam->onComplete = std::move(complete);
    beam->wait(SECONDS, 0);
    beam->add(tween::to(_card, 0.9, {{ALPHA, 0}}), 0);
    beam->add(tween::to(shared(this), 0.3, {{SCALE_X, 0}}), 0.9);
}
