#pragma once

#include "engine/models/templates/KXGESceneTemplate.h"
#include "game/screens/scenes/DialogsScrollableZone.h"
#include "platform/lattice/AssetManager.h"

/// A cut-scene: pictures below each other, over which the lines of a dialogue come one by one.
/// Event: "complete" when all lines are there. A scene without lines waits for showAll().
class PositionableSceneComponent : public controls::LayoutGroup {
public:
    PositionableSceneComponent(KXGESceneTemplatePtr sceneTemplate,
                               std::shared_ptr<lattice::AssetManager> assetManager)
        : _sceneTemplate(std::move(sceneTemplate)), _assetManager(std::move(assetManager)) {}

    /// The delay counts from the end of a line's entry to the next line.
    void autoplay(double delay, double firstDelay);
    /// All that is left, at once.
    void showAll();

protected:
    void init() override;
    /// Below the zones.
    virtual void drawBackground() {}
    /// Null for a zone without one.
    virtual lattice::TexturePtr pictureOfZone(int order) const;

    KXGESceneTemplatePtr _sceneTemplate;
    std::shared_ptr<lattice::AssetManager> _assetManager;

private:
    std::vector<int> positionsOfZones() const;
    void drawZones();
    void drawBoundary(double y);
    void addDialogs();
    DialogsScrollableZone& zoneAt(int position);

    bool hasNextStep() const;
    void showStep(Callback<> onComplete);
    void playNext(double delay, double wait);

    std::vector<int> _positions; // of each zone
    std::vector<std::shared_ptr<DialogsScrollableZone>> _zones;
    std::size_t _currentZone = 0;
    lattice::AnimationPtr _nextStep;
    bool _isHurried = false;
};
