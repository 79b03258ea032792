/*
 * Builds the battle screen around the match engine and turns engine events into sounds and popups.
 * initializeUIComponents() sets the order: the board comes first, because the later parts are
 * placed by its top edge. Turn indicators report through callbacks, which are also called when
 * there is nothing to show, so that the battle does not stall. At the end, gameEnds() covers the
 * screen with a transition and passes the model on to the next one.
 */
#include "game/battle/GameView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/battle/FinishGameMessage.h"
#include "game/battle/effects/AnimEffectEnergyModifier.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/EventType.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/effects/VXParticleSystem.h"
#include "game/gui/popups/PopupDoorsScreenTransition.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/gui/popups/battle/PopupGameDamage.h"
#include "game/gui/popups/battle/PopupGameSettings.h"
#include "game/rules/lookups.h"
#include "kxengine/KXEventTypes.h"
#include "localization/Locale.h"
#include "platform/lattice/Tap.h"

using namespace GlobalConstants;

namespace {

constexpr double PAUSE_Y = 7, PAUSE_POPUP_Y = 200, GEM_POPUP_Y = 80;
constexpr double BOARD_LIFT = 4; // the gems stand so much higher than the frame says
constexpr double DROP_SOUND_DELAY = 0.1;
constexpr std::size_t PARTICLES = 4096; // that a battle may show at once

// The order counts, as onKXEngineGemMatched() steps through it. getApplicationAssetsPaths() also
// builds file names from both lists, so each id here needs an mp3 of the same name among the
// common game sounds.
const std::vector<std::string> SFX_RESOLVE_MATCHES = {
    "sfx_vxkx_panel_match_combo_01", "sfx_vxkx_panel_match_combo_02", "sfx_vxkx_panel_match_combo_03",
    "sfx_vxkx_panel_match_combo_04", "sfx_vxkx_panel_match_combo_05", "sfx_vxkx_panel_match_combo_06",
    "sfx_vxkx_panel_match_combo_07", "sfx_vxkx_panel_match_combo_08"};

const std::vector<std::string> SOUNDS = {"sfx_vxkx_panel_gems_switch_ok",
                                         "sfx_vxkx_change_special_gem",
                                         "sfx_vxkx_panel_gems_switch_fail",
                                         "sfx_destroy_col_row",
                                         "sfx_match",
                                         "sfx_specialgem",
                                         "sfx_vxkx_turn_indicator_display",
                                         "sfx_vxkx_panel_gems_fillpanel",
                                         "sfx_vxkx_drop_new_gems",
                                         "sube_poder_gema",
                                         "sfx_vxkx_panel_scanner",
                                         "sfx_vxkx_panel_gem_counter_activate",
                                         "sfx_vxkx_panel_gem_counter_down",
                                         "sfx_vxkx_panel_gem_counter_explodes",
                                         "sfx_vxkx_ui_bar_fill_01",
                                         "sfx_vxkx_ui_bar_fill_02"};

}

void GameView::init() {
    BaseScreenView::init();
    lattice::ParticleSystem::setPoolCapacity(PARTICLES);
}

void GameView::onDispose() {
    BaseScreenView::onDispose();
    VXParticleSystem::disposeCache(); // of pictures that are gone with the battle
    lattice::ParticleSystem::setPoolCapacity(PARTICLES);
}

KXGEScreenView::Paths GameView::getApplicationAssetsPaths() const {
    Paths paths = VXAssetsManager::commonGame();
    for (const auto* sounds : {&SOUNDS, &SFX_RESOLVE_MATCHES})
        for (const std::string& id : *sounds)
            paths.push_back(VXAssetsManager::COMMON_GAME_SOUNDS_PATH + id + ".mp3");
    std::ranges::copy(VXAssetsManager::gameCommonsParticleAssets(), std::back_inserter(paths));
    return paths;
}

// Asks for one timeline per unit and power, under the template's id, by which playPowerAnimation()
// later looks it up. A power that two units share is listed twice.
std::vector<TimelineDao> GameView::getTimelinesAssetsKey() const {
    return mapped(gameModel().getAllPowersTemplatesID(), [](const std::string& id) {
        return TimelineDao{.id = id, .suffix = TimelineDao::POWER_SUFFIX};
    });
}

// The engine must come first: it creates _board, and boardTop() and roomAboveBoard() read that
// without a check. The callback goes to the engine's initialize() and is not called at the end of
// this method.
void GameView::initializeUIComponents(Callback<> complete) {
    initKXEngine(std::move(complete));
    initializeView();
    initializePlayers();
    initializeEnergyPanels();
}

