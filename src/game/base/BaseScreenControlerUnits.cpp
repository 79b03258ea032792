/*
 * Turns what players ask of heroes and ships into requests to the game manager: levelling up,
 * healing, buying kits and slots, raising powers, filling ship compartments and selling pending
 * cards. A typical handler fetches the screen's model through offered, stops if the interface it
 * needs is missing, and gives ask an action whose rule makes the request and whose other fields
 * say what follows success, a refusal or the end. Offers are built on a function that works out
 * the state a proposal rests on, so many closures keep a unit's id and look it up in the roster
 * again.
 */
#include "engine/models/timing/KXGETimingService.h"
#include "engine/utils/KXGESoundManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/BaseScreenControler.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/gui/cards/data/IHeroViewData.h"
#include "game/gui/cards/data/IItemViewData.h"
#include "game/gui/interfaces/ICompartmentModel.h"
#include "game/gui/interfaces/IPowerModel.h"
#include "game/gui/interfaces/IStatsModel.h"
#include "game/rules/vos/PendingShipVO.h"

#include <numeric>

// What players ask for their units. The roster knows what differs between heroes and ships.

namespace {

const Table& parametersOf(const Event& event) {
    // Stands in for a missing request, so that the returned reference is valid. Otherwise the
    // table belongs to the request inside the event and must not be used after that is gone.
    static const Table NONE;
    const auto request = event.data.object<ScreenBundleMVC>();
    return request ? request->customParams : NONE;
}

std::string templateIdOf(const Value& card) {
    if (const auto hero = card.object<IHeroViewData>()) return hero->templateId();
    const auto item = card.object<IItemViewData>();
    return item ? item->templateId() : "";
}

void learn(const char* lesson) {
    getModel<KXGETutorialManager>()->learn(lesson);
}

/// By the time that has passed, too.
int numWounded(const KXGERoster& roster, const GameManager::Ids& ids) {
    // Units no longer in the roster don't count. One with 80 of 100 points by now counts, one back
    // at 100 doesn't, whatever its stored health says.
    return static_cast<int>(std::ranges::count_if(ids, [&roster](const std::string& id) {
        const auto unit = roster.getUnit(id);
        return unit && gameManager().getHeroHealthUpdated(id) < unit->maxHP();
    }));
}

int totalLevel(const GameManager::Units& units) {
    return std::accumulate(units.begin(), units.end(), 0,
                           [](int sum, const KXGEHeroVOPtr& unit) { return sum + unit->currentLevel(); });
}

}

bool BaseScreenControler::hasEvolveCard(const KXGEHeroVOPtr& hero) {
    return hero && rosterOf(*hero).hasCardOf(hero->templateID());
}

OfferPtr BaseScreenControler::offerOf(const KXGEHeroVO& unit) {
    // Looks the unit up by id at each reading, so the state is the present one: level 5, one
    // evolution, a card at hand and powers at 2 and 1 give {5, 1, 1, 2, 1}. A unit that is gone
    // gives an empty list, which no present unit can give. The roster is held by reference and
    // must outlive the offer.
    return make<Offer>([&roster = rosterOf(unit), id = unit.id] {
        std::vector<int> state;
        const auto current = roster.getUnit(id);
        if (!current) return state;
        state = {current->currentLevel(), current->numEvolutions(), roster.hasCardOf(current->templateID())};
        for (const auto& power : current->powers)
            state.push_back(power->level);
        return state;
    });
}

bool BaseScreenControler::canRaisePower(const KXGEHeroVO& unit) {
    return unit.availablePowerLevels() > 0 &&
           std::ranges::any_of(unit.powers, [](const KXGEPowerVOPtr& power) {
               // With effects listed for four levels, a power at 3 can rise and one at 4 can't.
               // One such power is enough, provided the unit has a level to spend.
               return std::size_t(power->level) < power->powerTemplate()->powerEffectsByLevel.size();
           });
}

bool BaseScreenControler::isUnbalancedGame(const KXGEChapterTemplatePtr& chapter,
                                           const GameManager::Units& heroes,
                                           const GameManager::Units& rivals) {
    if (!chapter || chapter->difficulty < 1) return false;
    constexpr int LEVELS_AHEAD = 2; // of each member of the larger team
    const int members = static_cast<int>(std::max(heroes.size(), rivals.size()));
    // Strictly more than the margin: three heroes with 30 levels in all against two rivals get a
    // margin of 2 × 3 = 6, so rivals with 36 levels still pass and with 37 are too strong.
    return totalLevel(rivals) > totalLevel(heroes) + LEVELS_AHEAD * members;
}

