#pragma once

#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/controls/Button.h"
#include "platform/controls/ImageLoader.h"

/// A large button whose pictures come from files of its own.
/// Event: "complete" when the pressed one is there; until then it looks the same while it is pressed.
class ButtonMagick : public controls::Button {
public:
    /// The path is a folder of the application: "/assets/buttons_mainmenu/".
    ButtonMagick(int width, int height, std::string text, std::string path, std::string upStateTextureName,
                 std::string downStateTextureName)
        : _buttonSize{double(width), double(height)}, _text(std::move(text)), _path(std::move(path)),
          _upStateTextureName(std::move(upStateTextureName)),
          _downStateTextureName(std::move(downStateTextureName)) {}

    /// Spares the button its own file. Whoever made the texture keeps it.
    void setUpImage(const lattice::TexturePtr& texture);

protected:
    void init() override;
    void onDispose() override;

private:
    std::string file(const std::string& name) const { return "app:" + _path + name + ".png"; }
    void loadDownImage();

    Point _buttonSize;
    std::string _text, _path, _upStateTextureName, _downStateTextureName;
    std::shared_ptr<controls::ImageLoader> _upImage = make<controls::ImageLoader>();
    std::shared_ptr<KXGECustomAssetManager> _assets = make<KXGECustomAssetManager>();
};
