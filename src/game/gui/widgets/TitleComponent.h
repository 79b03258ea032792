#pragma once

#include "platform/controls/ImageLoader.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"

/// What stands at the top of a screen: a title over a subtitle, and perhaps an icon beside them.
class TitleComponent : public controls::LayoutGroup {
public:
    TitleComponent(std::string mainTitle, std::string subTitle, lattice::TexturePtr iconTexture = nullptr)
        : title(std::move(mainTitle)), _subtitle(std::move(subTitle)), _iconTexture(std::move(iconTexture)) {}

    std::string title; // updateUI() shows a new one
    void updateUI();

protected:
    void init() override;

private:
    std::string _subtitle;
    lattice::TexturePtr _iconTexture;
    controls::LabelPtr _titleLabel, _subtitleLabel;
};
