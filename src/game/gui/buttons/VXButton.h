#pragma once

#include "game/gui/buttons/Badge.h"
#include "game/gui/buttons/SkinButton.h"
#include "game/gui/widgets/Quantity.h"

/// What lies on a button beside its caption.
struct VXButtonContent {
    std::optional<lattice::Glow> filters = {}; // around the caption
    lattice::TexturePtr iconTx = {};
    Badge badge = {};
    lattice::TexturePtr badgeGround = {}; // coloured buttons have one of their colour
    bool posIcon = false;                 // the icon behind the caption
    int horizontalCenter = 0;             // of the row, from the button's middle
    lattice::TexturePtr glowTexture = {};
    bool blink = true; // only with a glow
};

/// A button with an icon, a caption and an amount in a row. Its "triggered" bubbles.
class VXButton : public SkinButton {
public:
    /// The skin's name in the interface's textures; the pressed one has the suffix "_on".
    VXButton(const std::string& skin, std::string text, VXButtonContent content = {});
    VXButton(lattice::TexturePtr texture, lattice::TexturePtr textureDownState, std::string text,
             VXButtonContent content = {});

    void enable();
    /// enable() doesn't bring the amount back.
    void disable(bool hideQuantityToo = true);
    /// The badge keeps its icon.
    void updateQuantity(const std::string& value);
    void setBadge(Badge badge);
    void hideQuantity();
    /// Crosses the amount out.
    void setStroked(bool stroked);
    // Throw for a button that was made without.
    void setBlink(bool visible);
    void setGlow(bool visible);

    void updateText(const std::string& text);
    /// Holds the caption, for badges that stand at it.
    const controls::LayoutGroupPtr& contentLabel() const { return _contentLabel; }

protected:
    VXButton(double width, double height, std::string text, VXButtonContent content);
    void init() override;
    lattice::DisplayObjectPtr createSkin(bool isPressed) const override;
    void onButtonTriggered() override;

private:
    void showDimmed(bool isDimmed);

    lattice::TexturePtr _texture, _textureDownState;
    std::string _text;
    VXButtonContent _content;
    controls::LayoutGroupPtr _row, _contentLabel;
    KXGETextFieldPtr _caption;
    std::shared_ptr<Quantity> _quantity;
    lattice::DisplayObjectPtr _shade; // null until it is disabled
};
