#pragma once

#include "platform/controls/ImageLoader.h"

/// The game's title, on which shines light up now and then.
class AppTitleImage : public controls::ImageLoader {
protected:
    void init() override;
    void onDispose() override;

private:
    void addShines();

    std::vector<lattice::TexturePtr> _textures; // the title and both shines
};
