/*
 * Declares the two pages that show an event's rewards as a framed table. The base owns the table
 * and its updates; the pages add their titles and, in drawInitialUI, the first column's heading
 * and the row renderer.
 */
#pragma once

#include "game/base/navigator/NavigatorItemView.h"
#include "game/gui/widgets/FramedTable.h"
#include "game/screens/ranking/RewardsModel.h"

/// The base of the two tables of an event's rewards.
class RewardsView : public NavigatorItemView {
public:
    void updateUI() override;

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/campaign_mission"}; }
    lattice::TexturePtr getIconTitle() const override { return texture(VXAssetsManager::ICON_REWARDS); }
    /// Begins with the player's own row.
    void drawRewards(const char* firstColumn, controls::List::RendererFactory createRow);

private:
    std::shared_ptr<FramedTable> _table;
    // Empty until updateUI first sees rows, so the first list with rows counts as changed and is
    // shown.
    std::vector<bool> _earned; // by row, as shown
};

class RewardsPointsView : public RewardsView {
protected:
    std::string getMainTitle() const override { return translate("reward_name_points"); }
    std::string getSubTitle() const override { return translate("reward_by_points"); }
    void drawInitialUI() override;
};

class RewardsPositionView : public RewardsView {
protected:
    std::string getMainTitle() const override { return translate("reward_name_position"); }
    std::string getSubTitle() const override { return translate("reward_by_positions"); }
    void drawInitialUI() override;
};
