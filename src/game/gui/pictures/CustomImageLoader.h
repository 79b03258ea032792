#pragma once

#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/controls/ImageLoader.h"
#include "platform/controls/LayoutGroup.h"

/// Shows the picture of an asset that nobody has loaded yet. A missing picture shows nothing.
/// Event: "complete" whenever the picture has its size.
class CustomImageLoader : public controls::LayoutGroup {
public:
    explicit CustomImageLoader(bool fadein = true) : _fadein(fadein) {}

    /// Set its size here.
    const std::shared_ptr<controls::ImageLoader> imageLoader = make<controls::ImageLoader>();

    /// A ground until the picture has appeared.
    void addLoadingBackground(int w, int h, lattice::Color color = 0x0A152C, double alpha = 0.6);
    void setSource(const std::string& assetPath);

protected:
    void init() override;
    void onDispose() override;

private:
    void showPicture();
    void removeBackground();

    bool _fadein;
    lattice::DisplayObjectPtr _background;
    std::shared_ptr<KXGECustomAssetManager> _assets = make<KXGECustomAssetManager>();
};
