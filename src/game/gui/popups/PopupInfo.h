/*
 * Takes the drawing, texts and button of PopupLoading as they are, with another default type and a
 * lower height.
 */
#pragma once

#include "game/gui/popups/PopupLoading.h"

/// The everyday message.
class PopupInfo : public PopupLoading {
public:
    explicit PopupInfo(AssetManagerPtr assetManager = nullptr, Type type = TYPE_INFO)
        : PopupLoading(std::move(assetManager), type) {
        setPopUpHeight(460);
    }
};
