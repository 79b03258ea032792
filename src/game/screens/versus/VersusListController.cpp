/*
 * Loads the versus events ahead of the screen, makes a card model for each, and adds the back
 * end's figures once they are there. The list doesn't wait for those figures: askForPositions
 * starts after initialization has succeeded, and showPositions stores the answer and updates the
 * controller. Meanwhile a repeated look compares the listed events with the game manager's and
 * reopens the screen on a difference, which _hasFoundNewEvents limits to one time.
 */
#include "game/screens/versus/VersusListController.h"

#include "engine/server/KXGEKestrova.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/rules/CacheManager.h"
#include "game/rules/TimingService.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double PAUSE = 5; // seconds between two looks for new events

}

void VersusListController::preinitialize(Callback<> success, Callback<> error) {
    findEvents(guard(this, [this, success, error] { Screen::preinitialize(success, error); }));
}

// Holds complete back until a look ends with a connection or with events already known; online, an
// empty list passes too. Otherwise the popup's callback starts the search again with the same
// complete.
void VersusListController::findEvents(const Callback<>& complete) {
    gameManager().updateEventsPVP(guard(this, [this, complete] {
        const bool isOffline = !gameManager().hasInternetConnection();
        if (!isOffline || !gameManager().eventsAvailables().empty()) return complete();
        ConnectionErrorPopup::open(guard(this, [this, complete] { findEvents(complete); }));
    }));
}

void VersusListController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    model()->middleEvent = extraParams->get(GlobalConstants::VERSUS_ID).text();
}

void VersusListController::initModelWithTemplateModel() {
    const double now = getModel<TimingService>()->getNormalizedTime();
    for (const auto& event : gameManager().eventsAvailables()) {
        const auto card = make<VersusElementModel>();
        card->event = event;
        // Both comparisons are strict, so the limits belong to the running time: with now at 100,
        // an event from 100 to 200 has neither flag set.
        card->isFinished = event->endDate < now;
        card->isCommingSoon = event->initDate > now;
        model()->eventsPVP.push_back(card);
        model()->storageAssetsPaths.push_back(VXAssetsManager::eventPVPCoverPath(event->id));
    }
}

void VersusListController::initialize(const lattice::SpritePtr& container, Callback<> success,
                                      Callback<> error) {
    const auto show = guard(this, [this, success] {
        success();
        gameManager().noteVersusIsKnown(gameManager().newEventsPVP());
        askForPositions();
        lattice::juggler().repeatCall(this, PAUSE, [this] { lookForNewEvents(); });
    });
    Screen::initialize(container, show, std::move(error));
}

void VersusListController::finalize(Callback<> success, Callback<> error) {
    // The view's emphasizePage keeps middleEvent at the card in the middle, so the last one
    // scrolled to is saved.
    extraParams->set(GlobalConstants::VERSUS_ID, model()->middleEvent); // for who comes back
    Screen::finalize(std::move(success), std::move(error));
}

void VersusListController::updateOnActivateCallback(Callback<> success, Callback<>) {
    lookForNewEvents();
    success();
}

void VersusListController::lookForNewEvents() {
    if (_hasFoundNewEvents || !gameManager().hasInternetConnection()) return;
    gameManager().updateEventsPVP(guard(this, [this] {
        const auto listed = mapped(model()->eventsPVP, &VersusElementModel::event);
        const auto ranking = [](const EventPVPTemplatePtr& event) { return event->ranking; };
        // The answer comes later, and looks from the timer and from activation can overlap, so the
        // flag is tested again. Rankings are compared in order: 7, 8 differs from 8, 9 and also
        // from 8, 7.
        if (_hasFoundNewEvents ||
            mapped(listed, ranking) == mapped(gameManager().eventsAvailables(), ranking))
            return;
        _hasFoundNewEvents = true;
        whenResting([this] {
            getModel<ScreenManager>()->showScreen(ScreensIds::VERSUS_LIST,
                                                  {.extraParams = extraParams, .refreshCurrentScreen = true});
        });
    }));
}

void VersusListController::askForPositions() {
    const Value known = CacheManager::instance().getCache(Constants::VERSUS_LIST_CACHE_KEY,
                                                          Constants::VERSUS_LIST_CACHE_TIME);
    if (!known.isNone()) return showPositions(known);
    getModel<KXGEKestrova>()->game()->getEventsInfo(
        saveGame().id, "eventspvp", guard(this, [this](const Value& eventsInfo) {
            CacheManager::instance().setCache(Constants::VERSUS_LIST_CACHE_KEY, eventsInfo);
            showPositions(eventsInfo);
        }));
}

void VersusListController::showPositions(const Value& eventsInfo) {
    model()->eventsInfo = eventsInfo;
    updateController();
}

void VersusListController::updateModel() {
    for (const auto& card : model()->eventsPVP) {
        const Value& info = model()->eventsInfo[card->event->id];
        // A card without an entry keeps its former values, so numPlayers stays empty if it was
        // never filled.
        if (info.isNone()) continue;
        const auto progress = saveGame().getEventProgressByRankingId(card->event->ranking);
        card->numRivals = progress ? progress->numRivals : 0;
        card->numPlayers = toInteger(toNumber(info["totalUsers"]));
        // Cleared first so that an older position doesn't outlive this pass: with 0 ranking
        // points, a userRank of 57 still leaves it empty.
        card->playerPosition.reset();
        if (progress && progress->rankingPoints != 0)
            card->playerPosition = toInteger(toNumber(info["userRank"]));
    }
}
