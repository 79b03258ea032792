/*
 * Builds the cards of heroes, ships, weapons and rewards from test data and compares the texts,
 * and at times the number of things shown, with what is expected. A card gets its data first and
 * shows them on updateUI(), which is also needed after a change of type, data or savegame. The
 * card() helper does these steps for a new card; tests of reuse or refresh keep one view and call
 * updateUI() themselves.
 */
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/gui/cards/HeroPopupView.h"
#include "game/gui/cards/HeroSelectedView.h"
#include "game/gui/cards/ItemView.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/HeroPopupDamageData.h"
#include "game/gui/cards/data/ItemViewData.h"
#include "game/gui/cards/data/PendingHeroViewData.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/tiles/RewardItemComponent.h"
#include "tests/game/RulesTest.h"
#include "tests/game/gui/shown.h"

using testing::ElementsAre, testing::IsEmpty;

namespace {

struct CardsTest : RulesTest {
    // The expected words are those of the game's texts, which have to be loaded before a card is
    // filled.
    CardsTest() { useTexts(); }
    template <class Card>
    std::shared_ptr<Card> card(int type, const IHeroViewDataPtr& data) {
        const auto view = make<Card>(type, nullptr);
        // The data must be in place before updateUI(), which fills the card from them.
        view->data = data;
        view->updateUI();
        return view;
    }
};

}

TEST_F(CardsTest, TypesShowTheSameUnitInTheirOwnWays) {
    const auto data = make<HeroViewData>(hero("dovan-1"));
    // The texts are compared in the order in which they are shown, so moving a label within a card
    // can fail here too.
    const std::map<int, std::vector<std::string>> texts{
        {HeroView::TYPE_DEFAULT, {"Level", "1", "Dovan Harl"}},
        {HeroView::TYPE_DETAIL, {}},
        {HeroView::TYPE_RIVAL, {"Lv", "1", "Dovan"}},
        {HeroView::TYPE_SLOT_EMPTY, {"Free slot"}},
        {HeroView::TYPE_HERO_PENDING_COMPARTMENT_LOCKED, {"Lv", "1", "Locked", "Dovan"}},
        {HeroView::TYPE_STARSHIP_SELECTED, {"DOVAN"}},
    };
    for (const auto& [type, expected] : texts)
        EXPECT_EQ(shownTexts(card<HeroView>(type, data)), expected) << type;
}

TEST_F(CardsTest, AReusedCardLooksLikeANewOne) {
    const auto data = make<HeroViewData>(hero("dovan-1"));
    // Tries each pair of types, a type with itself included. The loops count through the
    // constants, so they cover what lies between TYPE_DEFAULT and TYPE_HERO_PENDING.
    for (int before = HeroView::TYPE_DEFAULT; before <= HeroView::TYPE_HERO_PENDING; ++before)
        for (int type = HeroView::TYPE_DEFAULT; type <= HeroView::TYPE_HERO_PENDING; ++type) {
            const auto reused = card<HeroSelectedView>(before, data);
            reused->changeType(type);
            reused->updateUI();
            const auto fresh = card<HeroSelectedView>(type, data);
            // Stops at the first pair that differs, because one leftover would repeat through many
            // others.
            ASSERT_EQ(shownTexts(reused), shownTexts(fresh)) << before << " to " << type;
            // Finds what the texts can't tell, such as a picture left over from the former type.
            ASSERT_EQ(numShown(reused), numShown(fresh)) << before << " to " << type;
        }
}

TEST_F(CardsTest, TheArrowAsksForMoreThanTheNextLevelCosts) {
    const auto unit = data().getHero("dovan-1");
    const auto view = make<HeroView>(HeroView::TYPE_DEFAULT, nullptr);
    view->data = make<HeroViewData>(unit);
    // Refreshes the same card before it looks, so that changed coins or levels take effect.
    const auto hasArrow = [&] {
        view->updateUI();
        return findShown<LevelUpArrow>(view) != nullptr;
    };
    // Coins for exactly the next level show no arrow; a single coin more does.
    for (const int more : {0, 1}) {
        savegames->saveGame()->basicCoins = unit->pxForNextLevel() + more;
        EXPECT_EQ(hasArrow(), more > 0);
    }
    unit->setCurrentLevel(unit->maxLevel());
    // Far more than enough, so a lack of coins can't be what hides the arrow.
    savegames->saveGame()->basicCoins = 1'000'000;
    EXPECT_FALSE(hasArrow()) << "there is no next level";
}

TEST_F(CardsTest, EachRosterTellsWhoWaitsForIt) {
    EXPECT_THAT(shownTexts(make<CrewStardockSplitButtons>(nullptr)), ElementsAre("CREW", "1", "STARDOCK"));
}

