/*
 * Compares what two heroes achieve with one gem, in a single centred row that mirrors around the
 * gem's picture. Either hero may be missing, and that side then stays empty. A special gem gets an
 * explaining text in place of the comparison.
 */
#include "game/gui/popups/battle/PopupGameGemInfoDiplomacy.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/cards/HeroPopupView.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

PopupGameGemInfoDiplomacy::PopupGameGemInfoDiplomacy(AssetManagerPtr assetManager, KXGEHeroVOPtr hero,
                                                     KXGEHeroVOPtr rival, KXGEGemPtr gem)
    : PopupGame(std::move(assetManager)), _hero(std::move(hero)), _rival(std::move(rival)),
      _gem(std::move(gem)) {
    setPopUpWidth(WIDTH_POPUP);
    setPopUpHeight(150);
}

void PopupGameGemInfoDiplomacy::drawInitialUI() {
    drawPanel(TextureNames::POPUP_BG_DAMAGE);
    if (_gem->type() == GlobalConstants::GEM_ID_SPECIAL) {
        drawSpecialGem();
    } else {
        const auto row = make<controls::LayoutGroup>(
            controls::HorizontalLayout{.gap = 12, .verticalAlign = controls::Align::CENTER});
        // The calls add to the row from left to right: the player's card and value, a line, the
        // gem, a line, the rival's value and card.
        addSide(row, _hero, true);
        row->addChild(make<lattice::Image>(texture(TextureNames::POPUP_LINE_SMALL)));
        row->addChild(make<lattice::Image>(texture(_gem->type())));
        row->addChild(make<lattice::Image>(texture(TextureNames::POPUP_LINE_SMALL)));
        addSide(row, _rival, false);
        addChildToContainer(row, {.horizontalCenter = 0, .verticalCenter = 0});
    }
    PopupGame::drawInitialUI();
}

void PopupGameGemInfoDiplomacy::drawSpecialGem() {
    constexpr double GEM_ROOM = 120, MARGIN = 40;
    addChildToContainer(make<lattice::Image>(texture(_gem->type())), {.left = 25, .verticalCenter = 0});
    const auto text = KXGETextManager::getLabel("exo_medium_23_white");
    text->setWordWrap(true);
    // The text starts at 120, right of the gem, and is 560 - 120 - 40 = 400 wide, which leaves 40
    // free at the right edge.
    text->setWidth(WIDTH_POPUP - GEM_ROOM - MARGIN);
    text->setText(translate("popup_special"));
    addChildToContainer(text, {.left = GEM_ROOM, .verticalCenter = 0});
}

void PopupGameGemInfoDiplomacy::addSide(const controls::LayoutGroupPtr& row, const KXGEHeroVOPtr& unit,
                                        bool isPlayer) const {
    // Nothing is added for a missing hero, not even a gap. The row gets shorter and is centred as
    // a whole, so the gem no longer stands in the popup's middle.
    if (!unit) return;
    const auto card = make<HeroPopupView>(HeroView::TYPE_POPUP_GEM_INFO_DIPLOMACY, _assetManager);
    card->data = make<HeroViewData>(unit);
    card->updateUI();
    const auto value = KXGETextManager::getLabel("exo_semibold_30_white", "center");
    value->setText(toText(unit->damageForType(_gem->type())));
    // The order flips with the side, so that both values stand next to the gem and both cards on
    // the outside.
    for (const lattice::DisplayObjectPtr& part : isPlayer
                                                     ? std::vector<lattice::DisplayObjectPtr>{card, value}
                                                     : std::vector<lattice::DisplayObjectPtr>{value, card})
        row->addChild(part);
}