/// The connection comes first: what is refused without a request is told online, too.
void BaseScreenControler::onLevelUp() {
    if (offered<IStatsModel>()) whileItHolds(model()->offer, guard(this, [this] { levelUpProccess(); }));
}

void BaseScreenControler::levelUpProccess() {
    const auto unit = offered<IStatsModel>()->heroVO();
    if (!unit->canLevelUp()) {
        // The popup that proposes evolving is for units whose last evolution allows a higher
        // level: at level 20 with 50 as the final limit it opens, at 50 nothing happens.
        if (unit->currentLevel() < unit->getMaxLevelByEvolution(unit->maxEvolutions()))
            baseView()->showPopupCantLevelUp(hasEvolveCard(unit));
        return;
    }
    const KXGERoster& roster = rosterOf(*unit);
    ask({
        .rule = [&roster, id = unit->id](
                    auto done, auto failed) { gameManager().levelUpHeroOrShip(roster, id, done, failed); },
        .onSuccess =
            [&roster, unit, level = unit->currentLevel() + 1, cost = unit->pxForNextLevel()] {
                // level and cost were captured when the action was built, before the request could
                // change the unit: a unit at 7 is reported as 8, with the price of that step.
                roster.reportLevelUp(unit->templateID(), level);
                statsManager().useSoftCoin(cost, roster.names.levelUp + (":" + unit->templateID()), "", unit);
                KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_LEVEL_UP);
            },
        .animation = [this](Callback<> complete) { baseView()->playLevelUpAnimation(complete); },
        .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, [this] { baseView()->showNoEnoughCoins(); }}},
        .onOtherRefusal = [this, unit] { onLevelUpRefused(rosterOf(*unit).getUnit(unit->id)); },
        .onEnd = [this] { onLevelUpProcessComplete(); },
    });
}

void BaseScreenControler::onLevelUpRefused(const KXGEHeroVOPtr& unit) {
    // The unit comes fresh from the roster, as it may have changed since the request was made: if
    // it can't level up now, the popup proposes what is left to do; if it is gone or still could,
    // the error is a general one.
    if (unit && !unit->canLevelUp())
        baseView()->showPopupCantLevelUp(hasEvolveCard(unit));
    else
        baseView()->showError();
}

void BaseScreenControler::onRecoverHeal() {
    if (!offered<IRecoverHealModel>()) return;
    // Who has recovered by now needs no kit.
    const auto heal = guard(this, [this] {
        // Called whether the health update succeeds or fails, so the action begun below is ended
        // in both cases. The model has to be updated before recoverHealth reads who is still
        // damaged.
        actingView()->endAction();
        updateModel();
        recoverHealth();
    });
    checkInternetConnection(guard(this, [this, heal] {
        actingView()->beginAction(); // or who is shown as healed already would be ill again meanwhile
        gameManager().updateAllHeroesHealth(heal, heal);
    }));
}

void BaseScreenControler::recoverHealth() {
    const auto model = offered<IRecoverHealModel>();
    const auto units = model->heroesVO();
    const auto damaged = GameManager::getHeroesDamaged(units);
    if (damaged.empty()) return baseView()->showPopupCantHeal();
    const KXGERoster& roster = rosterOf(*units.front());
    const auto ids = mapped(units, &KXGEHeroVO::id);
    const char* lesson = isShip(*units.front()) ? TutorialKeys::TUTORIAL_REPAIR_STARSHIP
                                                : TutorialKeys::TUTORIAL_HEAL_CHARACTER;
    // Each damaged unit needs a kit: with three damaged and two kits the pack is offered, with
    // three kits the request goes out.
    if (model->itemsHealHero() < static_cast<double>(damaged.size())) {
        const auto duePack = [&roster] { return gameManager().getCurrentPack(roster.names.kitPacks); };
        // The offer rests on the pack on sale and on the kits falling short: should one of three
        // wounded recover while there are two kits, the second value turns from true to false.
        return baseView()->showPopupBuyHeal(duePack(), roster.names.kitPurchase, make<Offer>([=, &roster] {
                                                return std::pair(duePack(),
                                                                 numWounded(roster, ids) > roster.kits());
                                            }));
    }
    ask({
        .rule = [ids](auto done, auto failed) { gameManager().recoverHeroesHealth(ids, done, failed); },
        .offer = make<Offer>([&roster, ids] { return numWounded(roster, ids); }),
        .onSuccess = [lesson] { learn(lesson); },
        .animation = [this](Callback<> complete) { onRecoverHealthSuccess(complete); },
        .onRefreshed = [] { KXGESoundManager::playEffect(SoundNames::SFX_HEALTH_UP); },
        .refusals = {{GameManager::HERO_ALREADY_HEAL, [this] { baseView()->showPopupCantHeal(); }}},
    });
}

