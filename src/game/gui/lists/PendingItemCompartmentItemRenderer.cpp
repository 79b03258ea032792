/*
 * Takes one piece from a stack with a copy that trembles and fades for a second. If pieces remain,
 * the card blinks out and back; if not, the cell closes.
 */
#include "game/gui/lists/PendingItemCompartmentItemRenderer.h"

#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::SCALE_X;

void PendingItemCompartmentItemRenderer::playOutEffect(Callback<> complete) {
    // Of 3 pieces 2 are left, and the card returns with that number. Of 1 piece, or with no
    // weapon, nothing is left, and the cell folds up after the fade, ending at 1.3 s.
    const int left = _card->data ? _card->data->numElements() - 1 : 0;
    const auto leaver = addCopy(ItemView::TYPE_ITEM_PENDING_COMPARTMENT, _card->data);
    leaver->changeNumElements(left);
    leaver->setAlpha(1);
    playDistorsionEffect(leaver->imageItem(), 1);

    const auto shimmer = make<tween::Timeline>();
    shimmer->setOwner(this);
    shimmer->onComplete = std::move(complete);
    shimmer->add(tween::to(leaver, 1, {{ALPHA, 0}}, {.ease = "expoIn"}), 0);
    if (left > 0) {
        _card->changeNumElements(left);
        shimmer->add(tween::to(_card, 0.5, {{ALPHA, 0}}, {.ease = "sineOut"}), 0);
        shimmer->add(tween::to(_card, 0.5, {{ALPHA, 1}}, {.ease = "sineOut"}), 0.5);
    } else {
        shimmer->add(tween::to(_card, 1, {{ALPHA, 0}}, {.ease = "sineOut"}), 0);
        shimmer->add(tween::to(shared(this), 0.3, {{SCALE_X, 0}}, {.ease = "sineOut"}), 1);
    }
}
