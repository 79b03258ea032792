/*
 * Recruits, evolves, levels, empowers and sells units, and clears away expired cards. An action
 * checks the rosters and coins first, then gives run() a rule whose trade says what is to change;
 * deliver() later makes that change in the roster. Level-ups, evolutions for coins and sales add a
 * request through tradeRule(), while recruiting, evolving by card and powers carry the bare trade.
 * Where an earlier sale may still be open, the save game is updated first and the action starts
 * over from ids. Callbacks hold rosters by reference, so these must outlive the answers.
 */
#include "engine/models/KXGEGameManager.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"

// Cards that wait to be recruited, and how owned units grow and are sold.

namespace {

/// A card may have been used or have expired while it was shown.
bool isUsable(const KXGEPendingHeroVOPtr& card, double now) {
    // The moment of expiry counts as expired: with an expiry at 100, a card is usable at 99.9 but
    // not at 100. A null card is unusable, so callers can pass on the result of getCard()
    // directly.
    return card && now < card->expireTime();
}

void reportSale(const KXGEHeroTemplate& unit, int coins, const Value& sold) {
    const auto stats = getModel<KXGEStatsManager>();
    stats->receiveSoftCoin(coins, std::string(KXGEStatsManager::REASON_SELL_HERO) + ":" + unit.id, sold);
    stats->sellHero(unit.id);
}

// The target is the card and not the unit, which useCard() finds through the card's template. A
// sale of the same card thus shares a target with it, and excludeEachOther() keeps the two from
// running together.
KXGETrade evolutionBy(const KXGEPendingHeroVO& card) {
    return {.kind = KXGETrade::EVOLUTION_BY_CARD, .targets = {card.id()}};
}

// All cards go into one trade. A sale of c1 and c2 and another of c2 alone overlap in c2, so
// runOnce() refuses the second while the first is running.
KXGETrade saleOf(const KXGEGameManager::Cards& cards) {
    return {.kind = KXGETrade::SALE_OF_CARDS, .targets = mapped(cards, &KXGEPendingHeroVO::id)};
}

}

// A card for a unit that is already owned evolves that unit instead of adding a second one.
void KXGEGameManager::addHeroOrShipToTemplate(const KXGERoster& roster, const std::string& cardId,
                                              Done onSuccess, Failed onError) {
    const auto card = roster.getCard(cardId);
    // Keeps the card, because the trade takes it out of the roster. It can't be null here, as a
    // missing card is refused before anything succeeds. Tier 1 unlocks nothing; tier 3 unlocks the
    // achievement whose name ends in 3.
    const Done recruited = [=, &roster] {
        const int tier = card->heroTemplate()->tier->tier;
        if (tier > 1) unlockAchievement(roster.names.recruited + std::to_string(tier));
        onSuccess();
    };
    if (card && roster.getUnit(card->heroTemplateID()))
        return upgradeHeroOrShipFromEvolveCard(roster, cardId, recruited, onError);
    // Checked only after the evolution above, which takes no slot.
    if (roster.freeSlots() == 0) return onError(NOT_ENOUGH_RESOURCES_ERROR);
    addHeroesOrShipsToTemplate(roster, {cardId}, recruited, onError, true);
}

// Recruits all of the cards or none: a single one that is missing, expired or of a unit being sold
// refuses the whole set.
void KXGEGameManager::addHeroesOrShipsToTemplate(const KXGERoster& roster, const Ids& cardIds, Done onSuccess,
                                                 Failed onError, bool remoteSync) {
    // The update may change cards and units, so the cards are looked up only after it.
    if (mayHaveSold())
        return updateSavegame(
            [=, &roster, self = shared(this)] {
                self->addHeroesOrShipsToTemplate(roster, cardIds, onSuccess, onError, remoteSync);
            },
            onError);
    const Cards cards = mapped(cardIds, [&](const std::string& id) { return roster.getCard(id); });
    // isUsable() has to come first, since it stops a null card before its template is asked for.
    const auto isFree = [&](const KXGEPendingHeroVOPtr& card) {
        return isUsable(card, now()) && !isForSale(roster, card->heroTemplateID());
    };
    if (!std::ranges::all_of(cards, isFree)) return onError(NOT_POSSIBLE_OPERATION_ERROR);

    run({.remoteSync = remoteSync, .trade = KXGETrade{.kind = KXGETrade::RECRUITING, .targets = cardIds}},
        onSuccess, onError);
}

// A card that isn't there doesn't count as expired, so false doesn't prove that it can be used.
bool KXGEGameManager::checkPendingHeroExpired(const std::string& pendingHeroId) const {
    const auto card = heroes().getCard(pendingHeroId);
    return card && !isUsable(card, now());
}

