/*
 * Builds the battle screen of two rows of hero cards above the board, and turns touches on them
 * into targets, answers or information. Loading comes first, since the rows are made from copies
 * of one 3D card and a shared texture library; then the layout is computed, and the intro opens
 * the cards to touch. _playersViews, keyed by hero id, is what nearly all later steps go through.
 * The cards may lag behind the model, whose heroes lose life before the animations show it, so
 * both the card's shown life and the hero's own state are consulted.
 */
#include "game/battle/character/CharacterGameView.h"

#include "animations/shortcuts.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/Prism3DManager.h"
#include "game/battle/PopupQuestion.h"
#include "game/battle/character/CharacterItemsLibrary.h"
#include "game/battle/character/CharacterTests.h"
#include "game/battle/character/CharacterTurnIndicator.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/popups/battle/PopupGameCharacterInfo.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/core/AllDone.h"
#include "platform/runtime/Application.h"

namespace {

constexpr double PAUSE_X = 575, PAUSE_Y = 6, HERO_POPUP_Y = 80;
constexpr double SCENE_ZOOM = 0.1825, SCENE_HEIGHT = 1136, BOARD_HEIGHT = 510;
constexpr double SCENE_FRAMES_PER_SECOND = 30;
constexpr double WIDEST_RATIO = 1.1; // with it three cards nearly fill the stage's width
constexpr double RIVALS_TOP = 50, RIVALS_SCALE = 0.88, GAP = 5;
constexpr double TITLE_ROOM = 77;
constexpr double USER_INTRO = 1.25, RIVAL_INTRO = 2.5, INTRO_STEP = 0.2; // seconds
constexpr double CHOSEN_SECONDS = 0.25, PROMPT_Y = 90, PROMPT_HEIGHT = 180;

std::string questionFor(int num, int player) {
    const char* own = num == 1 ? "popup_select_one_mesasage" : "popup_select_mesasage";
    const char* others = num == 1 ? "popup_select_one_rival_message" : "popup_select_rivals_message";
    return format(translate(player == KXPlayer::USER ? own : others), num);
}

runtime::File effectFolder(const std::string& id) {
    return runtime::File(ScreenAssets::COMMON_GAME_EFFECTS_PATH).resolve(id);
}

}

KXGEScreenView::Paths CharacterGameView::getApplicationAssetsPaths() const {
    Paths paths = GameView::getApplicationAssetsPaths();
    for (const Paths& more :
         {VXAssetsManager::getAssetsPathsForCharacterGame(), VXAssetsManager::getCommonEffectAssets(),
          Paths{"assets/game_character/bg_game_character.jpg",
                "assets/game_character/mus_vxkx_battle_music_3.mp3",
                "assets/game_character/sfx_vxkx_character_death.mp3",
                "assets/game_character/sfx_vxkx_character_power_damage.mp3"}})
        std::ranges::copy(more, std::back_inserter(paths));
    return paths;
}

std::vector<TimelineDao> CharacterGameView::getTimelinesAssetsKey() const {
    auto timelines = GameView::getTimelinesAssetsKey();
    for (const char* id : {"sort_panel", "teletransport_gems"})
        timelines.push_back({.id = id, .file = effectFolder(id)});
    return timelines;
}

void CharacterGameView::loadAssets(Callback<> success, Callback<> error) {
    // Runs only after the base assets are in. Card textures and scene then load side by side, and
    // success waits for both.
    const auto loadCards = guard(this, [this, success, error] {
        AllDone loaded(guard(this, [success] {
            Prism3DManager::instance().setRenderState(Prism3DManager::RENDER_FRONT);
            success();
        }));
        loadCardTextures(loaded.expect());
        loadScene(loaded.expect(), error);
        // Closed only after both parts are expected, so one that ends at once cannot complete the
        // whole by itself.
        loaded.close();
    });
    GameView::loadAssets(loadCards, error);
}

void CharacterGameView::loadCardTextures(Callback<> onLoaded) {
    _library3D = make<prism::TextureLibrary>();
    const auto figures = make<CharacterItemsLibrary>();
    figures->appendCharacters(gameModel().game()->userHeroes, true);
    figures->appendCharacters(gameModel().game()->rivalHeroes, false);
    // The composed faces go into the library first, then the files, and start() comes last, when
    // nothing more is to be added. The figures object is local and not held by this callback.
    figures->load(_library3D, guard(this, [this, onLoaded] {
                      for (const std::string& path : VXAssetsManager::getGameCharacterPrism3DAssets())
                          _library3D->addFile(path);
                      _library3D->start(onLoaded);
                  }));
}

