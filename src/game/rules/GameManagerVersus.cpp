/*
 * Runs the events against other players: which are open or new, finding a rival, telling the
 * result, the rewards afterwards and the display name. Event templates come from TemplatesModel
 * and are judged by the normalized time in milliseconds. Whether an event has been advertised is
 * kept in LocalGameData on the device, while progress and rewards are read from the savegame. A
 * match runs from getPVPEventRival, which first tells any result still open, to
 * resolveGameEventPVP, which forgets the match and notes the points.
 */
#include "engine/models/KXGEModelLoader.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/CacheManager.h"
#include "game/rules/GameManager.h"
#include "game/rules/LocalGameData.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/StatsManager.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/TimingService.h"
#include "game/rules/VersusRound.h"
#include "kestrova/ErrorCode.h"
#include "kestrova/auth/AuthProviders.h"

// Events against other players, and the name that those see.

namespace {

constexpr auto STAGE_TYPE = "eventspvp";
constexpr double DAY_IN_MS = 86'400'000;

// The mark belongs to the ranking and not to the event's id, so events with the same ranking share
// it.
std::string advertisedKey(const KXGEEventTemplate& event) {
    return "SHOWED_EVENT_PVP_ADVERTISE_" + event.ranking;
}

// The cast is unchecked: each template in getEventsPVP has to be an EventPVPTemplate.
std::vector<EventPVPTemplatePtr> versusEvents() {
    return mapped(getModel<TemplatesModel>()->getEventsPVP(),
                  [](const auto& event) { return std::static_pointer_cast<EventPVPTemplate>(event); });
}

}

void GameManager::resolveGameEventPVP(const std::string& eventID, bool isWinner, bool abandoned, int userRes,
                                      int rivalRes, Done onSuccess, Failed onError) {
    // forgetMatch is called right here, and the action it returns runs later. Progress is looked
    // up only when finish runs, so the points reported are those of that moment. Without progress
    // the match is still forgotten, but no statistics are written.
    const auto finish = [eventID, forget = forgetMatch(), self = shared(this)] {
        forget();
        const auto progress = saveGame().getEventProgressById(eventID);
        if (!progress) return;
        getModel<StatsManager>()->registerPointsEarnedInEvent(eventID, progress->rankingPoints);
        self->setEventPVPAlertShowed(progress->event);
    };
    // The next rival, or the next week's event, may be there already when a result is told again.
    const auto match = getUnresolvedMatch();
    // An unresolved match of another event must not lend its trade, ranking and rival to this
    // result. In that case an empty match takes its place and the request carries that one's
    // default values.
    const auto fought = match && match->eventId == eventID ? match : make<KXGECurrentMatch>();
    run({.request = ask(&KXGEGameService::resolveEventPVP, {.tradeId = fought->tradeId,
                                                            .eventId = eventID,
                                                            .rankingKey = fought->rankingKey,
                                                            .rivalSavegameId = fought->rivalSavegameId,
                                                            .isWinner = isWinner,
                                                            .giveUp = abandoned,
                                                            .userRes = userRes,
                                                            .rivalRes = rivalRes,
                                                            .dailyRewardType = dailyRewardType()}),
         .change = finish,
         .errors = {{ErrorCode::EVENT_HAS_ENDED, ErrorCode::EVENT_HAS_ENDED}},
         .refused = forgetMatch()},
        onSuccess, onError);
}

// Having more than one campaign, or more than one act in the only campaign, is enough. Chapters
// are counted just for a player with one campaign and one act, and no campaign or no act means
// locked. The size checks also make both calls of front valid.
bool GameManager::hasEventsPVPUnlocked() const {
    const auto& campaigns = saveGame().campaigns;
    if (campaigns.size() != 1) return campaigns.size() > 1;
    const auto& acts = campaigns.front()->acts;
    if (acts.size() != 1) return acts.size() > 1;
    return acts.front()->chapters.size() >= GlobalConstants::MINIMUN_CHAPTERS_TO_UNLOCK_PVP_EVENTS;
}

bool GameManager::canUserPlayAnEventPVP() const {
    return !versusEvents().empty() && hasEventsPVPUnlocked();
}

void GameManager::noteVersusIsKnown(const std::vector<EventPVPTemplatePtr>& events) {
    for (const auto& event : events)
        setEventPVPAlertShowed(event);
    // The flag is saved once; later calls stop here and spare another save.
    if (clientData().isEventsUnlockedShowedMessage()) return;
    clientData().setEventsUnlockedShowedMessage();
    updateSavegame({}, {}, false);
}

// Without the generation lock every event is open, otherwise those of the generation chosen at the
// start.
bool GameManager::isOpenToPlayer(const EventPVPTemplate& event) const {
    return !clientData().generationLocked || event.generation == clientData().seletedGenerationOnStart;
}

void GameManager::updateEventsPVP(Callback<> onEnd) {
    const double now = getModel<TimingService>()->getNormalizedTime();
    const auto isOver = [now](const EventPVPTemplatePtr& event) { return event->endDate <= now; };
    // One event that is not over yet is enough to keep the templates. An empty list counts as all
    // over, so it leads to a load as well. onEnd is passed on in each case, so the caller goes on
    // even if loading fails.
    if (!std::ranges::all_of(versusEvents(), isOver)) return onEnd();
    const auto onLoaded = [onEnd] {
        CacheManager::instance().clearCacheByPrefix(Constants::VERSUS_CACHE_PREFIX); // last week's tables
        onEnd();
    };
    getModel<KXGEModelLoader>()->loadDynamicTemplates(onLoaded, onEnd); // without a network the old ones stay
}

