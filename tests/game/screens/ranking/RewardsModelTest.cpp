/*
 * Checks the tables of rewards for positions and for points: which rows they give and at which one
 * the list opens. The helpers build templates from short words and numbers, and the tables take
 * these through public fields, so no screen or game model is needed.
 */
#include "game/screens/ranking/RewardsModel.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

/// "coin 500", or "coin 500!" for what stands out.
KXGERewardItemTemplatePtr reward(const std::string& words) {
    const auto item = make<KXGERewardItemTemplate>();
    item->itemType = words.substr(0, words.find(' '));
    // std::stoi skips the space in front and stops at the "!", so "item 3!" gives 3.
    item->amount = std::stoi(words.substr(words.find(' ')));
    item->highlights = words.back() == '!';
    return item;
}

KXGEEventPositionsRewardsTemplatePtr range(double first, double last,
                                           const std::vector<std::string>& elements = {}) {
    const auto positions = make<KXGEEventPositionsRewardsTemplate>();
    positions->initPosition = first;
    positions->endPosition = last;
    positions->elems = mapped(elements, reward);
    return positions;
}

KXGEEventPointsRewardsTemplatePtr tier(double endPoints) {
    const auto points = make<KXGEEventPointsRewardsTemplate>();
    points->endPoints = endPoints;
    return points;
}

}

// The amounts serve as names for the rewards. What stands out goes before the kind, so "item 3!"
// beats a hero, and of two that stand out the first is taken. Without a mark the packet beats the
// coin, and the coin the item. In the fourth case the second coin is in neither place.
TEST(RewardsPositionModelTest, TellsTheMainRewardOfARangeFromTheOthers) {
    const struct {
        std::vector<std::string> elements;
        int main;
        std::vector<int> others;
    } cases[] = {
        {{"coin 1"}, 1, {}},
        {{"item 1", "coin 2", "packet 3"}, 3, {1, 2}},
        {{"coin 1", "hero 2", "item 3!"}, 3, {1, 2}},
        {{"coin 1", "item 2", "coin 3"}, 1, {2}},
        {{"coin 1!", "item 2!"}, 1, {2}},
        {{}, 0, {}},
    };
    for (const auto& [elements, main, others] : cases) {
        RewardsPositionModel table;
        table.rankingTemplate = make<KXGERankingTemplate>();
        table.rankingTemplate->rewards = {range(2, 3, elements)};
        const auto row = table.getRewardsList().front();
        EXPECT_EQ(row->rewards ? row->rewards->amount : 0, main);
        EXPECT_EQ(mapped(row->extraRewards, &KXGERewardItemTemplate::amount), others);
    }
}

TEST(RewardsPositionModelTest, BeginsBelowTheFirstRangeThatThePlayerHasMissed) {
    RewardsPositionModel table;
    EXPECT_EQ(table.getPositionIndexInRewardsList(), 0) << "an event without a ranking";
    table.rankingTemplate = make<KXGERankingTemplate>();
    // The last range has no end, written as NAN.
    table.rankingTemplate->rewards = {range(1, 1), range(2, 3), range(4, 10), range(11, NAN)};
    // Position 1 has missed nothing, and 0 means no position, so both open at the top. Positions 2
    // and 7 have both missed row 0 first and open at row 1, although 7 lies in row 2.
    for (const auto& [position, row] : std::map<int, int>{{0, 0}, {1, 0}, {2, 1}, {7, 1}}) {
        table.playerPosition = position;
        EXPECT_EQ(table.getPositionIndexInRewardsList(), row) << "at position " << position;
    }
}

TEST(RewardsPointsModelTest, MarksWhatThePointsHavePassedAndBeginsWithWhatIsLeft) {
    RewardsPointsModel table;
    table.pointsRewards = {tier(100), tier(250), tier(500), tier(1000)};
    EXPECT_EQ(table.getPositionIndexInRewardsList(), 0);
    table.eventProgress = make<KXGEEventProgressVO>();
    table.eventProgress->rankingPoints = 250;
    // The list opens after the last tier that has been paid, whatever the order of payment and
    // whatever gaps lie before it. With 1000 paid that is 4, one past the last row, although 500
    // is still open. Without it the last is 250 in row 1, which gives 2.
    for (const char* paid : {"250", "1000", "100"})
        table.eventProgress->rewards.set(paid, true);
    EXPECT_EQ(table.getPositionIndexInRewardsList(), 4);
    table.eventProgress->rewards.remove("1000");
    EXPECT_EQ(table.getPositionIndexInRewardsList(), 2);
    // The mark depends on the points and not on payment: the tier of 250 has been paid and is
    // still unmarked.
    EXPECT_THAT(mapped(table.getRewardsList(), &EventRewardRow::obteined),
                ElementsAre(true, false, false, false))
        << "250 points are in the second tier, not beyond it";
}
