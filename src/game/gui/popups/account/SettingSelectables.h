#pragma once

#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/LayoutGroup.h"

/// The switches of sound, music and notifications. The device keeps them; each change counts at once.
class SettingSelectables : public controls::LayoutGroup, public IComponentView {
public:
    SettingSelectables() : LayoutGroup(controls::AnchorLayout()) {}

    void drawInitialUI() override;
    void updateUI() override {}

protected:
    void init() override;

private:
    struct Option;
    static const Option OPTIONS[];

    static controls::LayoutGroupPtr createSwitch(const Option& option);
};
