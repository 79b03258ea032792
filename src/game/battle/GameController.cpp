/*
 * Runs a battle from its loading to its last turn, turning events of the board and the model into
 * steps of the view. A turn goes through one chain: its beginning, passive powers, the move, then
 * special gems, attacks, and at last the end of the battle, an extra move or the change of turn.
 * The steps wait for animations, so callbacks link them. Two flags raised by events, for
 * behaviours and for special gems, are read later in that chain, and a third keeps a finished
 * battle from taking new turns or input.
 */
#include "game/battle/GameController.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/Constants.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/gui/util/ActionQueue.h"
#include "kxengine/KXEventTypes.h"
#include "localization/Locale.h"

using namespace GlobalConstants;

namespace {

constexpr double POISON_SECONDS = 0.8;

}

GameController::GameController() {
    tag = Constants::TAG_FIGHT_SCREEN;
    hasHeader = hasBackBtn = false;
}

std::vector<std::string> GameController::tipsFor(int gameType) {
    return globalModel().getGameTypeTips(Locale::instance().language(),
                                         GAMES_TYPES_STRINGS[std::size_t(gameType)]);
}

void GameController::preinitialize(Callback<> success, Callback<> error) {
    // The synchronous tutorial plays without a match: the heroes are healed and startMatch() is
    // left out. Otherwise the order is health, base class, last result and then startMatch().
    const bool isGuided = !getModel<TutorialManager>()->isEndedSynchronousTutorial();
    const auto startMatch = [=] { isGuided ? success() : gameManager().startMatch(success, error); };
    const Callback<> prepare = guard(this, [=, this] {
        BaseScreenControler::preinitialize(guard(this, [this, startMatch] { tellLastResult(startMatch); }),
                                           error);
    });
    // Talks begin with the health that there is now.
    if (!isGuided) return gameManager().updateAllHeroesHealth(prepare, error);
    gameManager().healEverybody();
    prepare();
}

/// This battle is going to take its place on record.
void GameController::tellLastResult(const Callback<>& next) {
    // A failure doesn't reach the caller. The popup gets this same step to run again, and next is
    // handed on unchanged for when the result has been told.
    const auto retry = guard(this, [this, next] { tellLastResult(next); });
    gameManager().tellResult(next,
                             guard(this, [retry](const std::string&) { ConnectionErrorPopup::open(retry); }));
}

void GameController::initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) {
    const auto begin = guard(this, [this, success] {
        success();
        // Input stays closed through the intro and the passive powers of all heroes, until
        // onMoveEnabled() opens it.
        letPlayerAct(false);
        _repeatCall = lattice::juggler().repeatCall(view().get(), 1,
                                                    [this] { gameModel()->incrementSecondsCounter(); });
        gameView().playIntro(guard(
            this, [this] { launchPassivePowers(gameModel()->getAllHeros(), [this] { beginMove(); }); }));
    });
    BaseScreenControler::initialize(container, begin, error);
}

void GameController::initializeViewEvents() {
    BaseScreenControler::initializeViewEvents();
    // A swap closes input while the board works it out. A wrong swap opens it again by its own
    // event, a right one through MOVE_ENABLED.
    view()->addEventListener(KXEventTypes::GEMS_INTERCHANGED, this, [this] { letPlayerAct(false); });
    view()->addEventListener(KXEventTypes::GEMS_INTERCHANGED_WRONG, this, [this] { letPlayerAct(true); });
    view()->addEventListener(KXEventTypes::MOVE_ENABLED, this, &GameController::onMoveEnabled);
    view()->addEventListener(KXEventTypes::GEM_SELECTED, this, &GameController::onGemSelected);
    view()->addEventListener(KXEventTypes::GEM_SPECIAL_PRODUCED, this, &GameController::onSpecialProduced);
    view()->addEventListener(EVENT_POWER_TRIGGERED, this, &GameController::onPowerTriggered);
    view()->addEventListener(EVENT_FORCE_GAME_FINISHED, this, &GameController::onForceFinished);
}

void GameController::initializeModelEvents() {
    using namespace KXGEGameModelEvent;
    BaseScreenControler::initializeModelEvents();
    // Either can end the battle in the middle of a turn, so the result is settled here and doesn't
    // wait for onTurnFinished().
    for (const char* applied : {POWER_APPLIED, COUNTER_APPLIED})
        model()->addEventListener(applied, this, [this] {
            if (kxEngine()->isFinished()) settleResult();
        });
    model()->addEventListener(HERO_PARALYZED, this, &GameController::onHeroParalyzed);
    model()->addEventListener(HERO_UNPARALYZED, this, &GameController::onHeroUnParalyzed);
    model()->addEventListener(HERO_BEHAVIOR_LAUNCHED, this, &GameController::onHeroBehaviorLaunched);
    model()->addEventListener(HERO_BEHAVIOR_FINISHED, this, &GameController::onHeroBehaviorFinished);
}