TEST_F(CardsTest, AWaitingUnitCountsDown) {
    // In milliseconds: 86,400,000 + 7,200,000 + 180,000 + 4,900. The countdown drops the part of a
    // second, so 4.9 is shown as 4.
    constexpr double LEFT = 93'784'900; // 1 day, 2 hours, 3 minutes and 4.9 seconds
    const auto pending = make<PendingHeroViewData>(data().pendingHeroes.front());
    // The card finds its countdown under this prefix and the unit's id. While none is set, it
    // shows "Expired".
    const std::string countdown = HeroView::RESERVE_PLAYER_COUNTDOWN_ID_PREFIX + pending->id();
    // Makes a new card for each call, so the second text can't be left over from the first.
    const auto lastText = [&] { return shownTexts(card<HeroView>(HeroView::TYPE_PENDING, pending)).back(); };
    EXPECT_EQ(lastText(), "Expired");
    // The countdown takes the moment of its end, not the time left.
    clock->setCountdown(countdown, clock->time + LEFT);
    EXPECT_EQ(lastText(), "1d 2h 3m 4s");
}

TEST_F(CardsTest, AShipCountsItsCrewAndKindsOfWeapons) {
    const auto unit = ship("solvanteer-1");
    unit->crew = {hero("dovan-1"), hero("tessik-1")};
    // Three cannons of one kind count as one, so the card ends with "1" after the "2" for the
    // crew.
    unit->items.set("cannon-light", make<ItemVO>(templatesModel->getItemById("cannon-light"), 3));
    EXPECT_THAT(shownTexts(card<StarshipView>(HeroView::TYPE_STARSHIP_POPUP, make<StarshipViewData>(unit))),
                ElementsAre("Level", "1", "2", "1"));
}

TEST_F(CardsTest, AWeaponsCardShowsOnlyWhatItsPlaceHolds) {
    const auto view = make<ItemView>(ItemView::TYPE_ITEM_PENDING_COMPARTMENT, nullptr);
    const auto weapon = make<ItemVO>(templatesModel->getItemById("cannon-light"), 3);
    view->data = make<ItemViewData>(weapon);
    view->updateUI();
    EXPECT_THAT(shownTexts(view), ElementsAre("+" + toText(weapon->damagePerItem), "x3", "Light cannon"));
    // The view still holds the weapon, but this type stands for an empty place and must show
    // nothing of it.
    view->changeType(ItemView::TYPE_ITEM_COMPARTMENT_AVAILABLE);
    view->updateUI();
    EXPECT_THAT(shownTexts(view), ElementsAre("Free slot"));
}

TEST_F(CardsTest, EachRewardHasItsLook) {
    // The amount is 2 throughout: coins show it bare, units and items after their name, a surprise
    // not at all. A "hero" whose id belongs to a ship becomes a starship, an id that nobody has
    // stays a character without a label, and an unknown type gives neither picture nor label.
    const struct {
        const char *type, *value, *texture, *label;
        int kind;
    } REWARDS[] = {
        {"coin", "premium", "icon_coins_reward", "2", RewardItemComponent::TYPE_REWARD_COIN},
        {"coin", "", "icon_gems_reward", "2", RewardItemComponent::TYPE_REWARD_QUARZINE},
        {"hero", "dovan-1", "dovan-1_face_front", "Dovan ×2", RewardItemComponent::TYPE_REWARD_CHARACTER},
        {"hero", "nobody", "nobody_face_front", "", RewardItemComponent::TYPE_REWARD_CHARACTER},
        {"hero", "talonwing-1", "talonwing-1_game", "Talonwing ×2",
         RewardItemComponent::TYPE_REWARD_STARSHIP},
        {"item", "item_heal_hero", "item_heal_hero_health", "Heal kit ×2",
         RewardItemComponent::TYPE_REWARD_ITEM},
        {"random", "", "image_reward_interrogation", "Surprise", RewardItemComponent::TYPE_REWARD_SURPRISE},
        {"gift", "any", "", "", RewardItemComponent::TYPE_REWARD_UNKNOWN},
    };
    for (const auto& expected : REWARDS) {
        const auto item = make<KXGERewardItemTemplate>();
        item->itemType = expected.type;
        item->itemValue = expected.value;
        item->amount = 2;
        // The kind is worked out first, since rewardsInfo() takes it to choose picture and label.
        const auto kind = RewardItemComponent::rewardType(item->itemType, item->itemValue);
        const auto look = RewardItemComponent::rewardsInfo(*item, kind);
        EXPECT_EQ(kind, expected.kind) << expected.value;
        EXPECT_EQ(look.textureName, expected.texture);
        EXPECT_EQ(look.label, expected.label);
    }
}
