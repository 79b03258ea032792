/*
 * Moves a band of light down over the board and changes each affected gem as the band reaches it.
 * start fills _pending and sets the tweens going; the band's tween calls onScan at each step,
 * which takes reached gems out of the list and passes them to highlight. The same tween finishes
 * the effect, after 0.3 + 2.5 s.
 */
#include "game/battle/effects/AnimEffectGemsChangeType.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/battle/board/CounterModifier.h"
#include "game/battle/effects/GemFlash.h"
#include "game/catalogue/SoundNames.h"
#include "platform/lattice/Stage2D.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double GRADIENT_DOWN_ADJUST = 35, GRADIENT_DOWN_HEIGHT = 100, SCALE_X_SCANNERS = 110;

}

void AnimEffectGemsChangeType::start() {
    using lattice::ALPHA, lattice::Y;
    _pending = effectResponse->gemsAffected;
    if (_pending.empty()) return finish();
    KXGESoundManager::playEffect(SoundNames::SFX_BOARD_GAME_SCANNER);
    _glow = addScanner(CHANGE_GEMS_DEG_UP);
    // With the pivot at its bottom the glow stands on the y it is given, so onScan can set it
    // straight to the band's lower edge.
    _glow->setPivotY(_glow->height());
    _band = addScanner(CHANGE_GEMS_DEG_DOWN);
    _band->setY(kxEngine->y() - GRADIENT_DOWN_ADJUST - GRADIENT_DOWN_HEIGHT);

    tween::to(_band, 2.5, {{Y, stage()->height()}},
              {.delay = 0.3,
               .onUpdate = guard(this, [this](double, double) { onScan(); }),
               .onComplete = guard(this, [this] { finish(); })});
    tween::to(_glow, 0.6, {{ALPHA, 1}}, {.delay = 0.4, .ease = "linear"});
    tween::to(_band, 0.4, {{ALPHA, 0.9}}, {.ease = "strongIn"});
    tween::to(_glow, 0.6, {{ALPHA, 0}}, {.delay = 1.9, .ease = "cubicIn"});
}

lattice::ImagePtr AnimEffectGemsChangeType::addScanner(const char* texture) {
    const auto scanner = make<lattice::Image>(assetManager->getTexture(texture));
    scanner->setScaleX(SCALE_X_SCANNERS);
    // The width has to be read after the scaling, or the right edge would miss the stage's.
    scanner->setX(stage()->width() - scanner->width());
    scanner->setAlpha(0);
    addChild(scanner);
    return scanner;
}

void AnimEffectGemsChangeType::onScan() {
    const double front = _band->y() + _band->height();
    _glow->setY(front);
    // Erasing makes sure a gem is changed once, though onScan runs many times. Changes whose cell
    // has no gem are dropped too.
    std::erase_if(_pending, [&](const KXGEGemEffectApplied& change) {
        const auto gem = kxEngine->gemAt(change.pos);
        if (!gem) return true;
        // The gem's top is brought into the coordinates in which the band moves. A top at 240 is
        // reached when the edge is past 240, not at it.
        const bool isReached = fromStage({0, gem->bounds(nullptr).y}).y < front;
        if (isReached) highlight(gem, change);
        return isReached;
    });
}

void AnimEffectGemsChangeType::highlight(const KXGEGemPtr& gem, const KXGEGemEffectApplied& change) {
    KXGESoundManager::playEffect(SoundNames::SFX_BOARD_GAME_SCANNER_GEM_HIGHTLIGHT);
    gem->setAlpha(0);
    // An empty type leaves the gem's kind as it is, and only the modifier is set.
    if (!change.newType.empty()) kxEngine->changeGemTypeAtPos(change.pos, change.newType);
    gem->setModifier(createToken(change));

    // Made after the change, so the gem it receives already has its new type and modifier.
    const auto flash = make<GemFlash>(gem, assetManager);
    const Point middle = fromStage(gem->toStage({}));
    flash->setPosition(middle.x, middle.y);
    // At the bottom, so that the scanner's lights pass over the flash.
    addChildAt(flash, 0);
    for (const auto& light : flash->children())
        if (const auto token = createToken(change))
            static_cast<Sprite&>(*light).addChild(token->createModifierDisplayObject(assetManager));
}

/// Only its look: the board gets the one that acts afterwards.
KXGEBaseModifierPtr AnimEffectGemsChangeType::createToken(const KXGEGemEffectApplied& change) const {
    // Turns come first: a change with 3 of them gets a counter showing 3, whatever token it would
    // create itself.
    if (change.counterTurns <= 0) return change.createToken(playerType);
    const auto counter = make<CounterModifier>();
    counter->playerType = playerType;
    counter->value = change.counterTurns;
    return counter;
}
