/*
 * Puts lessons on the screen, steers them by what popups and screens are doing, and records the
 * finished ones in the player's save. show places a view and has attend called repeatedly; attend
 * hides, starts, lights or disposes of it. The view's finishing event leads to finish, which saves
 * before it calls back. The list holds weak references, so a lesson may vanish at any time and has
 * to be locked or checked through shown before use.
 */
#include "engine/utils/KXGETutorialManager.h"

#include "engine/globals/KXGEEventType.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/screens/KXGEScreenManager.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Stage2D.h"
#include "utils/LatticeUtils.h"

namespace {

/// Null before the log-in and after the log-out.
KXGEClientDataVOPtr findPlayer() {
    const auto savegames = findModel<KXGESavegameModel>();
    return savegames && savegames->currentSaveGame ? savegames->currentSaveGame->clientData : nullptr;
}

KXGEPopupBasePtr asPopup(const lattice::DisplayObjectPtr& owner) {
    return std::dynamic_pointer_cast<KXGEPopupBase>(owner);
}

}

/// A popup that is covered comes back; a page that the player has turned from is gone.
KXGETutorialViewPtr KXGETutorialManager::Lesson::shown() const {
    const auto lesson = view.lock();
    const auto place = owner.lock();
    if (!lesson || lesson->disposed() || !place || place->disposed()) return nullptr;
    const auto popup = asPopup(place);
    const double width = LatticeUtils::stageSize().value_or(Point()).x;
    // A popup's lesson goes when the popup starts closing. A page's goes when the page is a full
    // width away: at a width of 1000, an x of 1000 or -1000 is gone, while 500 is still in motion.
    // A lesson that has ended is kept even if its page moves off.
    const bool isGone = popup ? popup->state == KXGEPopupBase::State::CLOSING
                              : !lesson->hasEnded() && std::abs(place->toStage({}).x) > width - 1;
    return isGone ? nullptr : lesson;
}

bool KXGETutorialManager::show(const std::string& tutorialKey, const KXGETutorialViewPtr& view,
                               const lattice::DisplayObjectPtr& owner,
                               std::shared_ptr<KXGECustomAssetManager> assets, Callback<> complete) {
    if (!enabled || isTutorialFinished(tutorialKey)) {
        complete();
        return false;
    }
    // Clears out lessons that are over and ends an earlier one of the same owner, so an owner has
    // one lesson at a time.
    std::erase_if(_lessons, [&](const Lesson& other) {
        const auto shown = other.shown();
        if (shown && other.owner.lock() == owner) shown->dispose();
        return !shown || shown->disposed();
    });
    // Both references are weak, so the copies held by the listener and the repeated call don't
    // keep the view or its owner alive.
    const Lesson lesson{view, owner};
    _lessons.push_back(lesson);
    view->tutorialKey = tutorialKey;
    view->addEventListener(KXGEEventType::TUTORIAL_FINISHED, this,
                           [this, lesson, complete] { finish(lesson, complete); });
    // A popup must already be on the stage, since its lesson is added there directly; others go to
    // the tutorial layer.
    if (asPopup(owner))
        owner->stage()->addChild(view);
    else
        getModel<KXGEScreenManager>()->tutorialLayer()->addChild(view);
    view->wait(std::move(assets));
    // The lesson isn't started here. It waits until a call of attend finds its place at rest.
    lattice::juggler().repeatCall(view.get(), 0, [this, lesson] { attend(lesson); });
    return true;
}

void KXGETutorialManager::attend(const Lesson& lesson) {
    const auto view = lesson.shown();
    // A lesson whose place is gone, or which is neither ended nor due, is removed without being
    // marked as finished, so a later show can bring it again.
    if (!view || !(view->hasEnded() || view->isDue())) {
        if (const auto gone = lesson.view.lock()) gone->dispose();
        return;
    }
    const auto& popups = KXGEPopupManager::get();
    const auto screens = getModel<KXGEScreenManager>();
    const auto popup = asPopup(lesson.owner.lock());
    // A lesson itself may ask to open the menu.
    const bool hasOpenedMenu = screens->isMenuOpen() && view->hasStarted();
    // For a page popup is null, so any current popup covers its lesson. A menu covers a lesson
    // only if that hasn't started yet.
    const bool isCovered = popups.currentPopup() != popup || (screens->isMenuOpen() && !hasOpenedMenu);
    const bool isResting = popup ? popups.openPopup() == popup && screens->mayPlayerAct()
                                 : screens->isResting() || hasOpenedMenu;
    view->setVisible(!isCovered);
    if (view->hasEnded()) return isResting ? view->dispose() : void(); // what it has led to may play first
    // Once started, a lesson stays in place during actions and is lit only while things rest.
    if (view->hasStarted()) return view->setLit(isResting);
    if (!isResting) return;
    // The owner can be used without a check because shown has just found it alive.
    lesson.owner.lock()->dispatchEvent(KXGEEventType::TUTORIAL_STARTED, true);
    view->start();
}

void KXGETutorialManager::finish(const Lesson& lesson, const Callback<>& complete) {
    // Marked first, while the view and its key still exist: attend may dispose of the view, and
    // complete should already find the tutorial finished.
    if (const auto view = lesson.view.lock()) markTutorialAsFinished(view->tutorialKey);
    attend(lesson);
    complete();
}

bool KXGETutorialManager::isRunning() const {
    return std::ranges::any_of(_lessons, [](const Lesson& lesson) {
        const auto view = lesson.shown();
        return view && !view->hasEnded();
    });
}

// Unlike isRunning, this counts ended lessons that still wait for rest, and leaves out those that
// attend has hidden.
bool KXGETutorialManager::keepsScreen() const {
    return std::ranges::any_of(_lessons, [](const Lesson& lesson) {
        const auto view = lesson.shown();
        return view && view->visible();
    });
}

void KXGETutorialManager::removeAll() {
    // The list is emptied before the first view is disposed of, so whatever that sets off finds no
    // lessons here.
    for (const Lesson& lesson : std::exchange(_lessons, {}))
        if (const auto view = lesson.view.lock()) view->dispose();
}

bool KXGETutorialManager::isTutorialFinished(const std::string& tutorialKey) const {
    const auto player = findPlayer();
    // No player counts as finished, which makes show complete at once.
    return !player || player->isTutorialFinished(tutorialKey);
}

void KXGETutorialManager::markTutorialAsFinished(const std::string& tutorialKey) {
    const auto player = findPlayer();
    // A key that is already marked causes no further save.
    if (!player || player->isTutorialFinished(tutorialKey)) return;
    player->markTutorialAsFinished(tutorialKey);
    getModel<KXGESavegameModel>()->updateSavegame({}, {}, false);
}

void KXGETutorialManager::learn(const std::string& tutorialKey) {
    // A lesson on the screen is moved on instead of being marked here; its own finishing event
    // does the marking. Only without one is the key marked directly, so that the lesson won't come
    // up later.
    for (const Lesson& lesson : _lessons)
        if (const auto view = lesson.shown(); view && view->tutorialKey == tutorialKey)
            return view->nextAction();
    markTutorialAsFinished(tutorialKey);
}

void KXGETutorialManager::unmarkTutorial(const std::string& tutorialKey) {
    if (const auto player = findPlayer()) {
        player->unmarkTutorial(tutorialKey);
        getModel<KXGESavegameModel>()->updateSavegame({}, {}, false);
    }
}
