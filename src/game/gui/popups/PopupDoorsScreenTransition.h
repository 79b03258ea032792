#pragma once

#include "game/gui/popups/PopupBase.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"

/// Two doors that slide shut over the screen. They open again over the next one, at the latest when it is
/// shown.
class PopupDoorsScreenTransition : public PopupBase {
public:
    explicit PopupDoorsScreenTransition(Callback<> onCompleteIntro)
        : _onCompleteIntro(std::move(onCompleteIntro)) {
        closeOnOverlayTouch = false;
    }

    void reposition() override {}
    void showAnimation(Callback<> complete) override;
    void hideAnimation(Callback<> complete) override;

protected:
    void initializeContent() override;
    void onDispose() override;
    void playShowSound() override {}
    void playHideSound() override {}

private:
    lattice::ImagePtr addDoor(std::string_view picture);
    void slide(double curtainAlpha, double leftX, double rightX, Callback<> complete);

    Callback<> _onCompleteIntro; // the doors are shut
    std::shared_ptr<lattice::Quad> _curtain;
    lattice::ImagePtr _leftDoor, _rightDoor;
};