void GameView::initKXEngine(Callback<> onFilled) {
    _board = addImage("board", 0, 0);
    // Centred and flush with the stage's bottom: a board 600 wide and 500 high on a stage of 640
    // by 960 stands at 20, 460.
    _board->setPosition((stageWidth() - _board->width()) / 2, stageHeight() - _board->height());
    // Set before the engine is made, so that it is in place for whatever reads it during
    // construction.
    KXGlobalModel::instance().gridPos = {_board->x(), _board->y() + ENGINE_VERTICAL_MARGIN};

    const auto engine = instanceGameEngine();
    // board() casts _kxEngine back to GameEngine without a check. That holds because
    // instanceGameEngine() can return nothing but a GameEngine or a class derived from it.
    _kxEngine = engine;
    engine->setAssetManager(_assetManager);
    engine->setY(engine->y() - BOARD_LIFT);
    // New gems come from behind the frame.
    const double half = engine->gemSize() / 2.0;
    // With gems of 60 the visible part starts at -30, -33: half a gem outside the engine's origin,
    // and 3 more at the top.
    engine->setClipRect(Rectangle{-half, -half - 3, _board->width(), _board->height()});
    engine->addEventListener(KXEventTypes::GEMS_MATCHED, this, &GameView::onKXEngineGemMatched);
    engine->addEventListener(KXEventTypes::GEM_SELECTED, this, &GameView::onGemSelected);
    // The popup follows the engine's selection: whatever makes the engine report a deselected gem
    // also closes it.
    engine->addEventListener(KXEventTypes::GEM_DESELECTED, this, &GameView::onPopupGemSelectedClosed);
    engine->addEventListener(KXEventTypes::GEMS_INTERCHANGED, this, &GameView::onGemsInterchanged);
    engine->addEventListener(KXEventTypes::GEMS_INTERCHANGED_WRONG, this,
                             [] { KXGESoundManager::playEffect("sfx_vxkx_panel_gems_switch_fail"); });
    // The listener outlives this pass of the loop, so it takes its own copy of the sound's name.
    for (const auto& [event, sound] : {std::pair(EventType::DESTROY_ROW_COLUM, "sfx_destroy_col_row"),
                                       std::pair(EventType::GENERATED_SPECIAL_GEM, "sfx_specialgem")})
        engine->addEventListener(event, this, [sound = sound] { KXGESoundManager::playEffect(sound); });
    addChild(engine);
    // Comes last, so that the listeners are in place before the engine starts to fill the board.
    engine->initialize(std::move(onFilled));
}

// A kind of battle that needs its own engine overrides this; initKXEngine() then wires it up in
// the same way.
std::shared_ptr<GameEngine> GameView::instanceGameEngine() {
    return make<GameEngine>(gameModel().mode.gameType);
}

double GameView::boardTop() const {
    return _board->y();
}

void GameView::initializeView() {
    _btnPause = make<lattice::Button>(texture("btn_pause"), "", texture("btn_pause_on"));
    _btnPause->setPosition((stageWidth() - _btnPause->width()) / 2, PAUSE_Y);
    _btnPause->addEventListener("triggered", this, &GameView::onPause);
    // The button is made in either case and only left off the stage during that tutorial, because
    // enableInteraction() and disableInteraction() use it without a check.
    if (getModel<TutorialManager>()->isEndedSynchronousTutorial()) addChild(_btnPause);
}

void GameView::initializeEnergyPanels() {
    // Both panels are centred in the room above the gems: with 300 of room, a panel 100 high
    // stands at y 100. Their names are constants of AnimEffectEnergyModifier, so they should be
    // changed only there.
    const auto createPanel = [this](int side, const char* name) {
        const auto panel = make<EnergyPanel>(_assetManager, gameModel().game(), GEMS_LABELS, side);
        panel->setName(name);
        panel->setY((roomAboveBoard() - panel->height()) / 2);
        addAbove(panel);
        return panel;
    };
    _userEnergyPanel = createPanel(EnergyPanel::LEFT, AnimEffectEnergyModifier::USER_ENERGY_PANEL);
    _rivalEnergyPanel = createPanel(EnergyPanel::RIGHT, AnimEffectEnergyModifier::RIVAL_ENERGY_PANEL);
    _energyPanelsSwipeGesture = make<lattice::Swipe>(
        shared(this), guard(this, [this](lattice::Swipe& swipe) { onEnergyPanelsSwipeGesture(swipe); }));

    const int gameType = gameModel().mode.gameType;
    const std::string& name = GAMES_TYPES_STRINGS[std::size_t(gameType)];
    // A player who has used the panels often enough in this type of game gets no hints.
    // _energyPanelIndicator then stays null, which is why its other uses test for it.
    if (clientData().getEnergyPanelNumExecute(name) >= ENERGYPANEL_MIN_USES) return;
    clientData().resetEnergyPanelShowed(name);
    _energyPanelIndicator = make<EnergyPanelIndicators>(_assetManager, gameType, boardTop());
    addChild(_energyPanelIndicator);
}

