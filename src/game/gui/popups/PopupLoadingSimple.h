/*
 * Shows a LoadingView that fills a popup of 135 by 135, and switches off closing by a touch on the
 * overlay.
 */
#pragma once

#include "game/gui/popups/PopupBase.h"
#include "game/gui/widgets/LoadingView.h"

/// Only the turning ring. The player can't close it.
class PopupLoadingSimple : public PopupBase {
public:
    PopupLoadingSimple() {
        closeOnOverlayTouch = false;
        setPopUpWidth(SIZE);
        setPopUpHeight(SIZE);
    }

    void drawInitialUI() override {
        PopupBase::drawInitialUI();
        addChildToContainer(make<LoadingView>(SIZE, SIZE), {.horizontalCenter = 0, .verticalCenter = 0});
    }

private:
    static constexpr double SIZE = 135;
};
