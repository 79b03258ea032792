/*
 * Shows a team as overlapping cards, where the last of _cards is the front one and is drawn on
 * top. On the rival's side, a tap on a standing hero further back is sent out as an event. To
 * bring a hero forward, the cards are reordered, added again in the new order and moved to their
 * places; until they arrive, taps and further requests are ignored.
 */
#include "game/battle/mockups/MockupHerosView.h"

#include "animations/shortcuts.h"
#include "game/battle/mockups/MockupGameCharacterView.h"
#include "game/catalogue/Constants.h"
#include "platform/core/AllDone.h"
#include "platform/lattice/Tap.h"

namespace {

constexpr double STEP = 20;
constexpr double MOVE_SECONDS = 0.3;

}

void MockupHerosView::init() {
    Sprite::init();
    // Walks backwards because cards are made from the rear, which leaves the team's first hero in
    // front.
    for (auto hero = _heroes.rbegin(); hero != _heroes.rend(); ++hero) {
        const auto card = make<MockupHeroView>(*hero, *_assets);
        // The count before the push is this card's own position, 0 for the rearmost.
        const Point place = placeOf(_cards.size());
        card->setPosition(place.x, place.y);
        addChild(card);
        _cards.push_back(card);
        if (_side == KXPlayer::RIVAL)
            make<lattice::Tap>(card, guard(this, [this, touched = *hero](lattice::Tap&) {
                                   if (!_isMoving && touched->isAlive() && _cards.back()->hero() != touched)
                                       dispatchEvent(MockupGameCharacterView::EVENT_HERO_RIVAL_TOUCH, true,
                                                     touched);
                               }));
    }
    // Needs a team of at least one hero, as does the size less one in placeOf.
    _cards.back()->setAttacking(true);
}

Point MockupHerosView::placeOf(std::size_t position) const {
    // For three heroes of the user, positions 0, 1 and 2 get x -20, 76 and 172 and y 0, 20 and 40,
    // so each card covers 20 of the one behind. The rival's x is mirrored across the stage.
    const double step = double(position), fromFront = double(_heroes.size() - 1) - step;
    const double x = (MockupHeroView::WIDTH - STEP) * step - STEP; // the rearmost one reaches over the edge
    return {_side == KXPlayer::USER ? x : Constants::getStageWidth() - x - MockupHeroView::WIDTH,
            STEP * double(_heroes.size() - 1) - STEP * fromFront};
}

void MockupHerosView::updateUI() {
    for (const auto& card : _cards)
        card->updateUI();
}

void MockupHerosView::showAttack(const KXEGHeroEffectApplied& effect) {
    for (const auto& card : _cards)
        if (card->hero() == effect.hero) card->showAttack(effect.hpVariation);
}

void MockupHerosView::bringForward(const KXGEHeroVOPtr& hero) {
    // A hero who passes must belong to this team, since the search below takes it as found.
    if (_isMoving || !hero || !hero->isAlive() || _cards.back()->hero() == hero) return;
    // Both cards are held as copies of the pointers, so they outlive their removal from _cards.
    const auto front = _cards.back();
    const auto chosen = *std::ranges::find(_cards, hero, &MockupHeroView::hero);
    std::erase(_cards, front);
    std::erase(_cards, chosen);
    const auto isStanding = [](const auto& card) { return card->hero()->isAlive(); };
    // The fallen stay rearmost. From A (fallen), B, C, D with B chosen, D goes before C and the
    // order becomes A, D, C, B; had D fallen too, it would be D, A, C, B.
    _cards.insert(isStanding(front) ? std::ranges::find_if(_cards, isStanding) : _cards.begin(), front);
    _cards.push_back(chosen);

    _isMoving = true;
    // Each move takes its own expect(), and close() follows once all are handed out; the stack
    // stays locked until this callback runs.
    AllDone arrived(guard(this, [this] { _isMoving = false; }));
    for (std::size_t position = 0; position < _cards.size(); ++position) {
        const auto& card = _cards[position];
        const Point place = placeOf(position);
        addChild(card); // above those before it
        card->setAttacking(card == chosen);
        moveToAnimation(card, MOVE_SECONDS, int(place.x), int(place.y), {.onComplete = arrived.expect()});
    }
    arrived.close();
}
