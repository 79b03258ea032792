/*
 * Gets an event's ranking from the cache or over the network and hands it to apply, which puts it
 * into the model with the player's position. success is called after apply and not before, because
 * the pages read the ranking from this model while they are set up.
 */
#include "game/screens/ranking/RankingNavigatorController.h"

#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/CacheManager.h"

namespace {

constexpr int ELEMENTS_PER_REQUEST = 20; // around the player
constexpr int ELEMENTS_PER_PAGE = 10;
constexpr int ELEMENTS_TOP_PER_PAGE = 20;

}

EventNavigatorView::Link RankingNavigatorView::link() const {
    const auto rewards = NavigationManager::rewardsBundle(standing().event);
    rewards->options.extraParams->set(GlobalConstants::EXTRA_PARAM_PLAYER_POSITION,
                                      standing().playerPosition);
    return {"rewards_button", VXAssetsManager::ICON_REWARDS, rewards};
}

// Has the ranking in it, so that events with different rankings don't get each other's entry.
std::string RankingNavigatorController::cacheKey() const {
    return Constants::VERSUS_RANKING_CACHE_KEY + model()->event->ranking;
}

// The error callback stays unused: a failed request ends in a popup that can try again, and
// success waits until a fetch gets through.
void RankingNavigatorController::runSynchronousProcess(Callback<> success, Callback<>) {
    const Value known = CacheManager::instance().getCache(cacheKey(), Constants::VERSUS_RANKING_CACHE_TIME);
    if (const auto ranking = known.object<KXGERankingWithTargetVO>()) {
        apply(ranking);
        return success();
    }
    checkInternetConnection(guard(this, [this, success] { fetch(success); }));
}

void RankingNavigatorController::fetch(const Callback<>& success) {
    // Carries the same success along, so that a later attempt still finishes the process that
    // began with the first.
    const auto retry = guard(this, [this, success] { fetch(success); });
    gameManager().getRankingsPVP(
        *model()->event, ELEMENTS_PER_REQUEST, ELEMENTS_PER_PAGE, ELEMENTS_TOP_PER_PAGE,
        guard(this,
              [this, success](const KXGERankingWithTargetVOPtr& ranking) {
                  // Opening the ranking again within the cache time then needs neither a
                  // connection nor a request.
                  CacheManager::instance().setCache(cacheKey(), ranking);
                  apply(ranking);
                  success();
              }),
        guard(this, [this, retry](const std::string&) { view()->showConectionErrorPopup(retry); }));
}

void RankingNavigatorController::apply(const KXGERankingWithTargetVOPtr& ranking) {
    model()->ranking = ranking;
    // The rank is a text or number of the service's; setPosition turns it into 0 if the player has
    // no points.
    setPosition(toInteger(ranking->actualRanking.userRanking->rank));
    // Who has no progress in this event appears in the standing without a name.
    const bool takesPart = saveGame().getEventProgressByRankingId(model()->event->ranking) != nullptr;
    if (!takesPart) model()->playerName.clear();
}
