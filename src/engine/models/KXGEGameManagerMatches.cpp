/*
 * Carries a battle through the one record in the client data. startMatch() creates it,
 * finishMatch() takes over the fighters' health, recordResult() adds the outcome and an id, and
 * resolveGameCampaign() reports a campaign result under that id and then drops the record. Up to
 * the report, each step is saved without remote sync. The remaining methods compare template ids
 * of owned, waiting and selected heroes with the lists of a mission or event, or change the
 * selection.
 */
#include "engine/models/KXGEGameManager.h"

#include "engine/globals/KXGEGameMode.h"
#include "engine/globals/KXGEGameResult.h"
#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"

// Battles from their start to the back end's verdict, who may fight them, and how units recover from them.

KXGECurrentMatchPtr KXGEGameManager::getUnresolvedMatch() const {
    // clientData() dereferences the save game, so its existence has to be checked first.
    return hasSaveGame() ? clientData().currentMatch : nullptr;
}

void KXGEGameManager::startMatch(Done onSuccess, Failed onError) {
    // An older unfinished match would keep its fighters out of restingUnits(). They would miss
    // their points while the shared clock starts anew. For the same reason the new match is
    // created only after regenerate().
    clientData().currentMatch = nullptr;
    regenerate(restingUnits()); // who is about to fight has recovered until now too
    clientData().currentMatch = createMatch();
    updateSavegame(onSuccess, onError, false);
}

void KXGEGameManager::recordResult(bool isWinner, const std::string& versusEventId) {
    auto& match = clientData().currentMatch;
    // Bound by reference, so a match created here goes straight into the client data and the
    // result has a record to live in.
    if (!match) match = createMatch();
    if (!versusEventId.empty()) {
        match->gameMode = KXGEGameMode::EVENT_PVP;
        match->eventId = versusEventId;
        const auto event = getModel<KXGETemplatesModel>()->getEventPVPTemplateById(versusEventId);
        // An unknown event leaves the ranking key as it was, and the rival is likewise filled in
        // only when the progress names one.
        if (event) match->rankingKey = event->ranking;
        const auto progress = saveGame().getEventProgressById(versusEventId);
        if (progress && progress->rival) match->rivalSavegameId = progress->rival->rivalSavegameId;
    }
    match->result = isWinner ? KXGEGameResult::WIN : KXGEGameResult::LOSE;
    // The id marks this one result: a repeated report carries it again, and forgetMatch()
    // recognises the record by it.
    match->tradeId = newId();
    // The count from before this result is reported. If the chapter had been completed twice, 2 is
    // kept and sent again after a lost answer, even if the save game says 3 by then.
    match->numCompleted =
        saveGame().getNumCompletedChapter(match->campaignId, match->actId, match->chapterId);
    updateSavegame({}, {}, false);
}

void KXGEGameManager::healEverybody() {
    // Goes through the rosters and not restingUnits(), so that units in an unfinished match are
    // healed too.
    for (const KXGERoster* roster : rosters())
        for (const auto& unit : roster->units())
            unit->resetHP();
    updateSavegame({}, {}, false);
}

bool KXGEGameManager::finishMatch(const KXGEGameVOPtr& game) {
    if (!isPlayingAGame()) return false;
    // The match is still unfinished here, so the fighters get nothing for the time they fought.
    // Their health comes from the battle in the next step.
    regenerate(restingUnits());
    for (const auto& fighter : game->userHeroes)
        if (const auto unit = getUnit(fighter->id)) unit->setCurrentHP(fighter->currentHP());
    // regenerate() leaves the clock alone while less than a whole point is due. Without this line
    // the fighters would then be credited with time from before the battle's end.
    clientData().lastHealthUpdateTimestamp = now();
    updateSavegame({}, {}, false);
    return true;
}

std::function<void()> KXGEGameManager::forgetMatch() const {
    const auto told = getUnresolvedMatch();
    // Only the id is captured, and the match is looked up anew when the answer arrives, since a
    // save may have replaced the client data by then.
    return [id = told ? told->tradeId : std::string()] {
        auto& match = clientData().currentMatch;
        if (match && match->tradeId == id) match = nullptr;
    };
}

void KXGEGameManager::resolveGameCampaign(const std::string& campaignID, const std::string& actID,
                                          const std::string& chapterID, bool isWinner, Done onSuccess,
                                          Failed onError) {
    // The save game may hold this win already, when its answer got lost.
    const auto match = getUnresolvedMatch();
    // An unfinished match has no recorded result to repeat, so the request goes out with an empty
    // trade id and the current count.
    const bool isRecorded = match && match->result != KXGEGameResult::UNFINISHED;
    const int numCompleted =
        isRecorded ? match->numCompleted : saveGame().getNumCompletedChapter(campaignID, actID, chapterID);
    // Acceptance and refusal are both final, so either one drops the record.
    run({.request = ask(&KXGEGameService::resolveGameCampaign, {.tradeId = isRecorded ? match->tradeId : "",
                                                                .campaignId = campaignID,
                                                                .actId = actID,
                                                                .chapterId = chapterID,
                                                                .isWinner = isWinner,
                                                                .numCompleted = numCompleted,
                                                                .dailyRewardType = dailyRewardType()}),
         .change = forgetMatch(),
         .report = [self = shared(this)] { self->onResolveGameCampaignComplete(); },
         .refused = forgetMatch()},
        onSuccess, onError);
}

