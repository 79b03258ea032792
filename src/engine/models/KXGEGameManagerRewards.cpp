/*
 * Buys packs and unit slots, and collects what packets and rewards bring. Each action becomes a
 * rule with a request, a change and a report, which goes to run() together with the caller's two
 * callbacks. Units from a packet or reward are first noted with noteUnnamed() and later handed
 * over with deliverUnnamed(), both under the id of that packet or reward, so the note has to come
 * before run(). Statistics are sent from the report, apart from the one call that registers a
 * purchase beforehand.
 */
#include "engine/models/KXGEGameManager.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"
#include "kestrova/ErrorCode.h"

// What the player buys with the game's currencies, and what the back end grants.

namespace {

std::string reasonOf(std::string_view reason, std::string_view detail) {
    return std::string(reason) + ":" + std::string(detail);
}

// Books a pack as its items received and its price spent. Parts that are packets themselves are
// passed over.
void reportPurchase(const KXGEPackTemplatePtr& pack) {
    const auto stats = getModel<KXGEStatsManager>();
    for (const auto& part : pack->items)
        if (!part->isPacket && part->item) // the data files may lack it
            stats->receiveItem(part->item->id, part->amount,
                               reasonOf(KXGEStatsManager::REASON_BUY_PACK, pack->id), pack);
    stats->useCoinByType(pack->typeCoin, pack->cost, KXGEStatsManager::REASON_BUY_PACK, pack->id, pack);
}

}

// A null pack is refused here, and addSpace() relies on that: it passes on the result of
// slotPack() unchecked.
void KXGEGameManager::purchasePacket(const KXGEPackTemplatePtr& pack, Done onSuccess, Failed onError) {
    if (!pack) return onError(NOT_POSSIBLE_OPERATION_ERROR);
    const bool isKnownCoin = pack->typeCoin == KXGEGlobalData::BASIC_COIN_KEY ||
                             pack->typeCoin == KXGEGlobalData::PREMIUM_COIN_KEY;
    // What else a store may ask for, only the back end knows.
    if (isKnownCoin && !canPay({pack->typeCoin, pack->cost})) return onError(NOT_ENOUGH_RESOURCES_ERROR);

    // Called before the back end is asked, so it also happens for a purchase that is refused
    // afterwards. What was received and paid is left to the report.
    getModel<KXGEStatsManager>()->registerPurchasePacket(pack,
                                                         getModel<KXGESavegameModel>()->currentSaveGame);
    Rule rule = tradeRule({.kind = KXGETrade::PACK, .targets = {pack->id}},
                          &KXGEPurchaseService::purchasePacket, {.itemId = pack->id});
    rule.report = [=] { reportPurchase(pack); };
    // Gives the caller the same error as the check above, whether the lack of coins shows here or
    // only at the back end.
    rule.errors = {{ErrorCode::NOT_COINS_ENOUGH, NOT_ENOUGH_RESOURCES_ERROR}};
    run(rule, onSuccess, onError);
}

// Every slot bought moves on to the next pack. With 5 initial slots, 7 now and 4 packs, 2 were
// bought and packs[2] is next; with 12 slots the index 7 is clamped to 3, so the last pack is
// offered again and again.
KXGEPackTemplatePtr KXGEGameManager::slotPack(const KXGERoster& roster) const {
    const auto templates = getModel<KXGETemplatesModel>();
    const auto sections = templates->getSectionPacksByType(roster.names.slotPacks);
    // An empty list must not reach the clamp below, whose upper bound would be -1 and so lie under
    // its lower one.
    if (sections.empty() || sections.front()->packs.empty()) return nullptr;
    const auto& packs = sections.front()->packs;
    const int bought =
        roster.slots() - templates->getConfigurationTemplate()->getInitialNumItem(roster.names.slot);
    return packs[std::clamp(bought, 0, static_cast<int>(packs.size()) - 1)];
}

// The callback keeps only a reference to the roster, which therefore has to outlive the answer.
void KXGEGameManager::addSpace(const KXGERoster& roster, Done onSuccess, Failed onError) {
    purchasePacket(
        slotPack(roster),
        [=, &roster] {
            increaseAchievement(roster.names.slotBought);
            onSuccess();
        },
        onError);
}

