#pragma once

#include "game/screens/rewards/RewardRowData.h"
#include "platform/controls/ItemRenderer.h"
#include "platform/controls/Label.h"
#include "platform/lattice/AssetManager.h"

/// A row of the rewards' list: what was won, or a points tier of a versus event.
class RewardGroupItemRenderer : public controls::ItemRenderer {
public:
    static constexpr double WIDTH = 640, HEIGHT = 180;

    explicit RewardGroupItemRenderer(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    /// How far the content stands to the right of its place.
    double paddingX() const { return _content->x(); }
    void setPaddingX(double padding) { _content->setX(padding); }

    void hideRewardImage();
    /// It grows out of an explosion.
    void showRewardImage();

protected:
    void initialize() override;
    void commitData() override;

private:
    lattice::TexturePtr texture(const std::string& name) const;
    void drawAmount(const RewardRowData& row);
    void drawUnit(const RewardRowData& row);
    void drawTier(const RewardRowData& row);
    void drawTierPoints(const RewardRowData& row);
    void drawPicture(const RewardRowData& row);
    void drawFramedPicture(const RewardRowData& row, const char* box);
    controls::LabelPtr addText(const char* format, const std::string& text, double x, double y);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    lattice::SpritePtr _content = make<lattice::Sprite>();
    lattice::SpritePtr _face = make<lattice::Sprite>();    // ground, texts and bar
    lattice::SpritePtr _picture = make<lattice::Sprite>(); // about its middle
};

inline constexpr auto PADDING_X = tween::property<RewardGroupItemRenderer, &RewardGroupItemRenderer::paddingX,
                                                  &RewardGroupItemRenderer::setPaddingX>("paddingX");
