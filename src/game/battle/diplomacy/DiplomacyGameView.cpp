/*
 * Shows the talks as a 3D scene together with the 2D board. Loading goes from the common assets to
 * the heroes' faces and then to the scene, which prepareScene sets to the start of its entrance.
 * playIntro lets the gems fall and plays the entrance, and its end opens the cards to taps and
 * fades in the counter, the bar and the pause button. From then on matched gems fly to their
 * places in the scene, which shows the change of the score once they have arrived.
 */
#include "game/battle/diplomacy/DiplomacyGameView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/Prism3DManager.h"
#include "game/battle/BoardAnimations.h"
#include "game/battle/HeroFace.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/popups/battle/PopupGameCharacterDiplomacyInfo.h"
#include "game/gui/popups/battle/PopupGameGemInfoDiplomacy.h"
#include "platform/core/AllDone.h"
#include "platform/prism/Emitter.h"
#include "platform/tween/Tweening.h"

using prism::Scope;

namespace {

constexpr double WIDTH_COUNTER_VIEW = 206, COUNTER_X_ON_SHORT_STAGE = 50, PAUSE_MARGIN_X = 7,
                 HERO_POPUP_Y = 80;
constexpr double BOARD_DELAY = 0.25, PARTS_FADE = 0.4; // seconds

constexpr auto ENTRY_MESH = "neuronas_bg", GROUND_MESH = "neuronas_ground", PARTICLES = "Particles_neuronas";
// The frame numbers of the sounds and sparks below are frames of this range.
const prism::FrameRange ENTRANCE{"entrance_animation", 0, 236};

constexpr auto SOUND_ENTRY_1 = "sfx_vxkx_diplomacia_montaje_1";
// The first sound isn't here, as playEntrance starts it together with the animation.
constexpr std::pair<int, const char*> ENTRY_SOUNDS[] = {
    {68, "sfx_vxkx_diplomacia_montaje_2"},
    {103, "sfx_vxkx_diplomacia_montaje_3"},
    {159, "sfx_vxkx_diplomacia_montaje_4"},
    {206, "sfx_vxkx_diplomacia_montaje_5"},
};
// The particles run from frame 66 to 105. The entry at 1 makes sure that they are off at the
// start.
constexpr std::pair<int, bool> NEURONS[] = {{1, false}, {66, true}, {105, false}}; // whether they spark

const std::shared_ptr<prism::Scene>& scene() {
    return Prism3DManager::instance().scene();
}

void silence(const prism::EmitterPtr& emitter) {
    emitter->visible = false;
    emitter->stop();
}

}

KXGEScreenView::Paths DiplomacyGameView::getApplicationAssetsPaths() const {
    Paths paths = GameView::getApplicationAssetsPaths();
    for (const Paths& more : {VXAssetsManager::gemsAssetsPathsGeneric(), VXAssetsManager::gameCommonsAssets(),
                              Paths{"assets/game_diplomacy"}})
        std::ranges::copy(more, std::back_inserter(paths));
    return paths;
}

// The steps are written from last to first: loadScene is built here, but runs only after the base
// assets and the faces. The scene must come last, because prepareScene puts the faces on its
// materials.
void DiplomacyGameView::loadAssets(Callback<> success, Callback<> error) {
    const auto loadScene = guard(this, [this, success, error] {
        _loader = scene()->load("assets/scene.glb",
                                guard(this,
                                      [this, success] {
                                          prepareScene();
                                          success();
                                      }),
                                [error](const std::string& message) {
                                    trace(message);
                                    error();
                                });
    });
    GameView::loadAssets(guard(this, [this, loadScene] { loadFaces(loadScene); }), error);
}

// The library starts only when the faces of all heroes have been answered for, with a picture or
// without.
void DiplomacyGameView::loadFaces(Callback<> onLoaded) {
    _library3D = make<prism::TextureLibrary>();
    AllDone loaded(guard(this, [this, onLoaded] { _library3D->start(onLoaded); }));
    for (const auto& hero : gameModel().getAllHeros())
        loadHeroFace(hero->templateID(), [library = _library3D, id = hero->templateID(),
                                          end = loaded.expect()](const lattice::BitmapPtr& face) {
            // end is called without a face too, or the loading would wait for ever.
            if (face) library->addBitmap(face, id);
            end();
        });
    // No more faces are expected from here on, so the wait can come to its end.
    loaded.close();
}

