#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Sprite.h"

/// The 3D scene is drawn over the whole 2D layer. While something has to stand above it, it rests: a picture
/// of it lies below instead, over all that the scene always covers, and shows what changes meanwhile.
///
/// Popups and lessons are such reasons by themselves. Whoever shows anything else above it names that once;
/// it holds as long as it is seen.
class RestingScene : public Object {
public:
    /// The picture is put right above the last child that the scene always covers.
    RestingScene(lattice::Sprite& view, const lattice::DisplayObjectPtr& covered)
        : _view(view), _covered(covered) {}

    void restBelow(const lattice::DisplayObjectPtr& object) { _above.push_back(object); }
    bool isResting() const { return _picture != nullptr; }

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
    lattice::ImagePtr _picture; // null while the scene is live
};
