/*
 * Loads JSON records through `initialize` and checks what the lookups of `templatesModel` then
 * return: linked objects, exact error messages, defaults for odd records, and the order of events
 * and daily rewards. The inline tests load a fragment with just the sections they need, on top of
 * what the model already holds, so ids from earlier files stay available. Links are checked by
 * comparing pointers with the result of another lookup, which shows that records share one object.
 * The event test also sets the global clock and has to reset it.
 */
#include "game/rules/TemplatesModel.h"

#include "engine/models/adapters/DataError.h"
#include "game/rules/templates/ChapterTemplate.h"
#include "game/rules/templates/EventPVPTemplate.h"
#include "game/rules/templates/RivalTemplate.h"
#include "platform/runtime/Clock.h"
#include "tests/game/GameTest.h"

using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::Property;
using ::testing::SizeIs;
using ::testing::StrEq;
using ::testing::Throws;

using TemplatesModelTest = GameTest;

TEST_F(TemplatesModelTest, LinksTheSampleFiles) {
    templatesModel->initialize(sampleFiles(development::DYNAMIC_FILES), false);

    // The lines below dereference the ship, so a missing one has to stop the test here rather than
    // crash it.
    const auto ship = templatesModel->getShipTemplateById("solvanteer-1");
    ASSERT_TRUE(ship);
    EXPECT_EQ(ship->tier, templatesModel->getTierTemplateByID("t1"));
    EXPECT_THAT(ship->powerTemplates, SizeIs(3));
    EXPECT_EQ(ship->slotsStretches.front()->maxLevel, 3);
    // Ids are looked up per kind: "dovan-1" is a hero, so the ship lookup finds nothing although
    // the id exists.
    EXPECT_FALSE(templatesModel->getShipTemplateById("dovan-1"));
    EXPECT_TRUE(templatesModel->getHeroTemplateByID("dovan-1"));

    const auto recruits = templatesModel->getSectionPacksByType("packs").front();
    const auto item = recruits->packs.front()->items.front()->item;
    EXPECT_EQ(item->packet->numHeroes, 1);
    EXPECT_EQ(templatesModel->getPackByItemPack(item->id), recruits->packs.front());
    EXPECT_EQ(templatesModel->getSectionPackByPackTemplateId(recruits->packs[1]->id), recruits);
    EXPECT_EQ(templatesModel->getConfigurationTemplate()->getInitialNumItem("hero-slot"), 5);
    EXPECT_EQ(templatesModel->getConfigurationTemplate()->getRefillItemInfo("item_heal_ship")->refillTime,
              1800000);
    EXPECT_EQ(templatesModel->getInAppTemplateBySky("nothing"), nullptr);
    EXPECT_THAT(templatesModel->getGemsId(), SizeIs(9));

    // The lookup returns a base type. The dynamic cast gives null for another kind of chapter,
    // which the assertion catches before the fields are read.
    const auto chapter = std::dynamic_pointer_cast<ChapterTemplate>(
        templatesModel->getCampaignChapterById("vey", "vey-1", "vey-1-7"));
    ASSERT_TRUE(chapter);
    EXPECT_EQ(chapter->type, ChapterTemplate::TYPE_STARSHIP);
    EXPECT_THAT(std::static_pointer_cast<RivalTemplate>(chapter->rivals.front())->items, SizeIs(1));
    const auto talks = std::static_pointer_cast<ChapterTemplate>(
        templatesModel->getCampaignChapterById("vey", "vey-1", "vey-1-3"));
    // One array compares the four limits in a single check and shows them together on failure. The
    // extra parentheses are needed because the preprocessor would otherwise split the macro's
    // arguments at the commas inside the braces.
    EXPECT_THAT((std::array{talks->max_positive_score, talks->positive_threshold, talks->max_negative_score,
                            talks->negative_threshold}),
                ElementsAre(60, 40, 40, 30));
    EXPECT_EQ(templatesModel->getActById("vey", "vey-1")->getPreviousChapterByID("vey-1-7")->id, "vey-1-6");

    const auto event = std::dynamic_pointer_cast<EventPVPTemplate>(
        templatesModel->getEventPVPTemplateById("vey-dock-brawl"));
    ASSERT_TRUE(event);
    EXPECT_EQ(event->sectionPack->id, "recruits-vey");
    EXPECT_TRUE(templatesModel->getRankingById(event->ranking));
    EXPECT_TRUE(templatesModel->getChapterById("glass-harvest-1")) << "chapters of events are found, too";
    EXPECT_TRUE(templatesModel->getHeroTemplateByID("dovan-1")) << "the second load keeps the first files";
}

