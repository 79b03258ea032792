#pragma once

#include "platform/controls/Button.h"
#include "platform/controls/LayoutGroup.h"

/// Two tabs that switch a starship's compartments between its crew and its weapons.
class SelectorShipCompartments : public controls::LayoutGroup {
public:
    SelectorShipCompartments(Callback<> onCrew, Callback<> onItem)
        : _onCrew(std::move(onCrew)), _onItem(std::move(onItem)) {}

protected:
    void init() override;

private:
    controls::ButtonPtr addTab(const char* skin, const char* text, double x, double right, double left,
                               Callback<> onSelect);

    Callback<> _onCrew, _onItem;
    std::vector<controls::ButtonPtr> _tabs;
};
