// uses: development
//
//   bench_campaign [PLAYERS]
//       Both stories, played by so many players who never pay, each mission at all skills of the computer:
//       whether it can be won with what such a player has by then, whether it can be lost, and how long it
//       takes.
//
// Such a player wins each mission as often as the next one asks for, opens a basic pack of recruits before
// each when it can be paid, and puts the rest into the cheapest next level or form of the crew and the best
// ship. Daily rewards, events and further wins of old missions would bring more.

#include "tests/game/battle/ComputersBattle.h"

#include "game/rules/factories/Rivals.h"

#include <iomanip>
#include <iostream>
#include <ranges>

namespace {

using namespace GlobalConstants;
using Units = std::vector<KXGEHeroVOPtr>;

const std::string SOURCE = VESPARON_SOURCE_DIR;
// The skills run from 0 to 4.
constexpr int SKILLS = 5;
constexpr int AVERAGE = 2; // the skill whose battles are timed

/// What a player of one story owns.
class Player {
public:
    // The starting heroes pass through recruit like later ones, so those of the other story are
    // dropped here too.
    explicit Player(std::string story) : _story(std::move(story)) {
        std::ifstream file(SOURCE + "/backend/vesparon-backend.json");
        const Value start = parseJson(std::string(std::istreambuf_iterator(file), {}))["start"];
        _purse = {{"coins", toInteger(start["coins"])}, {"premium", toInteger(start["premium"])}};
        start["rewards"].forEach(
            [this](const std::string&, const Value& reward) { recruit(reward["hero"].text()); });
        equip("cannon-light");
    }

    /// Wins all missions of the story before this one.
    void playUpTo(const ChapterTemplate& goal) {
        // Walks the missions in the order of the story and stops at the goal before winning it.
        // Its requisites are won by then, so the player stands where the mission can be entered.
        for (const auto& act : templates().getCampaignById(_story)->acts)
            for (const auto& chapter : act->chapters) {
                // Wins gained earlier count. If a mission asks for three wins of another that has
                // one already, two more are added here.
                for (const auto& [id, times] : chapter->unlockRequisites.chapters)
                    while (_wins[id] < times)
                        win(*templates().getChapterById(id));
                // Comes before the check for the goal, so that the coins of the last wins are also
                // spent by the time its team is chosen.
                spend();
                if (chapter->id == goal.id) return;
                // A mission that was won as somebody's requisite is not won once more, which would
                // bring further rewards.
                if (_wins[chapter->id] == 0) win(*chapter);
            }
    }

    /// Who goes into that mission, healthy.
    Units team(const ChapterTemplate& chapter) const {
        const bool needsShip = chapter.type == ChapterTemplate::TYPE_STARSHIP;
        Units able = filtered(_units, [&](const KXGEHeroVOPtr& unit) {
            return isShip(unit) == needsShip &&
                   !contains(chapter.excludedHeroesTemplateIDs, unit->templateID());
        });
        // The strongest come first. Among equal levels the stable sort keeps the order in which
        // they were recruited, so the choice is the same in repeated runs.
        std::ranges::stable_sort(able, std::ranges::greater(), &KXGEHeroVO::currentLevel);
        able.resize(std::min<std::size_t>(able.size(), chapter.type == ChapterTemplate::TYPE_CREW ? 3 : 1));
        // The units are shared with the player and not copied, so what one battle did to them
        // would carry over into the next skill. Hence they are restored each time a team is asked
        // for.
        for (const auto& unit : able) {
            unit->resetHP();
            unit->turnsParalized = 0;
            unit->behaviorsCollection = {};
            unit->currentEnergy.clear();
        }
        return able;
    }

private:
    static bool isShip(const KXGEHeroVOPtr& unit) {
        return std::dynamic_pointer_cast<ShipVO>(unit) != nullptr;
    }

    // Nothing is fought here: the win is counted and its rewards are handed out. A reward belongs
    // to one particular win, so one with times 2 comes with the second win and not with the first
    // or third.
    void win(const KXGEChapterTemplate& chapter) {
        const int times = _wins[chapter.id] + 1;
        _wins.set(chapter.id, times);
        for (const auto& reward :
             filtered(chapter.rewards, [&](const auto& one) { return one->times == times; }))
            for (const auto& item : reward->items)
                for (int number = 0; number < item->amount; ++number)
                    receive(*item);
    }

    // Takes a single piece, and win calls it as often as the amount says: 50 coins are 50 calls,
    // and a packet with amount 2 is opened twice with separate draws.
    void receive(const KXGERewardItemTemplate& reward) {
        if (reward.itemType == reward.COIN_TYPE) ++_purse.edit(reward.itemValue);
        if (reward.itemType == reward.HERO_TYPE) recruit(reward.itemValue);
        if (reward.itemType == reward.PACKET_TYPE) open(reward.itemValue);
        if (reward.itemType == reward.ITEM_TYPE) equip(reward.itemValue);
    }

