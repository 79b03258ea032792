/*
 * Declares the card on which the shop shows one product; its type, fixed at construction, selects
 * the colours, the icon and the pictures.
 */
#pragma once

#include "engine/text/KXGETextField.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/widgets/Quantity.h"
#include "platform/controls/ItemRenderer.h"
#include "platform/lattice/AssetManager.h"

/// A product of the platform's store.
/// Event: BUY_ITEM with the product, when it is tapped anywhere. It bubbles.
class StoreGroupItemRenderer : public controls::ItemRenderer {
public:
    static constexpr auto BUY_ITEM = "BUY_ITEM";
    static constexpr double WIDTH = 300, HEIGHT = 340;
    // The values serve as indices into LOOKS, so a new one needs a row there at the same position.
    enum Type { TYPE_COIN, TYPE_QUARZINE };

    StoreGroupItemRenderer(std::shared_ptr<lattice::AssetManager> assetManager, Type type)
        : ItemRenderer(controls::AnchorLayout()), _assetManager(std::move(assetManager)), _type(type) {}

protected:
    void initialize() override;
    void commitData() override;

private:
    // Only declared here, so that the table of looks can change without touching the users of this
    // header.
    struct Look;
    static const Look LOOKS[];

    lattice::TexturePtr texture(const std::string& name) const;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    Type _type;
    KXGETextFieldPtr _name;
    std::shared_ptr<Quantity> _quantity;
    // Exists from construction but has no texture until commitData chooses one.
    lattice::ImagePtr _pack = make<lattice::Image>(nullptr);
    std::shared_ptr<ScaleButton> _price;
};
