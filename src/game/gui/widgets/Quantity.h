#pragma once

#include "engine/text/KXGETextField.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/Image.h"

/// An amount with its icon: a price, a cost, a number of kits. On a ground where it needs one.
class Quantity : public controls::LayoutGroup {
public:
    explicit Quantity(std::string amount, lattice::TexturePtr icon = nullptr,
                      lattice::TexturePtr background = nullptr,
                      const std::string& textFormat = "exo_semibold_24");

    void setText(const std::string& amount) { _amount->setText(amount); }
    void setIcon(const lattice::TexturePtr& icon) { _icon->setTexture(icon); }
    /// Crosses the amount out: the price before an offer.
    void setStroked(bool stroked) { _stroke->setVisible(stroked); }

protected:
    void init() override;
    void draw() override;

private:
    std::string _text;
    lattice::DisplayObjectPtr _background; // null without
    lattice::ImagePtr _icon, _stroke;
    KXGETextFieldPtr _amount;
};
