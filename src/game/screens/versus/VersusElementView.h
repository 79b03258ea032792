#pragma once

#include "engine/screens/ScreenBundleMVC.h"
#include "game/gui/bars/BarComponent.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/screens/versus/VersusListModel.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Tap.h"

/// The card of a versus event. It counts down to the start, then to the end, and changes its look by itself.
/// Event: "event_show_screen", which bubbles.
class VersusElementView : public lattice::Sprite {
public:
    static constexpr double WIDTH = 380, HEIGHT = 620;
    static constexpr double RECRUIT_HEIGHT = 90; // below the card, with its distance

    /// The screen's queue holds the cover.
    VersusElementView(std::shared_ptr<lattice::AssetManager> assetManager, VersusElementModelPtr model)
        : _assetManager(std::move(assetManager)), _model(std::move(model)) {}

    /// Shows the players and the position that the model holds now.
    void updateUI();

protected:
    void init() override;

private:
    void drawEvent();
    void drawCountdown();
    void drawFinishedButtons();
    void drawRecruitButton();
    KXGETextFieldPtr addText(const char* format, const Rectangle& area, const std::string& text = {});
    lattice::DisplayObjectPtr addButton(ScaleButton::Color color, const char* text, const Rectangle& area,
                                        std::function<ScreenBundleMVCPtr()> screen);
    /// Null when there is no such picture.
    lattice::DisplayObjectPtr addPicture(const std::string& textureName);

    void tick();
    void start();
    void finish();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    VersusElementModelPtr _model;
    KXGETextFieldPtr _position, _players, _commingSoon;
    std::shared_ptr<BarComponent> _countdown;
    lattice::SpritePtr _face = make<lattice::Sprite>(); // all but the buttons; pressed, it opens the event
    lattice::DisplayObjectPtr _rewards, _ranking;
    std::shared_ptr<lattice::Tap> _tap;
    lattice::AnimationPtr _ticks;
};
