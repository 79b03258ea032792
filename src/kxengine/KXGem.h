#pragma once

#include "kxengine/Cell.h"
#include "kxengine/KXGlobalModel.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

class ScaleHighlightAnimation;

/// A gem on the board. It knows its cell and its label and shows the textures of that name; its centre lies
/// on its position.
/// Event: EVENT_DESTROYED once its destruction has been seen.
class KXGem : public lattice::Sprite {
public:
    KXGem(Cell cell, std::string label = "", AssetManagerPtr assets = nullptr);

    /// The data alone: the board moves the gem.
    Cell pos() const { return _pos; }
    void setPos(Cell cell) { _pos = cell; }
    /// The pixels that its cell has for it.
    void fitInto(int size);

    virtual const std::string& type() const { return _type; }
    virtual void setType(const std::string& label);

    bool enabled() const { return _enabled; }
    void setEnabled(bool enabled);

    bool selected() const { return _selected; }
    virtual void setSelected(bool selected);

    const lattice::ImagePtr& image() const { return _image; }
    const lattice::ImagePtr& secondaryImage() const { return _secondaryImage; }
    void changeMainTexture(const lattice::TexturePtr& texture);
    /// No texture leaves the picture that is there.
    void changeSecondaryTexture(const lattice::TexturePtr& texture);
    void refresh();

    /// Shrinks and fades, then reports.
    virtual void destroy();

    /// Two pulses that show the player a move.
    void highlight(Callback<> onComplete = {});
    void stopHighlight();

protected:
    void init() override;
    void onDispose() override;

    /// Puts the layers in their order again: picture, second picture, selection.
    virtual void updateTextruesZIndexes();
    /// Its scale while nothing moves.
    virtual double restingScale() const { return _fittingScale; }
    virtual void onDestroyed();

    const AssetManagerPtr& assetManager();
    lattice::TexturePtr textureForType(const std::string& label);
    lattice::TexturePtr texture2ForType(const std::string& label);
    lattice::ImagePtr setImage(const lattice::TexturePtr& texture);
    void bringToTop(const lattice::DisplayObjectPtr& child);
    void removeSecondaryTexture();
    const lattice::ImagePtr& selectedEffect() const { return _selectedEffect; }

    bool _selected = false;

private:
    void replace(lattice::ImagePtr& image, const lattice::TexturePtr& texture);

    Cell _pos;
    std::string _type;
    bool _enabled = true;
    double _fittingScale = 1;
    AssetManagerPtr _assetManager;
    lattice::ImagePtr _image, _secondaryImage, _selectedEffect;
    std::shared_ptr<ScaleHighlightAnimation> _highlightAnimation;
};

using KXGemPtr = std::shared_ptr<KXGem>;
