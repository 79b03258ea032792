/*
 * Fills a page's model from the navigator's: page() chooses the subtitle and the users, while the
 * event's name and the player's own row are the same for each page.
 */
#include "game/screens/ranking/RankingController.h"

#include "game/screens/ranking/RankingNavigatorController.h"

void RankingController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    const auto navigator =
        std::static_pointer_cast<RankingNavigatorModel>(navigatorControllerParent.lock()->model());
    const auto& [subtitle, users] = page(*navigator->ranking);
    model()->eventName = navigator->event->name;
    model()->subtitle = subtitle;
    model()->addUsers(users, navigator->ranking->actualRanking.userRanking);
}
