#pragma once

#include "engine/models/vos/KXGERankingWithTargetVO.h"
#include "game/screens/ranking/EventNavigatorController.h"
#include "game/screens/ranking/EventNavigatorView.h"

class RankingNavigatorModel : public EventNavigatorModel {
public:
    KXGERankingWithTargetVOPtr ranking;
};

class RankingNavigatorView : public EventNavigatorView {
protected:
    Link link() const override;
};

/// The ranking of a versus event: the players around one's own place, and the best.
class RankingNavigatorController
    : public Screen<RankingNavigatorView, RankingNavigatorModel, EventNavigatorController> {
protected:
    void runSynchronousProcess(Callback<> success, Callback<> error) override;

private:
    void fetch(const Callback<>& success);
    void apply(const KXGERankingWithTargetVOPtr& ranking);
    std::string cacheKey() const;
};