    void open(const std::string& packet) {
        const auto contents = templates().getPacketById(packet);
        for (int number = 0; number < contents->numHeroes; ++number) {
            // The probabilities are percentages laid end to end. With 70 and 30, a draw of 75
            // leaves 5 after the first unit and -25 after the second, so the second is recruited.
            // From then on the number is negative, which keeps later units out. If they add up to
            // less than 100, a draw may bring nobody.
            double drawn = randomReal(0, 100);
            for (const auto& unit : contents->probabilities)
                if (drawn >= 0 && (drawn -= unit->probability) < 0) recruit(unit->key);
        }
    }

    /// A second card of a unit evolves it, or is sold. Those of the other story don't fight in this one.
    void recruit(const std::string& id) {
        const auto unitTemplate = templates().getHeroTemplateByID(id);
        // Leaves before anything is paid out, so a card of the other story brings no coins either.
        if (static_cast<HeroTemplate&>(*unitTemplate).generation != _story) return;
        const auto owned = std::ranges::find(_units, id, &KXGEHeroVO::templateID);
        if (owned == _units.end()) {
            // A ship is also found among the hero templates, so the kind is decided by whether a
            // ship template has the same id.
            const auto ship = templates().getShipTemplateById(id);
            _units.push_back(
                ship ? getModel<ShipFactory>()->createFromTemplateWithAllPowers(ship, {}, 0)
                     : getModel<HeroFactory>()->createFromTemplateWithAllPowers(unitTemplate, {}, 0));
        } else if ((*owned)->canEvolve())
            (*owned)->setNumEvolutions((*owned)->numEvolutions() + 1);
        else
            earn((*owned)->heroTemplate()->getCoinValuePerlevel(1));
    }

    void equip(const std::string& item) { _weapons.push_back(item); }
    // Also takes negative amounts, which is how pay removes the price.
    void earn(const KXGECoinValueVO& price) { _purse.edit(price.coinType) += price.amount; }
    // Either takes the whole price or leaves the purse as it was, so callers may try one offer
    // after another.
    bool pay(const KXGECoinValueVO& price) {
        if (_purse[price.coinType] < price.amount) return false;
        earn({price.coinType, -price.amount});
        return true;
    }

    // The order matters: the pack has first claim on the purse, growth takes what is left, and
    // powers and places aboard depend on the levels reached by then.
    void spend() {
        const auto pack = templates().getPackById("recruits-" + _story + "-basic");
        if (pay({pack->typeCoin, pack->cost})) open(pack->items.front()->item->id);
        // The condition does the work, one level or form at a time. Prices are gathered afresh
        // each round, since a purchase changes the next price of that unit.
        while (growCheapest()) {
        }
        // Ships hold the same hero objects as the player, so a hero who learns after the ship was
        // manned is still up to date aboard.
        for (const auto& unit : _units) {
            learn(*unit);
            if (isShip(unit)) man(static_cast<ShipVO&>(*unit));
        }
    }

    /// False when nothing can be paid.
    bool growCheapest() {
        std::vector<std::pair<KXGECoinValueVO, KXGEHeroVOPtr>> offers;
        // Ships other than the best get no offer. A unit that can gain a level offers that, and
        // its next form is offered when it can't.
        for (const auto& unit : _units)
            if (isShip(unit) && unit != bestShip())
                continue;
            else if (unit->canLevelUp())
                offers.push_back({{"coins", unit->pxForNextLevel()}, unit});
            else if (unit->canEvolve())
                offers.push_back({*unit->upgradingCost(), unit});
        // Compares bare amounts, whatever the kind of coin. An offer that is cheap but in a coin
        // the player lacks is passed over below, and the next one is tried.
        std::ranges::stable_sort(offers, {}, [](const auto& offer) { return offer.first.amount; });
        for (const auto& [price, unit] : offers) {
            if (!pay(price)) continue;
            // Nothing has changed the unit since the offers were made, so this picks the same
            // branch as the one that set the price.
            if (unit->canLevelUp())
                unit->setCurrentLevel(unit->currentLevel() + 1);
            else
                unit->setNumEvolutions(unit->numEvolutions() + 1);
            return true;
        }
        return false;
    }

    KXGEHeroVOPtr bestShip() const {
        // Heroes count as level 0, so a ship of level 1 or more comes before them. Of several
        // ships at the highest level the first one owned is taken. There must be at least one
        // unit.
        return *std::ranges::max_element(
            _units, {}, [](const auto& unit) { return isShip(unit) ? unit->currentLevel() : 0; });
    }

    /// The powers in turn.
    static void learn(KXGEHeroVO& unit) {
        while (unit.availablePowerLevels() > 0) {
            // The lowest power is raised first, the earliest among equals: levels 2, 1, 1 become
            // 2, 2, 1 and then 2, 2, 2.
            const auto& least = *std::ranges::min_element(unit.powers, {}, &KXGEPowerVO::level);
            // A negative cost means that there is no such level. Learning then ends for the whole
            // unit, even if points remain.
            if (least->getEnergyCostByLevel(least->level + 1) < 0) return;
            ++least->level;
        }
    }