TEST_F(TemplatesModelTest, AMistakeNamesItsPlaceAndChangesNothing) {
    // Pairs of a faulty document and the exact text of its error: the path of keys down to the
    // fault, then what was expected and what was found. The `game` cases also fix the order of the
    // checks: a null item is reported before the missing `inapps`, and `inapps` before
    // `configuration`.
    const std::pair<const char*, const char*> cases[] = {
        {"{'heroes': {'heroes': {'dovan-1': {'key': 'dovan-1'}}}}",
         "heroes/heroes/dovan-1/powers: expected an object or a list, found nothing"},
        {"{'heroes': {'heroes': {'x': {'key': '../x', 'powers': []}}}}",
         "heroes/heroes/x: expected an id that can name a file, found \"../x\""},
        {"{'heroes': {}}", "heroes/heroes: there are none"},
        {"{'game': {'items': {'kit': null}}}", "game/items/kit: expected an object, found null"},
        {"{'game': {'inapps': {}}}", "game/configuration: expected an object or a list, found nothing"},
        {"{'game': {}}", "game/inapps: expected an object or a list, found nothing"},
        {"{'campaign': {'vey': {'acts': {'vey-1': {'chapters': {'vey-1-1': 7}}}}}}",
         "campaign/vey/acts/vey-1/chapters/vey-1-1: expected an object, found a number"},
        {"{'events': 'gone'}", "events: expected an object or a list, found a text"},
    };
    for (const auto& mistake : cases) {
        // The load is wrapped in a lambda because `Throws` has to call it itself to catch the
        // error and look at its text.
        const auto load = [&] { templatesModel->initialize(json(mistake.first), false); };
        EXPECT_THAT(load, Throws<DataError>(Property(&Error::what, StrEq(mistake.second))));
    }
    // Several of the failed documents had their own `heroes` or `game` section. Finding the old
    // ids afterwards shows that a load that throws has not replaced what was there.
    EXPECT_TRUE(templatesModel->getItemById("item_heal_hero"));
    EXPECT_TRUE(templatesModel->getHeroTemplateByID("dovan-1"));
}

