#pragma once

#include "game/battle/diplomacy/RivalView.h"

/// The negotiation as a picture: both heroes' cards, the rival's gems with the streets that lead to them, and
/// the nerves between them, which light up blue or red.
class Scene3DView : public Object {
public:
    static constexpr auto USER_CARD = "carta_propia", RIVAL_CARD = "carta_rival";

    Scene3DView(std::shared_ptr<prism::Scene> scene, DiplomacyGameModelPtr model)
        : _scene(std::move(scene)), _model(std::move(model)) {}

    void updateUI() { _rivalView->updateUI(); }
    /// Energy runs to the gem. One without a place is reached at once.
    void showEneryPath(const std::string& gem, Callback<> onCompleted);
    /// What gems have brought that have arrived: good above 0, bad below.
    void showFinishTurnAnimation(double score);
    /// In pixels of the 3D viewport.
    Point getGem3DPosition(const std::string& gem) const;

protected:
    void init() override;

private:
    struct Street {
        prism::NodePtr node;
        std::vector<Callback<>> waiting;
    };
    void onStreetEnded(Street& street);
    void lightUp(const prism::NodePtr& street);
    void react(const std::string& nerves, const std::string& card);

    std::shared_ptr<prism::Scene> _scene;
    DiplomacyGameModelPtr _model;
    std::shared_ptr<RivalView> _rivalView;
    std::vector<Street> _streets; // by place
    Dictionary<int> _flickers;    // of the nerves, that are still to come
};
