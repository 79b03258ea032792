#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/gui/popups/PopupLoading.h"

/// A hero's sheet outside battles: its gems and the powers that it has learned.
class PopupCharacterInfo : public PopupLoading {
public:
    PopupCharacterInfo(AssetManagerPtr assetManager, KXGEHeroVOPtr hero, Type type = TYPE_INFO_CHARACTER)
        : PopupLoading(std::move(assetManager), type), _hero(std::move(hero)) {}

    void drawInitialUI() override;

protected:
    void init() override;
    bool hasButton() const override { return !isSheet(); }
    Texts defaultTexts() const override;
    /// Else it still loads, or has failed.
    bool isSheet() const { return _type == TYPE_INFO_CHARACTER || _type == TYPE_INFO_SHIP; }
    /// Of what stands between the title and the gems.
    virtual double blockHeight() const { return 0; }

    static constexpr double GEM_GROUP_TOP = 100;
    KXGEHeroVOPtr _hero;

private:
    void setSheetHeight();
};
