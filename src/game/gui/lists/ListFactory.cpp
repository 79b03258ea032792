/*
 * Builds the rows of cards with the paddings, sizes and scrolling that belong to each kind. The
 * screen brings the cell factory and the handlers, which go straight into the list's constructor,
 * and has to place and fill the list it gets back.
 */
#include "game/gui/lists/ListFactory.h"

using controls::Align, controls::HorizontalLayout, controls::ScrollPolicy;

ListWithRenderersPtr ListFactory::createListCompartments(double width, RendererFactory createRenderer,
                                                         Handler onTriggered) {
    // Only the width is fixed here; the height is left to the caller, and scrolling to the list's
    // default.
    const auto list = make<ListWithRenderers>(
        std::move(createRenderer),
        HorizontalLayout{.paddingTop = 15, .paddingLeft = 28, .verticalAlign = Align::JUSTIFY},
        std::move(onTriggered));
    list->setWidth(width);
    return list;
}

ListWithRenderersPtr ListFactory::createListHeroesSelected(RendererFactory createRenderer,
                                                           Handler onTriggered, Handler onFocused) {
    // The negative gap makes neighbours overlap by 20: five cards 100 wide take 500 - 80 + 60 =
    // 480 with the paddings. Of the height of 280, the top padding leaves 265 for the cards.
    const auto list = make<ListWithRenderers>(std::move(createRenderer),
                                              HorizontalLayout{.gap = -20,
                                                               .paddingTop = 15,
                                                               .paddingRight = 30,
                                                               .paddingLeft = 30,
                                                               .verticalAlign = Align::JUSTIFY},
                                              std::move(onTriggered), std::move(onFocused));
    list->setHeight(280);
    list->setHorizontalPolicy(ScrollPolicy::OFF);
    return list;
}

ListWithRenderersPtr ListFactory::createListLoseHeroes(double width, RendererFactory createRenderer,
                                                       Handler onTriggered) {
    // Centring matters when the cards are narrower than the given width. The top padding leaves
    // them 295 of the height of 320.
    const auto list = make<ListWithRenderers>(
        std::move(createRenderer),
        HorizontalLayout{
            .gap = 10, .paddingTop = 25, .horizontalAlign = Align::CENTER, .verticalAlign = Align::JUSTIFY},
        std::move(onTriggered));
    list->setSize(width, 320);
    list->setHorizontalPolicy(ScrollPolicy::OFF);
    return list;
}
