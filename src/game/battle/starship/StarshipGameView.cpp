/*
 * Builds the screen of the ships' battle and leads each request to the right side. Both player
 * views lie in one battle container, under a layer for effects; each ship gets the other as its
 * target. The side is found from a hero or from a flag that is true for the player. Animations
 * take a callback, and the bars of an attack change only when its callback comes. The intro, the
 * flying gems and the finish hold the game up until their parts are done or their delays are over.
 */
#include "game/battle/starship/StarshipGameView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/Prism3DManager.h"
#include "game/battle/BoardAnimations.h"
#include "game/battle/starship/StarshipTests.h"
#include "game/battle/starship/StarshipTurnIndicator.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/popups/battle/PopupGameStarshipInfo.h"
#include "kxengine/KXPlay.h"
#include "platform/core/AllDone.h"
#include "platform/runtime/Application.h"

namespace {

constexpr double ENGINE_VERTICAL_MARGIN_STARSHIP = 28; // of the scene, over the board's picture
constexpr double TALL_STAGE = 1136, SHORT_STAGE_SHIFT = 2.0 / 3, TALL_STAGE_SHIFT = 1.0 / 3;
constexpr double INDICATOR_LIFT = 10, SHIP_POPUP_Y = 80;
constexpr double ENTRY_DELAY = 0.25, EXPLOSION_DELAY = 0.1, DELAY_SHOW_FINISH_MESSAGE = 1; // seconds
constexpr int SHIELD_REGENERATION_HIGH_NUM_GEM = 4;

/// What lies behind all screens. Here space and board cover it.
void showBackground(bool isVisible) {
    // The picture is held weakly; if it is gone, there is nothing to show or hide.
    if (const auto picture = Prism3DManager::instance().background.lock()) picture->setVisible(isVisible);
}

constexpr auto USER_ANIMATIONS = "_st_u_sc", RIVAL_ANIMATIONS = "_st_r_sc";

}

KXGEScreenView::Paths StarshipGameView::getApplicationAssetsPaths() const {
    Paths paths = {"assets/game_starship"};
    for (const Paths& more :
         {VXAssetsManager::getAssetsPathsForStarshipGame(), GameView::getApplicationAssetsPaths(),
          VXAssetsManager::getCommonEffectAssets()})
        std::ranges::copy(more, std::back_inserter(paths));
    return paths;
}

// Needs a game with a ship on both sides, as it takes the front of both lists. A player's ship of
// template "s1" adds "s1_st_u_sc", "s1_st_u_sc_u_sh" and "s1_st_u_sc_r_sh".
std::vector<TimelineDao> StarshipGameView::getTimelinesAssetsKey() const {
    auto timelines = GameView::getTimelinesAssetsKey();
    const auto& game = *gameModel().game();
    for (const auto& [ship, ending] : {std::pair(game.userHeroes.front(), USER_ANIMATIONS),
                                       std::pair(game.rivalHeroes.front(), RIVAL_ANIMATIONS)})
        for (const char* part : {"", "_u_sh", "_r_sh"})
            timelines.push_back({.id = ship->templateID() + ending + part});
    const auto addFrom = [&](const char* folder, std::initializer_list<const char*> ids) {
        for (const char* id : ids)
            timelines.push_back({.id = id, .file = runtime::File(folder).resolve(id)});
    };
    addFrom("assets/game_starship_effects", {"shield", "shield_impact", "nebulosa"});
    addFrom(ScreenAssets::COMMON_GAME_EFFECTS_PATH, {"sort_panel", "teletransport_gems"});
    return timelines;
}

