#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Sprite.h"

/// A 3D scene that is drawn over the whole 2D layer. While something has to stand above it, it rests: a
/// picture of it lies below instead, over all that the scene always covers, and shows what changes meanwhile.
/// One that lies behind the layer rests, too, as its picture is drawn faster.
///
/// Popups and lessons are such reasons by themselves. Whoever shows anything else above it names that once;
/// it holds as long as it is seen.
class RestingScene : public Object {
public:
    /// The picture is put right above the last child that the scene always covers; none: it lies behind all.
    RestingScene(lattice::Sprite& view, const lattice::DisplayObjectPtr& covered)
        : _view(view), _covered(covered) {}

    void restBelow(const lattice::DisplayObjectPtr& object) { _above.push_back(object); }
    bool isResting() const { return _isResting; }

    Callback<> onChanged; // it has begun or ended to rest

protected:
    void init() override;
    void onDispose() override;

private:
    bool hasReason();
    void update();
    void removePicture();

    lattice::Sprite& _view; // which holds it
    lattice::DisplayObjectPtr _covered;
    std::vector<std::weak_ptr<lattice::DisplayObject>> _above;
    std::shared_ptr<lattice::RenderTexture> _snapshot;
    lattice::ImagePtr _picture;
    bool _isResting = false;
};
