#pragma once

#include "game/gui/bars/BarHealComponent.h"
#include "game/gui/buttons/HealButton.h"
#include "game/gui/cards/HeroView.h"
#include "game/gui/widgets/BoxDetail.h"
#include "game/gui/widgets/GemComponent.h"
#include "game/screens/units/UnitPageModel.h"

/// A unit's card and gems, its health with the kits that heal it, and its level with the price of the next
/// one.
class BoxStats : public BoxDetail {
public:
    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    BoxStats(UnitPageModelPtr model, AssetManagerPtr commonAssetManager, AssetManagerPtr assetManager)
        : _model(std::move(model)), _commonAssetManager(std::move(commonAssetManager)),
          _assetManager(std::move(assetManager)) {}

    void drawInitialUI() override;
    void updateUI() override;

    // For the entry of the detail screen: all is hidden, and then comes part after part.
    void initShowAnimation();
    void playShowAnimation(Callback<> complete = {});

    // What the unit has gained already is shown; updateUI() follows.
    void playLevelUpAnimation(Callback<> complete);
    void playUpgrateAnimation(Callback<> complete);
    void playRecoverHealthAnimation(Callback<> complete);

    // For the guided first session
    const std::shared_ptr<VXScaleButton>& levelUpBtn() const { return _levelUpBtn; }
    const std::shared_ptr<HealButton>& healBtn() const { return _healBtn; }

protected:
    void onDispose() override;

    /// The upper part, down to LOWER_PART_TOP.
    virtual HeroViewPtr drawCard() = 0;
    virtual void drawGems() = 0;
    virtual IHeroViewDataPtr viewData() const = 0;
    struct HealLook {
        const char *caption, *icon, *sound;
    };
    virtual HealLook healLook() const = 0;

    /// Fills a group with the gems that are named here, the strongest first.
    controls::LayoutGroupPtr addGems(controls::Layout layout, const std::vector<std::string>& gemIds);

    static constexpr double LOWER_PART_TOP = 346;
    UnitPageModelPtr _model;
    AssetManagerPtr _commonAssetManager, _assetManager;

private:
    void drawHealth();
    void drawLevel();
    void drawLevelUp();
    void updateItemsHeal();
    void updateHealth();
    void showInfo(const KXGEHeroVO& unit);
    void offerNextLevel(const KXGEHeroVO& unit);

    lattice::SpritePtr addHolderAt(const lattice::DisplayObjectPtr& place);
    /// Those that come after the card and the gems.
    std::vector<lattice::DisplayObjectPtr> laterParts() const;

    HeroViewPtr _card;
    std::vector<std::shared_ptr<GemComponent>> _gems;
    controls::LayoutGroupPtr _levelGroup;
    std::shared_ptr<BarHealComponent> _healthBar;
    controls::LabelPtr _healthTime, _level, _info;
    std::shared_ptr<HealButton> _healBtn;
    std::shared_ptr<VXScaleButton> _levelUpBtn;
    std::shared_ptr<Quantity> _itemsHeal;
    bool _isHealthAnimated = false;
    tween::TimelinePtr _levelUp;
};