void StarshipGameView::initializeView() {
    // Puts the lower edge of space 28 below the top of the board: with the board at 500, space
    // ends at 528, however high it is.
    const double top = boardTop() + ENGINE_VERTICAL_MARGIN_STARSHIP - SpaceScene::SPACE_HEIGHT;
    _scene = make<SpaceScene>(_assetManager, _timelineManager, top);
    const auto& game = gameModel().game();
    _userPlayerView = make<StarshipPlayerView>(_scene, game, KXPlayer::USER);
    _rivalPlayerView = make<StarshipPlayerView>(_scene, game, KXPlayer::RIVAL);
    // Only now do both ships exist. They hold each other weakly, so neither keeps the other alive.
    _userPlayerView->shipView()->setTarget(_rivalPlayerView->shipView());
    _rivalPlayerView->shipView()->setTarget(_userPlayerView->shipView());

    // A stage of 1000 lacks 136, which gives a shift of 90 when there is no room above. A stage of
    // 1136 or more lacks nothing, and 100 of room above then gives -33.
    const double lacking = std::max(0.0, TALL_STAGE - stageHeight());
    const double shift =
        std::floor(lacking * SHORT_STAGE_SHIFT) - std::floor(_scene->roomAbove() * TALL_STAGE_SHIFT);
    for (const auto& player : {_userPlayerView, _rivalPlayerView}) {
        player->updateYPos(shift);
        // A plain pointer, because the listener belongs to the player view itself: a shared one
        // would keep the view alive for good.
        player->addEventListener("triggered", this,
                                 [this, player = player.get()] { showShipInfo(player->shipVO()); });
        player->setY(top);
        _scene->battleContainer->addChild(player);
    }
    const auto divide = make<lattice::Sprite>();
    divide->setY(top);
    // It lies over both ships and would otherwise catch touches meant for them.
    divide->setTouchable(false);
    _scene->addPicture(*divide, "line_red_blue", _scene->bandsOfDivide());
    _scene->battleContainer->addChild(divide);
    _scene->overlayFullFXLayer->setY(top);
    addChild(_scene->battleContainer);
    addChild(_scene->overlayFullFXLayer);

    _board->setBlendMode(lattice::BlendMode::NONE); // it has no holes
    GameView::initializeView();                     // the pause button, above the ships
    _turnIndicator = make<StarshipTurnIndicator>(_assetManager);
    _turnIndicator->setY(roomAboveBoard() - INDICATOR_LIFT);
    addChild(_turnIndicator);
    if (runtime::Application::current().options().isDebugger) addChild(make<StarshipTests>(*this));
}

void StarshipGameView::updateUI() {
    GameView::updateUI();
    _userPlayerView->updateUI();
    _rivalPlayerView->updateUI();
}

void StarshipGameView::onDispose() {
    GameView::onDispose();
    // Undoes what playIntro() hid, as the other screens need the picture again.
    showBackground(true);
}

void StarshipGameView::playIntro(Callback<> onComplete) {
    showBackground(false);
    // The board stays hidden until its gems begin to fall, after the entry delay.
    _kxEngine->setVisible(false);
    if (const auto sounds = findModel<KXGESoundManager>())
        sounds->playMusic(SoundNames::MUSIC_TRACK_BATTLE_STARSHIP);
    lattice::juggler().delayCall(this, ENTRY_DELAY, [this, onComplete] {
        _kxEngine->setVisible(true);
        KXGESoundManager::playEffect("sfx_vxkx_panel_gems_fillpanel");
        // The empty callback means that nobody waits for the gems; the intro ends when the ships
        // have arrived.
        BoardAnimations::randomFall(*_kxEngine, 0, {});
        bringShips(guard(this, [this, onComplete] {
            onCompleteIntroAnimations();
            onComplete();
        }));
    });
}

/// One after the other, then both to their places.
void StarshipGameView::bringShips(Callback<> onComplete) {
    const auto& user = _userPlayerView->shipView();
    const auto& rival = _rivalPlayerView->shipView();
    // Copying the two references copies the shared pointers behind them, so both ships live as
    // long as these callbacks do.
    user->showIntroAnimation(guard(this, [=] {
        rival->showIntroAnimation([=] {
            // Both second halves run at the same time, and onComplete follows the slower one.
            // close() comes after both parts have been announced.
            AllDone arrived(onComplete);
            user->showIntroAnimationEnds(arrived.expect());
            rival->showIntroAnimationEnds(arrived.expect());
            arrived.close();
        });
    }));
}

