/*
 * Runs a battle between units made on the spot: the fake match goes to the model, powers launched
 * in the view are applied by the model, and their effects come back to be shown. A power tapped in
 * the view leaves the turn where it is, while one the rival launches by itself passes the turn on.
 * Once the battle is finished, the turn steps handled here do nothing more.
 */
#include "game/battle/mockups/MockupGameController.h"

#include "game/catalogue/Constants.h"
#include "game/rules/lookups.h"

MockupGameController::MockupGameController() {
    tag = Constants::TAG_FIGHT_SCREEN;
    hasHeader = hasFooter = hasBackBtn = false;
}

void MockupGameController::initializeViewEvents() {
    ScreenControllerMVC::initializeViewEvents();
    view()->addEventListener(MockupGameView::EVENT_POWER_TRIGGERED, this,
                             &MockupGameController::onPowerTriggered);
}

void MockupGameController::initModelWithTemplateModel() {
    gameModel()->initGame(loadFakeMatchData());
}

void MockupGameController::learnPowers(KXGEHeroVO& unit, const std::vector<std::string>& powerIds) {
    for (const std::string& id : powerIds) {
        const auto power = templates().getPowerTeamplateByID(id);
        if (!power) throw Error("There is no power " + id);
        // Powers keep the order of the ids. When an id is missing, those before it have already
        // been learned by the time the error is thrown.
        unit.powers.push_back(make<KXGEPowerVO>(power, 1));
    }
}

void MockupGameController::onTurnChanged() {
    if (!_isFinished) ScreenControllerMVC::onTurnChanged();
}

/// Also before a power with which the rival begins.
void MockupGameController::beginTurn(Callback<> onComplete) {
    mockupView().changeTurns(turn() == KXPlayer::USER);
    ScreenControllerMVC::beginTurn(std::move(onComplete));
}

void MockupGameController::onTurnFinished() {
    if (_isFinished) return;
    ScreenControllerMVC::onTurnFinished();
    // Comes last because a derived controller may have changed the units first, as the starship
    // battle does with its shields.
    view()->updateUI();
}

/// Whether the energy lasts isn't asked: what a power does is to be seen at any time.
void MockupGameController::onPowerTriggered(Event& event) {
    const auto launched = event.data.object<HeroPowerDAO>();
    // The view creates its engine a second after the rest, so a power can be tapped while there is
    // none yet.
    if (_isFinished || !kxEngine()) return;
    // Set only for the length of the call: onPowerApplied finds it true just when it runs inside
    // applyPowerEffect, and then doesn't change the turn.
    _isTapped = true;
    gameModel()->applyPowerEffect(launched->heroId, launched->power,
                                  launched->isRival ? KXPlayer::RIVAL : KXPlayer::USER, kxEngine());
    _isTapped = false;
}

/// The board stays as it is. A power that the rival launches by itself is its move.
void MockupGameController::onPowerApplied(Event& event) {
    const auto power = event.data.object<KXGEPowerEffectResponse>();
    for (const auto& effect : power->heroesAffectedApplied())
        mockupView().showAttack(*effect);
    mockupView().showPowerAnimation();
    view()->updateUI();
    // The end is checked before the turn, so a rival's power that decides the battle doesn't hand
    // the move on.
    if (kxEngine()->isFinished())
        onGameFinished();
    else if (!_isTapped)
        changeTurn();
}

void MockupGameController::onGameFinished() {
    // The exchange returns the old value, so a second call finds true and opens no second rewards
    // screen.
    if (!std::exchange(_isFinished, true)) mockupView().showRewards();
}
