/*
 * Guards the player's selections and derives the hero boosts from them. An unforced selection
 * passes only if the templates know the id and, for acts and chapters, if the savegame shows the
 * predecessor as completed. The checks build on each other: an act is looked up in the selected
 * campaign and a chapter's predecessor in the selected act, so campaign, act and chapter have to
 * be set in that order. Boosts are worked out anew at each call, while shown messages go to a
 * store on the device instead of a field.
 */
#include "engine/models/KXGEGlobalModel.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/runtime/Store.h"

namespace {

constexpr auto START_MESSAGES = "startMessages";

std::shared_ptr<runtime::Store> messages() {
    return runtime::Store::open("___global___");
}

KXGETemplatesModelPtr templates() {
    return getModel<KXGETemplatesModel>();
}

// Null without a current savegame; the callers take that as nothing completed, which leaves just
// the first act and chapter open.
KXGECampaignDataProgressVOPtr progressOf(const std::string& campaignID) {
    const auto savegame = getModel<KXGESavegameModel>()->currentSaveGame;
    return savegame ? savegame->getCampaignProgressById(campaignID) : nullptr;
}

}

bool KXGEGlobalModel::removeExtraParam(std::string_view key) {
    // Must be read before the removal. A stored null is removed as well, though the answer is
    // false.
    const bool hadValue = !_extraParams[key].isNone();
    _extraParams.remove(key);
    return hadValue;
}

bool KXGEGlobalModel::setSelectedCampaignID(const std::string& id, bool forceSelection) {
    if (!forceSelection && !templates()->getCampaignById(id)) return false;
    // Choosing the campaign that is already selected clears act and chapter too.
    _selectedCampaignID = id;
    _selectedActID.clear();
    _selectedChapterID.clear();
    return true;
}

bool KXGEGlobalModel::setSelectedActID(const std::string& id, bool forceSelection) {
    if (!forceSelection && !isActOpen(id)) return false;
    _selectedActID = id;
    _selectedChapterID.clear();
    return true;
}

bool KXGEGlobalModel::isActOpen(const std::string& id) const {
    const auto campaign = templates()->getCampaignById(_selectedCampaignID);
    if (!campaign || !campaign->getActById(id)) return false;
    const auto previous = campaign->getPreviousActByID(id);
    // Of acts A and B, A has no predecessor and is open even without a savegame; B opens once A is
    // completed.
    if (!previous) return true;
    const auto progress = progressOf(_selectedCampaignID);
    return progress && progress->getIsCompletedAct(previous->id);
}

bool KXGEGlobalModel::setSelectedChapterID(const std::string& id, bool forceSelection) {
    if (!forceSelection && !isChapterOpen(id)) return false;
    _selectedChapterID = id;
    return true;
}

bool KXGEGlobalModel::isChapterOpen(const std::string& id) const {
    const auto campaign = templates()->getCampaignById(_selectedCampaignID);
    const auto act = campaign ? campaign->getActById(_selectedActID) : nullptr;
    if (!act || !templates()->getChapterById(id)) return false;
    const auto previous = act->getPreviousChapterByID(id);
    if (!previous) return true;
    const auto progress = progressOf(_selectedCampaignID);
    const auto actProgress = progress ? progress->getActProgressByID(_selectedActID) : nullptr;
    // One completion is enough; further ones change nothing here.
    return actProgress && actProgress->getNumCompletedChapter(previous->id) > 0;
}

bool KXGEGlobalModel::setSelectedPVPEventId(const std::string& id, bool forceSelection) {
    if (!forceSelection && !templates()->getEventPVPTemplateById(id)) return false;
    // Both kinds of event share this field, so choosing one replaces the other.
    _selectedEventID = id;
    return true;
}

bool KXGEGlobalModel::setSelectedCampaignEventId(const std::string& id, bool forceSelection) {
    if (!forceSelection && !templates()->getEventTemplateById(id)) return false;
    _selectedEventID = id;
    return true;
}

std::vector<KXGEPoweredHeroTemplatePtr> KXGEGlobalModel::poweredHeroes() const {
    if (const auto event = templates()->getEventPVPTemplateById(_selectedEventID))
        return event->poweredHeroes;
    const auto chapter = templates()->getChapterById(_selectedChapterID);
    return chapter ? chapter->poweredHeroes : std::vector<KXGEPoweredHeroTemplatePtr>();
}

double KXGEGlobalModel::poweredFactorByHeroKey(std::string_view heroKey) const {
    // Stays 1 for a hero without a boost. Boosts of 1.5 and then 2 for one hero give 2, not 3.
    double factor = 1;
    for (const auto& boost : poweredHeroes())
        if (boost->hero == heroKey) factor = boost->powered; // the last one counts
    return factor;
}

bool KXGEGlobalModel::hasDisplayedMessage(const std::string& id) const {
    const Value shown = messages()->get(START_MESSAGES);
    return shown.isList() && contains(*shown.list(), Value(id));
}

void KXGEGlobalModel::setDisplayedMessage(const std::string& id) {
    Value shown = messages()->get(START_MESSAGES);
    // An empty id adds nothing, but may still leave a new empty list in the store.
    if (!shown.isList()) messages()->set(START_MESSAGES, shown = Value::newList());
    if (!id.empty() && !hasDisplayedMessage(id)) shown.list()->push_back(id);
    messages()->flush();
}
