#pragma once

#include "engine/match/KXGEGameVO.h"
#include "game/gui/popups/PopupGame.h"
#include "game/gui/popups/battle/PowerSkill.h"

/// A hero in a battle: powers with their energy, and gems. The player's own launches charged powers from
/// here: EventType::POWER_TRIGGERED, which bubbles from the battle's view, with the HeroPowerDAO.
class PopupGameCharacterInfo : public PopupGame {
public:
    PopupGameCharacterInfo(AssetManagerPtr assetManager, KXGEHeroVOPtr hero, KXGEGameVOPtr gameVO,
                           std::shared_ptr<EventDispatcher> gameView);

    void drawInitialUI() override;
    const KXGEHeroVOPtr& hero() const { return _hero; }
    /// The circles by the gems that charge them.
    const Dictionary<std::shared_ptr<PowerSkill>>& dictPowers() const { return _dictPowers; }

protected:
    void onContentPopupTouch() override {}

private:
    controls::LayoutGroupPtr createCircles();
    void launch(const HeroPowerDAOPtr& power);
    bool isRival() const { return _gameVO->isHeroRival(_hero); }
    const Dictionary<int>& energy() const { return isRival() ? _gameVO->rivalEnergy : _gameVO->userEnergy; }

    KXGEHeroVOPtr _hero;
    KXGEGameVOPtr _gameVO;
    std::weak_ptr<EventDispatcher> _gameView; // which holds the popup
    Dictionary<std::shared_ptr<PowerSkill>> _dictPowers;
};
