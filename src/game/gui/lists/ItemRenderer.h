#pragma once

#include "game/gui/effects/ParticleFXData.h"
#include "platform/controls/ItemRenderer.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Timeline.h"

/// The base of the cells that show cards in rows. A screen lets what they show come and go with an effect;
/// the next record clears whatever an effect has left.
class ItemRenderer : public controls::ItemRenderer {
public:
    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    ItemRenderer(AssetManagerPtr assetManager, int type)
        : controls::ItemRenderer(controls::HorizontalLayout{}), _assetManager(std::move(assetManager)),
          _type(type) {}

    /// That of the card.
    int type() const { return _type; }
    /// The room behind it.
    void setGap(double gap) { setLayout(controls::HorizontalLayout{.paddingRight = gap}); }

    /// With what comes.
    virtual void playInEffect(const Value&, Callback<> complete) { complete(); }
    virtual void playOutEffect(Callback<> complete) { complete(); }

protected:
    void initialize() override;
    void commitData() override { resetDisplay(); }
    virtual void resetDisplay() { _auxContainer->disposeChildren(); }

    // Effects. Each ends with its target.

    /// Lights a part up while another one shows for a moment. The caller may add to the timeline.
    tween::TimelinePtr playFlashFadeEffect(const lattice::DisplayObjectPtr& targetColor,
                                           const lattice::DisplayObjectPtr& targetAlpha, double duration,
                                           Callback<> onFlash = {}, Callback<> complete = {});
    /// The air trembles, more and more or less and less.
    void playDistorsionEffect(const lattice::DisplayObjectPtr& target, double duration, bool isRising = true,
                              Callback<> complete = {});
    struct Light {
        lattice::Color color;
        double tint = 1, brightness = 1;
        bool isRising = true; // else it holds all the time
    };
    void playColorAnimation(const lattice::DisplayObjectPtr& target, double duration, const Light& light,
                            Callback<> complete = {});

    // These come back as holders that the caller places and adds.

    struct Clip {
        std::string atlas, prefix;
        double framesPerSecond = 12;
        Point offset;
        bool pinpon = false; // back again, too
    };
    lattice::SpritePtr playSpritesheetAnimation(const Clip& clip, Callback<> complete = {});
    lattice::SpritePtr playParticles(const ParticleFXData& recipe) const;

    /// The light over the card's middle, and the sparks, in which heroes come and go.
    struct Teleport {
        Point lightScale{1.5, 1};
        double framesPerSecond = 24;
        double sparksScale = 0.8, sparksHeight = 1.0 / 3; // from the card's upper edge, as its share
    };
    void playTeleport(const Teleport& look);

    AssetManagerPtr _assetManager;
    int _type;
    controls::LayoutGroupPtr _container = make<controls::LayoutGroup>(controls::AnchorLayout());
    lattice::SpritePtr _auxContainer = make<lattice::Sprite>(); // effects, above the card
};