// A chain of three steps: the model, then its animations, then prepare, which needs both. A
// failure in either file is traced and ends in onError, and onLoaded is then not called.
void CharacterGameView::loadScene(Callback<> onLoaded, Callback<> onError) {
    const auto& scene = Prism3DManager::instance().scene();
    const Callback<std::string> fail = [onError](const std::string& message) {
        trace(message);
        onError();
    };
    const auto prepare = guard(this, [this, scene, onLoaded](const prism::AnimationPtr& animation) {
        scene->frameRate = SCENE_FRAMES_PER_SECOND;
        scene->camera = std::dynamic_pointer_cast<prism::Camera>(scene->find("CameraOK"));
        scene->camera->zoom = SCENE_ZOOM;
        const double scale = lattice::Layer::current()->contentScaleFactor();
        // The viewport has a fixed height whatever the stage's is. How large the cards get on a
        // given stage is decided in addRow() through sceneRatio(), not by the camera.
        scene->camera->viewport = Rectangle{0, 0, stageWidth() * scale, SCENE_HEIGHT * scale};
        // The model's card serves only as a pattern: it gets its animation, leaves the scene, and
        // is held by the member until addRow() copies it. Left in place, it would show as an extra
        // card.
        _carta = scene->find("_FATHER_Dummy_02");
        _carta->append(animation, "anim1");
        _carta->removeFromParent();
        onLoaded();
    });
    _loader = scene->load("assets/character_model.glb",
                          guard(this,
                                [this, scene, prepare, fail] {
                                    _loaderAnimations = scene->loadAnimation(
                                        "assets/character_animations.glb", prepare, fail);
                                }),
                          fail);
}

// The order matters: both rows must exist before updateUI() goes through the cards, and the turn
// indicator before the resting scene that is built with it.
void CharacterGameView::initializeView() {
    const auto background = addImage("bg_game_character", 0, 0);
    cover(background, {stageWidth(), roomAboveBoard()});
    addChildAt(background, 0);
    addChild(_mainContainer);

    // What taller stages have beyond the cards' room lies above, between and below them.
    const double rest = stageHeight() - BOARD_HEIGHT - (SCENE_HEIGHT - BOARD_HEIGHT) * sceneRatio();
    // On a stage 1300 high the ratio is capped at 1.1, the cards' room takes 688.6 of the 790
    // above the board, and rest is 101.4. The rivals' row then moves down by 33, to 83. Up to a
    // height of about 1198 rest is zero and both rows keep their plain places.
    addRow(KXPlayer::RIVAL, RIVALS_TOP + std::floor(rest / 3), RIVALS_SCALE);
    // In the middle, but never over the title that tells whose turn it is.
    const double titleTop = stageHeight() - CharacterTurnIndicator::TURN_INDICATOR_HEIGHT + TITLE_ROOM;
    // The second limit already takes off the whole rest, of which two thirds are added back below.
    // The lower edge of the cards thus ends at least a third of rest above the title.
    const double top =
        std::min((roomAboveBoard() - rest) / 2, titleTop - rest - HeroPlayerView::HEIGHT * sceneRatio());
    addRow(KXPlayer::USER, std::floor(top + rest * 2 / 3), 1);

    _btnPause = make<lattice::Button>(texture("button_pause"), "", texture("button_pause_on"));
    _btnPause->setPosition(PAUSE_X, PAUSE_Y);
    _btnPause->addEventListener("triggered", this, &CharacterGameView::onPause);
    addChild(_btnPause);
    updateUI();
    _turnIndicator = make<CharacterTurnIndicator>(_assetManager);
    _turnIndicator->setY(stageHeight() - CharacterTurnIndicator::TURN_INDICATOR_HEIGHT);
    addChild(_turnIndicator);
    // addAbove() reaches for this scene, so nothing may be put above the cards through it before
    // this point.
    _scene = make<RestingScene>(*this, _turnIndicator);
    _scene->onChanged = [this] {
        for (const auto& [id, card] : _playersViews)
            card->setResting(_scene->isResting());
    };
    if (runtime::Application::current().options().isDebugger) addChild(make<CharacterTests>(*this));
}