    /// The latest weapons and the first heroes, as far as there is room.
    void man(ShipVO& ship) const {
        // The ship is fitted out anew each time, so that later weapons can displace earlier ones
        // when slots are few.
        ship.items.clear();
        for (const std::string& id : _weapons | std::views::reverse)
            if (!ship.items.has(id) && ship.getTotalItemsAdded() < ship.getCurrentNumberSlotsItemAvailable())
                ship.items.set(id, make<ItemVO>(templates().getItemById(id), 1));
        ship.crew = filtered(_units, [](const KXGEHeroVOPtr& unit) { return !isShip(unit); });
        // The smaller of the two numbers is taken because resize would otherwise fill a short crew
        // with null pointers.
        ship.crew.resize(std::min<std::size_t>(ship.crew.size(), ship.getCurrentNumberSlotsCrewAvailable()));
    }

    std::string _story;
    // Coins by their type, and wins by the id of the mission.
    Dictionary<int> _purse, _wins;
    Units _units;
    std::vector<std::string> _weapons;
};

// Sorts its own copy. With an even number of values it gives the upper of the middle two, so 100
// players yield the 51st value. There must be at least one.
int median(std::vector<int> values) {
    std::ranges::sort(values);
    return values[values.size() / 2];
}

/// A line of the table.
template <class Kind>
void play(const std::string& story, const std::string& act, const std::string& id, const char* kind,
          double secondsOfTurn, int players) {
    BattleOfComputers<Kind> battle(SOURCE);
    const auto& chapter = static_cast<ChapterTemplate&>(*templates().getChapterById(id));
    // The selection is kept in the global model, so it has to be set before the battles of this
    // mission begin.
    for (const auto& [key, value] :
         {std::pair(GP_ID_CAMPAIGN_SELECTED, story), std::pair(GP_ID_ACT_SELECTED, act),
          std::pair(GP_ID_CHAPTER_SELECTED, id), std::pair(GP_ID_GENERATION_SELECTED, story)})
        globalModel().setExtraParam(key, value);

    std::array<int, SKILLS> wins{};
    std::vector<int> levels, turns;
    for (int number = 0; number < players; ++number) {
        // Seeded by the number of the player, so a repeated run draws the same packs and battles.
        seedChance(std::uint64_t(number));
        Random::shared().setSeed(number + 1);
        Player player(story);
        player.playUpTo(chapter);
        // All skills meet the same player with the same belongings; a battle adds nothing to them
        // here. The rivals are made anew for each.
        for (int skill = 0; skill < SKILLS; ++skill) {
            const Units team = player.team(chapter);
            battle.start(team, makeRivals(chapter));
            battle.playToTheEnd(skill);
            wins[std::size_t(skill)] += battle.controller->hasWon;
            // One entry for each player, so the medians below are over players and not over
            // battles.
            if (skill == AVERAGE) {
                levels.push_back(team.front()->currentLevel());
                turns.push_back(battle.controller->model()->record->turnUserCounter);
            }
            battle.controller->dispose();
        }
    }
    std::cout << std::left << std::setw(8) << id << std::setw(22) << chapter.name << std::setw(7) << kind
              << std::right << std::setw(5) << median(levels) << "  ";
    // Whole percentages, rounded down: 2 wins by 3 players show as 66.
    for (const int won : wins)
        std::cout << std::setw(5) << won * 100 / players;
    // The length is an estimate from the turns: 15 turns of 12 seconds print as 3.0 minutes.
    std::cout << std::setw(7) << median(turns) << std::setw(7) << std::fixed << std::setprecision(1)
              << median(turns) * secondsOfTurn / 60 << std::endl;
}

}

int main(int count, char** arguments) {
    const int players = count > 1 ? std::atoi(arguments[1]) : 100;
    const auto catalogue = make<TemplatesModel>();
    catalogue->initialize(development::readSampleFiles(SOURCE + "/content/data", development::STATIC_FILES));
    std::cout << "                              kind  level  wins of 100 at skill 0 to 4  turns  minutes"
              << std::endl;
    for (const std::string& story : GENERATION_TYPES)
        for (const auto& act : catalogue->getCampaignById(story)->acts)
            for (const auto& chapter : act->chapters) {
                const int type = static_cast<ChapterTemplate&>(*chapter).type;
                // The number before the players is the assumed length of a turn in seconds: 12 for
                // heroes, 10 for ships and 6 for words.
                if (type == ChapterTemplate::TYPE_CREW)
                    play<CharacterGameController>(story, act->id, chapter->id, "heroes", 12, players);
                else if (type == ChapterTemplate::TYPE_STARSHIP)
                    play<StarshipGameController>(story, act->id, chapter->id, "ships", 10, players);
                else
                    play<DiplomacyGameController>(story, act->id, chapter->id, "words", 6, players);
            }
    return 0;
}
