#pragma once

#include "game/gui/popups/PopupBase.h"
#include "platform/lattice/Scale3Textures.h"

/// A popup in the game's frame, which grows open around its content.
class PopupBaseUserInterface : public PopupBase {
public:
    /// What a popup shows. Each class knows some of them.
    enum Type {
        TYPE_ERROR,
        TYPE_INFO,
        TYPE_LOADING,
        TYPE_BUY_ITEM,
        TYPE_NO_COINS,
        TYPE_INFO_CHARACTER,
        TYPE_INFO_SHIP,
        TYPE_SETTINGS,
        TYPE_INFO_POWER, // without a button
        TYPE_INFO_POWER_AVAILABLE
    };
    explicit PopupBaseUserInterface(AssetManagerPtr assetManager = nullptr, Type type = TYPE_INFO);

    /// Whether the frame has a button that closes the popup. Set it before the popup is shown.
    void setShowExit(bool showExit) { _showExit = showExit; }
    bool showExit() const override { return _showExit; }
    /// Another ground than the usual one. Set it before the popup is shown.
    void customBg(const lattice::Scale3Textures& textures) { _background = textures; }

    /// Shows other content in the open frame.
    void changeTypePopup(Type newType);

    /// For the top of the content: the frame has a bright band there. Long ones shrink.
    static controls::LayoutGroupPtr createTitle(const std::string& text);

    void drawInitialUI() override;
    void resetAnimation() override;
    void showAnimation(Callback<> complete) override;
    void hideAnimation(Callback<> complete) override;

protected:
    static constexpr double FRAME_WIDTH = 560;
    double frameHeight() const { return popUpHeight() - 40; }
    /// For content that needs more room than usual.
    void growTo(double height);
    void addChildToContainer(const lattice::DisplayObjectPtr& child,
                             const controls::Anchors& anchors) override;

    Type _type;

private:
    void drawFrame();
    void drawExitButton();

    bool _showExit = true;
    std::optional<lattice::Scale3Textures> _background;
    controls::LayoutGroupPtr _frame; // null until it is drawn
    controls::LayoutGroupPtr _container = make<controls::LayoutGroup>(controls::AnchorLayout());
};