void GameView::updateUI() {
    updateEnergyPanels();
}

// A battle that overrides initializeEnergyPanels() may have no panels, hence the test.
void GameView::updateEnergyPanels() {
    for (const auto& panel : {_userEnergyPanel, _rivalEnergyPanel})
        if (panel) panel->updateUI();
}

// The counterpart of disableInteraction(): what one switches the other must switch too. The
// gesture may be missing, but the button and the engine must exist, so neither method may be
// called before the screen is built. mayPlayerAct() reads the engine's state that is set here.
void GameView::enableInteraction() {
    if (_energyPanelsSwipeGesture) _energyPanelsSwipeGesture->setEnabled(true);
    _btnPause->setTouchable(true);
    _kxEngine->setTouchable(true);
}

void GameView::disableInteraction() {
    if (_energyPanelsSwipeGesture) _energyPanelsSwipeGesture->setEnabled(false);
    _btnPause->setTouchable(false);
    _kxEngine->setTouchable(false);
}

void GameView::onEnergyPanelsSwipeGesture(lattice::Swipe& swipe) {
    clientData().addEnergyPanelExecution(GAMES_TYPES_STRINGS[std::size_t(gameModel().mode.gameType)]);
    if (_energyPanelIndicator) _energyPanelIndicator->usedPanelsLockIndicators = true;
    // A swipe that starts at the gems' height belongs to the board, and one without sideways
    // movement names no side. Otherwise a finger going from x 400 to 300 has offset -100 and opens
    // the rival's panel, and the opposite way opens the user's. Both panels exist here, as the
    // gesture is made right after them.
    if (swipe.start().y >= roomAboveBoard() || swipe.offset().x == 0) return;
    (swipe.offset().x < 0 ? _rivalEnergyPanel : _userEnergyPanel)->showAndHide();
}

// Without an indicator the callback runs at once, so the turn goes on. Only the user's turns are
// counted for the panel hints.
void GameView::showPlayerIndicator(bool isUser, Callback<> onComplete) {
    if (!_turnIndicator) return onComplete();
    if (!isUser) return _turnIndicator->showRivalTurn(std::move(onComplete));
    if (_energyPanelIndicator) _energyPanelIndicator->addUserTurn();
    _turnIndicator->showUserTurn(std::move(onComplete));
}

void GameView::hidePlayerIndicator(bool isUser, Callback<> onComplete) {
    if (!_turnIndicator) return onComplete();
    if (isUser)
        _turnIndicator->hideUserTurn(std::move(onComplete));
    else
        _turnIndicator->hideRivalTurn(std::move(onComplete));
}

void GameView::onGemsInterchanged(Event& event) {
    // The popup speaks of the gem as it was picked, so it goes before the swap is heard.
    onPopupGemSelectedClosed();
    bool isSpecial = false;
    event.data.forEach([&](const std::string&, const Value& gem) {
        // One special gem among those swapped is enough for the special sound.
        isSpecial |= gem.object<KXGEGem>()->metaType() == KXGEGem::META_TYPE_SPECIAL;
    });
    KXGESoundManager::playEffect(isSpecial ? "sfx_vxkx_change_special_gem" : "sfx_vxkx_panel_gems_switch_ok");
}

void GameView::onKXEngineGemMatched(Event&) {
    // Steps through the sounds in a ring: after index 7 comes (7 + 1) % 8 = 0.
    _matchSound = (_matchSound + 1) % SFX_RESOLVE_MATCHES.size();
    KXGESoundManager::playEffect(SFX_RESOLVE_MATCHES[_matchSound]);
    lattice::juggler().delayCall(this, DROP_SOUND_DELAY,
                                 [] { KXGESoundManager::playEffect("sfx_vxkx_drop_new_gems"); });
}

