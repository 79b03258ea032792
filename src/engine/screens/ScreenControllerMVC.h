#pragma once

#include "engine/match/KXGEGameController.h"
#include "engine/models/save/KXGESaveGameVO.h"
#include "engine/screens/ScreenViewMVC.h"

/// A screen of model and view. The model is filled by the hooks below, in their order, before the view loads
/// its assets; then the view's requests for other screens are answered. With the model of a match it leads
/// the match as well.
class ScreenControllerMVC : public KXGEGameController {
public:
    static constexpr auto RESULT_ACTION_ID = "result_action"; // key of a result

    /// The player's data have changed. The view's updateUI() follows.
    virtual void updateModel() {}

    ScreenViewMVCPtr viewMVC() const { return std::static_pointer_cast<ScreenViewMVC>(view()); }
    const ScreenModelMVCPtr& model() const { return _model; }

protected:
    virtual ScreenModelMVCPtr instanceOfScreenModelMVC() { return nullptr; }
    virtual void initModelWithGlobalParams() {}
    virtual void initModelWithExtraParams();
    /// Not called before the player has a save game.
    virtual void initModelWithSavegame(KXGESaveGameVO&) {}
    virtual void initModelWithTemplateModel() {}
    /// For what takes time. A screen that handles a failure by itself calls success all the same.
    virtual void runSynchronousProcess(Callback<> success, Callback<>) { success(); }

    void initializeViewEvents() override;
    void initializeModels(Callback<> success, Callback<> error) override;

    // The next screen, as a view asks for it
    static void showScreen(const ScreenBundleMVCPtr& bundle);
    static void showScreen(const std::string& screenId, Table extraParams = {}) {
        showScreen(make<ScreenBundleMVC>(screenId, std::move(extraParams)));
    }

    template <class Model>
    Model& modelAs() const {
        return static_cast<Model&>(*_model);
    }

private:
    static void onShowScreen(Event& event);
    static void onBackScreen(Event& event);

    ScreenModelMVCPtr _model;
};
