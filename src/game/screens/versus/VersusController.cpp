/*
 * Runs the screen of one versus event, from the search for a rival to the step into the selection
 * screen. Before the screen shows, runSynchronousProcess() brings the model up to date and asks
 * for a rival if there is none. Afterwards onShown() starts the watch for the event's end and asks
 * for the player's rank. A skip buys another rival; an engagement hands healthy copies of the
 * shown units to the next screen through the global model.
 */
#include "game/screens/versus/VersusController.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/server/KXGEKestrova.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/CacheManager.h"
#include "game/rules/VersusRound.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/screens/common/BattleGate.h"
#include "kestrova/ErrorCode.h"
#include "platform/lattice/Juggler.h"

using namespace GlobalConstants;

VersusController::VersusController() {
    tag = Constants::TAG_VERSUS_SCREEN;
}

void VersusController::initializeViewEvents() {
    Screen::initializeViewEvents();
    answerIdle(VersusView::VERSUS_SKIP_EVENT, &VersusController::onSkip);
    answerIdle(VersusView::VERSUS_ENGAGE_EVENT, &VersusController::onEngage);
}

EventPVPTemplatePtr VersusController::selectedEvent() const {
    return VersusRound::selected(*extraParams, VERSUS_ID);
}

bool VersusController::isOver() const {
    // A refusal by the back end counts even while VersusRound still takes the event to be running.
    return _isRefused || VersusRound::isOver(*model()->event);
}

void VersusController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    const auto event = selectedEvent();
    model()->event = event;
    // Chapter and act are set to null, so that no choice from another mode stays beside this
    // event.
    globalModel().setExtraParams({{GP_ID_GAME_MODE, GAME_MODE_VS},
                                  {GP_ID_EVENT_SELECTED, event->id},
                                  {EVENT_ROUND, event},
                                  {GP_ID_CHAPTER_SELECTED, nullptr},
                                  {GP_ID_ACT_SELECTED, nullptr},
                                  {GP_ID_GENERATION_SELECTED, event->generation},
                                  {GP_MISSION_TYPE, event->gameType}});
    gameManager().setEventPVPAlertShowed(event);
}

void VersusController::updateModel() {
    if (const auto user = getModel<SavegameModel>()->currentUser) model()->playerName = user->displayName();
    model()->costSkip = toInteger(toNumber(templates().getConfigurationTemplate()->refreshRival["cost"]));
    const auto progress = saveGame().getEventProgressByRankingId(model()->event->ranking);
    const auto rival = progress ? progress->rival : nullptr;
    // A rival without units counts as none, which makes findRival() ask for another.
    model()->rival = rival && !rival->rivals.empty() ? rival : nullptr;
    model()->playerPoints = progress ? progress->rankingPoints : 0;
    // Without points there is no position: rank 57 gives 0 with 0 points, but 57 with 10 points.
    model()->playerPosition = model()->playerPoints > 0 ? model()->rank : 0;
}

void VersusController::runSynchronousProcess(Callback<> success, Callback<>) {
    constexpr int ATTEMPTS = 3;
    // An event that is over needs no rival. The screen opens all the same, and onShown() tells the
    // player.
    if (isOver()) {
        updateModel();
        return success();
    }
    checkInternetConnection(guard(this, [this, success] { findRival(ATTEMPTS, success); }));
}

// Looks for a rival in the model and asks for one until it is there or the attempts are used up,
// then completes either way. Starting with 3, the calls with 3, 2 and 1 may send a request; the
// one with 0 only looks at the model.
void VersusController::findRival(int attempts, const Callback<>& complete) {
    updateModel();
    if (model()->rival || attempts == 0) return complete();
    // Serves success as well as a retry: the next call's updateModel() reads the new rival from
    // the saved game, and the search ends there.
    const Callback<> findAgain =
        guard(this, [this, attempts, complete] { findRival(attempts - 1, complete); });
    // Only CHANGED_ELSEWHERE_ERROR leads to another attempt. Other errors complete without a
    // rival, and that of an ended event is kept for isOver().
    const auto giveUp = guard(this, [=, this](const std::string& error) {
        _isRefused = error == ErrorCode::EVENT_HAS_ENDED;
        // Another device may have found one.
        error == GameManager::CHANGED_ELSEWHERE_ERROR ? findAgain() : complete();
    });
    getRival(findAgain, giveUp);
}

void VersusController::getRival(Callback<> onSuccess, Callback<std::string> onError) {
    gameManager().getPVPEventRival(model()->event->id, model()->event->ranking, std::move(onSuccess),
                                   std::move(onError));
}

void VersusController::initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) {
    const auto show = guard(this, [this, success] {
        success();
        onShown();
    });
    Screen::initialize(container, show, std::move(error));
}

