#pragma once

#include "engine/screens/ScreenBundleMVC.h"
#include "engine/screens/ScreenModelMVC.h"

/// A view that draws a model, and asks for other screens.
class ScreenViewMVC : public KXGEScreenView {
public:
    static constexpr auto EVENT_SHOW_SCREEN = "event_show_screen";
    static constexpr auto EVENT_BACK_SCREEN = "event_back_screen";

    /// Null for a screen without one.
    ScreenModelMVCPtr model;

protected:
    Paths getStorageAssetsPaths() const override { return model ? model->storageAssetsPaths : Paths(); }

    template <class Model>
    Model& modelAs() const {
        return static_cast<Model&>(*model);
    }
    void showScreen(const ScreenBundleMVCPtr& bundle) { dispatchEvent(EVENT_SHOW_SCREEN, true, bundle); }
    /// showScreen("crew", {{"tab", 2}}): the next screen finds the parameters in its extraParams.
    void showScreen(const std::string& screenId, Table extraParams = {}) {
        showScreen(make<ScreenBundleMVC>(screenId, std::move(extraParams)));
    }
};
using ScreenViewMVCPtr = std::shared_ptr<ScreenViewMVC>;