void KXGEGameManager::sellPendingHeroOrShip(const KXGERoster& roster, const std::string& cardId,
                                            Done onSuccess, Failed onError) {
    const auto card = roster.getCard(cardId);
    if (!isUsable(card, now())) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    // The trade names the card by its own id, while the back end is told the template and the
    // initial level.
    const auto sale = tradeRule(saleOf({card}), &KXGEGameService::sellHero,
                                {.heroId = card->heroTemplateID(), .level = card->initialLevel()});
    sellCards({card}, sale, onSuccess, onError);
}

// Cards that can't be sold any more are left out without an error, and onSuccess gets the ones
// that were sold. If one of three was recruited meanwhile, it gets two; if none is left, it gets
// an empty list and nothing is asked.
void KXGEGameManager::sellPendingHeroes(const Cards& cards, Callback<Cards> onSuccess, Failed onError) {
    // One may have recruited or evolved somebody since they were shown.
    const Cards usable = filtered(cards, [this](const auto& card) {
        return rosterOf(*card->heroTemplate()).getCard(card->id()) && now() <= card->expireTime();
    });
    if (usable.empty()) return onSuccess({});
    const auto infos = mapped(usable, [](const auto& card) {
        return SellHeroInfo{card->heroTemplateID(), card->initialLevel()};
    });
    sellCards(
        usable, tradeRule(saleOf(usable), &KXGEGameService::sellHeroes, {.heroesInfo = infos}),
        [=] { onSuccess(usable); }, onError);
}

// Adds the report to a copy of the rule. The report holds the cards themselves, as the sale
// removes them from their rosters, and books each one separately.
void KXGEGameManager::sellCards(const Cards& cards, const Rule& sale, const Done& onSuccess,
                                const Failed& onError) {
    Rule rule = sale;
    rule.report = [cards] {
        for (const auto& card : cards)
            reportSale(*card->heroTemplate(), card->sellingPrice(), card->heroTemplate());
    };
    run(rule, onSuccess, onError);
}

// Looks up the roster for each card, so the list may mix cards of different rosters.
void KXGEGameManager::removeCards(const Cards& cards) const {
    for (const auto& card : cards)
        rosterOf(*card->heroTemplate()).removeCard(card->id());
}

// No save game and no expired cards both count as success with an empty list.
void KXGEGameManager::removeExpiredPendingHeroes(Callback<Cards> onSuccess, Failed onError) {
    if (!hasSaveGame()) return onSuccess({});
    // Collected first and removed later, because removing cards inside the loop would change the
    // list it walks through.
    Cards expired;
    for (const KXGERoster* roster : rosters())
        for (const auto& card : roster->cards())
            if (!isUsable(card, now())) expired.push_back(card);
    if (expired.empty()) return onSuccess({});

    // Done at once and without a trade, so the rule below has only the report to carry.
    removeCards(expired);
    const auto report = [expired] {
        getModel<KXGEStatsManager>()->registerPendingHerosExpired(
            expired, getModel<KXGESavegameModel>()->currentSaveGame);
    };
    run(
        {.report = report}, [=] { onSuccess(expired); }, onError);
}

void KXGEGameManager::levelUpHeroOrShip(const KXGERoster& roster, const std::string& id, Done onSuccess,
                                        Failed onError) {
    const auto unit = roster.getUnit(id);
    if (!unit || !unit->canLevelUp()) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    if (saveGame().basicCoins < unit->pxForNextLevel()) return onError(NOT_ENOUGH_RESOURCES_ERROR);

    // The trade holds the level to reach and not a step. From level 7 it says 8, and deliverTo()
    // leaves a unit alone that has reached 8 by then.
    const int level = unit->currentLevel() + 1;
    run(tradeRule({.kind = KXGETrade::LEVEL, .targets = {id}, .value = level}, &KXGEGameService::levelUpHero,
                  {.heroId = unit->templateID(), .heroNewLevel = level}),
        onSuccess, onError);
}

// Pays with a card of the same template if there is one, and only otherwise with coins.
void KXGEGameManager::upgrateHeroOrShip(const KXGERoster& roster, const std::string& id,
                                        Callback<KXGEHeroVOPtr> onSuccess, Failed onError) {
    // Whether there is a card is read before the update and compared after it, since it decides
    // how the player pays.
    if (mayHaveSold())
        return updateSavegame(
            [=, &roster, hadCard = roster.hasCardOf(id), self = shared(this)] {
                // Who was to pay with a card isn't asked for coins instead.
                if (roster.hasCardOf(id) != hadCard) return onError(CHANGED_ELSEWHERE_ERROR);
                self->upgrateHeroOrShip(roster, id, onSuccess, onError);
            },
            onError);
    const auto unit = roster.getUnit(id);
    if (!unit || !unit->canEvolve()) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    if (isForSale(roster, unit->templateID())) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    const bool hasCard = roster.hasCardOf(unit->templateID());
    if (!hasCard && !canPay(*unit->upgradingCost())) return onError(NOT_ENOUGH_RESOURCES_ERROR);

    // Also the number to reach: after 2 evolutions the trade says 3, and the request names the
    // maximum level that belongs to 3.
    const int next = unit->numEvolutions() + 1;
    // The coin branch replaces the whole rule, so the report has to be set after both branches or
    // it would be lost.
    Rule rule;
    if (hasCard)
        rule.trade =
            evolutionBy(*findBy(roster.cards(), &KXGEPendingHeroVO::heroTemplateID, unit->templateID()));
    else
        rule = tradeRule(
            {.kind = KXGETrade::EVOLUTION, .targets = {id}, .value = next}, &KXGEGameService::upgradeHero,
            {.heroId = unit->templateID(), .heroNewMaxLevelStretch = unit->getMaxLevelByEvolution(next)});
    // Looks the unit up again to report it as it is after the evolution, and reports nothing if it
    // is gone.
    rule.report = [=, &roster] {
        if (const auto evolved = roster.getUnit(id))
            getModel<KXGEStatsManager>()->registerEvolveHero(evolved, hasCard);
    };
    run(
        rule, [=, &roster] { onSuccess(roster.getUnit(id)); }, onError);
}