void StarshipGameView::onCompleteIntroAnimations() {
    // Nobody waits for the indicator, so the game may go on while it is still being shown.
    showPlayerIndicator(true, {});
}

void StarshipGameView::showPlayerIndicator(bool isUser, Callback<> onComplete) {
    KXGESoundManager::playEffect("sfx_vxkx_turn_indicator_display");
    GameView::showPlayerIndicator(isUser, std::move(onComplete));
}

const StarshipPlayerViewPtr& StarshipGameView::sideOf(const KXGEHeroVOPtr& hero) const {
    return side(!gameModel().game()->isHeroRival(hero));
}

void StarshipGameView::showAttack(const KXEGHeroEffectAppliedPtr& effect, Callback<> onComplete) {
    // Without any change there is no shot, but the caller still has to go on.
    if (effect->hpVariation == 0 && effect->shieldVariation == 0) return onComplete();
    const StarshipPlayerViewPtr target = sideOf(effect->hero);
    // The ship that fires is the one opposite the hero that is hit. The bars move by the
    // variation, while updateHeroHPs() and updateHeroShieldBar() set a value.
    side(!target->isHero())->shipView()->showAttack(effect, guard(this, [target, effect, onComplete] {
                                                        target->updateHeroHPsByVariation(effect->hpVariation);
                                                        target->updateShieldByVariation(
                                                            effect->shieldVariation);
                                                        onComplete();
                                                    }));
}

void StarshipGameView::showShieldRegeneration(const AttackVOPtr& attack, Callback<> onComplete) {
    const auto& attacker = side(gameModel().turn() == KXPlayer::USER);
    // Three gems show only the number, four or more also the recharge. The callback hangs on the
    // number; the recharge isn't waited for.
    if (attack->numGems >= SHIELD_REGENERATION_HIGH_NUM_GEM)
        attacker->shipView()->setStatus(StarShip::SHIP_STATUS_RECHARGE);
    attacker->showShieldVariation(attack->shieldVariation, std::move(onComplete));
}

void StarshipGameView::showHeroParalized(const KXGEHeroVOPtr& hero) {
    if (hero->isParalized()) sideOf(hero)->shipView()->setStatus(StarShip::SHIP_STATUS_PARALYZED);
}

void StarshipGameView::showHeroUnParalized(const KXGEHeroVOPtr& hero) {
    sideOf(hero)->shipView()->setStatus(StarShip::SHIP_STATUS_UNPARALYZED);
}

void StarshipGameView::showPowerAnimation(const KXGEPowerVOPtr& power, bool isHero, Callback<> onComplete) {
    // The side is passed on inverted. The disabler goes only after onComplete() has returned, so
    // what that starts at once begins with the disabler still in place.
    playPowerAnimation(power, !isHero, guard(this, [this, onComplete] {
                           onComplete();
                           hideDisabler();
                       }));
}

void StarshipGameView::updateEnergyAfterApplyPower(const std::string&, const std::string& powerId,
                                                   bool isHero) {
    side(isHero)->updateEnergyAfterApplyPower(powerId);
}

void StarshipGameView::showShieldRegenerationEffect(bool isHero, Callback<> onComplete) {
    side(isHero)->shipView()->showShieldRecharge(std::move(onComplete));
}

void StarshipGameView::showPowerAnimationFake(bool isHero, const KXEGHeroEffectAppliedPtr& effect,
                                              Callback<> onComplete) {
    side(isHero)->shipView()->showFakePowerAttack(effect, std::move(onComplete));
}

void StarshipGameView::showPowerImpactAnimation(bool isHero, const KXEGHeroEffectAppliedPtr& effect,
                                                Callback<> onComplete) {
    side(isHero)->shipView()->showImpactPowerResponse(effect, std::move(onComplete));
}

bool StarshipGameView::hasPowerAnimation(const KXGEPowerVO& power) const {
    // A power counts as animated when there is a timeline with the id of its template. The
    // controller chooses between a fake attack and a mere impact by this.
    return _timelineManager->hasAnimation(power.templateID());
}