bool KXGEGameManager::recoverMatch() const {
    const auto match = getUnresolvedMatch();
    if (!match) return false;
    const auto global = getModel<KXGEGlobalModel>();
    // The mode is restored for every match on record, but only a campaign match has a chapter to
    // select and returns true.
    global->gameMode = match->gameMode;
    if (match->gameMode != KXGEGameMode::CAMPAIGN) return false;
    global->setSelectedCampaignID(match->campaignId, true);
    global->setSelectedActID(match->actId, true);
    global->setSelectedChapterID(match->chapterId, true);
    return true;
}

std::string KXGEGameManager::checkChapterRestrictions(const KXGEChapterTemplate& chapter) const {
    return checkRestrictions(chapter.requiredHeroesTemplateIDs, chapter.excludedHeroesTemplateIDs);
}

std::string KXGEGameManager::checkEventRestrictions(const KXGEEventPVPTemplate& event) const {
    return checkRestrictions(event.requiredHerores, event.excludedHerores);
}

std::string KXGEGameManager::checkRestrictions(const Ids& required, const Ids& excluded) const {
    // The predicate refers to the list without copying it, so the lists have to be named variables
    // that outlive its use.
    const auto isIn = [](const Ids& list) {
        return [&list](const std::string& id) { return contains(list, id); };
    };
    const Ids owned = clientData().getAvailableHeroTemplateIDs();
    const Ids waiting = clientData().getPendingHeroTemplateIDs();
    const Ids selected = clientData().getSelectedHeroTemplateIDs();

    const Ids missing = filtered(required, std::not_fn(isIn(owned)));
    // Ownership comes before selection. If A and B are required and only A is owned, a waiting
    // card of B asks for recruiting. One missing hero without a card is enough to ask for buying,
    // even if the others have cards.
    if (!missing.empty())
        return std::ranges::all_of(missing, isIn(waiting)) ? NEEDS_RESERVE_RESOURCES : NEEDS_BUY_RESOURCES;
    // Every required hero is owned at this point, so choosing a different team can solve what is
    // left.
    if (!std::ranges::all_of(required, isIn(selected)) || std::ranges::any_of(excluded, isIn(selected)))
        return NEEDS_CONFIGURE_RESOURCES;
    return RESTRICTIONS_SATISFIED;
}

KXGEGameManager::Ids
KXGEGameManager::checkAvailableHerosForChapter(const KXGEChapterTemplate& chapter) const {
    return filtered(clientData().getAvailableHeroTemplateIDs(),
                    [&](const std::string& id) { return !contains(chapter.excludedHeroesTemplateIDs, id); });
}

void KXGEGameManager::saveSelection(bool isPossible, const Done& onSuccess, const Failed& onError,
                                    bool remoteSync) {
    // The selection was already attempted when the caller evaluated this argument. False therefore
    // means that there is nothing to save.
    if (!isPossible) return onError(SERVICE_ERROR);
    updateSavegame(onSuccess, onError, remoteSync);
}

void KXGEGameManager::switchSelectedHero(const std::string& selectedHeroID,
                                         const std::string& unselectedHeroID, Done onSuccess, Failed onError,
                                         bool remoteSync) {
    // The first must be selected and the second not, which also rejects the same id given twice.
    if (!isSelectedHero(selectedHeroID) || isSelectedHero(unselectedHeroID))
        return onError(NOT_POSSIBLE_OPERATION_ERROR);
    saveSelection(clientData().switchSelectedHero(selectedHeroID, unselectedHeroID), onSuccess, onError,
                  remoteSync);
}

bool KXGEGameManager::isRequiredHeroForSelectedChapter(const std::string& heroTemplateID) const {
    const auto chapter =
        getModel<KXGETemplatesModel>()->getChapterById(getModel<KXGEGlobalModel>()->selectedChapterID());
    // A chapter that can't be found requires nobody, and below it excludes nobody either.
    return chapter && contains(chapter->requiredHeroesTemplateIDs, heroTemplateID);
}

bool KXGEGameManager::isExcludedHeroForSelectedChapter(const std::string& heroTemplateID,
                                                       const std::string& chapterID) const {
    const auto chapter = getModel<KXGETemplatesModel>()->getChapterById(
        chapterID.empty() ? getModel<KXGEGlobalModel>()->selectedChapterID() : chapterID);
    return chapter && contains(chapter->excludedHeroesTemplateIDs, heroTemplateID);
}