void CharacterGameView::initializeEnergyPanels() {
    GameView::initializeEnergyPanels();
    addChild(_btnPause); // above the rival's panel, which reaches it on low stages
}

// The factor by which cards shrink or grow with the room above the board: 1 on a stage 1136 high,
// about 0.72 on one of 960, and at most WIDEST_RATIO, beyond which a row would outgrow the width.
// The stage has to be higher than the board, or the factor is not positive.
double CharacterGameView::sceneRatio() const {
    return std::min((stageHeight() - BOARD_HEIGHT) / (SCENE_HEIGHT - BOARD_HEIGHT), WIDEST_RATIO);
}

// Makes the cards of one side and centres them as a row. Called once for each side, after
// loadScene() has set _carta and loadCardTextures() the library.
void CharacterGameView::addRow(int type, double top, double size) {
    const auto& game = *gameModel().game();
    const auto& heroes = game.getHeroesByTurn(type);
    const auto animations =
        std::make_shared<CharacterAnimationHelper>(int(game.userHeroes.size()), int(game.rivalHeroes.size()));
    const double scale = size * sceneRatio();
    // The gap is divided by the ratio, so it widens as cards shrink: 5 at ratio 1, 6 at 0.72, 4 at
    // 1.1.
    const double slot = HeroPlayerView::WIDTH * scale + std::floor(GAP / sceneRatio());
    const double left = std::floor((stageWidth() - double(heroes.size()) * slot) / 2);
    // The user's cards enter at 1.45, 1.65 and 1.85 seconds and the rivals' from 2.7 on, so the
    // second row starts when the first has begun to the last card.
    const double intro = type == KXPlayer::USER ? USER_INTRO : RIVAL_INTRO;
    for (int order = 1; order <= int(heroes.size()); ++order) {
        const KXGEHeroVOPtr& hero = heroes[std::size_t(order - 1)];
        // Each hero needs a node of its own, since the cards are moved and animated independently.
        const prism::NodePtr character3D = _carta->clone();
        Prism3DManager::instance().scene()->addChild(character3D);
        const auto card = make<HeroPlayerView>(
            HeroPlayerView::Setup{.type = type,
                                  .hero = hero,
                                  .model = std::static_pointer_cast<CharacterGameModel>(model),
                                  .animations = animations,
                                  .library3D = _library3D,
                                  .character3D = character3D,
                                  .indexOrder = order,
                                  .introTime = intro + INTRO_STEP * order});
        // The id is captured by value, because the callback runs long after the loop's reference
        // to the hero is gone.
        card->onHeroDeath = guard(this, [this, id = hero->id] { removeCounterGemsOfHeroes(id); });
        card->setName(std::to_string(heroes.size() == 1 ? 2 : order)); // a lone one stands in the middle
        card->setScale(scale);
        card->setPosition((order - 1) * slot + left, top);
        card->drawInitialUI();
        _mainContainer->addChild(card);
        // Both rows share this dictionary, so an id has to be unique across the two teams and not
        // just within one.
        _playersViews.set(hero->id, card);
    }
}

void CharacterGameView::playIntro(Callback<> onComplete) {
    if (const auto sounds = findModel<KXGESoundManager>())
        sounds->playMusic(SoundNames::MUSIC_TRACK_BATTLE_CHARACTERS);
    // Completes when the last card has faded in. Touch is wired up in onIntroEnded() before the
    // caller hears of it, so the battle never starts with deaf cards.
    AllDone shown(guard(this, [this, onComplete] {
        onIntroEnded();
        onComplete();
    }));
    for (const auto& [id, card] : _playersViews)
        card->fadeIn(shown.expect());
    shown.close();
}

void CharacterGameView::onIntroEnded() {
    // Listening starts here and not with the layout, so a card touched during the intro sets no
    // target and opens no popup.
    addEventListener(HeroPlayerView::HERO_TOUCHED_EVENT, this, &CharacterGameView::onHeroTouchedEvent);
    showPlayerIndicator(true, {});
}

