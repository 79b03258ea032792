/*
 * Fills the model that the pages of a versus event read. The event and the player's name are set
 * at the start, the points then and again on each updateModel. The event has to be set before
 * readPoints, which finds the progress by the event's ranking.
 */
#include "game/screens/ranking/EventNavigatorController.h"

#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/VersusRound.h"

EventNavigatorController::EventNavigatorController() {
    tag = Constants::TAG_RANKING_REWARDS_SCREEN;
}

void EventNavigatorController::onBackBtn(const TablePtr& resultForPrevious) {
    getModel<ScreenManager>()->back(tag, resultForPrevious);
}

EventPVPTemplatePtr EventNavigatorController::selectedEvent() const {
    return VersusRound::selected(*extraParams, GlobalConstants::GP_ID_EVENT_SELECTED);
}

void EventNavigatorController::initModelWithExtraParams() {
    NavigatorController::initModelWithExtraParams();
    standing().event = selectedEvent();
    if (const auto user = getModel<SavegameModel>()->currentUser) standing().playerName = user->displayName();
    readPoints();
}

void EventNavigatorController::updateModel() {
    readPoints();
    NavigatorController::updateModel();
}

void EventNavigatorController::readPoints() {
    // Without progress the points stay as they were, 0 at first.
    if (const auto progress = saveGame().getEventProgressByRankingId(standing().event->ranking))
        standing().playerPoints = progress->rankingPoints;
}

// Needs the points to be read first: rank 12 with 0 points is stored as 0.
void EventNavigatorController::setPosition(int position) {
    standing().playerPosition = standing().playerPoints > 0 ? position : 0;
}
