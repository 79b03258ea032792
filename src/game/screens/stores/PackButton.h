#pragma once

#include "engine/models/templates/KXGEPackTemplate.h"
#include "engine/text/KXGETextField.h"
#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/widgets/CirclePendingComponent.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Timeline.h"

/// A pack with its price or, when the player holds some, their number. Event: "triggered".
class PackButton : public lattice::Sprite {
public:
    static constexpr double WIDTH = 200, HEIGHT = 300;

    /// The key tells which of the three packs it is.
    PackButton(std::shared_ptr<lattice::AssetManager> assetManager, std::string packID)
        : _assetManager(std::move(assetManager)), _packID(std::move(packID)) {}

    const std::string& packID() const { return _packID; }
    const KXGEPackTemplatePtr& packTemplate() const { return _packTemplate; }
    void updateUI(const KXGEPackTemplatePtr& packTemplate, int held);

    // The deluxe pack's lights
    void playAnimations();
    void stopAnimations();

protected:
    void init() override;

private:
    KXGETextFieldPtr addText(const char* format, const Rectangle& place);
    KXGETextFieldPtr addGlowingText(const char* format, const Rectangle& place, const char* align);
    std::shared_ptr<Quantity> addPrice(double y);
    void addLights();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    std::string _packID;
    KXGEPackTemplatePtr _packTemplate;
    KXGETextFieldPtr _number, _name;
    std::shared_ptr<Quantity> _formerPrice, _price;
    std::shared_ptr<VXScaleButton> _get;
    std::shared_ptr<CirclePendingComponent> _held;
    tween::TimelinePtr _lights; // null for the other packs
};
using PackButtonPtr = std::shared_ptr<PackButton>;