void CharacterGameView::updateUI() {
    GameView::updateUI();
    // After the end the cards are left as they are; showLastFallen() still reads from them which
    // losses have not been seen.
    if (_kxEngine->isFinished()) return;
    CharacterGameModel& rules = characterModel();
    for (const auto& [id, card] : _playersViews) {
        // Pointer comparison: the card must hold the same hero object as the model, not an equal
        // copy.
        card->setSelected(card->hero() == rules.deffendingHero(card->type()));
        card->updateUI();
    }
}

/// Who falls with the attacks that are still to be seen stays in front until then.
void CharacterGameView::updatePlayerHeroesSelected() {
    const auto& team = gameModel().game()->userHeroes;
    if (std::ranges::any_of(team, [this](const KXGEHeroVOPtr& hero) {
            return getPlayerView(hero)->selected() && !hero->isAlive();
        }))
        return;
    for (const auto& hero : team)
        getPlayerView(hero)->setSelected(hero == characterModel().deffendingHero(KXPlayer::USER));
}

void CharacterGameView::updateEnergyBars() {
    for (const auto& [id, card] : _playersViews)
        card->updateEnergyBars();
}

void CharacterGameView::enableInteraction() {
    GameView::enableInteraction();
    _mainContainer->setTouchable(true);
}

void CharacterGameView::disableInteraction() {
    GameView::disableInteraction();
    _mainContainer->setTouchable(false);
}

void CharacterGameView::addAbove(const lattice::DisplayObjectPtr& object) {
    GameView::addAbove(object);
    _scene->restBelow(object);
}

/// The board's cover goes with the power's animation.
void CharacterGameView::showPowerAnimation(const KXGEPowerVOPtr& power, bool isHero, Callback<> onComplete) {
    GameView::showPowerAnimation(power, isHero, guard(this, [this, onComplete] {
                                     hideDisabler();
                                     onComplete();
                                 }));
}

void CharacterGameView::onHeroTouchedEvent(Event& event) {
    const auto card = event.data.object<HeroPlayerView>();
    if (_heroQuestion) return pickHero(card);
    const KXGEHeroVOPtr& hero = card->hero();
    // The player's own heroes, fallen rivals, the present target and rivals shielded by a
    // provoking one all get the popup instead.
    if (canBeAttacked(hero))
        attackHero(hero);
    else
        showHeroInfoPopup(hero);
}

bool CharacterGameView::canBeAttacked(const KXGEHeroVOPtr& hero) const {
    CharacterGameModel& rules = characterModel();
    if (!rules.game()->isHeroRival(hero) || !hero->isAlive() || hero == rules.deffendingHero(KXPlayer::RIVAL))
        return false;
    // With three living rivals of whom only the second provokes, the first and third are refused.
    // With none provoking, this adds no restriction.
    const auto provoking = rules.getHeroesWithProvoke(KXPlayer::USER);
    return provoking.empty() || core::contains(provoking, hero);
}

void CharacterGameView::attackHero(const KXGEHeroVOPtr& hero) {
    // Going through the whole team also takes the mark off the former target.
    for (const auto& rival : gameModel().game()->rivalHeroes)
        getPlayerView(rival)->setSelected(rival == hero);
    // The model has to learn of the choice too, or the next updateUI() would mark the old target
    // again.
    characterModel().setDeffendingHero(KXPlayer::RIVAL, hero);
    KXGESoundManager::playEffect(SoundNames::SFX_SELECT_CHARACTER);
}

void CharacterGameView::showHeroInfoPopup(const KXGEHeroVOPtr& hero) {
    KXGESoundManager::playEffect(SoundNames::SFX_POPUP_OPEN);
    // The member holds the popup until its removal event clears it, so a null pointer tells that
    // none is open.
    _popupCharacterInfo = make<PopupGameCharacterInfo>(_assetManager, hero, gameModel().game(), shared(this));
    _popupCharacterInfo->positionOffsetY = HERO_POPUP_Y;
    _popupCharacterInfo->addEventListener(KXGEPopupBase::REMOVED_EVENT, this,
                                          [this] { onPopupHeroInfoRemoved(); });
    KXGEPopupManager::get().addPopUp(_popupCharacterInfo);
}

void CharacterGameView::onPopupHeroInfoRemoved() {
    _popupCharacterInfo = nullptr;
    KXGESoundManager::playEffect(SoundNames::SFX_POPUP_CLOSE);
}