TEST_F(TemplatesModelTest, ReadsWhatOddRecordsMean) {
    // The records mix numbers with numbers written as text, lists with objects keyed by id, and
    // links to ids that don't exist. `inapps` and `configuration` have to be present, even if
    // empty, because a `game` section without them is refused.
    templatesModel->initialize(json(R"({
        'game': {
            'packets': {'p': {'item': 'box', 'num_heroes': 2}},
            'items': {
                'box': {'is_packet': true},
                'knife': {'type': 'generic', 'params': '{\'type_item\':\'ship\',\'id_gem\':\'blue\',\'damage\':\'5\'}'},
                'fork': {'type': 'Weapon', 'params': '{broken'}
            },
            'packs': {'a': {'cost': 50, 'offer_cost': 80, 'items': [{'item': 'box', 'amount': 3}, {'item': 'gone'}]}},
            'packs_sections': {
                'last': {'order': '10', 'packs': ['a', 'unknown'], 'generation': 'VEY'},
                'first': {'order': 9}
            },
            'inapps': {'android': {'gold': {'amount': '500', 'offer': 550, 'price': '4.99'}}},
            'scene_types': {'1': {'num_positions': '6'}},
            'configuration': {}
        },
        'campaign': [{'id': 'vey', 'acts': {'b': {'number': 2}, 'a': {'number': 1, 'chapters': {'c': {
            'name': 'ignored', 'type': 'ship_battle',
            'chapter': {'name': 'read', 'number': 1, 'rivals': [{'hero': 'h'}, {'hero': 'unknown'}]},
            'scenes': [{'type': 1, 'result': 2, 'dialogs': [{'order': 2}, {'order': '1'}]}, {'type': 'none'}],
            'rewards': {'3': [{'amount': '2', 'item': 'box'}], '1': []}
        }}}}}],
        'heroes': {
            'tiers': {'gap': {'init_level': 1, 'max_level': 5,
                              'costperlevels': [{'level': 2, 'cost': 100}, {'level': 4, 'cost': 300}]}},
            'heroes': [{'key': 'h', 'tier': 'gap', 'powers': ['unknown']},
                       {'key': 'unranked', 'tier': 'unknown', 'powers': []}]
        }
    })"));

    // The link is written in the packet, which names its item, but it is followed from the item to
    // the packet.
    EXPECT_EQ(templatesModel->getItemById("box")->packet->numHeroes, 2);
    // The argument is a filter and not a wildcard: "any" matches no weapon, while the call without
    // it returns the knife.
    EXPECT_THAT(templatesModel->getWeapons("any"), IsEmpty());
    EXPECT_EQ(templatesModel->getWeapons().front()->id, "knife");
    // `params` is JSON inside a text. When that text can't be parsed the item is still loaded,
    // just without parameters.
    EXPECT_TRUE(templatesModel->getItemById("fork")->params.isAbsent());
    // An offer counts even when it is dearer than the normal price, here 80 against 50.
    EXPECT_TRUE(templatesModel->getPackById("a")->hasOffer());
    // Three boxes count as 3. The entry for "gone" names no known item and adds nothing, which is
    // also why no pack is found for it below.
    EXPECT_EQ(templatesModel->getPackById("a")->numTotalItems(), 3);
    EXPECT_EQ(templatesModel->getPackByItemPack("gone"), nullptr);

    // The order is compared as a number: 9 comes before '10', whereas a comparison of texts would
    // put "10" first.
    const auto section =
        std::dynamic_pointer_cast<SectionPackTemplate>(templatesModel->getSectionPacks().back());
    EXPECT_EQ(section->id, "last");
    EXPECT_EQ(section->generation, "vey");
    // An unknown pack keeps its place in the section as a null pointer, so whoever walks this list
    // must check its entries.
    EXPECT_THAT(section->packs, ElementsAre(templatesModel->getPackById("a"), nullptr));
    EXPECT_EQ(templatesModel->getInApps().front()->amount, 500);
    EXPECT_EQ(templatesModel->getInApps().front()->priceAprox, 4.99);

    // Acts are sorted by `number`, not by their place in the document, where 'b' is written first.
    EXPECT_EQ(templatesModel->getCampaignById("vey")->firstAct()->id, "a");
    const auto chapter = std::dynamic_pointer_cast<ChapterTemplate>(templatesModel->getChapterById("c"));
    // The nested `chapter` object wins over the record around it, so the name is "read". The type
    // is given only outside and is still used.
    EXPECT_EQ(chapter->name, "read");
    EXPECT_EQ(chapter->type, ChapterTemplate::TYPE_STARSHIP);
    // Unlike an unknown pack in a section, a rival whose hero is unknown is dropped: two are
    // written, one remains.
    EXPECT_THAT(chapter->rivals, SizeIs(1));
    // The keys of `rewards` become `times` and keep the order of the document, 3 before 1. The
    // empty list under '1' still makes a reward.
    EXPECT_THAT(mapped(chapter->rewards, &KXGERewardTemplate::times), ElementsAre(3, 1));
    EXPECT_EQ(chapter->rewards.front()->items.front()->itemType, KXGERewardItemTemplate::ITEM_TYPE);
    // The scene has type 1, and `scene_types` gives that type '6' positions. Its dialogs are
    // sorted, so the one with order '1' moves ahead of the one with order 2.
    const auto scene = chapter->getFirstSceneByResult(KXGESceneTemplate::WIN);
    EXPECT_EQ(scene->positions(), 6);
    EXPECT_EQ(scene->dialogs.front()->order, 1);
    EXPECT_EQ(chapter->scenes.back()->resources(), 1) << "an unknown type still has a picture";

    const auto tier = templatesModel->getTierTemplateByID("gap");
    // Level 2 costs 100, level 3 has no entry and level 4 costs 300, so the sums are 100, 100 and
    // 400.
    EXPECT_EQ(tier->getAcumulatedCostPerLevel(4), 400) << "a level without a cost keeps the sum";
    // 399 is one short of the 400 for level 4. Levels 2 and 3 share the sum 100, and the higher of
    // them is returned.
    EXPECT_EQ(tier->levelForTotalXP(399), 3);
    // An unknown power is left out and the hero stays, but a hero whose tier is unknown is not
    // loaded at all, as the last check shows.
    EXPECT_THAT(templatesModel->getHeroTemplateByID("h")->powerTemplates, IsEmpty());
    EXPECT_EQ(hero("h")->maxHP(), 0) << "a unit without evolutions is worth nothing";
    EXPECT_FALSE(templatesModel->getHeroTemplateByID("unranked"));
}

