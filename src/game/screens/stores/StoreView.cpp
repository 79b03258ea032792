/*
 * Shows the shop's products as two horizontal lists, one for each currency. drawInitialUI creates
 * the lists from the model, initializeUIComponents then hides them and the title, and
 * enterAnimation brings all three in on one timeline. The steps depend on this order, since the
 * later ones use the lists made by the first.
 */
#include "game/screens/stores/StoreView.h"

#include "game/gui/effects/AnimationUtils.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/tween/Tweening.h"

std::string StoreView::getMainTitle() const {
    return translate("shop");
}

void StoreView::drawInitialUI() {
    const auto& products = modelAs<StoreModel>();
    _listCoin = addList(1, StoreGroupItemRenderer::TYPE_COIN, products.coins);
    _listQuarzine = addList(2, StoreGroupItemRenderer::TYPE_QUARZINE, products.quarzine);
    statsManager().visitStore("iapstore");
}

std::shared_ptr<controls::List> StoreView::addList(int band, StoreGroupItemRenderer::Type type,
                                                   const Products& products) {
    constexpr double MARGIN = 15, GAP = 10;
    const auto records = std::make_shared<controls::ListCollection>();
    for (const auto& product : products)
        records->add(product);
    // The factory makes cards later, whenever the list needs one, so it holds its own copies of
    // the assets and the type.
    const auto list = make<controls::List>(
        [assets = _assetManager, type] { return make<StoreGroupItemRenderer>(assets, type); },
        controls::HorizontalLayout{.gap = GAP, .paddingRight = MARGIN, .paddingLeft = MARGIN});
    list->setSize(stageWidth(), StoreGroupItemRenderer::HEIGHT);
    // The list is exactly as high as a card, which leaves nothing to scroll vertically.
    list->setVerticalPolicy(controls::ScrollPolicy::OFF);
    list->setClipContent(false);
    list->setCollection(records);
    // band counts from 1: the coins take band 1 of 2, the quarzine band 2.
    getFloatingAnchorLayoutGroup(band, 2)->addChild(list, {.horizontalCenter = 0, .verticalCenter = 0});
    return list;
}

void StoreView::initializeUIComponents(Callback<> complete) {
    BaseScreenView::initializeUIComponents([this, complete] {
        // Hidden before complete is called; otherwise the finished screen could be seen before its
        // entry begins.
        titleComponent()->setAlpha(0);
        AnimationUtils::initListFadeAndScroll(_listCoin);
        AnimationUtils::initListFadeAndScroll(_listQuarzine);
        complete();
    });
}

void StoreView::enterAnimation(Callback<> complete) {
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    // Speeds up the whole entry: the title's fade of 0.3 takes about 0.21 seconds.
    entry->timeScale = 1.4;
    entry->add(tween::to(titleComponent(), 0.3, {{lattice::ALPHA, 1}}, {.ease = "linear"}), 0);
    AnimationUtils::listHorizontalFadeAndScroll(_listCoin, 0, entry, 0.6);
    AnimationUtils::listHorizontalFadeAndScroll(_listQuarzine, 0, entry, 2.2);
    entry->onComplete = std::move(complete);
}
