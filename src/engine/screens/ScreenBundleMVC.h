#pragma once

#include "engine/screens/KXGEScreenManager.h"

/// What a view asks its controller for: a screen, the way back, or something of the screen's own.
class ScreenBundleMVC : public Object {
public:
    ScreenBundleMVC() = default;
    explicit ScreenBundleMVC(std::string id) : screenId(std::move(id)) {}
    /// The screen finds the parameters in its extraParams.
    ScreenBundleMVC(std::string id, Table extraParams) : screenId(std::move(id)) {
        options.extraParams = std::make_shared<Table>(std::move(extraParams));
    }

    std::string screenId;
    KXGEShowScreenOptions options;
    std::optional<std::string> screenTag; // the group to go back past
    Table globalParams;                   // the global model has them before the next screen is made
    Table customParams;                   // of the screens' own events
};
using ScreenBundleMVCPtr = std::shared_ptr<ScreenBundleMVC>;
