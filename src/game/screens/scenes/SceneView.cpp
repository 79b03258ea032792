/*
 * Plays the model's scenes one after another. enterAnimation() starts the first, showNextScene()
 * replaces it with its successor, and finish() leaves the screen once none is left or the player
 * skips. The steps share _index, _scene and _canHurry: while lines are still coming, the next
 * button completes the current scene; afterwards it moves on. Each scene is reported to the
 * statistics at its start and at its end, with the seconds summed up from frame events.
 */
#include "game/screens/scenes/SceneView.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/rules/lookups.h"
#include "game/screens/scenes/AnimatedSceneComponent.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double DELAY_SHOW_NEXT_DIALOG = 2.25, DELAY_SHOW_FIRST_DIALOG = 0.75; // seconds

bool isAnimated(const KXGESceneTemplate& scene) {
    return scene.sceneTypeTemplate->id == GlobalConstants::SCENE_TYPE_ANIMATED;
}

}

// An animated scene needs its own path, any other one a background only if it has resources. Faces
// are added per line, so an actor who speaks twice is listed twice; the narrator has no face to
// load.
BaseScreenView::Paths SceneView::getStorageAssetsPaths() const {
    Paths paths;
    for (const auto& scene : sceneModel().scenes) {
        const std::string& chapter = sceneModel().chapter->id;
        if (isAnimated(*scene))
            paths.push_back(VXAssetsManager::animatedScenePath(chapter, scene->order));
        else if (scene->resources() > 0)
            paths.push_back(VXAssetsManager::bgScenePath(chapter, scene->order));
        for (const auto& line : scene->dialogs)
            if (line->actor != GlobalConstants::ACTOR_NARRATOR)
                paths.push_back(VXAssetsManager::heroFaceFrontAssetPath(line->actor));
    }
    return paths;
}

std::vector<TimelineDao> SceneView::getTimelinesAssetsKey() const {
    std::vector<TimelineDao> animations;
    for (const auto& scene : sceneModel().scenes)
        if (isAnimated(*scene))
            animations.push_back({.id = VXAssetsManager::animatedSceneName(scene->order)});
    return animations;
}

void SceneView::drawInitialUI() {
    constexpr double MARGIN = 20;
    addChild(_sceneContainer);
    // Made at 0 first, because its place depends on its own width. On a stage 1000 wide, a button
    // of 100 gets its middle at 1000 - 20 - 50 = 930; the next button then goes to 930 - 20 - 100
    // = 810, which leaves a gap of 20 if both are equally wide.
    const auto exit = addMenuButton("btn_exit", 0);
    const double size = exit->width();
    exit->setX(stageWidth() - MARGIN - size / 2);
    exit->addEventListener("triggered", this, &SceneView::onSkip);
    _nextBtn = addMenuButton("btn_next", exit->x() - MARGIN - size);
    _nextBtn->addEventListener("triggered", this, &SceneView::onNext);
}

controls::ButtonPtr SceneView::addMenuButton(const std::string& name, double middleX) {
    constexpr double MARGIN = 20;
    const auto button = skinnedButton(name, assetManager());
    button->centerPivot();
    button->setPosition(middleX, stageHeight() - MARGIN - button->height() / 2);
    addChild(button);
    return button;
}

void SceneView::enterAnimation(Callback<> complete) {
    complete();
    getModel<KXGESoundManager>()->playMusic(randomInteger(0, 1) ? SoundNames::MUSIC_TRACK_SCENE_AMBIANCE_01
                                                                : SoundNames::MUSIC_TRACK_SCENE_AMBIANCE_02);
    addEventListener("enterFrame", this, [this](Event& frame) { _sceneSeconds += frame.data.number(); });
    if (showNextScene()) return;
    // Nothing to tell: on it goes, as soon as the screens have changed.
    setVisible(false);
    // Leaving has to wait until the screen manager permits navigation, so this asks again and
    // again. finish() sets _isFinished, which keeps later calls from leaving a second time.
    lattice::juggler().repeatCall(this, 0, [this] {
        if (!_isFinished && getModel<KXGEScreenManager>()->navigationEnabled()) finish();
    });
}

