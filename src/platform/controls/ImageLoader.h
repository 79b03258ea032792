#pragma once

#include "platform/controls/Component.h"
#include "platform/lattice/Image.h"

namespace controls {

/// Shows a picture that may come later. Without a size it takes the picture's; with only one side set it
/// keeps its shape; with both it stretches, or fits inside. Event: "complete" with the layout after the
/// picture is there.
class ImageLoader : public Component {
public:
    /// Whoever made the texture keeps it.
    void setSource(const lattice::TexturePtr& texture);
    /// A path; the file is read beside the frames. One that can't be loaded shows nothing.
    void setSource(const std::string& path);
    void setSource(std::nullptr_t) { setSource(lattice::TexturePtr()); }
    void setKeepAspect(bool keep);

protected:
    void onDispose() override;
    void draw() override;

private:
    struct Loading;
    void show(const lattice::TexturePtr& texture);
    void freeOwn();

    lattice::ImagePtr _image;
    lattice::TexturePtr _own; // loaded here
    std::shared_ptr<Loading> _loading;
    bool _keepAspect = false, _isNew = false;
};

}