void VersusController::onShown() {
    // Time also passes while the game rests.
    _endWatch = lattice::juggler().repeatCall(this, 1, [this] {
        if (isOver()) showExpired();
    });
    // Comes after the watch has been made, because showExpired() does nothing without one. It also
    // spares the player the wait for the first call of the timer.
    if (isOver()) showExpired();
    askForStanding();
    // With an ended event the lack of a rival is no connection error, and showExpired() has
    // already spoken.
    if (!model()->rival && !isOver())
        view()->showConectionErrorPopup([] {
            KXGEPopupManager::get().disposeAll();
            showScreen(ScreensIds::MAIN_MENU);
        });
}

void VersusController::askForStanding() {
    const std::string key = Constants::VERSUS_CACHE_KEY + model()->event->ranking;
    // The key contains the ranking, so events that share a ranking share the cached answer too.
    const Value known = CacheManager::instance().getCache(key, Constants::VERSUS_CACHE_TIME);
    if (!known.isNone()) return showStanding(known);
    getModel<KXGEKestrova>()->game()->getEventInfo(saveGame().id, "eventspvp", model()->event->id,
                                                   model()->event->ranking,
                                                   guard(this, [this, key](const Value& eventInfo) {
                                                       CacheManager::instance().setCache(key, eventInfo);
                                                       showStanding(eventInfo);
                                                   }));
}

void VersusController::showStanding(const Value& eventInfo) {
    // Stored before the update, since updateModel() derives the player's position from it.
    model()->rank = toInteger(toNumber(eventInfo["userRank"]));
    updateController();
}

void VersusController::onSkip() {
    updateModel();
    // Coins that equal the price are enough: 50 coins pay for a skip that costs 50.
    if (model()->costSkip > saveGame().basicCoins) return view()->showNoEnoughCoins();
    // The offer gets a function rather than an id: each call reads the rival that the saved game
    // holds at that moment, or gives an empty string without one.
    const auto rival = [ranking = model()->event->ranking] {
        const auto progress = saveGame().getEventProgressByRankingId(ranking);
        return progress && progress->rival ? progress->rival->rivalSavegameId : std::string();
    };
    changeRival(make<Offer>(rival));
}

// Takes the offer from outside, so that a retry from the error popup goes on with the same one.
void VersusController::changeRival(const OfferPtr& offer) {
    ask({.rule = [this](auto onSuccess, auto onError) { getRival(onSuccess, onError); },
         .offer = offer,
         .animation =
             [this](Callback<> complete) {
                 // The new rival has to be in the model before the view plays the change.
                 updateModel();
                 view()->playRivalChange(std::move(complete));
             },
         .refusals = {{ErrorCode::EVENT_HAS_ENDED, [this] { showExpired(); }},
                      {ErrorCode::NOT_COINS_ENOUGH, [this] { view()->showNoEnoughCoins(); }}},
         .onOtherRefusal =
             [this, offer] {
                 view()->showConectionErrorPopup(guard(this, [this, offer] { changeRival(offer); }));
             }});
}

void VersusController::onEngage() {
    if (!model()->rival) return;
    GameManager::Units rivals;
    for (const auto& unit : view()->shownRivals()) {
        rivals.push_back(healthyCopy(unit));
        // The suffix is the place in the list, counted from 1: two units with the id "a" become
        // "a1" and "a2".
        rivals.back()->id += std::to_string(rivals.size()); // the same hero may come twice
    }
    globalModel().setExtraParam(GP_ID_RIVALS, toValue(rivals));
    showScreen(ScreensIds::BY_GAME_TYPE[model()->event->gameType].selection);
}

// Builds a new unit from the template and carries over id, evolutions, experience and powers, but
// not the wounds. A ship is made as a ShipVO, and its crew goes through this same method one by
// one.
KXGEHeroVOPtr VersusController::healthyCopy(const KXGEHeroVOPtr& unit) {
    const auto ship = std::dynamic_pointer_cast<ShipVO>(unit);
    const auto shipCopy = ship ? make<ShipVO>(ship->getShipTemplate()) : nullptr;
    const KXGEHeroVOPtr copy =
        shipCopy ? shipCopy : getModel<HeroFactory>()->createFromTemplate(unit->heroTemplate());
    copy->id = unit->id;
    copy->setNumEvolutions(unit->numEvolutions());
    copy->setTotalXP(unit->totalXP());
    copy->setPowers([&](const KXGEPowerTemplate& power) {
        const auto learned = unit->getPowerById(power.id);
        // A power that the unit hasn't learned gets level 0.
        return learned ? learned->level : 0;
    });
    // Health is filled after the values above are in place, as its maximum may depend on them.
    copy->resetHP();
    if (!ship) return copy;
    shipCopy->items = ship->items;
    for (const auto& member : ship->crew)
        shipCopy->crew.push_back(healthyCopy(member));
    shipCopy->setCurrentShield(shipCopy->maxShield());
    return copy;
}

// Tells the player once, whether the timer, onShown() or a refused skip comes first: the first
// call empties _endWatch, and later ones return at once.
void VersusController::showExpired() {
    if (!_endWatch) return; // it is known
    lattice::juggler().remove(std::exchange(_endWatch, nullptr));
    BattleGate::showEventOver(*model()->event);
}