bool SceneView::showNextScene() {
    // Must come before _index and _scene change, since sceneKey() would otherwise name the new
    // scene. On the first call _scene is null and nothing is reported.
    registerEndScene();
    // After the last scene _scene stays null, so that a later registerEndScene() does not report
    // the same scene again.
    if (_scene) std::exchange(_scene, nullptr)->dispose();
    const auto& scenes = sceneModel().scenes;
    // _index starts at -1. With 2 scenes the calls test 0, 1 and 2; the third returns false and
    // leaves _index at 1.
    if (_index + 1 >= int(scenes.size())) return false;
    _scene = createSceneComponent(scenes[++_index]);
    _sceneContainer->addChild(_scene);
    _scene->addEventListener("complete", this, &SceneView::onSceneShowComplete);
    _scene->autoplay(DELAY_SHOW_NEXT_DIALOG, DELAY_SHOW_FIRST_DIALOG);
    registerInitScene();
    return true;
}

std::shared_ptr<PositionableSceneComponent>
SceneView::createSceneComponent(const KXGESceneTemplatePtr& scene) {
    if (isAnimated(*scene)) return make<AnimatedSceneComponent>(scene, assetManager(), _timelineManager);
    return make<PositionableSceneComponent>(scene, assetManager());
}

void SceneView::onSceneShowComplete() {
    constexpr double SECONDS = 0.3, PAUSE = 0.15, LARGE = 1.15;
    _canHurry = false;
    // Ends a pulse that may still run, so that two of them never scale the button together.
    stopPulse();
    _pulse = make<tween::Timeline>();
    _pulse->setOwner(this);
    _pulse->runs = 0;
    // One round grows the button in 0.3 seconds, rests 0.15, shrinks it in 0.3 and rests 0.15: 0.9
    // seconds.
    for (const double scale : {LARGE, 1.0}) {
        _pulse->add(tween::to(_nextBtn, SECONDS, {{lattice::SCALE, scale}}, {.ease = "linear"}));
        _pulse->wait(PAUSE);
    }
}

void SceneView::stopPulse() {
    if (_pulse) std::exchange(_pulse, nullptr)->kill();
    // The pulse may be killed halfway through its growth, so the scale has to be set back here.
    _nextBtn->setScale(1);
}

void SceneView::onNext() {
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_FORWARD);
    // The first tap only completes the lines. The flag is cleared right away, so the next tap
    // moves on without waiting for the "complete" event.
    if (_canHurry) {
        _canHurry = false;
        return _scene->showAll();
    }
    stopPulse();
    if (!showNextScene()) finish();
}

void SceneView::onSkip() {
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_FORWARD);
    // finish() reports nothing itself, so the skipped scene has to be closed here.
    registerEndScene(true);
    finish();
}

void SceneView::finish() {
    _isFinished = true;
    // Scenes before a battle lead to the screen named in the parameters. After a battle a screen
    // due in the tutorial goes first; only without one does the view ask to go back.
    if (sceneModel().resultType == KXGESceneTemplate::INIT) {
        const auto next = make<ScreenBundleMVC>(sceneModel().nextScreenId);
        next->options.historyEnabled = false;
        return showScreen(next);
    }
    if (const auto next = getModel<TutorialManager>()->nextScreenTutoredAfterMatch()) {
        // From there back to the map, not into a battle that is over.
        getModel<KXGEScreenManager>()->history().removeAllScreenTags(Constants::TAG_FIGHT_SCREEN);
        return showScreen(next);
    }
    const auto back = make<ScreenBundleMVC>();
    // The same tag that SceneController gives to its own screen.
    back->screenTag = Constants::TAG_FIGHT_SCREEN;
    dispatchEvent(EVENT_BACK_SCREEN, true, back);
}

// A chapter "c1" and a scene of order 3 give "c1-3". It needs a chapter and a valid _index, so it
// is called only while there is a scene.
std::string SceneView::sceneKey() const {
    return sceneModel().chapter->id + "-" + std::to_string(sceneModel().scenes[_index]->order);
}

void SceneView::registerInitScene() {
    _sceneSeconds = 0;
    _canHurry = true;
    statsManager().storyStart(sceneModel().chapter->id, sceneKey());
}

void SceneView::registerEndScene(bool isSkipped) {
    if (!_scene) return;
    statsManager().storyEnd(sceneModel().chapter->id, sceneKey(), isSkipped,
                            std::floor(_sceneSeconds * 10) / 10);
}
