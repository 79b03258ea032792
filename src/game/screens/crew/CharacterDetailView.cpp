/*
 * Brings in the hero's detail pages: the scrolled page first, then the upgrade and sell buttons
 * sliding up from the stage's lower edge. The stats join in just when the detail opens on page 0.
 */
#include "game/screens/crew/CharacterDetailView.h"

#include "platform/tween/Tweening.h"

void CharacterDetailView::enterAnimation(Callback<> complete) {
    constexpr double BUTTONS_AT = 0.7, SHOW_AT = 1, BUTTON_SECONDS = 0.3;
    const int firstPage = detail().indexScroll;
    // Read before both buttons are moved away. The sell button ends at this height too.
    const double buttonY = _upgradeBtn->y();
    initScrollShowAnimation();
    if (firstPage == 0) stats().initShowAnimation();
    _upgradeBtn->setY(stageHeight());
    _sellBtn->setY(stageHeight());

    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.4;
    entry->call([this, firstPage] { playScrollShowAnimation(firstPage); }, 0);
    // The upgrade button starts at 0.7, or at 1.7 on page 0 to let the stats begin first; the sell
    // button follows 0.2 later.
    double buttonsAt = BUTTONS_AT;
    if (firstPage == 0) {
        entry->call([this] { stats().playShowAnimation(); }, SHOW_AT);
        buttonsAt += SHOW_AT;
    }
    for (const auto& button : {_upgradeBtn, _sellBtn}) {
        entry->add(tween::to(button, BUTTON_SECONDS, {{lattice::Y, buttonY}}, {.ease = "sineOut"}),
                   buttonsAt);
        buttonsAt += 0.2;
    }
    entry->onComplete = std::move(complete);
}