/// It stands at its first frame, where nothing can be seen.
void DiplomacyGameView::prepareScene() {
    const auto& negotiation = scene();
    negotiation->stop(Scope::TREE);
    negotiation->camera = std::dynamic_pointer_cast<prism::Camera>(negotiation->find("Camera001"));
    negotiation->camera->setZ(negotiation->camera->z() - 1);
    // Takes the textures from _library3D, which loadFaces has filled by now.
    showFaces();
    // Emitters would otherwise be seen before the entrance calls for them.
    for (const prism::EmitterPtr& emitter : negotiation->emitters())
        silence(emitter);

    _scene3DView = make<Scene3DView>(negotiation, std::static_pointer_cast<DiplomacyGameModel>(model));
    // The label must be there before goTo here and play in playEntrance can name it.
    negotiation->addLabel(ENTRANCE);
    negotiation->goTo(ENTRANCE.name, Scope::TREE);
    const prism::NodePtr entry = negotiation->find(ENTRY_MESH);
    for (const auto& [frame, sound] : ENTRY_SOUNDS)
        entry->onFrame(
            frame, [sound = sound] { KXGESoundManager::playEffect(sound); }, true);
    const auto neurons = std::dynamic_pointer_cast<prism::Emitter>(negotiation->find(PARTICLES));
    for (const auto& [frame, isSparking] : NEURONS)
        entry->onFrame(
            frame,
            [neurons, isSparking = isSparking] {
                // Silenced in both cases, so that sparks begin from a stopped emitter.
                silence(neurons);
                if (!isSparking) return;
                neurons->visible = true;
                neurons->start();
            },
            true);
    // During the entrance the scene lies over the 2D layer; onEnterAnimationCompleteEvent moves it
    // behind.
    Prism3DManager::instance().setRenderState(Prism3DManager::RENDER_FRONT);
}

// The faces are found by the template ID under which loadFaces stored them.
void DiplomacyGameView::showFaces() const {
    const auto& game = *gameModel().game();
    for (const auto& [material, hero] :
         {std::pair("user2", game.userHeroes.front()), std::pair("rival", game.rivalHeroes.front())})
        scene()->material(material)->layer<prism::TextureLayer>(0)->texture =
            _library3D->item(hero->templateID());
}

void DiplomacyGameView::initializeView() {
    GameView::initializeView();
    _btnPause->setX(stageWidth() - _btnPause->width() - PAUSE_MARGIN_X);

    const bool isShort = Constants::heightLowerThanIphone6();
    // Has to come before drawGround, whose snapshot should show the scene as it is fitted here.
    if (isShort) fitSceneAboveBoard();
    drawGround();
    _counterView = make<CounterView>(_assetManager);
    _counterView->setX(isShort ? COUNTER_X_ON_SHORT_STAGE : (stageWidth() - WIDTH_COUNTER_VIEW) / 2);
    // The turns and limits come from startNegotiation, which the controller runs before the view
    // is built.
    const DiplomacyGameModel& rules = diplomacyGameModel();
    _counterView->setValue(rules.numTurns);
    addChild(_counterView);

    using Bar = DiplomacyProgressBar;
    _diplomacyProgressBar = make<Bar>(_assetManager, Bar::Side{rules.winMax, rules.winThreshold},
                                      Bar::Side{rules.loseMax, rules.loseThreshold});
    // Centred across the stage, with its middle on the upper edge of the board.
    _diplomacyProgressBar->setPosition((stageWidth() - Bar::PROGRESS_BAR_WIDTH) / 2,
                                       boardTop() - Bar::PROGRESS_BAR_HEIGHT / 2);
    addChild(_diplomacyProgressBar);
    // The alpha starts at 0 so that the tween after the entrance has something to fade in from.
    for (const auto& part : partsAfterEntrance()) {
        part->setVisible(false);
        part->setAlpha(0);
    }
}

/// The entrance covers the stage for most of its time; they would blink.
std::vector<lattice::DisplayObjectPtr> DiplomacyGameView::partsAfterEntrance() const {
    return {_btnPause, _counterView, _diplomacyProgressBar};
}

void DiplomacyGameView::fitSceneAboveBoard() const {
    const double scale = lattice::Layer::current()->contentScaleFactor();
    const Rectangle& whole = scene()->viewport;
    // The viewport is in pixels, the room in points. Rounding up leaves no open line above the
    // board: 200.3 points at scale 2 give 400.6, so 401 pixels.
    scene()->camera->viewport = Rectangle{0, 0, whole.width, std::ceil(roomAboveBoard() * scale)};
    // Replaces the step back that prepareScene gave the camera.
    scene()->camera->setZ(0);
}