// Evolves the unit that the card stands for. When the trade is delivered, useCard() adds one
// evolution and removes the card only if the number really rose, so a unit that can't go further
// doesn't use it up.
void KXGEGameManager::upgradeHeroOrShipFromEvolveCard(const KXGERoster& roster, const std::string& cardId,
                                                      Callback<KXGEHeroVOPtr> onSuccess, Failed onError) {
    if (mayHaveSold())
        return updateSavegame(
            [=, &roster, self = shared(this)] {
                self->upgradeHeroOrShipFromEvolveCard(roster, cardId, onSuccess, onError);
            },
            onError);
    const auto card = roster.getCard(cardId);
    // A missing card gives a null unit too, and the check below refuses both.
    const auto unit = card ? roster.getUnit(card->heroTemplateID()) : nullptr;
    if (!isUsable(card, now()) || !unit || !unit->canEvolve() || isForSale(roster, unit->templateID()))
        return onError(NOT_POSSIBLE_OPERATION_ERROR);

    run(
        {.trade = evolutionBy(*card)}, [=, &roster] { onSuccess(roster.getUnit(unit->id)); }, onError);
}

void KXGEGameManager::increasePowerLevelHeroOrShip(const KXGERoster& roster, const std::string& id,
                                                   const std::string& templatePowerID, Done onSuccess,
                                                   Failed onError) {
    const auto unit = roster.getUnit(id);
    const auto powerTemplate = getModel<KXGETemplatesModel>()->getPowerTeamplateByID(templatePowerID);
    if (!unit || !powerTemplate) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    const auto power = unit->getPowerById(templatePowerID);
    // A power that the unit lacks counts as level 0; deliverTo() adds it to the unit before
    // setting its level.
    const int level = power ? power->level : 0;
    // The number of effects is the highest level: with 3 effects, level 2 may still rise to 3, but
    // level 3 is refused.
    if (level >= static_cast<int>(powerTemplate->powerEffectsByLevel.size()))
        return onError(NOT_POSSIBLE_OPERATION_ERROR);
    if (unit->availablePowerLevels() <= 0) return onError(NOT_ENOUGH_RESOURCES_ERROR);

    run({.trade =
             KXGETrade{
                 .kind = KXGETrade::POWER, .targets = {id}, .value = level + 1, .item = templatePowerID}},
        onSuccess, onError);
}

// Somebody has to stay who isn't being sold as well. With only A and B as comrades, B can't be
// sold while the sale of A is running.
bool KXGEGameManager::canSell(const KXGERoster& roster, const KXGEHeroVO& unit) const {
    return std::ranges::any_of(roster.comradesOf(unit), [&](const KXGEHeroVOPtr& comrade) {
        return comrade->id != unit.id && !isUnitForSale(comrade->id);
    });
}

void KXGEGameManager::sellHeroOrShip(const KXGERoster& roster, const std::string& id, Done onSuccess,
                                     Failed onError) {
    const auto unit = roster.getUnit(id);
    if (!unit) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    if (mayHaveTraded(KXGETrade::SALE)) {
        // If the unit is gone after the update, it needs no second sale and the caller is told of
        // success. Otherwise the sale starts over with fresh data.
        const auto sellIfOwned = [=, &roster, self = shared(this)] {
            roster.getUnit(id) ? self->sellHeroOrShip(roster, id, onSuccess, onError) : onSuccess();
        };
        return updateSavegame(sellIfOwned, onError);
    }
    if (!canSell(roster, *unit)) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    Rule rule = tradeRule({.kind = KXGETrade::SALE, .targets = {id}}, &KXGEGameService::sellHero,
                          {.heroId = unit->templateID(), .level = unit->currentLevel()});
    // Keeps the unit itself, because the sale removes it from the roster and a search by id could
    // then find nothing.
    rule.report = [=, &roster] {
        reportSale(*unit->heroTemplate(), unit->sellingValue().amount, unit);
        unlockAchievement(roster.names.sold);
    };
    run(rule, onSuccess, onError);
}
