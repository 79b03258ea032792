/*
 * Turns the loosely typed parameters of a chosen battle into a SelectedBattle and looks up values
 * in the loaded configuration. Both selectionOf functions build tables under keys that
 * selectedBattle reads back. The lookups for tips and for the rating texts fall back to English
 * when a language is absent.
 */
#include "game/rules/GlobalModel.h"

#include "game/catalogue/GlobalConstants.h"
#include "localization/LocaleID.h"

Table selectionOf(const std::string& campaign, const std::string& act) {
    using namespace GlobalConstants;
    // The campaign's id also serves as the generation; selectedBattle puts that one into lower
    // case and leaves the campaign as it is.
    return {{GP_ID_CAMPAIGN_SELECTED, campaign},
            {GP_ID_GENERATION_SELECTED, campaign},
            {GP_ID_ACT_SELECTED, act}};
}

Table selectionOf(const ChapterTemplate& mission) {
    using namespace GlobalConstants;
    return {{GP_ID_GAME_MODE, GAME_MODE_CAMPAIGN},
            {GP_ID_CHAPTER_SELECTED, mission.id},
            {GP_MISSION_TYPE, mission.type}};
}

SelectedBattle GlobalModel::selectedBattle() const {
    using namespace GlobalConstants;
    const auto text = [this](const char* key) { return getExtraParam(key).text(); };
    SelectedBattle battle{.mode = toInteger(getExtraParam(GP_ID_GAME_MODE)),
                          .type = toInteger(getExtraParam(GP_MISSION_TYPE)),
                          .campaign = text(GP_ID_CAMPAIGN_SELECTED),
                          .act = text(GP_ID_ACT_SELECTED),
                          .chapter = text(GP_ID_CHAPTER_SELECTED),
                          .event = text(GP_ID_EVENT_SELECTED),
                          .round = getExtraParam(EVENT_ROUND).object<EventPVPTemplate>(),
                          .generation = lowerCase(text(GP_ID_GENERATION_SELECTED)),
                          .rivals = fromValue<std::vector<KXGEHeroVOPtr>>(getExtraParam(GP_ID_RIVALS))};
    // Entries that gave no hero are dropped, so users of the battle need no null check for rivals.
    std::erase(battle.rivals, nullptr);
    return battle;
}

Dictionary<double> GlobalModel::getStarshipMoveFactor(int moveFactor) const {
    // Any factor other than the two named ones gets the default set. The names are keys in the
    // game mode data and have to match it letter for letter.
    const char* set = moveFactor == STARSHIP_MOVE_FACTOR_SHIELD_LOW ? "shielLow"
                      : moveFactor == STARSHIP_MOVE_FACTOR_LIFE_LOW ? "lifeLow"
                                                                    : "defaultValues";
    return fromValue<Dictionary<double>>(gameModes["starship"]["moveFactors"][set]);
}

std::vector<std::string> GlobalModel::getGameTypeTips(std::string_view language,
                                                      std::string_view gameType) const {
    const Value& own = tips[language];
    // English steps in only if the whole language is absent. A language that is there but lacks
    // this game type does not fall back.
    return fromValue<std::vector<std::string>>((own.isAbsent() ? tips[LocaleID::ENGLISH] : own)[gameType]);
}

int GlobalModel::getRateAppConfigById(std::string_view key) const {
    const Value& setting = rateAppConfig[key];
    // -1 tells an absent setting from one that is set to 0.
    return setting.isAbsent() ? -1 : toInteger(setting);
}

Value GlobalModel::getRateAppText(std::string_view language, std::string_view key) const {
    // Languages and plain settings are looked up in the same table. As with the tips, a text
    // absent from a language that exists is not taken from English; the result is then a null
    // value.
    const Value& own = rateAppConfig[language];
    const Value& text = (own.isAbsent() ? rateAppConfig[LocaleID::ENGLISH] : own)[key];
    return text.isAbsent() ? Value(nullptr) : text;
}
