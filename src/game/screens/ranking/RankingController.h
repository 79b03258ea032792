/*
 * Two pages of the ranking are filled in the same way and differ in page(), which picks the
 * subtitle's key and the list of users. The page around the player also opens at the player's row.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/base/navigator/NavigatorItemController.h"
#include "game/screens/ranking/RankingView.h"

/// The base of the ranking's pages. What they show has come before any of them is built.
class RankingController : public Screen<RankingView, RankingModel, NavigatorItemController> {
protected:
    void initModelWithExtraParams() override;

    // users refers to the list inside the navigator's ranking and is no copy, so a Page must not
    // outlive that ranking.
    struct Page {
        const char* subtitle;
        const KXGERankingScores& users;
    };
    virtual Page page(const KXGERankingWithTargetVO& ranking) const = 0;
};

class RankingUserController : public RankingController {
protected:
    void initModelWithExtraParams() override {
        // Comes first, as startAtPlayer looks through the rows added here.
        RankingController::initModelWithExtraParams();
        model()->startAtPlayer();
    }
    Page page(const KXGERankingWithTargetVO& ranking) const override {
        return {"ranking_your_positions", ranking.actualRanking.ranking};
    }
};

class RankingTopController : public RankingController {
protected:
    Page page(const KXGERankingWithTargetVO& ranking) const override {
        return {"ranking_top_positions", ranking.topRanking};
    }
};
