#pragma once

#include "engine/utils/KXGESoundManager.h"
#include "game/gui/buttons/Badge.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/widgets/Quantity.h"
#include "localization/Locale.h"

/// Sells all units that wait, for the price that it shows. Event: "EventSellAllHeroes", which bubbles, in
/// place of "triggered".
class SellAllButton : public ScaleButton {
public:
    static constexpr auto EVENT_SELL_ALL = "EventSellAllHeroes";

    explicit SellAllButton(std::string price)
        : ScaleButton(RED, translate("sell_all"), 240, 112), _price(std::move(price)) {}

protected:
    void init() override {
        ScaleButton::init();
        addChild(make<Quantity>(_price, Badge::basic().icon, badgeGroundOf(BLUE)),
                 {.top = 60, .horizontalCenter = 0});
        setAnchors(_btnText, {.top = 16, .horizontalCenter = 0});
    }
    void onButtonTriggered() override {
        KXGESoundManager::playEffect(buttonSoundName);
        dispatchEvent(EVENT_SELL_ALL, true);
    }

private:
    std::string _price;
};