std::vector<EventPVPTemplatePtr> GameManager::eventsAvailables() const {
    const double now = getModel<TimingService>()->getNormalizedTime();
    return filtered(versusEvents(), [&](const EventPVPTemplatePtr& event) {
        // Events stay listed for a day after their end: one that ended 23 hours ago is still
        // there, one that ended 24 hours ago is not. The start is not checked, so events yet to
        // begin are included.
        return isOpenToPlayer(*event) && now < event->endDate + DAY_IN_MS;
    });
}

std::vector<EventPVPTemplatePtr> GameManager::newEventsPVP() const {
    if (!hasEventsPVPUnlocked()) return {};
    const double now = getModel<TimingService>()->getNormalizedTime();
    const auto isNews = [&](const EventPVPTemplatePtr& event) {
        // Progress in the savegame also counts as known, since the mark exists only on the device
        // where it was set.
        const bool isKnown =
            LocalGameData::exists(advertisedKey(*event)) || saveGame().getEventProgressById(event->id);
        return isOpenToPlayer(*event) && !isKnown && event->initDate < now && now < event->endDate;
    };
    return filtered(versusEvents(), isNews);
}

void GameManager::setEventPVPAlertShowed(const KXGEEventTemplatePtr& event) {
    // Null is allowed, because progress can be without its event template.
    if (event) LocalGameData::setValue(advertisedKey(*event), true);
}

// One inner list for each pair of stage and ranking: three rewards of one round and one of another
// give two lists, of 3 and 1. Rewards of the finished type are taken as they are, those from
// versus events only once VersusRound says that the round is over.
std::vector<std::vector<KXGERewardsVOPtr>> GameManager::rewardsOfEndedEvents() const {
    Dictionary<std::vector<KXGERewardsVOPtr>> rounds;
    const auto add = [&](const KXGERewardsVOPtr& reward) {
        rounds.edit(reward->info.stageKey + reward->info.rankingKey).push_back(reward);
    };
    for (const auto& reward : saveGame().getRewardsByType(KXGERewardsVO::EVENT_FINISHED_TYPE))
        add(reward);
    for (const auto& reward : saveGame().getRewardsByType(KXGERewardsVO::EVENT_PVP_TYPE))
        if (VersusRound::isOver(reward->info.stageKey, reward->info.rankingKey)) add(reward);
    return mapped(rounds, &Dictionary<std::vector<KXGERewardsVOPtr>>::Entry::second);
}

void GameManager::getPVPEventRival(const std::string& eventKey, const std::string& rankingKey, Done onSuccess,
                                   Failed onError) {
    const KXGETrade trade{.kind = KXGETrade::RIVAL, .targets = {eventKey}};
    // The rival is requested only after tellResult has succeeded; if it fails, its error goes to
    // the caller and no rival is asked for. The trade rule is also built only then, so it does not
    // predate the told result.
    const auto find = [=, self = shared(this)](const Done& done, const Failed& failed) {
        // A victory that is still to be told has beaten the one who stands there.
        self->tellResult(
            [=] {
                self->tradeRule(trade, &KXGEGameService::getPVPEventRival,
                                {.eventId = eventKey, .rankingKey = rankingKey})
                    .request(done, failed);
            },
            failed);
    };
    runOnce(trade, find, onSuccess, onError); // the answer brings the rival: nothing is saved afterwards
}

void GameManager::getRankingsPVP(const EventPVPTemplate& event, int numElemsRanking, int numElemsTarget,
                                 int numElemsTop, Callback<KXGERankingWithTargetVOPtr> onSuccess,
                                 Failed onError) {
    // The size of the top part goes last here, behind the two callbacks.
    getRankingWithTarget(STAGE_TYPE, event, numElemsRanking, numElemsTarget, onSuccess, onError, numElemsTop);
}

void GameManager::setDisplayName(const std::string& displayName, Done onSuccess, Failed onError) {
    const auto rename = [=](const Done& done, const Failed& failed) {
        getModel<KXGEKestrova>()->user()->setDisplayName(
            displayName,
            [done](const Value& answer) {
                // The name is taken from the answer and not from the argument, so the local user
                // shows what the service returned. A missing current user is skipped and the
                // rename still succeeds.
                if (const auto user = getModel<SavegameModel>()->currentUser)
                    user->userRawData.table()->set("displayName", answer["displayName"]);
                done();
            },
            [failed](const Response& refusal) { failed(refusal.errorCode); });
    };
    run({.request = rename, .change = [] { clientData().nickNameChanged = true; }, .remoteSync = false},
        onSuccess, onError);
}

// The anonymous marker makes a name invalid wherever it stands in it, not just when it is the
// whole name. The comparison is case-sensitive.
bool GameManager::nickNameIsValid(std::string_view nickname) {
    return !nickname.empty() && nickname.find(AuthProviders::ANONYMOUS) == std::string_view::npos;
}

bool GameManager::userMustChangeNickName() const {
    const auto user = getModel<SavegameModel>()->currentUser;
    // For a Facebook user only the flag set by setDisplayName counts, however valid the present
    // name is. For others the name itself decides, and having no user at all also asks for one.
    if (user && user->hasAuthProvider(AuthProviders::FACEBOOK)) return !clientData().nickNameChanged;
    return !user || !nickNameIsValid(user->displayName());
}