// Asks by way of the cards themselves. The question ends when exactly num heroes are picked, so
// num must be at least one and no more than the living heroes of that side.
void CharacterGameView::selectHeroes(int num, int player, Callback<std::vector<KXGEHeroVOPtr>> onComplete,
                                     Callback<>) {
    // Only the cards are opened, where enableInteraction() would also do what the base view does.
    // The board gets a cover instead.
    _mainContainer->setTouchable(true);
    for (const auto& [id, card] : _playersViews) {
        // The marks of the present targets go, because during the question a mark means a picked
        // hero. answerHeroQuestion() brings them back.
        card->setSelected(false);
        card->setDimmed(card->type() != player || !card->hero()->isAlive());
    }
    showDisabler();
    const auto prompt = make<PopupQuestion>(_assetManager, questionFor(num, player), PROMPT_HEIGHT);
    showPrompt(prompt, roomAboveBoard() + PROMPT_Y);
    _heroQuestion = {num, player, std::move(onComplete), prompt, {}};
}

void CharacterGameView::pickHero(const HeroPlayerViewPtr& card) {
    // These names refer into the standing question, so they are valid only while _heroQuestion is
    // set, which the caller has checked.
    auto& [num, player, onComplete, prompt, picked] = *_heroQuestion;
    // A question with all its picks still stands for CHOSEN_SECONDS, and the first test refuses
    // further touches in that time. Touching a picked hero again neither counts twice nor takes it
    // back.
    if (int(picked.size()) == num || card->type() != player || !card->hero()->isAlive() ||
        core::contains(picked, card->hero()))
        return;
    card->setSelected(true);
    picked.push_back(card->hero());
    // The delay lets the last mark be seen before the cards change again.
    if (int(picked.size()) == num)
        lattice::juggler().delayCall(this, CHOSEN_SECONDS, [this] { answerHeroQuestion(); });
}

void CharacterGameView::answerHeroQuestion() {
    // Taken out before the callback runs, which may call selectHeroes() again. Clearing it
    // afterwards would wipe out that new question.
    const auto question = std::exchange(_heroQuestion, std::nullopt);
    for (const auto& [id, card] : _playersViews)
        card->setDimmed(false);
    question->prompt->dispose();
    updateUI();
    // Closed before the callback for the same reason: a following question opens the cards again,
    // and closing them later would block it.
    _mainContainer->setTouchable(false);
    // Remembered to tell after the callback whether a new cover has taken its place.
    const auto cover = _disabler;
    question->onComplete(question->picked);
    if (_disabler == cover) hideDisabler(); // else the next question or the power needs it
}

void CharacterGameView::showFinish(bool userWin, Callback<> onComplete) {
    // The base finish waits until the cards have caught up with the model, so no result appears
    // over a hero that still seems alive.
    showLastFallen(guard(this, [this, userWin, onComplete] { GameView::showFinish(userWin, onComplete); }));
}

/// Poison and tokens end a battle between two attacks. Who leaves it wants no more of it.
void CharacterGameView::showLastFallen(Callback<> onComplete) {
    if (gameModel().record->forced) return onComplete();
    AllDone fallen(std::move(onComplete));
    for (const auto& [id, card] : _playersViews) {
        if (card->hero()->isAlive()) continue;
        // A card that still shows 12 points for a dead hero first loses those 12 and then plays
        // its death. One that shows none goes straight to it, also when the hero fell long before,
        // so playDeathAnimation() must call back in that case too, or the finish would never come.
        if (card->lifeValueComponent() > 0)
            showLoss(card, card->lifeValueComponent(), true, fallen.expect());
        else
            card->playDeathAnimation(fallen.expect());
    }
    fallen.close();
}

void CharacterGameView::onDispose() {
    GameView::onDispose();
    releaseScene();
}

// Disposal can come before loading or the layout has got far, so each member may still be null;
// _loaderAnimations, for one, is set only when the model has arrived. The shared scene is left
// last, after what this view had put to use.
void CharacterGameView::releaseScene() {
    for (const auto& loader : {_loader, _loaderAnimations})
        if (loader) loader->close();
    if (_scene) _scene->dispose();
    if (_library3D) _library3D->dispose();
    Prism3DManager::instance().leaveScene();
}
