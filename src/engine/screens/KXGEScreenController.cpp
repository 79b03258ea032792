/*
 * Runs a screen's life as chains of callbacks. The view is created in preinitialize, so initialize
 * and finalize need that step to have run. The links of the first two are wrapped by step, which
 * turns an exception into the error callback. finalize instead lets the exit animation and an
 * optional save run side by side and disposes the controller when both have reported.
 */
#include "engine/screens/KXGEScreenController.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "platform/core/AllDone.h"

// Only wraps the work; nothing runs until the result is called, hence the trailing () where a
// chain starts. The try covers what happens before work returns, so a callback that comes later
// needs a step of its own.
Callback<> KXGEScreenController::step(std::function<void()> work, Callback<> error) {
    return guard(this, [work = std::move(work), error = std::move(error)] {
        try {
            work();
        } catch (const std::exception& failure) {
            trace(failure.what());
            error();
        }
    });
}

void KXGEScreenController::preinitialize(Callback<> success, Callback<> error) {
    // The chain is built from its end, because each link captures the next one by value. It runs
    // in the opposite order: view and models, load, prepare, build.
    const auto build = step(
        [this, success] {
            // Widgets are built with touches off; initialize turns them on after the entry
            // animation.
            _view->enable(false);
            _view->initializeUIComponents(success);
        },
        error);
    const auto prepare = step([this, build, error] { assetsLoaded(build, error); }, error);
    const auto load = step([this, prepare, error] { _view->loadAssets(prepare, error); }, error);
    step(
        [this, load, error] {
            _view = createView();
            initializeViewEvents();
            initializeModels(load, error);
        },
        error)();
}

void KXGEScreenController::initialize(const lattice::SpritePtr& container, Callback<> success,
                                      Callback<> error) {
    const auto show = step(
        [this, success] {
            _view->animationFinished = true;
            _view->onAnimationFinished();
            _view->enable(true);
            _view->unlockScreenView();
            success();
        },
        error);
    step(
        [this, container, show] {
            container->addChild(_view);
            _view->lockScreenView();
            _view->enterAnimation(show);
        },
        error)();
}

void KXGEScreenController::finalize(Callback<> success, Callback<> error) {
    getModel<KXGETutorialManager>()->removeAll();
    _view->enable(false);
    // Shared, because the callbacks outlive this call. It starts as true, so a screen that saves
    // nothing ends in success.
    const auto isSaved = std::make_shared<bool>(true);
    AllDone left([self = shared(this), isSaved, success, error] {
        self->dispose();
        *isSaved ? success() : error();
    });
    if (needsUpdateSavegameOnExit) {
        const auto whenSaved = left.expect();
        // A failed save also calls whenSaved. Otherwise the exit would wait forever; the failure
        // only decides which callback runs at the end.
        getModel<KXGESavegameModel>()->updateSavegame(whenSaved, [isSaved, whenSaved] {
            *isSaved = false;
            whenSaved();
        });
    }
    _view->exitAnimation([view = _view, whenGone = left.expect()] {
        view->dispose();
        whenGone();
    });
    // Stands after the last expect(), since an exit without animation calls back at once and
    // whenGone may already have run.
    left.close();
}

void KXGEScreenController::onBackBtn(const TablePtr& resultForPrevious) {
    getModel<KXGEScreenManager>()->back("", resultForPrevious);
}

void KXGEScreenController::onDispose() {
    // Null when the controller is disposed before preinitialize has made the view.
    if (_view) _view->dispose();
}
