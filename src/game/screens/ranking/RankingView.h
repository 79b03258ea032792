/*
 * Gives the navigator a ranking page's title, subtitle and icon, and keeps its table. The event's
 * name is shown as it is, while the subtitle is a key and gets translated here.
 */
#pragma once

#include "game/base/navigator/NavigatorItemView.h"
#include "game/gui/widgets/FramedTable.h"
#include "game/screens/ranking/RankingModel.h"

class RankingView : public NavigatorItemView {
protected:
    const RankingModel& ranking() const { return modelAs<RankingModel>(); }
    std::string getMainTitle() const override { return ranking().eventName; }
    std::string getSubTitle() const override { return translate(ranking().subtitle); }
    lattice::TexturePtr getIconTitle() const override { return texture(VXAssetsManager::ICON_RANKING); }
    void drawInitialUI() override;

private:
    std::shared_ptr<FramedTable> _table;
};
