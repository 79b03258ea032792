/*
 * Declares the counter's sprite. It holds the asset manager from construction on, because the
 * background is fetched later, in init, and setValue needs what init has made.
 */
#pragma once

#include "engine/text/KXGETextField.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// The turns that are left.
class CounterView : public lattice::Sprite {
public:
    explicit CounterView(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    void setValue(double value);

protected:
    void init() override;

private:
    std::shared_ptr<lattice::AssetManager> _assetManager;
    KXGETextFieldPtr _txtNumber;
};
