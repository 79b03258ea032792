#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/gui/widgets/CirclePowerComponent.h"
#include "game/gui/widgets/SkillLevelItem.h"
#include "platform/lattice/AssetManager.h"

/// What one power of a unit does, what it costs, and how far it has come. On the powers page it has a row of
/// levels. Event: "event_touch_level_power", which bubbles, for a tap on a level that isn't reached.
class SkillDescriptor : public controls::LayoutGroup, public IComponentView {
public:
    enum Type {
        TYPE_DETAIL,
        TYPE_POPUP_HERO_INFO,
        TYPE_POPUP_DAMAGE,
        TYPE_POPUP_GAME_HERO_INFO // in a battle: with the energy that was collected for it
    };
    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    /// The gems come from the screen's assets. A unit that waits to be recruited has no level to buy.
    SkillDescriptor(AssetManagerPtr assetManager, KXGEPowerVOPtr power, int index, Type type = TYPE_DETAIL,
                    int numGems = 0, bool isPending = false);

    KXGEHeroVOPtr heroVO; // whose power it is; set it before updateUI()

    void drawInitialUI() override;
    void updateUI() override;
    /// The level that was bought is reached.
    void increaseLevelPowerAnimation(Callback<> complete);

    const std::string& powerTemplateID() const { return _power->templateID(); }
    /// From the first to the last. Only on the powers page.
    const std::vector<SkillLevelItemPtr>& levels() const { return _levels; }

    static constexpr double WIDTH = 540, HEIGHT = 130, DETAIL_HEIGHT = 190;

protected:
    void init() override;

private:
    void drawGem();
    void drawLevels();
    void updateLevels(const KXGEPowerVO& power);
    void onLevelTouched(const SkillLevelItem& level);
    void setTextSize(double size);
    std::string costText(const KXGEPowerVO& power) const;

    AssetManagerPtr _assetManager;
    KXGEPowerVOPtr _power;
    int _index;
    Type _type;
    int _numGems;
    bool _isPending;
    controls::LabelPtr _description, _cost;
    std::shared_ptr<CirclePowerComponent> _badge; // null on the powers page
    std::vector<SkillLevelItemPtr> _levels;
};
