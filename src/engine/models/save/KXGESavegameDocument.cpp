/*
 * Turns a stored document into a save game, and the client data back into a document. Reading
 * takes plain fields through tables of names and builds the rest part by part, looking up
 * templates by id; items, campaigns, acts and chapters without a template are left out. The order
 * counts: slots come from the items, and the old notes need the packs, the rewards and the client
 * data in place. Writing covers the client data alone and puts back the entries that were set
 * aside as unknown.
 */
#include "engine/models/save/KXGESavegameDocument.h"

#include "engine/factories/KXGEHeroFactory.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/runtime/Dates.h"

#include <span>

namespace {

// Only what can be taken over from the top level as it stands is named here; coins, items, slots
// and the lists have their own steps in read().
const Fields<KXGESaveGameVO> SAVE_GAME{
    {"_id", &KXGESaveGameVO::id},
    {"version", &KXGESaveGameVO::version},
    {"revision", &KXGESaveGameVO::revision},
    {"trades", &KXGESaveGameVO::trades},
    {"deliveries", &KXGESaveGameVO::deliveries},
    {"savesStored", &KXGESaveGameVO::savesStored},
};

// The ranking key is missing here because it isn't a field of the entry but the key under which
// the entry stands; readEvents sets it.
const Fields<KXGEEventProgressVO> EVENT_PROGRESS{
    {"refreshRival", &KXGEEventProgressVO::refreshRival},
    {"numRivals", &KXGEEventProgressVO::numRivals},
    {"rankingPoints", &KXGEEventProgressVO::rankingPoints},
};

// The evolution limits the experience, and that the health.
const Fields<KXGEHeroVO> UNIT{
    {"id", &KXGEHeroVO::id},
    {"numEvolutions", &KXGEHeroVO::numEvolutions, &KXGEHeroVO::setNumEvolutions},
    {"totalXP", &KXGEHeroVO::totalXP, &KXGEHeroVO::setTotalXP},
    {"currentHP", &KXGEHeroVO::currentHP, &KXGEHeroVO::setCurrentHP},
};

// Null for a chapter that the templates don't have; readAct and readEvents both drop it then, so a
// chapter progress in their lists has its template.
KXGEChapterDataProgressVOPtr readChapter(const KXGEChapterTemplatePtr& chapter, const Value& data) {
    if (!chapter) return nullptr;
    const auto progress = make<KXGEChapterDataProgressVO>();
    progress->chapter = chapter;
    progress->numCompleted = leadingInteger(data["numCompleted"]);
    return progress;
}

KXGEActProgressVOPtr readAct(const KXGEActTemplatePtr& act, const Value& data) {
    if (!act) return nullptr;
    const auto progress = make<KXGEActProgressVO>();
    progress->act = act;
    data.forEach([&](const std::string& id, const Value& chapter) {
        if (auto read = readChapter(act->getChapterById(id), chapter))
            progress->chapters.push_back(std::move(read));
    });
    // The order in the document doesn't count: getActualActByCampaignId takes the last entry as
    // the furthest chapter, so the list has to follow the templates.
    std::ranges::stable_sort(progress->chapters, {}, [](const auto& each) { return each->chapter->order; });
    return progress;
}

std::vector<KXGECampaignDataProgressVOPtr> readCampaigns(const Value& data) {
    std::vector<KXGECampaignDataProgressVOPtr> campaigns;
    data.forEach([&](const std::string& id, const Value& acts) {
        const auto campaign = getModel<KXGETemplatesModel>()->getCampaignById(id);
        // Without its template the whole campaign is left out, with all progress in its acts.
        if (!campaign) return;
        const auto progress = make<KXGECampaignDataProgressVO>();
        progress->campaign = campaign;
        acts.forEach([&](const std::string& actId, const Value& act) {
            if (auto read = readAct(campaign->getActById(actId), act))
                progress->acts.push_back(std::move(read));
        });
        // Sorted after all acts are read, since they come in the order of the document; acts with
        // the same order keep that sequence.
        std::ranges::stable_sort(progress->acts, {}, [](const auto& each) { return each->act->order; });
        campaigns.push_back(progress);
    });
    return campaigns;
}

/// "stage_key" means stageKey.
std::string fieldName(const std::string& key) {
    // The first word stays as it is and the others get a capital, so a key without an underscore,
    // such as "numCompleted", passes unchanged. Two underscores in a row can leave an empty word,
    // for which the start of substr is held at 0.
    std::vector<std::string> words = split(key, "_");
    for (std::string& word : std::span(words).subspan(1))
        word = upperCase(firstCharacters(word, 1)) + word.substr(std::min<std::size_t>(word.size(), 1));
    return join(words, "");
}

KXGERewardItemInfoVO readRewardInfo(const Value& data) {
    KXGERewardItemInfoVO info;
    // The entries are copied under their converted names first, because FIELDS knows each field by
    // one spelling only.
    const auto fields = std::make_shared<Table>();
    data.forEach([&](const std::string& key, const Value& value) { fields->set(fieldName(key), value); });
    KXGERewardItemInfoVO::FIELDS.fill(info, fields);
    // The two are taken as a pair: when either is missing both stay unset, so whoever finds one
    // can count on the other.
    if (!data["eventInfo"].isNone() && !data["eventRank"].isNone()) {
        info.eventInfo = data["eventInfo"];
        info.eventRank = data["eventRank"];
    }
    return info;
}

std::vector<KXGERewardsVOPtr> readRewards(const Value& data) {
    // This order is also that of the items in a reward: coins, heroes, packets, then items,
    // however the document arranges them.
    static const std::vector<std::string> KINDS{KXGERewardItemVO::TYPE_COINS, KXGERewardItemVO::TYPE_HEROES,
                                                KXGERewardItemVO::TYPE_PACKETS, KXGERewardItemVO::TYPE_ITEMS};
    std::vector<KXGERewardsVOPtr> rewards;
    data.forEach([&](const std::string&, const Value& element) {
        const auto reward = make<KXGERewardsVO>();
        reward->id = element["_id"].text();
        reward->type = element["type"].text();
        reward->info = readRewardInfo(element["info"]);
        for (const std::string& kind : KINDS)
            element["elems"][kind].forEach([&](const std::string&, const Value& item) {
                // The kind is the name of the list and not a field of the item, so it is set here
                // by hand; FIELDS then fills the id, the key and the number.
                reward->addReward(make<KXGERewardItemVO>());
                reward->rewardItems.back()->type = kind;
                KXGERewardItemVO::FIELDS.assign(*reward->rewardItems.back(), item);
            });
        rewards.push_back(reward);
    });
    return rewards;
}

KXGEDailyRewardProgressVOPtr readDailyReward(const Value& data) {
    // Both the day and a date in text are needed. Otherwise there is no progress at all, and the
    // history isn't read either.
    if (data["lastReward"].isNone() || !data["lastDate"].isText()) return nullptr;
    const auto progress = make<KXGEDailyRewardProgressVO>();
    progress->lastReward = toInteger(data["lastReward"]);
    // The date as it was written counts, whatever its hour and zone.
    progress->lastDate = runtime::parseDate(split(data["lastDate"].text(), "T").front());
    progress->history = readRewards(data["history"]);
    return progress;
}

// No template is looked up, so a pack stays in the list even if the data files don't know its key.
std::vector<KXGEPacketVOPtr> readPackets(const Value& data) {
    std::vector<KXGEPacketVOPtr> packets;
    data.forEach([&](const std::string&, const Value& packet) {
        packets.push_back(make<KXGEPacketVO>());
        KXGEPacketVO::FIELDS.assign(*packets.back(), packet);
    });
    return packets;
}

/// Earlier versions noted what a pack or a reward was about to bring. Those that still wait will bring it.
void readOldNotes(KXGESaveGameVO& saveGame, const Value& notes) {
    notes.forEach([&](const std::string& source, const Value& units) {
        // A source that is no longer held has been taken, so what it was to bring is noted as a
        // paid trade of cards under the source's id. One that is still held needs no note. This is
        // why packs and rewards must be read before.
        if (!saveGame.holds(source))
            saveGame.clientData->tradesUnderway.set(source,
                                                    {.kind = KXGETrade::CARDS,
                                                     .targets = fromValue<std::vector<std::string>>(units),
                                                     .isPaid = true});
    });
}

}