void GameView::showFinish(bool userWin, Callback<> onComplete) {
    addAbove(make<FinishGameMessage>(_assetManager, userWin, std::move(onComplete)));
}

void GameView::gameEnds(bool userWin) {
    // An open popup, such as the pause settings, would otherwise still stand when the doors close.
    KXGEPopupManager::get().removeCurrentPopUp();
    // The next screen is asked for only when the transition calls back. It receives the model
    // itself, so the battle's outcome can still be read there, and the loading display is asked
    // for only after a defeat.
    KXGEPopupManager::get().addPopUp(make<PopupDoorsScreenTransition>(guard(this, [this, userWin] {
        const auto bundle = make<ScreenBundleMVC>(userWin ? ScreensIds::REWARDS_GAME : getScreenIdLosePage());
        bundle->options = {.historyEnabled = false,
                           .extraParams =
                               std::make_shared<Table>(Table{{EXTRA_PARAM_RIVAL_NAME, gameModel().rivalName},
                                                             {EXTRA_PARAM_GAME_MODEL, model}}),
                           .showLoading = !userWin};
        showScreen(bundle);
    })));
}

// A kind of battle with another page for defeats overrides only this; gameEnds() stays the same.
std::string GameView::getScreenIdLosePage() const {
    return ScreensIds::LOSE_CHARACTERS;
}

void GameView::showPopupEventFinished() {
    showNotice({.message = translate("popup_event_finished"),
                .onDeclined = [] { getModel<ScreenManager>()->leaveEvent(); },
                .type = PopupInfo::TYPE_ERROR});
    // Asked for as soon as the notice is up, without waiting for the player to close it.
    getModel<SavegameModel>()->updateSavegame(); // the answer brings what the event pays
}

void GameView::showPopupResultRefused() {
    showNotice({.message = translate("popup_default_error_message"),
                .onDeclined =
                    [this] {
                        const auto bundle = make<ScreenBundleMVC>();
                        bundle->screenTag = Constants::TAG_FIGHT_SCREEN;
                        // The event bubbles, so a parent of this view can do the change of screen.
                        // The bundle names its target by tag alone.
                        dispatchEvent(EVENT_BACK_SCREEN, true, bundle);
                    },
                .type = PopupInfo::TYPE_ERROR});
}

void GameView::showPopupGemSelected(const KXGEGemPtr& gem, const KXGEHeroVOPtr& hero) {
    // The user's store for the colour of this gem, whichever unit the popup is about.
    const int energy = gameModel().game()->userEnergy[gem->type()];
    showGemPopup(make<PopupGameDamage>(_assetManager, hero, gem, energy), PopupGameDamage::WIDTH_POPUP);
}

void GameView::showGemPopup(const std::shared_ptr<PopupGame>& popup, double width) {
    // Closes the popup before it, so there is never more than one popup and one overlay to dispose
    // of.
    onPopupGemSelectedClosed();
    // Covers only the room above the gems, so the board stays free for the swap itself.
    _popupDamageOverlay = make<lattice::Quad>(stageWidth(), roomAboveBoard(), 0x000000, 0.3);
    make<lattice::Tap>(_popupDamageOverlay, guard(this, [this] { onGemPopupLeft(); }));
    addAbove(_popupDamageOverlay);
    _popupDamage = popup;
    _popupDamage->setPosition((stageWidth() - width) / 2, GEM_POPUP_Y);
    // Touches pass through the popup to the overlay, so a tap on it counts as a tap beside it.
    _popupDamage->setTouchable(false);
    addChild(_popupDamage);
}

void GameView::onGemPopupLeft() {
    // Does not close the popup itself. That is left to the GEM_DESELECTED listener, which keeps
    // the popup and the engine's selection in step.
    _kxEngine->deselectFirstGem();
}

void GameView::onPopupGemSelectedClosed() {
    // The member is emptied before the popup is disposed of, so a second call, even one made
    // during disposal, finds nothing to do.
    if (const auto popup = std::exchange(_popupDamage, nullptr)) popup->dispose();
    if (const auto cover = std::exchange(_popupDamageOverlay, nullptr)) cover->dispose();
}

void GameView::onPause() {
    const auto popup = make<PopupGameSettings>(_assetManager, shared(this), gameModel().showButtonLeave);
    popup->positionOffsetY = PAUSE_POPUP_Y;
    KXGEPopupManager::get().addPopUp(popup);
    statsManager().startPause();
}