void GameController::initModelWithGlobalParams() {
    GameModel& game = *gameModel();
    GameRecord& record = *game.record;
    const SelectedBattle battle = globalModel().selectedBattle();
    record.gameMode = battle.mode;
    record.idCampaignSelected = battle.campaign;
    record.idActSelected = battle.act;
    record.idChapterSelected = battle.chapter;
    record.idEventSelected = battle.event;
    game.generation = battle.generation;
    game.showButtonLeave = getModel<TutorialManager>()->isEndedSynchronousTutorial();

    // Only a VS battle takes its rival and the points to win from the event's progress. The
    // progress or its rival may be missing, and then the model keeps the values it had.
    if (record.gameMode == GAME_MODE_VS)
        if (const auto progress = saveGame().getEventProgressById(record.idEventSelected)) {
            game.numRivals = progress->numRivals;
            if (progress->rival) {
                game.rivalName = progress->rival->rivalUser;
                record.pointsToWin = toInteger(progress->rival->pointsToWin);
            }
        }
    game.updateDificultyAI();
    BaseScreenControler::initModelWithGlobalParams();
}

void GameController::runSynchronousProcess(Callback<> success, Callback<>) {
    gameModel()->record->userHeroes = gameModel()->game()->userHeroes;
    statsManager().startGame(gameModel()->record);
    success();
}

void GameController::letPlayerAct(bool isAllowed) {
    // A finished battle can't be opened again, even if MOVE_ENABLED arrives late.
    _mayPlayerAct = isAllowed && !_isGameFinished;
    _mayPlayerAct ? gameView().enableInteraction() : gameView().disableInteraction();
}

void GameController::onMoveEnabled() {
    letPlayerAct(true);
}

void GameController::onTurnChanged() {
    if (!_isGameFinished) BaseScreenControler::onTurnChanged();
}

/// Life tokens and poison are seen before powers begin, which hold the cards still.
void GameController::beginTurn(Callback<> onComplete) {
    view()->updateUI();
    // Cleared before the base class begins the turn, since HERO_BEHAVIOR_LAUNCHED may set it
    // during that step. If it is set, the turn goes on 0.8 s later, which leaves time to see the
    // effect.
    _hasPoisonActed = false;
    BaseScreenControler::beginTurn(guard(this, [this, onComplete] {
        _hasPoisonActed ? callLater(POISON_SECONDS, [onComplete] { onComplete(); }) : onComplete();
    }));
}

void GameController::startMove() {
    // Only living heroes of the side whose turn it is launch powers here, while initialize() asks
    // the heroes of both sides once at the start.
    const auto heroes = GameModel::getHeroesAlive(gameModel()->game()->getHeroesByTurn(turn()));
    launchPassivePowers(heroes, [this] { beginMove(); });
}

void GameController::beginMove() {
    updateController(); // poison and tokens change who attacks with which gems
    moveIfAble();
}

void GameController::onTurnFinished() {
    if (_isGameFinished) return;
    // The result is settled before the animations, but onGameFinished() waits until they are over.
    if (kxEngine()->isFinished()) settleResult();
    KXGEPopupManager::get().disposeAll();
    const int player = turn();
    if (player == KXPlayer::USER) ++gameModel()->record->turnUserCounter;
    letPlayerAct(false);
    // The order is that of the fight: attack gems of the side that moved, defence gems of the
    // other side, then the attacks.
    const auto queue = make<ActionQueue>();
    queue->addAction(guard(this, [this, player](Callback<> next) {
        gameView().showAnimSpecialGems(ClassRecord::of<KXGEAttackModifier>(), player, next);
    }));
    queue->addAction(guard(this, [this, player](Callback<> next) {
        gameView().showAnimSpecialGems(ClassRecord::of<KXGEDefenseModifier>(), 1 - player, next);
    }));
    queue->addAction(guard(this, [this](Callback<> next) { resolveAttacks(next); }));
    // The end of the battle is asked for first, so a special gem earns nothing then. exchange()
    // clears the flag as it reads it, so the extra move doesn't repeat itself.
    queue->execute(guard(this, [this] {
        if (kxEngine()->isFinished())
            onGameFinished();
        else if (std::exchange(_hasGenerateSpecialGemInTurn, false))
            makeExtraMove();
        else
            showIndicators(guard(this, [this] { endTurn(); }));
    }));
}

