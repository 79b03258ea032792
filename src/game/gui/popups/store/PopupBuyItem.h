#pragma once

#include "engine/models/templates/KXGEPackTemplate.h"
#include "game/gui/popups/PopupLoading.h"

/// Asks whether to buy a slot or kits. It buys nothing itself: set buttonCallback. Only the price button and
/// the red X close it.
class PopupBuyItem : public PopupLoading {
public:
    /// The kind is one of GlobalConstants::TYPE_ITEM_BUY_….
    PopupBuyItem(KXGEPackTemplatePtr pack, int typeItem);

    void drawInitialUI() override;

protected:
    Texts defaultTexts() const override;
    double gapContainerCenter() const override;

private:
    void drawPicture();
    void drawPrice();
    void drawOffer(const Badge& price);

    KXGEPackTemplatePtr _pack;
    int _typeItem;
};
