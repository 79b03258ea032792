/*
 * Lays out the event cards in a paged carousel and keeps the one in the middle larger than its
 * neighbours. Pages, _cards and the model's eventsPVP share one order, so a page index finds the
 * card as well as the event. Scrolling leads to emphasizePage, which also writes the event's id
 * back to the model, where the controller picks it up.
 */
#include "game/screens/versus/VersusListView.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"

using Card = VersusElementView;

void VersusListView::drawInitialUI() {
    constexpr double TOP = 30;
    // Room at both ends lets the first and last card reach the middle: a stage of 1000 and a card
    // of 600 give 200 on each side.
    const double side = (stageWidth() - Card::WIDTH) / 2;
    _carousel =
        make<controls::ScrollContainer>(controls::HorizontalLayout{.paddingTop = TOP,
                                                                   .paddingRight = side,
                                                                   .paddingLeft = side,
                                                                   .verticalAlign = controls::Align::CENTER});
    _carousel->setWidth(stageWidth());
    _carousel->setVerticalPolicy(controls::ScrollPolicy::OFF);
    _carousel->setSnapToPages(true);
    _carousel->setPageWidth(Card::WIDTH);
    _carousel->setClipContent(false);
    getFloatingAnchorLayoutGroup(1, 1)->addChild(_carousel, {.left = 0, .top = 0, .bottom = 0});
    const auto& list = modelAs<VersusListModel>();
    for (const auto& event : list.eventsPVP)
        addCard(event);
    const auto isMiddle = [&list](const auto& card) { return card->event->id == list.middleEvent; };
    const auto middle = std::ranges::find_if(list.eventsPVP, isMiddle);
    if (middle != list.eventsPVP.end()) _carousel->scrollToPage(int(middle - list.eventsPVP.begin()), 0);
    // Sets the first scales at once, before the listener exists that animates later changes.
    emphasizePage(0);
    _carousel->addEventListener("scroll", this, [this] { emphasizePage(0.15); });

    _splitButtons = make<CrewStardockSplitButtons>(assetManager());
    _splitButtons->setY(stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM);
    addChild(_splitButtons);
}

void VersusListView::addCard(const VersusElementModelPtr& event) {
    const auto card = make<Card>(assetManager(), event);
    // Scaling works around the pivot, so the card shrinks towards its centre. The position makes
    // up for the pivot's shift inside the page, whose own size stays fixed.
    card->setPivot(Card::WIDTH / 2, Card::HEIGHT / 2);
    card->setPosition(Card::WIDTH / 2, Card::HEIGHT / 2);
    const auto page = make<controls::LayoutGroup>();
    page->setSize(Card::WIDTH, Card::HEIGHT + Card::RECRUIT_HEIGHT);
    page->addChild(card);
    _carousel->addChild(page);
    _cards.push_back(card);
}

void VersusListView::emphasizePage(double seconds) {
    constexpr double SMALL = 0.8;
    const int page = _carousel->pageIndex();
    // Scrolling within a page ends here. The initial -1 differs from page 0, so the first call
    // gets through.
    if (page == std::exchange(_page, page)) return;
    auto& list = modelAs<VersusListModel>();
    if (page < static_cast<int>(_cards.size())) list.middleEvent = list.eventsPVP[page]->event->id;
    for (int i = 0; i < static_cast<int>(_cards.size()); ++i) {
        const double scale = i == page ? 1 : SMALL;
        // A scale animation still running from the page before would work against the new one.
        lattice::juggler().removeTweens(_cards[i].get());
        if (seconds > 0)
            scaleFadeAnimation(_cards[i], seconds, scale, 1);
        else
            _cards[i]->setScale(scale);
    }
}

void VersusListView::updateUI() {
    for (const auto& card : _cards)
        card->updateUI();
    _splitButtons->updateUI();
}

void VersusListView::enterAnimation(Callback<> complete) {
    constexpr double SECONDS = 0.3;
    _splitButtons->show();
    _carousel->setAlpha(0);
    fadeAnimation(_carousel, SECONDS, 1, {.onComplete = std::move(complete)});
}