// Ids without a template are left out of the report only; the trade below keeps them all.
void KXGEGameManager::consumeHeroPacket(KXGEPacketVOPtr packet, Done onSuccess, Failed onError) {
    const auto templates = getModel<KXGETemplatesModel>();
    std::vector<KXGEHeroTemplatePtr> units;
    for (const std::string& id : packet->heroesTemplateId)
        if (const auto unit = templates->getHeroTemplateByID(id)) units.push_back(unit);

    const auto report = [units, packet, self = shared(this)] {
        for (const auto& unit : units)
            self->rosterOf(*unit).reportAdded(
                unit->id, reasonOf(KXGEStatsManager::REASON_PACKET, packet->itemTemplateId), packet);
    };
    // As CARDS, the units become cards even if slots are free. The time is read once, so that the
    // cards and the request carry the same date.
    const KXGETrade cards{.kind = KXGETrade::CARDS, .targets = packet->heroesTemplateId, .date = now()};
    noteUnnamed(packet->id, cards);
    run({.request = ask(&KXGEGameService::consumePacket, {.packetId = packet->id, .date = cards.date}),
         .change = [=, self = shared(this)] { self->deliverUnnamed(packet->id, cards); },
         .report = report},
        onSuccess, onError);
}

// Ids that the save game doesn't hold are still sent, but bring no units and no report.
void KXGEGameManager::consumeRewards(const Ids& rewardsId, Done onSuccess, Failed onError,
                                     const std::string& reason) {
    if (rewardsId.empty()) return onSuccess();
    const auto rewards =
        filtered(saveGame().rewards, [&](const auto& reward) { return contains(rewardsId, reward->id); });
    Dictionary<KXGETrade> units; // by their rewards
    for (const auto& reward : rewards)
        for (const auto& item : reward->heroes()) {
            // A reward with two of A and one of B gives the targets A, A, B. The max() keeps a
            // negative count from turning into a huge unsigned one.
            KXGETrade& won = units.edit(reward->id);
            won.kind = KXGETrade::UNITS;
            won.targets.insert(won.targets.end(), std::max(0, item->numElems), item->key);
        }
    for (const auto& [reward, won] : units)
        noteUnnamed(reward, won);
    const auto bringUnits = [units, self = shared(this)] {
        for (const auto& [reward, won] : units)
            self->deliverUnnamed(reward, won);
    };
    // The answer carries a save game, and done is left to updateSavegameFromResponse() instead of
    // being called right away. Either failure reaches the caller with an empty error code.
    const auto collect = [=, id = saveGame().id](const Done& done, const Failed& failed) {
        const auto fail = [failed] { failed({}); };
        getModel<KXGEKestrova>()->savegame()->consumeRewards(
            id, rewardsId, now(),
            [=](const Response& answer) {
                getModel<KXGESavegameModel>()->updateSavegameFromResponse(answer, done, fail);
            },
            fail);
    };
    // Holds the rewards picked above, since the save game in the answer may no longer list them.
    // An empty reason turns the report off.
    const auto report = [rewards, reason, self = shared(this)] {
        for (const auto& reward : rewards)
            if (!reason.empty()) self->reportReward(reward, reasonOf(reason, reward->info.toString()));
    };
    // Only units ask for a remote sync; coins and items alone don't.
    run({.request = collect, .change = bringUnits, .report = report, .remoteSync = !units.empty()}, onSuccess,
        onError);
}

void KXGEGameManager::reportReward(const KXGERewardsVOPtr& reward, const std::string& reason) const {
    const auto stats = getModel<KXGEStatsManager>();
    for (const auto& unit : reward->heroes())
        if (const auto known = getModel<KXGETemplatesModel>()->getHeroTemplateByID(unit->key))
            rosterOf(*known).reportAdded(unit->key, reason, reward);
    for (const auto& item : reward->items())
        stats->receiveItem(item->key, item->numElems, reason, reward);
    for (const auto& coins : reward->coins())
        stats->receiveSoftCoin(coins->numElems, reason, reward);
    for (const auto& coins : reward->premiunCoins())
        stats->receiveHardCoin(coins->numElems, reason, reward);
    // Daily rewards are reported a second time by their day, without the heroes.
    if (reward->type != KXGERewardsVO::DAILY_TYPE) return;
    for (const auto& item : reward->rewardItems)
        if (item->type != KXGERewardItemVO::TYPE_HEROES)
            stats->dailyReward(reward->info.rewardDay, item->key);
}