// Gets its offer from the event, where showPopupBuyHeal put the one its popup was opened with.
void BaseScreenControler::onBuyHeal(Event& event) {
    const auto model = offered<IRecoverHealModel>();
    if (!model || model->heroesVO().empty()) return;
    const KXGERoster& roster = rosterOf(*model->heroesVO().front());
    ask({
        .rule = [&roster](auto done, auto failed) { gameManager().purchaseKits(roster, done, failed); },
        .offer = event.data.object<Offer>(),
        .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, [this] { baseView()->showNoEnoughCoins(); }}},
    });
}

void BaseScreenControler::onTouchLevelPower(Event& event) {
    const auto model = offered<IPowerModel>();
    if (!model) return;
    // If the model's offer no longer holds, the controller is updated instead and no popup opens.
    if (!Offer::holds(this->model()->offer)) return updateController();
    const auto unit = model->heroVO();
    if (!unit->canEvolve() && unit->availablePowerLevels() <= 0)
        return baseView()->showPopupCantEvolve(*unit);
    const Table& parameters = parametersOf(event);
    const std::string& id = parameters[GlobalConstants::CPAR_TEMPLATE_POWER_ID].text();
    auto power = unit->getPowerById(id);
    // Built from the template just to fill the popup; it isn't added to the unit.
    if (!power) power = make<KXGEPowerVO>(templates().getPowerTeamplateByID(id)); // not learned yet
    baseView()->showPopupInfoLevelPower(
        *unit, *power, toInteger(parameters[GlobalConstants::CPAR_INDEX_LEVEL_POWER]),
        parameters[GlobalConstants::CPAR_LEVEL_POWER_EVOLVABLE].boolean(), hasEvolveCard(unit),
        parameters[GlobalConstants::CPAR_IS_PENDING].boolean());
}

void BaseScreenControler::onIncreaseLevelPower(Event& event) {
    const auto model = offered<IPowerModel>();
    // Copied, unlike the reference in onTouchLevelPower, because the closures below may run after
    // the event is gone.
    const std::string power = parametersOf(event)[GlobalConstants::CPAR_TEMPLATE_POWER_ID].text();
    if (!model || power.empty()) return;
    const std::string id = model->heroVO()->id;
    const KXGERoster& roster = rosterOf(*model->heroVO());
    ask({
        .rule =
            [=, &roster](auto done, auto failed) {
                gameManager().increasePowerLevelHeroOrShip(roster, id, power, done, failed);
            },
        .offer = parametersOf(event)[GlobalConstants::CPAR_OFFER].object<Offer>(),
        .onSuccess =
            [=, this, &roster] {
                // Read from the roster after success, so that the level reported is the raised
                // one.
                if (const auto raised = roster.getUnit(id))
                    roster.reportPowerRaised(raised->templateID(), power, raised->getPowerById(power)->level);
                onIncreaseLevelPowerSuccess();
            },
        .animation = [this, power](Callback<> complete) { onIncreaseLevelPowerAnimation(power, complete); },
    });
}

// Common path for adding and removing heroes and items. Its callers differ in the two member
// pointers, one for the request and one for the animation, and in the reactions they put in
// action; its rule and animation are set here and replace any given.
void BaseScreenControler::moveInCompartments(Event& event, CompartmentRule rule,
                                             CompartmentAnimation animation, Action action) {
    const auto model = offered<ICompartmentModel>();
    const Table& parameters = parametersOf(event);
    const Value& card = parameters[parameters.has(GlobalConstants::CPAR_HERO) ? GlobalConstants::CPAR_HERO
                                                                              : GlobalConstants::CPAR_ITEM];
    if (!model || card.isAbsent()) return;
    const CompartmentMove move{
        parameters[GlobalConstants::CPAR_TARGET_LIST].object<ListWithRenderers>(),
        parameters[GlobalConstants::CPAR_SOURCE_RENDERER].object<controls::ItemRenderer>(), card};
    const std::string id = templateIdOf(card);
    // A missing model or card has ended quietly above; a card without its renderer or template id
    // shows an error.
    if (!move.sourceRenderer || id.empty()) return baseView()->showError();
    action.rule = [rule, ship = model->shipVO->id, id](auto done, auto failed) {
        (gameManager().*rule)(ship, id, done, failed);
    };
    action.animation = [this, animation, move](Callback<> complete) { (this->*animation)(move, complete); };
    ask(action);
}