void StarshipGameView::updateHeroHPs(const KXGEHeroVOPtr& hero, int value) {
    sideOf(hero)->updateHeroHPs(value);
}

void StarshipGameView::updateHeroShieldBar(const KXGEHeroVOPtr& hero, int value) {
    sideOf(hero)->updateShield(value);
}

// Has to undo exactly what disableInteraction() does: the container for touches on both ships, and
// the player's powers apart from it.
void StarshipGameView::enableInteraction() {
    GameView::enableInteraction();
    _scene->battleContainer->setTouchable(true); // both ships
    _userPlayerView->powersView()->enablePowers();
}

void StarshipGameView::disableInteraction() {
    GameView::disableInteraction();
    _scene->battleContainer->setTouchable(false);
    _userPlayerView->powersView()->disablePowers();
}

void StarshipGameView::showDisabler() {
    // Covers only the board at the bottom: with a stage of 960 and a grid of 640 it begins at 320
    // and leaves the ships free.
    const double height = KXGlobalModel::instance().gridSize.y;
    showDisablerWithSize({0, stageHeight() - height, stageWidth(), height});
}

/// The gems that charge the player's powers fly to their meters.
void StarshipGameView::onKXEngineGemMatched(Event& event) {
    GameView::onKXEngineGemMatched(event);
    // The base class has handled the match for either side; only the player's gems fly.
    if (_kxEngine->turn() != KXPlayer::USER) return;
    // The match must generate PA, and a power of its type must have a level above 0 and not be
    // passive. Otherwise its gems have no meter to fly to.
    const auto chargesPower = [this](const KXMatchPtr& match) {
        const auto isCharged = [&](const KXGEPowerVOPtr& power) {
            return power->type() == match->type && power->level > 0 &&
                   power->powerTemplate()->powerType != KXGEPowerTemplate::PASSIVE;
        };
        return match->generatePA && std::ranges::any_of(_userPlayerView->shipVO()->powers, isCharged);
    };
    const KXMatches charging = filtered(event.data.object<KXPlay>()->allMatches(), chargesPower);
    if (charging.empty()) return; // gems of the match before may still be on their way
    // The meters change once, when the last gem has landed, not with each gem.
    AllDone landed(guard(this, [this] { _userPlayerView->updatePowers(); }));
    for (const KXMatchPtr& match : charging) {
        KXGESoundManager::playEffect("sube_poder_gema");
        const Point meter = _userPlayerView->getPowerCoordinates(match->type);
        // Each cell announces one landing: a match of 3 and one of 4 make 7 to wait for.
        for (const Cell cell : match->positions())
            animateGem(cell, meter, match->type, landed.expect());
    }
    // Only after both loops, when all landings have been announced.
    landed.close();
}

void StarshipGameView::showFinish(bool userWin, Callback<> onComplete) {
    lattice::juggler().delayCall(this, EXPLOSION_DELAY, [this, userWin] {
        // The loser is the player's side when the player hasn't won.
        const auto& loser = side(!userWin);
        loser->shipView()->setStatus(StarShip::SHIP_STATUS_EXPLOSION);
        loser->updateHeroHPs(0); // also of who has left
        loser->updateShield(0);
    });
    // Both delays count from now: the ship explodes after 0.1 s and the message comes after 1.1 s.
    // The base class has to be named, or the call would come back to this method and repeat
    // without end.
    lattice::juggler().delayCall(this, EXPLOSION_DELAY + DELAY_SHOW_FINISH_MESSAGE,
                                 [this, userWin, onComplete] { GameView::showFinish(userWin, onComplete); });
}

std::string StarshipGameView::getScreenIdLosePage() const {
    return ScreensIds::LOSE_STARSHIP;
}

// Opens for a touch on either player view, but not while disableInteraction() keeps the container
// that holds them from being touched.
void StarshipGameView::showShipInfo(const ShipVOPtr& ship) {
    const auto popup = make<PopupGameStarshipInfo>(_assetManager, ship, gameModel().game());
    popup->positionOffsetY = SHIP_POPUP_Y;
    KXGEPopupManager::get().addPopUp(popup);
}
