/*
 * Changes the save game on top of the engine's rules: who is selected, what a pack or a healing
 * brings, when the second generation opens and what becomes of a battle that was left. Selections
 * and the choice of a generation change the client data first and then store it. At the start
 * resolveMatchNotEnded() closes an unfinished battle as lost, tellResult() passes the result on,
 * and only then is the campaign's unlocking looked at again.
 */
#include "game/rules/GameManager.h"

#include "engine/globals/KXGEGameMode.h"
#include "engine/globals/KXGEGameResult.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/catalogue/AchievementsKeys.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/StatsManager.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/save/CurrentMatch.h"
#include "platform/runtime/services/NetworkInformation.h"

bool GameManager::hasInternetConnection() const {
    // The developers' switch comes first: once it is off, the network isn't asked.
    return internetConnectionEnabled && runtime::service<runtime::NetworkInformation>()->isConnected();
}

void GameManager::deliverTo(KXGEHeroVO& unit, const KXGETrade& trade) const {
    KXGEGameManager::deliverTo(unit, trade);
    if (trade.kind == KXGETrade::WEAPON) clientData().addItemToShip(unit.id, trade.item);
    if (trade.kind != KXGETrade::HEALING) return;
    unit.resetHP();
    const KXGERoster& roster = rosterOf(*unit.heroTemplate());
    // A clock of 0 stands still. It is started only then, from the trade's own date if it has one,
    // because a restart with every healing would push back the kit that is already growing.
    if (roster.kitClock() == 0 && missingKits(roster) > 0)
        roster.kitClock() = trade.date > 0 ? trade.date : now();
}

// All or nothing: a single id that isn't owned leaves every team as it was. Three heroes, two of
// one generation and one of the other, give two calls of selectHeroes(). An empty list changes no
// team either, but counts as owned.
void GameManager::setSelectedHeroes(const Ids& selectedIDs, Done onSuccess, Failed onError, bool remoteSync) {
    Dictionary<Ids> teams;
    bool areOwned = true;
    for (const std::string& id : selectedIDs) {
        const auto hero = std::static_pointer_cast<HeroVO>(clientData().getHero(id));
        areOwned = areOwned && hero;
        if (hero) teams.edit(hero->generation()).push_back(id);
    }
    if (areOwned)
        for (const auto& [generation, team] : teams)
            clientData().selectHeroes(team);
    saveSelection(areOwned, onSuccess, onError, remoteSync);
}

void GameManager::setSelectedShip(const std::string& shipID, Done onSuccess, Failed onError,
                                  bool remoteSync) {
    saveSelection(clientData().selectShip(shipID), onSuccess, onError, remoteSync);
}

void GameManager::setSelectedHeroForDiplomacy(const std::string& heroID, Done onSuccess, Failed onError,
                                              bool remoteSync) {
    saveSelection(clientData().selectHeroForDiplomacy(heroID), onSuccess, onError, remoteSync);
}

// For slots the offer comes from slotPack(), for kits it is the first pack of the first section.
// Null for a key that no roster knows, or when there is no such pack.
KXGEPackTemplatePtr GameManager::getCurrentPack(std::string_view sectionPackKey) const {
    for (const KXGERoster* roster : rosters()) {
        if (sectionPackKey == roster->names.slotPacks) return slotPack(*roster);
        if (sectionPackKey != roster->names.kitPacks) continue;
        const auto sections = getModel<TemplatesModel>()->getSectionPacksByType(sectionPackKey);
        return sections.empty() || sections.front()->packs.empty() ? nullptr
                                                                   : sections.front()->packs.front();
    }
    return nullptr;
}

void GameManager::purchasePacket(const KXGEPackTemplatePtr& pack, Done onSuccess, Failed onError) {
    static constexpr std::pair<const char*, const char*> ACHIEVEMENTS[] = {
        {GlobalConstants::PACK_BASIC, AchievementsKeys::BUY_BASIC_PACKET_PREFIX},
        {GlobalConstants::PACK_NORMAL, AchievementsKeys::BUY_NORMAL_PACKET_PREFIX},
        {GlobalConstants::PACK_DELUXE, AchievementsKeys::BUY_DELUXE_PACKET_PREFIX},
    };
    // Handed to the engine as the success callback, so a purchase that fails unlocks nothing. The
    // name only has to contain the word, and the first match in the table ends the search, so one
    // purchase counts once.
    const auto reward = [=] {
        const std::string name = lowerCase(pack->name);
        for (const auto& [word, achievement] : ACHIEVEMENTS) {
            if (name.find(word) == std::string::npos) continue;
            unlockAchievement(achievement);
            increaseAchievement(AchievementsKeys::BUY_PACKET_PREFIX);
            break;
        }
        onSuccess();
    };
    KXGEGameManager::purchasePacket(pack, reward, onError);
}