void BaseScreenControler::onAddHeroToShip(Event& event) {
    // The two refusals differ in what the player is told: the first leads to the popup that names
    // the next ship level with its slots, the second opens the one for a full compartment.
    moveInCompartments(event, &GameManager::addHeroToShip, &BaseScreenControler::onAddHerotoShipAnimation,
                       {.onSuccess = [] { learn(TutorialKeys::TUTORIAL_SHIP_COMPARTMENTS); },
                        .refusals = {{GameManager::NOT_ENOUGH_SLOTS_AVAILABLE_ERROR,
                                      [this] { onMoreCharacterCompartment(); }},
                                     {GameManager::NOT_ENOUGH_SLOTS_ERROR,
                                      [this] { baseView()->showPopupFullCompartment(); }}},
                        .onEnd = [this] { onAddHeroToShipProcessComplete(); }});
}

void BaseScreenControler::onRemoveHeroFromShip(Event& event) {
    moveInCompartments(event, &GameManager::removeHeroFromShip,
                       &BaseScreenControler::onRemoveHeroFromShipAnimation, {});
}

void BaseScreenControler::onAddItemToShip(Event& event) {
    moveInCompartments(
        event, &GameManager::addItemToShip, &BaseScreenControler::onAddItemToShipAnimation,
        {.refusals = {
             {GameManager::NOT_ENOUGH_SLOTS_AVAILABLE_ERROR, [this] { onMoreItemCompartment(); }},
             {GameManager::NOT_ENOUGH_SLOTS_ERROR, [this] { baseView()->showPopupFullCompartment(); }}}});
}

void BaseScreenControler::onConfirmRemoveItemFromShip(Event& event) {
    // Moves nothing yet: the popup sends the same request on in an event once the player agrees.
    if (const auto request = event.data.object<ScreenBundleMVC>())
        baseView()->showPopupRemoveItemConfirmation(request);
}

void BaseScreenControler::onRemoveItemFromShip(Event& event) {
    moveInCompartments(event, &GameManager::removeItemFromShip,
                       &BaseScreenControler::onRemoveItemFromShipAnimation, {});
}

void BaseScreenControler::onMoreCharacterCompartment() {
    if (const auto model = offered<ICompartmentModel>())
        baseView()->showPopupMoreCharacterCompartment(*model->shipVO);
}

void BaseScreenControler::onMoreItemCompartment() {
    if (const auto model = offered<ICompartmentModel>())
        baseView()->showPopupMoreItemCompartment(*model->shipVO);
}

void BaseScreenControler::offerSlot(const KXGERoster& roster, const std::string& cardId,
                                    Callback<OfferPtr> onAccepted) {
    const auto dueSlot = [&roster] { return gameManager().getCurrentPack(roster.names.slotPacks); };
    // A slot is worth buying while the card still waits and none is free. If the card's time runs
    // out or a slot opens up, the second value turns false, and the state is no longer the one the
    // popup was opened with.
    const auto offer = make<Offer>([&roster, cardId, dueSlot] {
        const auto card = roster.getCard(cardId);
        const bool waits = card && !card->hasExpired(getModel<KXGETimingService>()->getTime());
        return std::pair(dueSlot(), waits && roster.freeSlots() == 0);
    });
    // The offer is handed on as well, so that the caller's request can rest on what the popup
    // showed.
    baseView()->showPopupBuyItem(dueSlot(), roster.names.slotPurchase, offer,
                                 guard(this, [onAccepted, offer] { onAccepted(offer); }));
}

void BaseScreenControler::sellAllPendingHeroes(const GameManager::Cards& pendingHeroes,
                                               Callback<> onSuccess) {
    // The first card decides the wording for the whole list; an empty list gets the text for
    // heroes.
    const bool ships =
        !pendingHeroes.empty() && std::dynamic_pointer_cast<PendingShipVO>(pendingHeroes.front());
    baseView()->showNotice({.title = translate("popup_confirm_sell_all_title"),
                            .message = translate(ships ? "popup_confirm_sell_all_message_ships"
                                                       : "popup_confirm_sell_all_message_heroes"),
                            .buttonText = translate("popup_continue"),
                            .onAccepted = guard(this, [this, pendingHeroes, onSuccess] {
                                ask({.rule =
                                         [pendingHeroes](auto done, auto failed) {
                                             gameManager().sellPendingHeroes(pendingHeroes, done, failed);
                                         },
                                     .onRefreshed = [onSuccess] { onSuccess(); }});
                            })});
}