TEST_F(TemplatesModelTest, EventsComeByTheirStartAndEndedOnesLast) {
    templatesModel->initialize(json(R"({'events': {
        'events': [{'key': 'endless', 'init_date': '2024-05-03 00:00:00Z'}],
        'eventspvp': [
            {'key': 'over', 'init_date': '2024-04-01 00:00:00Z', 'end_date': '2024-05-01 12:00:00Z'},
            {'key': 'longer', 'init_date': '2024-05-02 00:00:00Z', 'end_date': '2024-05-09 00:00:00Z'},
            {'key': 'shorter', 'init_date': '2024-05-02 00:00:00Z', 'end_date': '2024-05-04 00:00:00Z'}
        ]}})"),
                               false);
    const auto event = templatesModel->getEventPVPTemplateById("shorter");
    // One millisecond before "shorter" starts, "over" has already ended, so it goes last despite
    // the earliest start. "shorter" and "longer" start together and the earlier end decides;
    // "endless" starts a day later.
    runtime::Clock::setNow(event->initDate - 1);
    EXPECT_THAT(mapped(templatesModel->getEvents(), &KXGEEventTemplate::id),
                ElementsAre("shorter", "longer", "endless", "over"));

    runtime::Clock::reset();
    // `state` takes the time as an argument, so it works with the clock reset. The start belongs
    // to the event and the end doesn't: at exactly `endDate` it has ended.
    EXPECT_STREQ(event->state(event->initDate - 1), KXGEEventTemplate::STATE_NOT_STARTED);
    EXPECT_STREQ(event->state(event->initDate), KXGEEventTemplate::STATE_STARTED);
    EXPECT_STREQ(event->state(event->endDate), KXGEEventTemplate::STATE_ENDED);
}

TEST_F(TemplatesModelTest, DaysWithoutARewardAreASurprise) {
    templatesModel->initialize(json(R"({'dailyRewards': {'scheduled_rewards': {
        'vey': {'4': [{'hero': 'dovan-1', 'amount': 1}], '3': [{'coin': 'coins', 'amount': 2.9}], '6': [], 'x': []},
        'zor': {'5': [{'coin': 'premium', 'amount': 1}]}, 'default': null}}})"),
                               false);
    // Days 3 to 6 are both included and come sorted, although the document has '4' before '3'. The
    // key 'x' is no day and does no harm.
    const auto window = templatesModel->getDailyRewardsByGeneration(3, 6, "vey");
    EXPECT_THAT(mapped(window, &KXGERewardTemplate::times), ElementsAre(3, 4, 5, 6));
    // The amount 2.9 is cut to 2, not rounded to 3.
    EXPECT_EQ(window[0]->items.front()->amount, 2);
    EXPECT_EQ(window[1]->items.front()->itemValue, "dovan-1");
    // Index 2 is day 5, which "vey" doesn't have, and index 3 is day 6, whose list is empty. Both
    // get one random item; the day 5 of "zor" is not borrowed.
    for (const int missing : {2, 3}) {
        ASSERT_THAT(window[missing]->items, SizeIs(1));
        EXPECT_EQ(window[missing]->items.front()->itemType, KXGERewardItemTemplate::RANDOM_TYPE);
    }
    // A generation whose value is null still yields a reward for each of the 7 days.
    EXPECT_THAT(templatesModel->getDailyRewardsByGeneration(1, 7, "default"), SizeIs(7));
    // Without a generation, day 5 finds the reward written under "zor".
    EXPECT_EQ(templatesModel->getDailyRewards(5, 6).front()->items.front()->itemValue, "premium");
}
