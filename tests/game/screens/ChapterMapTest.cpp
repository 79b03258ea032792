/*
 * Checks how an act's chapters become the rows and cells of a map with links, states and signs,
 * and when an act may be entered. The fixture builds act and progress by hand: add() appends
 * chapters, win() appends results, and a new map is made from both after a change.
 */
#include "game/screens/campaign/ChapterMap.h"

#include "game/screens/campaign/ActGroupItemRenderer.h"

#include <gmock/gmock.h>

using testing::ElementsAre, testing::IsEmpty;
using Map = ChapterMap;

namespace {

struct ChapterMapTest : testing::Test {
    KXGEActTemplatePtr act = make<KXGEActTemplate>();
    KXGEActProgressVOPtr progress = make<KXGEActProgressVO>();

    ChapterMapTest() { progress->act = act; }

    // The order is the position in the act counted from 1, which win() relies on. The reward asks
    // for two wins, so a single one doesn't complete a chapter. The returned reference stays valid
    // as the vector grows, because the vector holds pointers to the chapters.
    ChapterTemplate& add(const std::string& id, int row, int column) {
        const auto chapter = make<ChapterTemplate>();
        chapter->id = id;
        chapter->order = static_cast<int>(act->chapters.size()) + 1;
        chapter->row = row;
        chapter->colum = column;
        const auto reward = make<KXGERewardTemplate>();
        reward->times = 2;
        chapter->rewards = {reward};
        act->chapters.push_back(chapter);
        return *chapter;
    }
    // Meant for one call per chapter, since each call appends a new record.
    void win(int order, int times) {
        const auto won = make<KXGEChapterDataProgressVO>();
        won->chapter = act->chapters.at(order - 1);
        won->numCompleted = times;
        progress->chapters.push_back(won);
    }
    static std::vector<std::pair<int, bool>> links(const Map& map, int row, int column) {
        return mapped(map.rows().at(row)->cells.at(column)->links,
                      [](const Map::Link& link) { return std::pair(int(link.line), link.isComplete); });
    }
};

}

TEST_F(ChapterMapTest, OneOfTwoLinkedChaptersDrawsWhatLiesBetweenThem) {
    // Row 5 has no chapters, so the map has three rows.
    ChapterTemplate &first = add("a", 6, 1), &second = add("b", 4, 0), &third = add("c", 4, 2),
                    &fourth = add("d", 3, 1);
    // The highest row number lies at the bottom, so rows 3, 4 and 6 get the indexes 0, 1 and 2. Of
    // "a" and "b", the upper one draws the piece to the side (BELOW_RIGHT), while "a" has only UP.
    // The id "nobody" belongs to no chapter and yields no link.
    first.connection_up = "b";
    second.connection_bottom = "a";
    second.connection_up = "nobody";
    third.connection_left = "b";
    third.connection_up = "d";
    fourth.connection_bottom = "c";
    const Map fresh(*act, nullptr);
    ASSERT_EQ(fresh.rows().size(), 3);
    EXPECT_THAT(links(fresh, 2, 1), ElementsAre(std::pair(Map::UP, false)));
    EXPECT_THAT(links(fresh, 1, 0),
                ElementsAre(std::pair(Map::DOWN, false), std::pair(Map::BELOW_RIGHT, false)));
    EXPECT_THAT(links(fresh, 1, 2), ElementsAre(std::pair(Map::UP, false), std::pair(Map::OUTER_SIDE, false),
                                                std::pair(Map::OUTER_UP, false)));
    EXPECT_THAT(links(fresh, 0, 1),
                ElementsAre(std::pair(Map::DOWN, false), std::pair(Map::BELOW_RIGHT, false)));

    // Complete with all rewards, as is the neighbour in order.
    win(1, 2);
    win(2, 2);
    EXPECT_THAT(links(Map(*act, progress), 2, 1), ElementsAre(std::pair(Map::UP, true)));
}

TEST_F(ChapterMapTest, ChaptersAreLockedNewPlayedOrCompleted) {
    add("a", 3, 1);
    add("b", 2, 1).unlockRequisites.chapters.set("a", 1);
    add("c", 1, 1).unlockRequisites.chapters.set("b", 2);
    act->chapters[1]->rewards.push_back(make<KXGERewardTemplate>());
    // "b" needs one win of "a" and is open; its own single win makes it played. "c" needs two wins
    // of "b" and stays locked.
    win(1, 2);
    win(2, 1);
    const auto stateIn = [](const Map& map, int row) { return map.rows().at(row)->cells[1]->state; };
    const Map map(*act, progress);
    EXPECT_EQ(stateIn(map, 2), Map::State::COMPLETED);
    EXPECT_EQ(stateIn(map, 1), Map::State::PLAYED);
    EXPECT_EQ(stateIn(map, 0), Map::State::LOCKED);
    EXPECT_EQ(stateIn(Map(*act, nullptr), 2), Map::State::NEW);
}

TEST_F(ChapterMapTest, SignsLeadIntoTheNextChapter) {
    add("a", 1, 2).connection_up = "b";
    add("b", 0, 0).connection_bottom = "a";
    EXPECT_THAT(Map(*act, nullptr).rows()[0]->cells[0]->arrows, IsEmpty());
    // One win of "a" puts the sign into the cell of "b". It points left, the way from column 2 to
    // column 0.
    win(1, 1);
    const Map map(*act, progress);
    const auto& arrows = map.rows()[0]->cells[0]->arrows;
    ASSERT_EQ(arrows.size(), 1);
    EXPECT_EQ(arrows[0].type, Map::ArrowType::LEFT);
    EXPECT_EQ(arrows[0].place, (Point{250, 154}));
}

TEST_F(ChapterMapTest, AnActOpensWithTheOneBeforeIt) {
    add("a", 0, 0);
    act->id = "1";
    act->order = 1;
    act->unlocked = true;
    const auto second = make<KXGEActTemplate>();
    second->id = "2";
    second->order = 2;
    const auto campaign = make<KXGECampaignDataProgressVO>();
    EXPECT_TRUE(ActGroupItemRenderer::isUnlocked(*act, nullptr, false));
    EXPECT_FALSE(ActGroupItemRenderer::isUnlocked(*act, nullptr, true)) << "the other generation's";
    EXPECT_FALSE(ActGroupItemRenderer::isUnlocked(*second, campaign, false));
    // The campaign shares this progress object, so win() below reaches it without another
    // assignment. An act that is merely begun doesn't open the next one, but a won chapter does,
    // even for the other generation.
    campaign->acts = {progress};
    EXPECT_TRUE(ActGroupItemRenderer::isUnlocked(*act, campaign, true)) << "whoever is there may go on";
    EXPECT_FALSE(ActGroupItemRenderer::isUnlocked(*second, campaign, false));
    win(1, 1);
    EXPECT_TRUE(ActGroupItemRenderer::isUnlocked(*second, campaign, true));
}