KXGESaveGameVOPtr KXGESavegameDocument::read(const Value& document) const {
    const auto saveGame = savegameFactory();
    SAVE_GAME.assign(*saveGame, document);
    // An empty table counts as well. The deliveries alone couldn't tell a back end that names none
    // at present from one that never names them.
    saveGame->namesDeliveries = document["deliveries"].isTable();
    // A lack of coins is only traced; the rest of the save game is read all the same.
    if (document["coins"].isNone()) trace("The save game holds no coins");
    saveGame->basicCoins = leadingInteger(document["coins"]["coins"]);
    saveGame->premiumCoins = leadingInteger(document["coins"]["premium"]);
    saveGame->items = readItems(document["items"]);
    // Has to follow the items, as the slots are counted by one of them.
    readSlots(*saveGame);
    saveGame->packets = readPackets(document["packets"]);
    saveGame->campaigns = readCampaigns(document["campaign"]);
    saveGame->events = readEvents(document["events"]);
    saveGame->rewards = readRewards(document["rewards"]);
    saveGame->dailyRewardProgress = readDailyReward(document["dailyReward"]);
    // Without stored client data, those that the factory has made stay as they are, with the
    // defaults of a new player.
    if (document["clientData"].isTable()) readClientData(*saveGame->clientData, document["clientData"]);
    readOldNotes(*saveGame, document["clientData"]["unitsUnderway"]);
    return saveGame;
}

