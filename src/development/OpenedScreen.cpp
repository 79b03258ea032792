/*
 * Builds the request for a screen by its id and first puts the player into a state that the screen
 * can show. A table pairs ids with a maker function and a kind of mission; an id that isn't in it
 * gets the plain maker and a mission of whatever kind. The order in openedScreen matters: the unit
 * comes first because its story decides the mission, then the powers, then the mission, and then
 * the maker, which reads the units and events of that state. The caller's parameters are written
 * last, so they win over what a maker has set.
 */
#include "development/OpenedScreen.h"

#include "game/base/TutorialManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/rules/TimingService.h"
#include "game/rules/lookups.h"

namespace development {

namespace {

using namespace ScreensIds;

// Switches off the filter in selectMission, so that chapters of whatever type count.
constexpr int ANY_MISSION = -1;
constexpr auto UNIT = "unit", POWERS = "powers";

// The story of a battle when no unit was asked for; an empty choice in the client's data falls
// back to a fixed one.
std::string campaignOfPlayer() {
    const std::string& chosen = clientData().seletedGenerationOnStart;
    return chosen.empty() ? GlobalConstants::CAMPAING_TYPE_VEY : chosen;
}

/// The first that the player hasn't won yet; when there is none of that kind, the last one.
void selectMission(const std::string& campaignId, int type) {
    // Both follow the loop, so after it they name the last chapter that passed the filter.
    std::string actId, chapterId;
    for (const auto& act : templates().getCampaignById(campaignId)->acts)
        for (const auto& chapter : act->chapters) {
            // The filter stands before the ids are stored, so the fallback after the loops is also
            // of the type that was asked for.
            if (type != ANY_MISSION && static_cast<const ChapterTemplate&>(*chapter).type != type) continue;
            actId = act->id;
            chapterId = chapter->id;
            // With completion counts of 1, 2 and 0 the third chapter is taken, and the return
            // leaves both loops at once.
            if (saveGame().getNumCompletedChapter(campaignId, actId, chapterId) < 1)
                return TutorialManager::setMissionRivalsData(campaignId, actId, chapterId);
        }
    TutorialManager::setMissionRivalsData(campaignId, actId, chapterId);
}

/// One that runs, if there is any.
EventPVPTemplatePtr eventOfPlayer() {
    const auto events = templates().getEventsPVP();
    const double now = getModel<TimingService>()->getNormalizedTime();
    const auto isRunning = [now](const auto& event) {
        // The string_view makes this a comparison of characters, not of pointers.
        return event->state(now) == std::string_view(KXGEEventTemplate::STATE_STARTED);
    };
    const auto running = std::ranges::find_if(events, isRunning);
    // With nothing running the first event serves, so the templates must hold at least one.
    return std::static_pointer_cast<EventPVPTemplate>(running == events.end() ? events.front() : *running);
}

/// Who isn't there yet joins the player. The unit becomes the team of its kind of battle, in its own story.
std::string chooseUnit(const std::string& id) {
    const auto unit = templates().getHeroTemplateByID(id);
    if (!unit) throw Error("There is no unit " + id);
    const KXGERoster& roster = Rosters::of(*unit);
    // Only a unit that is missing from its roster is added, so asking for one the player has
    // changes nothing here.
    if (!roster.getUnit(id)) roster.add(unit);
    // The roster's address tells ships from heroes: each kind has one roster object of its own.
    if (&roster == &Rosters::ships()) {
        clientData().selectShip(id);
    } else {
        // The list holds this id alone, so the hero fights without companions.
        clientData().selectHeroes({id});
        clientData().selectHeroForDiplomacy(id);
    }
    // The caller uses this as the campaign's id, which is why it is put into lower case.
    return lowerCase(static_cast<const HeroTemplate&>(*unit).generation);
}

// Gives each power of the units in both rosters the same level. It has to run after chooseUnit, or
// a unit that has just joined would be left out.
void setPowers(int level) {
    for (const KXGERoster* roster : {&Rosters::heroes(), &Rosters::ships()})
        for (const auto& unit : roster->units())
            unit->setPowers([level](const KXGEPowerTemplate&) { return level; });
}

/// The one that was asked for, else the best.
template <class Units>
auto shownUnit(const Units& units, const Table& parameters) {
    if (units.empty()) throw Error("The player has nobody to show there");
    // An id that isn't in this list, such as a ship's on a hero's page, finds nothing, and the
    // first unit is shown instead of an error.
    const auto asked = findBy(units, &KXGEHeroVO::id, parameters[UNIT].text());
    return asked ? asked : units.front();
}

// The default argument lets the other makers call this with the id alone, while its type still
// fits Row::make. The table of extra parameters is created here because they and openedScreen
// write through that pointer.
ScreenBundleMVCPtr plainScreen(const std::string& screenId, const Table& = {}) {
    const auto bundle = make<ScreenBundleMVC>(screenId);
    bundle->options.extraParams = std::make_shared<Table>();
    return bundle;
}

// The page is a template argument so that each page is a plain function, which a pointer in the
// table can hold.
template <int Page>
ScreenBundleMVCPtr heroDetail(const std::string&, const Table& parameters) {
    return NavigationManager::characterDetailBundle(shownUnit(clientData().getHeroesUnlocked(), parameters),
                                                    Page);
}

// Works as heroDetail does, with the unlocked ships. Two ids may share a page: the compartment and
// the items both open page 2.
template <int Page>
ScreenBundleMVCPtr shipDetail(const std::string&, const Table& parameters) {
    return NavigationManager::starshipDetailBundle(shownUnit(clientData().getShipsUnlocked(), parameters),
                                                   Page);
}

// The id is ignored, so both ids of the store lead to the same bundle.
ScreenBundleMVCPtr store(const std::string&, const Table&) {
    return NavigationManager::storeBundle();
}

// The event is picked without a look at the parameters; one that is given there is set on the
// finished bundle by openedScreen.
ScreenBundleMVCPtr ranking(const std::string&, const Table&) {
    return NavigationManager::rankingBundle(eventOfPlayer(), 1);
}

ScreenBundleMVCPtr rewards(const std::string&, const Table&) {
    return NavigationManager::rewardsBundle(eventOfPlayer());
}

// The event's id goes to the screen's own parameters, but the game mode to the global ones.
ScreenBundleMVCPtr versus(const std::string& screenId, const Table&) {
    const auto bundle = plainScreen(screenId);
    bundle->options.extraParams->set(GlobalConstants::VERSUS_ID, eventOfPlayer()->id);
    bundle->globalParams.set(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_VS);
    return bundle;
}

// Both values are defaults: a scene type among the caller's parameters replaces the INIT that is
// set here.
ScreenBundleMVCPtr scenes(const std::string& screenId, const Table&) {
    const auto bundle = plainScreen(screenId);
    bundle->options.extraParams->set(GlobalConstants::EXTRA_PARAM_SCENE_RESULT_TYPE, KXGESceneTemplate::INIT);
    bundle->options.extraParams->set(GlobalConstants::EXTRA_PARAM_NEXT_SCREEN_ID, MAIN_MENU);
    return bundle;
}

/// A pack that the player holds.
ScreenBundleMVCPtr openBooster(const std::string& screenId, const Table&) {
    // If no packet of the player has a pack template, the bundle goes out without the three pack
    // keys.
    const auto bundle = plainScreen(screenId);
    Table& parameters = *bundle->options.extraParams;
    for (const auto& packet : saveGame().packets)
        if (const auto pack = templates().getPackByItemPack(packet->itemTemplateId)) {
            parameters.set(GlobalConstants::PACK_TEMPLATE_PARAM_KEY, pack);
            parameters.set(GlobalConstants::PACK_ID_PARAM_KEY, GlobalConstants::PACK_1_KEY);
            parameters.set(GlobalConstants::SECTION_PACK_ID_PARAM_KEY,
                           templates().getSectionPackByPackTemplateId(pack->id)->id);
            // The first match is enough; going on would let later packets overwrite the keys.
            break;
        }
    return bundle;
}

// One screen that needs more than the plain maker with no particular mission. Rows without a third
// value keep the default and so accept a chapter of whatever type.
struct Row {
    const char* id;
    ScreenBundleMVCPtr (*make)(const std::string& screenId, const Table& parameters);
    int mission = ANY_MISSION;
};

// All others need nothing but the mission.
const Row SCREENS[] = {
    {SCENES, scenes},
    {FIGHT_CHARACTER, plainScreen, ChapterTemplate::TYPE_CREW},
    {FIGHT_DIPLOMACY, plainScreen, ChapterTemplate::TYPE_DIPLOMACY},
    {FIGHT_STARSHIP, plainScreen, ChapterTemplate::TYPE_STARSHIP},
    {FIGHT_STARSHIPS_COMPARTMENT, plainScreen, ChapterTemplate::TYPE_STARSHIP},
    {GAME_CHARACTER, plainScreen, ChapterTemplate::TYPE_CREW},
    {GAME_DIPLOMACY, plainScreen, ChapterTemplate::TYPE_DIPLOMACY},
    {GAME_STARSHIP, plainScreen, ChapterTemplate::TYPE_STARSHIP},
    {LOSE_CHARACTERS, plainScreen, ChapterTemplate::TYPE_CREW},
    {LOSE_STARSHIP, plainScreen, ChapterTemplate::TYPE_STARSHIP},
    {CHARACTER_DETAIL, heroDetail<0>},
    {CHARACTER_STATS, heroDetail<0>},
    {CHARACTER_SKILLS, heroDetail<1>},
    {CHARACTER_FEATS, heroDetail<2>},
    {STARSHIP_DETAIL, shipDetail<0>},
    {STARSHIP_STATS, shipDetail<0>},
    {STARSHIP_FEATURES, shipDetail<1>},
    {STARSHIP_COMPARTMENT, shipDetail<2>},
    {STARSHIP_ITEMS, shipDetail<2>},
    {PACK_STORE, store},
    {PACK_STORE_NAVIGATOR, store},
    {OPEN_BOOSTER, openBooster},
    {VERSUS, versus},
    {VERSUS_LIST, versus},
    {REWARDS, rewards},
    {REWARDS_POINTS, rewards},
    {REWARDS_POSITION, rewards},
    {RANKING, ranking},
    {RANKING_USER, ranking},
    {RANKING_TOP, ranking},
};

}

ScreenBundleMVCPtr openedScreen(const std::string& screenId, const Table& parameters) {
    const auto* known = std::ranges::find_if(SCREENS, [&](const Row& row) { return screenId == row.id; });
    // The row is copied because the fallback is a temporary. Its id points into screenId, which
    // lives as long as this call.
    const Row row = known == std::end(SCREENS) ? Row{screenId.c_str(), plainScreen} : *known;
    const std::string &chapter = parameters[GlobalConstants::GP_ID_CHAPTER_SELECTED].text(),
                      &unit = parameters[UNIT].text();
    // A unit brings its own story along; the player's chosen one counts only without a unit.
    const std::string campaign = unit.empty() ? campaignOfPlayer() : chooseUnit(unit);
    if (parameters.has(POWERS)) setPowers(leadingInteger(parameters[POWERS]));
    if (chapter.empty()) {
        selectMission(campaign, row.mission);
    } else { // "vey-1-3" is a mission of the act "vey-1"
        // Cuts at the last dash twice: "vey-1-3" gives the act "vey-1", and that gives the
        // campaign "vey". The campaign found above isn't used here, so a given mission may belong
        // to another story than the unit.
        const std::string act = chapter.substr(0, chapter.rfind('-'));
        TutorialManager::setMissionRivalsData(act.substr(0, act.rfind('-')), act, chapter);
    }
    const auto bundle = row.make(screenId, parameters);
    for (const auto& [key, value] : parameters) {
        // Parameters arrive as text. What reads as a finite number is passed on as a number, so
        // "3" becomes 3 while "vey-1" stays text.
        const double number = readNumber(value.text());
        const Value given = std::isfinite(number) ? Value(number) : value;
        bundle->globalParams.set(key, given);
        bundle->options.extraParams->set(key, given);
    }
    return bundle;
}

}
