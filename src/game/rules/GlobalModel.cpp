#include "game/rules/GlobalModel.h"

#include "localization/LocaleID.h"

Dictionary<double> GlobalModel::getStarshipMoveFactor(int moveFactor) const {
    const char* set = moveFactor == STARSHIP_MOVE_FACTOR_SHIELD_LOW ? "shielLow"
                      : moveFactor == STARSHIP_MOVE_FACTOR_LIFE_LOW ? "lifeLow"
                                                                    : "defaultValues";
    return fromValue<Dictionary<double>>(gameModes["starship"]["moveFactors"][set]);
}

std::vector<std::string> GlobalModel::getGameTypeTips(std::string_view language,
                                                      std::string_view gameType) const {
    const Value& own = tips[language];
    return fromValue<std::vector<std::string>>((own.isAbsent() ? tips[LocaleID::ENGLISH] : own)[gameType]);
}

int GlobalModel::getRateAppConfigById(std::string_view key) const {
    const Value& setting = rateAppConfig[key];
    return setting.isAbsent() ? -1 : toInteger(setting);
}

Value GlobalModel::getRateAppText(std::string_view language, std::string_view key) const {
    const Value& own = rateAppConfig[language];
    const Value& text = (own.isAbsent() ? rateAppConfig[LocaleID::ENGLISH] : own)[key];
    return text.isAbsent() ? Value(nullptr) : text;
}