Value KXGESavegameDocument::write(const KXGESaveGameVO& saveGame) const {
    const auto clientData = std::make_shared<Table>();
    writeClientData(*saveGame.clientData, *clientData);
    // Each entry goes to the end of the list that it came from, behind the known ones.
    // writeClientData must have run before, as it creates the lists that are extended here.
    for (const auto& [name, entry] : saveGame.clientData->unknownEntries)
        clientData->get(name).list()->push_back(entry);
    return Value::newTable({{"clientData", clientData}});
}

// Null unless the entry is a table, so an event without a stored rival has none.
KXGERivalPVPEventVOPtr KXGESavegameDocument::readRival(const Value& rival) const {
    if (!rival.isTable()) return nullptr;
    const auto read = make<KXGERivalPVPEventVO>();
    read->rivalUser = fromValue<std::string>(rival["rivalUser"]);
    read->rivalSavegameId = fromValue<std::string>(rival["rivalSavegameId"]);
    read->pointsToWin = toNumber(rival["pointsToWin"]);
    rival["rivals"].forEach([&](const std::string&, const Value& data) {
        const auto unit = readRivalUnit(data);
        if (!unit) return;
        // Comes after reading the unit, so that health which came with the data doesn't count: a
        // rival starts unhurt.
        unit->resetHP();
        read->rivals.push_back(unit);
    });
    return read;
}

KXGEItemVOPtr KXGESavegameDocument::itemFactory(const KXGEItemTemplatePtr& itemTemplate, int count) const {
    return make<KXGEItemVO>(itemTemplate, count);
}

// An item that was never held has the amount -1, which becomes 0 slots here.
void KXGESavegameDocument::readSlots(KXGESaveGameVO& saveGame) const {
    saveGame.slots = std::max(0, saveGame.getItemAmount("slot"));
}

Dictionary<KXGEItemVOPtr> KXGESavegameDocument::readItems(const Value& data) const {
    Dictionary<KXGEItemVOPtr> items;
    data.forEach([&](const std::string& id, const Value& count) {
        // An item without a template gets no entry, so getItemAmount answers -1 for it as if it
        // had never been held.
        if (const auto item = getModel<KXGETemplatesModel>()->getItemById(id))
            items.set(id, itemFactory(item, leadingInteger(count)));
    });
    return items;
}

std::vector<KXGEEventProgressVOPtr> KXGESavegameDocument::readEvents(const Value& data) const {
    std::vector<KXGEEventProgressVOPtr> events;
    const auto templates = getModel<KXGETemplatesModel>();
    data.forEach([&](const std::string& rankingKey, const Value& element) {
        const auto progress = make<KXGEEventProgressVO>();
        progress->rankingKey = rankingKey;
        EVENT_PROGRESS.assign(*progress, element);
        progress->rival = readRival(element["rival"]);
        if (const auto rewards = element["rewards"].table()) progress->rewards = *rewards;

        // Events with missions are looked up first, and only they get chapters. If the versus
        // templates don't have the key either, the progress is still kept, with no event, and its
        // id() is empty.
        const auto campaign = templates->getEventTemplateByRankingId(rankingKey);
        progress->event = campaign;
        if (!campaign) progress->event = templates->getEventPVPTemplateByRankingId(rankingKey);
        if (campaign)
            element["chapters"].forEach([&](const std::string&, const Value& chapter) {
                // Here an entry names its chapter in a field, while in a campaign's act the id is
                // the key. These chapters keep the order of the document.
                auto read = readChapter(campaign->getChapterById(chapter["chapter"].text()), chapter);
                if (read) progress->chapters.push_back(std::move(read));
            });
        events.push_back(progress);
    });
    return events;
}

