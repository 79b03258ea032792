#pragma once

#include "game/battle/character/CharacterGameModel.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/prism/Emitter.h"
#include "platform/prism/TextureLibrary.h"
#include "platform/tween/Animation.h"

/// The bars on a hero's card: health with its points, and up to three powers that charge. Between a hit and
/// its display the card shows the old points, while the model has the new ones.
class BarsPlayerView : public Object, public IComponentView {
public:
    BarsPlayerView(int type, std::shared_ptr<CharacterGameModel> model, KXGEHeroVOPtr hero,
                   prism::NodePtr character3D, std::shared_ptr<prism::TextureLibrary> library3D);

    int lifeValueComponent; // the points that are shown

    void drawInitialUI() override;
    void updateUI() override;
    void updateLifeBar();
    /// Without the energy that is still to be seen to come, by gem.
    void updateEnergyBars(const Dictionary<int>& pending = {});
    /// Below 0 for points gained.
    void animateDamage(int damageValue, Callback<> onComplete = {});
    void disposePowerFull();
    /// Those that the hero could launch.
    const std::vector<KXGEPowerVOPtr>& powersFilled() const { return _powersFilled; }

private:
    struct Slot {
        KXGEPowerVOPtr power; // null for an empty one
        prism::NodePtr bar, start, end, full;
        tween::AnimationPtr sweep; // while it shines
    };
    Slot findSlot(std::size_t number, KXGEPowerVOPtr power) const;
    void setTexture(const prism::NodePtr& mesh, const std::string& name) const;
    void showLife(Callback<> onComplete = {});
    void showLifeText();
    void showFull(Slot& slot);
    void showNormal(Slot& slot);

    int _type;
    std::shared_ptr<CharacterGameModel> _model;
    KXGEHeroVOPtr _hero;
    prism::NodePtr _character3D, _lifeBar;
    std::shared_ptr<prism::TextureLibrary> _library3D;
    std::array<Slot, 3> _slots;
    std::vector<KXGEPowerVOPtr> _powersFilled;
    lattice::TexturePtr _lifeTextTexture;
    std::string _currentText;
};
