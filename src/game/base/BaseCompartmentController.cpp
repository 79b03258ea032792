/*
 * Shows a hero or an item changing lists. play() chains the steps: the effect on the row that is
 * left, a scroll to the first fitting place, the effect on that place, then the callback. A
 * missing row, list or place skips its effects but still leads to the callback, because the
 * screen's refresh after an action waits for it.
 */
#include "game/base/BaseCompartmentController.h"

#include "game/gui/cards/HeroView.h"
#include "game/gui/cards/ItemView.h"
#include "game/gui/lists/ItemRenderer.h"

namespace {

auto isOfType(int type) {
    return [type](const Value& place) { return place["type"] == Value(type); };
}

}

void BaseCompartmentController::play(const CompartmentMove& move,
                                     const std::function<bool(const Value&)>& isPlace, Callback<> next) {
    const auto leaving = std::dynamic_pointer_cast<ItemRenderer>(move.sourceRenderer);
    if (!leaving || !move.targetList) return next();
    const auto arrive = [move, next](int index) {
        const auto place =
            std::dynamic_pointer_cast<ItemRenderer>(index < 0 ? nullptr : move.targetList->rendererAt(index));
        place ? place->playInEffect(move.data, next) : next();
    };
    leaving->playOutEffect(guard(this, [this, move, isPlace, arrive] {
        baseView()->scrollToItemPosition(move.targetList, isPlace, guard(this, arrive));
    }));
}

void BaseCompartmentController::onAddHerotoShipAnimation(const CompartmentMove& move, Callback<> complete) {
    play(move, isOfType(HeroView::TYPE_HERO_COMPARTMENT_AVAILABLE), std::move(complete));
}

void BaseCompartmentController::onRemoveHeroFromShipAnimation(const CompartmentMove& move,
                                                              Callback<> complete) {
    // The hero is recognised by template id among the target's records; records without a hero are
    // passed over.
    const auto isHero = [id = move.data.object<IHeroViewData>()->templateId()](const Value& candidate) {
        const auto hero = candidate["hero"].object<IHeroViewData>();
        return hero && hero->templateId() == id;
    };
    play(move, isHero, std::move(complete));
}

void BaseCompartmentController::onAddItemToShipAnimation(const CompartmentMove& move, Callback<> complete) {
    play(move, isOfType(ItemView::TYPE_ITEM_COMPARTMENT_AVAILABLE), std::move(complete));
}

void BaseCompartmentController::onRemoveItemFromShipAnimation(const CompartmentMove& move,
                                                              Callback<> complete) {
    // A removed item only leaves its row. No place is looked for in the target list.
    const auto weapon = std::dynamic_pointer_cast<ItemRenderer>(move.sourceRenderer);
    weapon ? weapon->playOutEffect(std::move(complete)) : complete();
}
