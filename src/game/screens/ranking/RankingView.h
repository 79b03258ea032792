#pragma once

#include "game/screens/ranking/EventTableView.h"
#include "game/screens/ranking/RankingModel.h"

class RankingView : public EventTableView {
public:
    void updateUI() override;

protected:
    const RankingModel& ranking() const { return modelAs<RankingModel>(); }
    std::string getMainTitle() const override { return ranking().eventName; }
    std::string getSubTitle() const override { return translate(ranking().subtitle); }
    lattice::TexturePtr getIconTitle() const override { return texture(VXAssetsManager::ICON_RANKING); }
    void drawInitialUI() override;
};
