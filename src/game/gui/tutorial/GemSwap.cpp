/*
 * Shows a looping demonstration of two gems changing places. init puts each gem, with its effect
 * if it has one, into a holder of its own and then animates only the holders of the first two. One
 * timeline swaps them, lets the result be seen, fades them out, puts them back unseen and fades
 * them in again. At least two gems are needed.
 */
#include "game/gui/tutorial/GemSwap.h"

#include "game/gui/effects/GemParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "kxengine/KXGlobalModel.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double SIZE = 80, GEM_GAP = 5; // pixels
constexpr double START = 1, BETWEEN_RUNS = 0.5, SHOWN_SECONDS = 0.75, FADE_SECONDS = 0.75;

}

Rectangle GemSwap::contentBounds() {
    int columns = 0, rows = 0;
    for (const ShownGem& gem : _gems) {
        columns = std::max(columns, gem.column + 1);
        rows = std::max(rows, gem.row + 1);
    }
    // There is no gap after the last gem: two columns and one row give 2 × 85 - 5 = 165 by 80.
    return {0, 0, columns * (SIZE + GEM_GAP) - GEM_GAP, rows * (SIZE + GEM_GAP) - GEM_GAP};
}

void GemSwap::init() {
    Sprite::init();
    std::vector<lattice::SpritePtr> shown;
    for (const ShownGem& gem : _gems)
        shown.push_back(addGem(gem));
    // A gem with an effect has to pass over the other one.
    addChild(shown[0]);
    startSwapping(shown[0], shown[1]);
}

lattice::SpritePtr GemSwap::addGem(const ShownGem& gem) {
    const auto holder = make<lattice::Sprite>();
    const auto picture = make<lattice::Image>(_assetManager->getTexture(gem.id));
    picture->centerPivot();
    holder->addChild(picture);
    // The picture's pivot is its centre, so the holder stands at the middle of its cell: column 1
    // gives 85 + 40 = 125.
    holder->setPosition(gem.column * (SIZE + GEM_GAP) + SIZE / 2, gem.row * (SIZE + GEM_GAP) + SIZE / 2);
    addChild(holder);
    if (gem.effect == ShownGem::NONE) return holder;
    const auto effect = gem.effect == ShownGem::LINE
                            ? make<ParticleFX>(_assetManager, ArrowsHorizontalFXData(0, 0, gem.id))
                            : make<ParticleFX>(_assetManager, SpecialGemParticleFXData());
    // Inside the holder the effect moves and fades together with its gem.
    holder->addChild(effect);
    effect->start();
    return holder;
}

void GemSwap::startSwapping(const lattice::SpritePtr& first, const lattice::SpritePtr& second) {
    const double swapSeconds = KXGlobalModel::instance().gemsTransitionsTime;
    // Noted before anything moves, as both the swap and the return need the original places.
    const Point firstPlace{first->x(), first->y()}, secondPlace{second->x(), second->y()};
    const auto move = [swapSeconds](const lattice::SpritePtr& gem, Point place) {
        return tween::to(gem, swapSeconds, {{lattice::X, place.x}, {lattice::Y, place.y}},
                         {.ease = "backOut"});
    };
    const auto fade = [](const lattice::SpritePtr& gem, double alpha, const char* ease) {
        return tween::to(gem, FADE_SECONDS, {{lattice::ALPHA, alpha}}, {.ease = ease});
    };
    const auto swapping = make<tween::Timeline>();
    swapping->add({move(first, secondPlace), move(second, firstPlace)});
    swapping->wait(SHOWN_SECONDS);
    swapping->add({fade(first, 0, "quadIn"), fade(second, 0, "quadIn")});
    // Done while both are at alpha 0, so the jump isn't seen and each run begins from the same
    // arrangement.
    swapping->call([first, second, firstPlace, secondPlace] {
        first->setPosition(firstPlace.x, firstPlace.y);
        second->setPosition(secondPlace.x, secondPlace.y);
    });
    swapping->add({fade(first, 1, "quadOut"), fade(second, 1, "quadOut")});
    swapping->delay = START;
    swapping->runs = 0;
    swapping->runDelay = BETWEEN_RUNS;
    swapping->setOwner(this);
}
