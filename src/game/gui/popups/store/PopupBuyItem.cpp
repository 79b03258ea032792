/*
 * Lays out the question whether to buy a pack: a picture with the amount on a badge, texts for the
 * kind of purchase, and a button with the price. The kind selects a row of KINDS, which supplies
 * picture, texts and badge position. The base has to draw first, because the picture goes into its
 * _containerCenter and the price onto its _button.
 */
#include "game/gui/popups/store/PopupBuyItem.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/text/TextFormat.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale3Image.h"

using Names = VXAssetsManager;

namespace {

/// By the kind of purchase.
constexpr struct {
    // The title and the message are keys; defaultTexts() translates them when the texts are asked
    // for.
    const char *picture, *title, *message;
    // A negative value lifts the badge above the picture: -20 lets it stick out by 20.
    double badgeTop; // of the amount, from the picture's upper edge
} KINDS[] = {
    {Names::BUY_CHARACTER_SLOT, "popup_default_buy_slot_hero_title", "popup_default_buy_slot_hero_message",
     20},
    {Names::BUY_SHIP_SLOT, "popup_default_buy_slot_starship_title", "popup_default_buy_slot_starship_message",
     20},
    {Names::BUY_HERO_HEAL, "popup_default_buy_heal_hero_title", "popup_default_buy_heal_hero_message", -20},
    {Names::BUY_SHIP_REAPIR, "popup_default_buy_ship_repair_title", "popup_default_buy_ship_repair_message",
     -20},
};

}

// typeItem is used as an index into KINDS, so it must be 0 to 3, and the rows there must keep the
// order of the TYPE_ITEM_BUY constants.
PopupBuyItem::PopupBuyItem(KXGEPackTemplatePtr pack, int typeItem)
    : PopupLoading(nullptr, TYPE_BUY_ITEM), _pack(std::move(pack)), _typeItem(typeItem) {
    closeOnOverlayTouch = false;
    setPopUpHeight(660);
}

PopupLoading::Texts PopupBuyItem::defaultTexts() const {
    const auto& kind = KINDS[_typeItem];
    return {translate(kind.title), translate(kind.message), translate("popup_add")};
}

double PopupBuyItem::gapContainerCenter() const {
    return _typeItem == GlobalConstants::TYPE_ITEM_BUY_HERO_HEAL ? 60 : 40;
}

void PopupBuyItem::drawInitialUI() {
    PopupLoading::drawInitialUI();
    drawPicture();
    drawPrice();
}

void PopupBuyItem::drawPicture() {
    const auto& kind = KINDS[_typeItem];
    const auto picture = make<lattice::Image>(texture(kind.picture));
    const auto holder = make<controls::LayoutGroup>(controls::AnchorLayout());
    // With the holder as large as the picture, the badge's anchors count from the picture's edges:
    // right = -50 puts it 50 beyond the right one.
    holder->setSize(picture->width(), picture->height());
    holder->addChild(picture);

    const auto badge = make<controls::LayoutGroup>(controls::AnchorLayout());
    badge->addChild(make<lattice::Image>(texture(Names::CIRCLE_NUMBER)));
    const auto amount = KXGETextManager::getLabel("dosis_semibold_48_white", "center");
    amount->renderer()->setNativeFilters({TextFormat::FITER_GLOW_BLUE});
    // The first item alone sets the amount: 5 is shown as "+5", and a pack without items as "+0".
    amount->setText("+" + toText(_pack->items.empty() ? 0 : _pack->items.front()->amount));
    badge->addChild(amount, {.horizontalCenter = 0, .verticalCenter = 0});
    holder->addChild(badge, {.right = -50, .top = kind.badgeTop});
    _containerCenter->addChild(holder);
}

void PopupBuyItem::drawPrice() {
    const bool isOffer = _pack->hasOffer();
    // The button names what is to be paid now. With a cost of 100 and an offer of 60 it says 60,
    // and drawOffer() adds the 100 on a tag, in the same coin.
    const Badge price = Badge::price({_pack->typeCoin, isOffer ? _pack->offerCost : _pack->cost});
    _button->setBadge(price);
    _button->setStroked(isOffer);
    if (isOffer) drawOffer(price);
}

void PopupBuyItem::drawOffer(const Badge& price) {
    const auto corner = make<lattice::Image>(texture(Names::TEXTURE_NAME_CORNER_SALE));
    // The corner lies on top of the button and must not take the taps meant for it; the same goes
    // for the tag.
    corner->setTouchable(false);
    _button->addChild(corner, {.left = -16, .top = -16});

    const auto tag = make<controls::LayoutGroup>(controls::AnchorLayout());
    tag->setTouchable(false);
    const auto ground = make<lattice::Scale3Image>(texture(Names::TEXTURE_NAME_REC_PRIZE_SALE), 24, 2);
    ground->setSize(150, 46);
    tag->addChild(ground);
    tag->addChild(make<Quantity>(toText(_pack->cost), price.icon), {.right = 14, .verticalCenter = 0});
    _button->addChild(tag, {.left = 10, .bottom = -28});
}
