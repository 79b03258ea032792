#include "game/gui/cards/HeroPopupView.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/cards/data/IHeroPopupDamage.h"
#include "platform/lattice/Scale9Image.h"

void HeroPopupView::drawParts() {
    HeroView::drawParts();
    _damage = KXGETextManager::getLabel("exo_medium_24_white", "center");
    addChild(_damage, {.bottom = 0, .horizontalCenter = 0});
}

void HeroPopupView::drawCorners() {
    const auto corners =
        make<lattice::Scale9Image>(texture(TextureNames::POPUP_CORNER_CHARACTER), Rectangle{15, 15, 2, 2});
    corners->setSize(frame().width, frame().height);
    _cardContainer->addChild(corners);
}

void HeroPopupView::updateUI() {
    HeroView::updateUI();
    const auto* member = dynamic_cast<const IHeroPopupDamage*>(data.get());
    if (type() == TYPE_POPUP_DAMAGE_GEM && !_idGem.empty() && member)
        _damage->setText("+" + toText(member->damageInShipForType(_idGem)));
}