/// The scene's own ground would cover the board while the scene lies over it. Until then its picture fills
/// the place.
void DiplomacyGameView::drawGround() {
    // Both meshes are brought to full size just for the snapshot; goTo then takes the scene back
    // to its first frame.
    for (const char* name : {ENTRY_MESH, GROUND_MESH})
        scene()->find(name)->setScale(1);
    _groundPicture = scene()->snapshot();
    scene()->goTo(ENTRANCE.name, Scope::TREE);
    _ground = make<lattice::Image>(_groundPicture);
    _ground->setTouchable(false);
    // Index 0 puts it below all other children, the board included.
    addChildAt(_ground, 0);
}

// Called at the end of the entrance and again on disposal. The exchange leaves null behind, so the
// second call does nothing. The image goes before the texture it draws.
void DiplomacyGameView::removeGround() {
    if (const auto picture = std::exchange(_ground, nullptr)) picture->dispose();
    if (const auto texture = std::exchange(_groundPicture, nullptr)) texture->dispose();
}

// onComplete is handed on through the fall of the gems and the entrance, and runs after
// onEnterAnimationCompleteEvent. A battle left in between never gets that far.
void DiplomacyGameView::playIntro(Callback<> onComplete) {
    _kxEngine->setEnabled(false); // no hint before the first move
    // Hidden until the delay is over, so that the gems aren't seen lying in place before they
    // fall.
    _kxEngine->setVisible(false);
    if (const auto sounds = findModel<KXGESoundManager>())
        sounds->playMusic(SoundNames::MUSIC_TRACK_BATTLE_DIPLOMACY);
    lattice::juggler().delayCall(this, BOARD_DELAY, [this, onComplete] {
        _kxEngine->setVisible(true);
        KXGESoundManager::playEffect("sfx_vxkx_panel_gems_fillpanel");
        BoardAnimations::randomFall(*_kxEngine, 0,
                                    guard(this, [this, onComplete] { playEntrance(onComplete); }));
    });
}

void DiplomacyGameView::playEntrance(Callback<> onComplete) {
    KXGESoundManager::playEffect(SOUND_ENTRY_1);
    const prism::NodePtr entry = scene()->find(ENTRY_MESH);
    // The id is known only after addEventListener returns, but the listener needs it to remove
    // itself. The shared holder is filled by the time the animation ends.
    const auto listener = std::make_shared<ListenerId>();
    // A mesh that held itself would outlive a battle that is left before.
    *listener = entry->addEventListener("end", this, [this, entry = entry.get(), listener, onComplete] {
        // Removed first, so that a later animation's end on this mesh doesn't run the intro's
        // completion again.
        entry->removeEventListener("end", *listener);
        onEnterAnimationCompleteEvent();
        onComplete();
    });
    scene()->play(ENTRANCE.name, Gem3D::BLEND_FRAMES, Scope::TREE);
}

void DiplomacyGameView::onEnterAnimationCompleteEvent() {
    // Sparks left over from the entrance must not go on into the talks.
    for (const prism::EmitterPtr& emitter : scene()->emitters())
        silence(emitter);
    const auto& game = gameModel().game();
    // The cards answer taps only from here on, so no popup can open from them during the entrance.
    for (const auto& [card, hero] : {std::pair(Scene3DView::USER_CARD, game->userHeroes.front()),
                                     std::pair(Scene3DView::RIVAL_CARD, game->rivalHeroes.front())})
        scene()->find(card)->addEventListener("tap", this, [this, hero = hero] { showHeroInfo(hero); });
    // The scene is behind the 2D layer now, where the ground picture would hide it, so that
    // picture goes next.
    Prism3DManager::instance().setRenderState(Prism3DManager::RENDER_BACK);
    removeGround();
    _restingScene = make<RestingScene>(*this, nullptr);
    // Lets updateUI reach the 3D view from now on.
    _scene3dReady = true;
    for (const auto& part : partsAfterEntrance())
        tween::to(part, PARTS_FADE, {{lattice::FADE, 1}}, {.ease = "linear"});
}