void KXGESavegameDocument::readClientData(KXGEClientDataVO& clientData, const Value& data) const {
    // What a stored document lacks is off, though a new player has it on.
    clientData.musicEnabled = clientData.soundEnabled = clientData.notificationsEnabled = false;
    // Stored client data mean that the game has run before. This and the switches are set ahead of
    // FIELDS, so that stored values can replace them.
    clientData.firstRun = false;
    KXGEClientDataVO::FIELDS.assign(clientData, data);

    // A reader's null stands for an entry whose template is lacking. Such entries belong in
    // unknownEntries, from where write() returns them.
    readList(clientData, data, "heroes", clientData.heroes,
             [this](const Value& hero) { return readHero(hero); });
    readList(clientData, data, "pendingHeroes", clientData.pendingHeroes, [](const Value& card) {
        const auto hero = getModel<KXGETemplatesModel>()->getHeroTemplateByID(card["id"].text());
        return hero ? make<KXGEPendingHeroVO>(hero, toNumber(card["creationDate"])) : nullptr;
    });
    // Anything but a table, such as the null that is written without a battle, leaves no current
    // match.
    if (data["currentMatch"].isTable()) {
        clientData.currentMatch = make<KXGECurrentMatch>();
        KXGECurrentMatch::FIELDS.assign(*clientData.currentMatch, data["currentMatch"]);
    }
}

void KXGESavegameDocument::writeClientData(const KXGEClientDataVO& clientData, Table& data) const {
    KXGEClientDataVO::FIELDS.write(clientData, data);
    data.set("heroes", writeList(clientData.heroes, writeUnit));
    data.set(
        "pendingHeroes", writeList(clientData.pendingHeroes, [](const KXGEPendingHeroVO& card) {
            return Value::newTable({{"id", card.heroTemplateID()}, {"creationDate", card.creationTime()}});
        }));
    data.set("rivalsPVPEvents", Value::newTable());
    // The key is written even without a battle, and replaced below when there is one.
    data.set("currentMatch", nullptr);
    if (!clientData.currentMatch) return;
    const auto match = std::make_shared<Table>();
    KXGECurrentMatch::FIELDS.write(*clientData.currentMatch, *match);
    data.set("currentMatch", match);
}

KXGEHeroVOPtr KXGESavegameDocument::readHero(const Value& data) const {
    const auto heroTemplate = getModel<KXGETemplatesModel>()->getHeroTemplateByID(data["templateId"].text());
    if (!heroTemplate) return nullptr;
    // The unit is built from its template first, and the stored values are then laid over it.
    const auto hero = getModel<KXGEHeroFactory>()->createFromTemplate(heroTemplate);
    readUnit(*hero, data);
    return hero;
}

void KXGESavegameDocument::readUnit(KXGEHeroVO& unit, const Value& data) {
    UNIT.assign(unit, data);
    Dictionary<int> levels;
    data["powers"].forEach([&](const std::string&, const Value& power) {
        const std::string& id = power["templateId"].text();
        // The first entry of a power counts: levels 3 and then 5 for the same id give 3.
        if (!levels.has(id)) levels.set(id, toInteger(power["level"]));
    });
    // Levels are found by the power's id, so the order of the stored powers doesn't matter.
    unit.setPowers([&](const KXGEPowerTemplate& power) { return levels[power.id]; });
}

TablePtr KXGESavegameDocument::writeUnit(const KXGEHeroVO& unit) {
    const auto data = std::make_shared<Table>();
    UNIT.write(unit, *data);
    // Nobody here reads these, but every back end has them.
    data->set("turnsParalized", unit.turnsParalized);
    data->set("behaviorsCollection", Value::newTable({{"elementsByType", Value::newTable()}}));
    data->set("currentEnergy", Value::newTable());
    // Not part of UNIT, because readHero needs it to choose the template before there is a unit to
    // fill.
    data->set("templateId", unit.templateID());
    data->set("powers", writeList(unit.powers, [](const KXGEPowerVO& power) {
                  return Value::newTable({{"templateId", power.templateID()}, {"level", power.level}});
              }));
    return data;
}
