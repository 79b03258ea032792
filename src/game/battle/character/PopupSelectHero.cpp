/*
 * Draws a plate that fills the popup and a centred text with the number of heroes wanted.
 */
#include "game/battle/character/PopupSelectHero.h"

#include "engine/text/KXGETextManager.h"
#include "kxengine/KXTurn.h"
#include "localization/Locale.h"
#include "platform/lattice/Scale3Image.h"

namespace {

constexpr double TEXT_MARGIN = 15, TEXT_TOP = 50;

}

PopupSelectHero::PopupSelectHero(AssetManagerPtr assetManager, int num, int player)
    : PopupGame(std::move(assetManager)), _num(num), _player(player) {
    setPopUpWidth(WIDTH_POPUP);
    setPopUpHeight(HEIGHT_POPUP);
}

void PopupSelectHero::drawInitialUI() {
    addChildToContainer(make<lattice::Scale3Image>(texture("rec_total_damage"), 13, 2),
                        {.left = 0, .right = 0, .top = 0, .bottom = 0});
    // Two choices make the key: singular or plural by _num, then own heroes or rivals by _player.
    // With _num 1 and KXPlayer::USER it is popup_select_one_mesasage.
    const char* own = _num == 1 ? "popup_select_one_mesasage" : "popup_select_mesasage";
    const char* others = _num == 1 ? "popup_select_one_rival_message" : "popup_select_rivals_message";
    const auto text = KXGETextManager::getTextfield("exo_semibold_30_white", "center", "center");
    // The margins are taken off on both sides: 560 - 30 = 530 wide and 180 - 100 = 80 high.
    text->setSize(WIDTH_POPUP - 2 * TEXT_MARGIN, HEIGHT_POPUP - 2 * TEXT_TOP);
    text->setText(format(translate(_player == KXPlayer::USER ? own : others), _num));
    addChildToContainer(text, {.left = TEXT_MARGIN, .top = TEXT_TOP});
}