void DiplomacyGameView::updateUI() {
    GameView::updateUI();
    // The counter and the bar are kept up to date even while they are hidden, so they fade in with
    // the right values.
    _counterView->setValue(diplomacyGameModel().numTurns);
    _diplomacyProgressBar->setCurrentValue(toInteger(diplomacyGameModel().score));
    if (_scene3dReady) _scene3DView->updateUI();
}

// Sends the gems of a play to the scene and shows the change of the score once, after the last of
// them. Matches of labels that don't count are left out, as they don't change the score either.
void DiplomacyGameView::onKXEngineGemMatched(Event& event) {
    GameView::onKXEngineGemMatched(event);
    KXMatches matches = event.data.object<KXPlay>()->allMatches();
    std::erase_if(matches,
                  [this](const KXMatchPtr& match) { return !diplomacyGameModel().isEnabled(match->type); });
    if (matches.empty()) return;
    // The battle counts them once all have heard of them. Before these gems arrive there may be others.
    const auto score = std::make_shared<double>(0);
    // Taking the value sets turnScore back to 0, so the next play shows its own change alone.
    // Matches worth 30 and -10 give 20 here.
    lattice::juggler().delayCall(
        this, 0, [this, score] { *score = std::exchange(diplomacyGameModel().turnScore, 0); });
    // Reads the shared value late, when the delayed call has filled it.
    AllDone shown(guard(this, [this, score] { _scene3DView->showFinishTurnAnimation(*score); }));
    for (const KXMatchPtr& match : matches)
        sendGems(*match, shown.expect());
    // Closed after the loop, so that a match that is done at once can't end the wait for those
    // still to be sent.
    shown.close();
}

/// The last deal bursts before the result is told. Who leaves the talks wants no more of it.
void DiplomacyGameView::showFinish(bool userWin, Callback<> onComplete) {
    constexpr double LAST_DEAL = 1; // seconds
    // A forced end skips the extra second.
    if (gameModel().record->forced) return GameView::showFinish(userWin, std::move(onComplete));
    lattice::juggler().delayCall(this, LAST_DEAL,
                                 [this, userWin, onComplete] { GameView::showFinish(userWin, onComplete); });
}

// The 3D view measures in pixels, the stage in points: (400, 200) at scale 2 is (200, 100).
Point DiplomacyGameView::placeOnStage(Point pixel) {
    const double scale = lattice::Layer::current()->contentScaleFactor();
    return {pixel.x / scale, pixel.y / scale};
}

// Each matched cell sends a gem to the same place. The energy path starts once, when the last of
// them has arrived, and not for each gem.
void DiplomacyGameView::sendGems(const KXMatch& match, Callback<> onComplete) {
    const Point place = placeOnStage(_scene3DView->getGem3DPosition(match.type));
    KXGESoundManager::playEffect("sube_poder_gema");
    AllDone arrived(guard(this, [this, gem = match.type, onComplete] {
        // The turn may have ended meanwhile.
        if (!diplomacyGameModel().isEnabled(gem)) return onComplete();
        _scene3DView->showEneryPath(gem, onComplete);
    }));
    for (const Cell cell : match.positions())
        animateGem(cell, place, match.type, arrived.expect());
    arrived.close();
}

void DiplomacyGameView::showPopupGemInfoDiplomacy(const KXGEGemPtr& gem, const KXGEHeroVOPtr& hero,
                                                  const KXGEHeroVOPtr& rival) {
    showGemPopup(make<PopupGameGemInfoDiplomacy>(_assetManager, hero, rival, gem),
                 PopupGameGemInfoDiplomacy::WIDTH_POPUP);
}

void DiplomacyGameView::showHeroInfo(const KXGEHeroVOPtr& hero) {
    // Holds the popup back while the player may not act or another popup is open, gem popups
    // included.
    if (!mayPlayerAct() || !KXGEPopupManager::get().isEmpty() || isGemPopupShown()) return;
    const auto popup = make<PopupGameCharacterDiplomacyInfo>(_assetManager, hero);
    popup->positionOffsetY = HERO_POPUP_Y;
    KXGEPopupManager::get().addPopUp(popup);
}

// The battle can be left at any stage, so what is made late, such as _restingScene and _loader,
// may still be null. The resting scene goes before leaveScene, as its layout listener works on the
// manager's scene.
void DiplomacyGameView::onDispose() {
    removeGround();
    if (_restingScene) _restingScene->dispose();
    GameView::onDispose();
    if (_loader) _loader->close();
    if (_library3D) _library3D->dispose();
    Prism3DManager::instance().leaveScene();
}
