/*
 * Fixes a progress bar's size and turns textures into nine-part skins for its background and fill.
 * The size given to the constructor is applied in init(), after the base class has set itself up.
 */
#pragma once

#include "platform/controls/ProgressBar.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/Texture.h"

/// A progress bar of fixed size whose skins keep their ends.
class CustomProgressBar : public controls::ProgressBar {
public:
    CustomProgressBar(double width, double height) : _width(width), _height(height) {}

    /// Without a rectangle the whole texture is stretched.
    void setTextureBackground(const lattice::TexturePtr& texture, std::optional<Rectangle> nine = {}) {
        // A null texture leaves the present background as it is.
        if (texture) setBackgroundSkin(createSkin(texture, nine));
    }
    void setTextureFill(const lattice::TexturePtr& texture, std::optional<Rectangle> nine = {}) {
        if (!texture) return;
        const auto skin = createSkin(texture, nine);
        // The fill starts with no extent instead of the texture's own.
        skin->setSize(0, 0);
        setFillSkin(skin);
    }

protected:
    void init() override {
        ProgressBar::init();
        setSize(_width, _height);
    }

private:
    static lattice::DisplayObjectPtr createSkin(const lattice::TexturePtr& texture,
                                                const std::optional<Rectangle>& nine) {
        // Reads the texture's size, so it must not be null; both callers check first.
        return make<lattice::Scale9Image>(
            texture, nine.value_or(Rectangle{0, 0, texture->width(), texture->height()}));
    }

    double _width, _height;
};