void GameController::showIndicators(Callback<> onComplete) {
    const bool isUser = turn() == KXPlayer::USER;
    // The turn has not changed yet. The marker of the side that moved goes out, the other's comes
    // in, and only then does endTurn() run.
    gameView().hidePlayerIndicator(isUser, guard(this, [this, isUser, onComplete] {
                                       gameView().showPlayerIndicator(!isUser, onComplete);
                                   }));
}

/// The turn ends without changing: what tokens are worth and whom the confused hit stays.
void GameController::makeExtraMove() {
    // This can decide the battle or change who is able to act, hence the update and the check
    // below.
    gameModel()->evaluateEndTurn(kxEngine()->gems());
    gameView().showAnimSpecialGems(ClassRecord::of<KXGELifeModifier>(), turn(), {});
    updateController(); // somebody may be able to act again
    if (kxEngine()->isFinished()) return onGameFinished();
    const Callback<> move = guard(this, [this] { moveIfAble(); });
    turn() == KXPlayer::USER ? gameView().showPlayerIndicator(true, move) : move();
}

void GameController::endTurn() {
    // Kept to see below whether the base class has already passed the turn on.
    const int player = turn();
    BaseScreenControler::endTurn();
    const bool isShown = gameView().showAnimSpecialGems(ClassRecord::of<KXGELifeModifier>(), turn(), {});
    // While the rival's power is being shown, nobody's health may run ahead of it.
    if (isShown && turn() == player) view()->updateUI();
}

void GameController::skipTurn() {
    callLater(getChangeTurnDelay(), [this] { kxEngine()->skipTurn(); });
}

void GameController::resolveAttacks(Callback<> onComplete) {
    // A copy of the list, so the reset that follows doesn't empty what is about to be played.
    const auto attacks = gameModel()->getGroupedAttacksInTurn();
    gameModel()->resetGroupedAttacks();
    playAttacks(attacks, guard(this, [this, onComplete] { onResolveAttacksComplete(onComplete); }));
}

void GameController::playAttacks(const std::vector<AttackVOPtr>& attacks, Callback<> onComplete) {
    const auto queue = make<ActionQueue>();
    for (const AttackVOPtr& attack : attacks)
        queue->addAction(guard(this, [this, attack](Callback<> next) { resolveAttack(attack, next); }));
    queue->execute(std::move(onComplete));
}

void GameController::resolveAttack(const AttackVOPtr& attack, Callback<> onComplete) {
    if (attack->metaType == AttackVO::META_TYPE_INCREASE_SHIELD)
        gameView().showShieldRegeneration(attack, std::move(onComplete));
    else
        gameView().showAttack(attack->heroEffectApplied, std::move(onComplete));
}

void GameController::onResolveAttacksComplete(Callback<> onComplete) {
    // The view is brought up to date once, after the last attack has been shown.
    view()->updateUI();
    onComplete();
}

void GameController::onSpecialProduced(Event& event) {
    // Gathered with |=, so another kind of gem produced later doesn't clear the flag. Several
    // special gems in one turn still give one extra move.
    _hasGenerateSpecialGemInTurn |= toInteger(event.data) == KXGEGem::META_TYPE_SPECIAL;
}

void GameController::onGemSelected(Event& event) {
    if (!kxEngine()->fluxEnabled()) return; // it is picked for a power
    const auto gem = event.data.object<KXGEGem>();
    gameView().showPopupGemSelected(gem, heroFor(gem->type()));
}

KXGEHeroVOPtr GameController::heroFor(const std::string& gem) const {
    // Asks among the user's heroes, whoever's turn it is.
    return gameModel()->heroAttackingForGemTypeAndGroup(gem, gameModel()->game()->userHeroes);
}

void GameController::onHeroParalyzed(Event& event) {
    gameView().showHeroParalized(event.data.object<KXGEHeroVO>());
}

void GameController::onHeroUnParalyzed(Event& event) {
    gameView().showHeroUnParalized(event.data.object<KXGEHeroVO>());
}

void GameController::onHeroBehaviorLaunched(Event& event) {
    // beginTurn() reads this to decide whether to wait. Any behaviour launched sets it, whatever
    // its kind.
    _hasPoisonActed = true;
    gameView().showBehaviorLaunched(event.data.at(0).object<KXGEHeroVO>(),
                                    event.data.at(1).object<KXGEHeroBehavior>());
}

void GameController::onHeroBehaviorFinished(Event& event) {
    gameView().showBehaviorFinished(event.data.at(0).object<KXGEHeroVO>(),
                                    event.data.at(1).object<KXGEHeroBehavior>());
}
