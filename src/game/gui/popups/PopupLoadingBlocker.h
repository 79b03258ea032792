#pragma once

#include "game/gui/popups/PopupInfo.h"

/// A message that the player can't close, unless it becomes an error.
class PopupLoadingBlocker : public PopupInfo {
public:
    explicit PopupLoadingBlocker(AssetManagerPtr assetManager = nullptr, Type type = TYPE_INFO)
        : PopupInfo(std::move(assetManager), type) {
        closeOnOverlayTouch = false;
        setShowExit(false);
    }

protected:
    bool hasButton() const override { return _type == TYPE_ERROR; }
};
