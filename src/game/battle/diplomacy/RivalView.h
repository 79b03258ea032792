#pragma once

#include "game/battle/diplomacy/DiplomacyGameModel.h"
#include "game/battle/diplomacy/Gem3D.h"

/// How the rival takes each gem: three places for the good ones, three for the bad ones. Whoever has more of
/// a kind shows only three of them.
class RivalView : public Object {
public:
    RivalView(std::shared_ptr<prism::Scene> scene, DiplomacyGameModelPtr model)
        : _scene(std::move(scene)), _model(std::move(model)) {}

    /// Shows the gems that count now.
    void updateUI();
    /// From the left, or −1.
    int placeOf(const std::string& gem) const;
    /// Null when it has no place.
    prism::NodePtr gemNode(const std::string& gem) const;

protected:
    void init() override;

private:
    std::shared_ptr<prism::Scene> _scene;
    DiplomacyGameModelPtr _model;
    std::vector<std::string> _labels; // by place; empty where there is none
    std::vector<Gem3DPtr> _places;
};