std::string GameManager::dailyRewardType() const {
    return clientData().generationLocked ? clientData().seletedGenerationOnStart : "default";
}

void GameManager::selectGenerationOnStart(const std::string& generation, Done onSuccess, Failed onError) {
    const auto ships = clientData().getShipsByGeneration(generation);
    if (!ships.empty()) {
        // The first ship starts with its orange power at level 1 and all others at 0. With no ship
        // of that generation the selection stays as it was.
        for (const auto& power : ships.front()->powers)
            power->level = power->type() == GlobalConstants::GEM_ID_ORANGE ? 1 : 0;
        clientData().setSelectedShip(*ships.front());
    }
    clientData().seletedGenerationOnStart = generation;
    updateSavegame(onSuccess, onError);
    getModel<StatsManager>()->storySelect(generation);
}

void GameManager::unlockGeneration() {
    clientData().generationLocked = false;
    updateSavegame({}, {}, false);
}

void GameManager::onResolveGameCampaignComplete() {
    const auto progress = saveGame().getCampaignProgressById(clientData().seletedGenerationOnStart);
    if (!progress || !clientData().generationLocked) return;
    // A shorter campaign opens the other one at its end.
    const auto& acts = progress->campaign->acts;
    const std::size_t needed = std::min<std::size_t>(Constants::NUM_OF_ACTS_TO_UNLOCK, acts.size());
    // The index is one less than the count: with 3 needed and 5 acts, acts[2] has to be completed.
    // Without acts, the check for 0 keeps needed - 1 from wrapping round.
    if (needed > 0 && progress->getIsCompletedAct(acts[needed - 1]->id)) unlockGeneration();
}

// No requisites means open. A chapter without progress fails its requisite, and where 2 wins are
// asked for, 1 isn't enough.
bool GameManager::evalChapterRequisites(const KXGEActProgressVOPtr& actProgress,
                                        const ChapterTemplate& chapter) {
    return std::ranges::all_of(chapter.unlockRequisites.chapters, [&](const auto& requisite) {
        const auto& [id, wins] = requisite;
        const auto progress = actProgress ? actProgress->getChapterProgressByID(id) : nullptr;
        return progress && progress->numCompleted >= wins;
    });
}

KXGECurrentMatchPtr GameManager::createMatch() const {
    const auto match = make<CurrentMatch>();
    match->start();
    return match;
}

void GameManager::resolveMatchNotEnded(Done onSuccess) {
    const auto match = getUnresolvedMatch();
    // The order matters: tellResult() passes over a match that is still unfinished, so the loss
    // has to be recorded before it is called.
    if (match && match->result == KXGEGameResult::UNFINISHED) {
        for (const std::string& id : match->selectedHeroIds)
            if (const auto unit = getUnit(id))
                unit->setCurrentHP(toInteger(unit->currentHP() * GlobalConstants::LOSS_OF_LIFE_BY_CLOSE));
        recordResult(false); // so that it costs them that once
    }
    // The game may have ended between the last win and what it opens.
    const auto start = [onSuccess, self = shared(this)] {
        self->onResolveGameCampaignComplete();
        onSuccess();
    };
    // Nothing that goes wrong here may keep the player from starting.
    tellResult(start, [start](const std::string&) { start(); });
}

// Calls onSuccess at once when no match waits or its result is still open.
void GameManager::tellResult(Done onSuccess, Failed onError) {
    const auto match = getUnresolvedMatch();
    if (!match || match->result == KXGEGameResult::UNFINISHED) return onSuccess();
    const auto onFailed = [=, self = shared(this)](const std::string& error) {
        self->isUnresolvedMatchStored() ? onError(error) : onSuccess(); // a refusal is an answer
    };
    const bool isWinner = match->result == KXGEGameResult::WIN;
    if (match->gameMode == KXGEGameMode::CAMPAIGN)
        return resolveGameCampaign(match->campaignId, match->actId, match->chapterId, isWinner, onSuccess,
                                   onFailed);
    // A loss goes out as abandoned, with 0 for userRes and rivalRes.
    if (match->gameMode == KXGEGameMode::EVENT_PVP)
        return resolveGameEventPVP(match->eventId, isWinner, !isWinner, 0, 0, onSuccess, onFailed);
    clientData().currentMatch = nullptr; // a versus battle that was left counts for nobody
    updateSavegame(
        onSuccess, [onSuccess](const std::string&) { onSuccess(); }, false);
}
