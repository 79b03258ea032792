/*
 * Lays the evolve and sell buttons along the bottom of a unit's pages and turns taps on them into
 * events. What the buttons say, cost and allow is worked out from the model on each updateUI(),
 * while the event of the first one is chosen only at the moment of the tap. Selling asks for
 * confirmation before its event goes out.
 */
#include "game/base/detail/BaseDetailView.h"

namespace {

constexpr double BUTTONS_FOOTER_SEPARATION = 10, BUTTONS_FOOTER_BOTTOM_MARGIN = 10;
constexpr double UPGRADE_WIDTH = 320, SELL_WIDTH = 280, BUTTON_HEIGHT = ScaleButton::DEFAULT_HEIGHT;

}

void BaseDetailView::drawInitialUI() {
    NavigatorView::drawInitialUI();
    // Centres the two as one block: on a stage 640 wide this gives (640 - 320 - 10 - 280) / 2 =
    // 15, so the sell button runs from 345 to 625.
    const double left = (stageWidth() - UPGRADE_WIDTH - BUTTONS_FOOTER_SEPARATION - SELL_WIDTH) / 2;
    const double top = stageHeight() - BUTTON_HEIGHT - BUTTONS_FOOTER_BOTTOM_MARGIN;
    _upgradeBtn =
        addButton(ScaleButton::BLUE, translate("detail_upgrade"), {left, top, UPGRADE_WIDTH, BUTTON_HEIGHT},
                  [this] { dispatchEvent(upgradeRequest()); },
                  {.iconTx = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_ARROW),
                   .glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_GLOW)});
    _sellBtn = addButton(ScaleButton::RED, translate("detail_sell"),
                         {left + UPGRADE_WIDTH + BUTTONS_FOOTER_SEPARATION, top, SELL_WIDTH, BUTTON_HEIGHT},
                         [this] { showPopupConfirmSell(); }, {.badge = Badge::basic()});
}

const char* BaseDetailView::upgradeRequest() const {
    if (!detail().isPending()) return EVENT_UPGRADE_HERO;
    return detail().recruitedHero ? EVENT_UPGRADE_PENDING_HERO : EVENT_RECRUIT_PENDING_HERO;
}

void BaseDetailView::updateUI() {
    NavigatorView::updateUI();
    updateUpgradeButton();
    updateSellButton();
}

void BaseDetailView::updateUpgradeButton() {
    // For a card the button is about the unit the player already has of its template, not the
    // card's own. Without such a unit it can only recruit, and neither price nor evolution
    // matters.
    const auto& unit = detail().isPending() ? detail().recruitedHero : detail().heroVO;
    _upgradeBtn->updateText(translate(unit ? "detail_upgrade" : "detail_recruit"));
    if (!unit) return;
    const auto price = unit->upgradingCost();
    const bool isFree = detail().isPending() || detail().hasEvolveCard;
    // The test for a missing price also protects the dereference below. A free evolution passes
    // without a price, and its empty badge replaces one shown earlier.
    if (!unit->canEvolve() || (!isFree && !price)) return _upgradeBtn->disable();
    _upgradeBtn->enable();
    _upgradeBtn->setBadge(isFree ? Badge() : Badge::price(*price));
}

void BaseDetailView::updateSellButton() {
    const int value = detail().heroVO->sellingValue().amount;
    if (value <= 0 || !detail().canBeSold) return _sellBtn->disable();
    _sellBtn->enable();
    _sellBtn->updateQuantity("+" + toText(value));
}

void BaseDetailView::showPopupConfirmSell() {
    if (isActing()) return;
    // The offer is captured as the notice opens, so the event carries the one the player was asked
    // about, even if the model gets another meanwhile.
    showNotice(
        {.title = translate("popup_confirm_sell_title"),
         .message = format(translate("popup_confirm_sell_message"), detail().heroVO->name()),
         .buttonText = translate("popup_continue"),
         .onAccepted = [this, offer = detail().offer] { dispatchEvent(EVENT_SELL_HERO, false, offer); },
         .offer = detail().offer});
}

void BaseDetailView::showPopupUpgrade() {
    if (horizontalScrollContainer()->indexScroll() == PAGE_POWERS) return;
    showNotice({.title = translate("popup_improve_skill_title"),
                .message = format(translate("popup_improve_skill_message"), detail().heroVO->name()),
                .onAccepted = [this] { horizontalScrollContainer()->changeScroll(PAGE_POWERS); }});
}
