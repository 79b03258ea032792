/*
 * Fills a screen's model and answers its view's requests for other screens. The view gets the
 * model before the hooks run, and both hold the same object, so what a hook writes is there for
 * the view as well. The last hook decides when success or error is reported. Requests arrive as
 * events that carry a bundle.
 */
#include "engine/screens/ScreenControllerMVC.h"

#include "engine/match/KXGEGameModel.h"
#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/save/KXGESavegameModel.h"

void ScreenControllerMVC::initializeViewEvents() {
    KXGEGameController::initializeViewEvents();
    view()->addEventListener(ScreenViewMVC::EVENT_SHOW_SCREEN, this, onShowScreen);
    view()->addEventListener(ScreenViewMVC::EVENT_BACK_SCREEN, this, onBackScreen);
}

void ScreenControllerMVC::initializeModels(Callback<> success, Callback<> error) {
    _model = instanceOfScreenModelMVC();
    viewMVC()->model = _model;
    // Only a model that is also a KXGEGameModel is handed to the match side of the controller.
    if (const auto match = std::dynamic_pointer_cast<KXGEGameModel>(_model)) setGameModel(match);
    initModelWithGlobalParams();
    initModelWithExtraParams();
    const auto savegames = findModel<KXGESavegameModel>();
    if (savegames && savegames->currentSaveGame) initModelWithSavegame(*savegames->currentSaveGame);
    initModelWithTemplateModel();
    runSynchronousProcess(success, error);
}

void ScreenControllerMVC::initModelWithExtraParams() {
    // Without a result, resultActionId keeps its default of -1.
    if (_model && result->has(RESULT_ACTION_ID))
        _model->resultActionId = toInteger(result->get(RESULT_ACTION_ID));
}

void ScreenControllerMVC::onShowScreen(Event& event) {
    event.stopPropagation(); // the view may lie in that of another screen
    showScreen(event.data.object<ScreenBundleMVC>());
}

void ScreenControllerMVC::showScreen(const ScreenBundleMVCPtr& bundle) {
    // The parameters are set before the change of screen, so that they are in place when the next
    // one starts.
    getModel<KXGEGlobalModel>()->setExtraParams(bundle->globalParams);
    getModel<KXGEScreenManager>()->showScreen(bundle->screenId, bundle->options);
}

void ScreenControllerMVC::onBackScreen(Event& event) {
    event.stopPropagation();
    const auto bundle = event.data.object<ScreenBundleMVC>();
    if (bundle->screenTag) getModel<KXGEScreenManager>()->back(*bundle->screenTag);
}
