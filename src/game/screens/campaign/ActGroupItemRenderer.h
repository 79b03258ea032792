#pragma once

#include "engine/models/save/KXGECampaignDataProgressVO.h"
#include "engine/text/KXGETextField.h"
#include "platform/controls/ItemRenderer.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"

/// An act of a story: its cover and how far the player has come in it. Its record: "act" and "campaign", an
/// id. Event: "triggered" with the act, for a tap on one that is open.
class ActGroupItemRenderer : public controls::ItemRenderer {
public:
    static constexpr double ACT_COVER_WIDTH = 170, ACT_COVER_HEIGHT = 210;

    explicit ActGroupItemRenderer(std::shared_ptr<lattice::AssetManager> assetManager)
        : _assetManager(std::move(assetManager)) {}

    /// The progress is that of the act's campaign, if there is one.
    static bool isUnlocked(const KXGEActTemplate& act, const KXGECampaignDataProgressVOPtr& progress,
                           bool isGenerationLocked);

protected:
    void initialize() override;
    void commitData() override;

private:
    enum class State { LOCKED, OPEN, COMPLETE };

    KXGETextFieldPtr addText(const char* align, double y, double height, const std::string& text);
    lattice::ImagePtr addPicture(const char* texture, double x, double y);
    void drawAct();
    void drawCover(State state);
    void showState(State state);
    void onTap();
    KXGECampaignDataProgressVOPtr campaignProgress() const;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    KXGEActTemplatePtr _act;     // drawn, or about to be
    std::optional<State> _shown; // none until it is drawn
    lattice::SpritePtr _cover = make<lattice::Sprite>();
    lattice::ImagePtr _tick, _lock, _frame;
    std::shared_ptr<lattice::Quad> _missionBar;
    KXGETextFieldPtr _missionText, _chapterCounter, _rewardText, _rewardCounter;
};
