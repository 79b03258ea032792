#pragma once

#include "game/gui/popups/PopupBase.h"
#include "platform/controls/Button.h"

/// The base of the popups of battles: no frame, a red X at the corner, and it grows out of its middle. A tap
/// on it closes it.
class PopupGame : public PopupBase {
public:
    using PopupBase::PopupBase;

    /// A subclass draws its content first, so that the X lies above it.
    void drawInitialUI() override { drawExitButton(); }
    bool showExit() const override { return true; }

    void showAnimation(Callback<> complete) override;
    void hideAnimation(Callback<> complete) override;

protected:
    void init() override;
    /// Fills the popup. "rec_info" has a bright plate at the top, where the title stands.
    void drawPanel(const char* textureName);
    void drawTitle(const std::string& title, const char* format = "exo_semibold_30_light_black");
    void drawExitButton();
    /// One that is to stay open overrides it with nothing. Who taps twice to open it wants to read it.
    virtual void onContentPopupTouch() {
        if (isShown()) requestClose();
    }

    controls::ButtonPtr _buttonExit; // null until the content is drawn
};
