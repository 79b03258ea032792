/*
 * Lays out a small portrait card with its corners drawn twice, behind the face and before it, and
 * a label for what a member adds to the ship's damage. drawParts() makes the label anew, and
 * updateUI() fills it.
 */
#include "game/gui/cards/HeroPopupView.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/cards/data/IHeroPopupDamage.h"
#include "platform/lattice/Scale9Image.h"

void HeroPopupView::drawParts() {
    HeroView::drawParts();
    _parts.portrait->setSmoothing(lattice::Smoothing::TRILINEAR); // a quarter of its size
    _damage = KXGETextManager::getLabel("exo_medium_24_white", "center");
    addChild(_damage, {.bottom = 0, .horizontalCenter = 0});
}

/// Heads rise above the frame's upper edge; whatever reaches its sides lies behind them.
void HeroPopupView::drawCorners() {
    constexpr double HEADROOM = 24;
    const Rectangle place = frame();
    for (const bool isBehind : {true, false}) {
        const auto corners = make<lattice::Scale9Image>(texture(TextureNames::POPUP_CORNER_CHARACTER),
                                                        Rectangle{15, 15, 2, 2});
        corners->setSize(place.width, place.height);
        // The front copy lacks its top 24, so a head hides the upper edge there. The rear one goes
        // to index 1, just above the ground.
        if (!isBehind) corners->setClipRect(Rectangle{0, HEADROOM, place.width, place.height - HEADROOM});
        _cardContainer->addChildAt(corners, isBehind ? 1 : _cardContainer->numChildren());
    }
}

void HeroPopupView::updateUI() {
    HeroView::updateUI();
    // Null for missing data as well as for data without damage: the label then stays as it is.
    const auto* member = dynamic_cast<const IHeroPopupDamage*>(data.get());
    if (type() == TYPE_POPUP_DAMAGE_GEM && !_idGem.empty() && member)
        _damage->setText("+" + toText(member->damageInShipForType(_idGem)));
}
