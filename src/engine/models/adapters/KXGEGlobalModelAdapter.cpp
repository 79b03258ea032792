/*
 * Reads the global variables, start messages and achievements into the model it is given, and the
 * difficulty chances into the KXGlobalModel singleton, so one call changes two objects. Converters
 * in the field tables choose texts by language and filter version numbers and flags. Optional
 * parts that are absent leave earlier values in place.
 */
#include "engine/models/adapters/KXGEGlobalModelAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "kxengine/KXGlobalModel.h"
#include "localization/Locale.h"

namespace {

const Fields<KXGEGlobalModel> VARIABLES{
    {"damageFactors", &KXGEGlobalModel::damageFactors},
    {"healthIncreasePerSecond", &KXGEGlobalModel::healthIncreasePerSecond},
    {"healthLowLimitWarning", &KXGEGlobalModel::healthLowLimitWarning},
};

/// The text in the player's language, else the default one.
std::string localized(const Value& texts) {
    // An empty translation counts as missing: if the player's language has "" and "default" has
    // "Hello", the result is "Hello".
    const std::string& own = texts[Locale::instance().language()].text();
    return own.empty() ? texts["default"].text() : own;
}

// Text that isn't a numeric version becomes an empty string instead of an error.
std::string numericVersion(const Value& version) {
    return KXGEPlatformUtils::isNumericVersion(version.text()) ? version.text() : "";
}

// The comparison is exact, so the text "True" or "1" gives false.
bool isTextTrue(const Value& value) {
    return value.text() == "true";
}

const Fields<KXGEStartMessageInfo> MESSAGE{
    {"id", &KXGEStartMessageInfo::id},
    {"minVersion", &KXGEStartMessageInfo::minVersion, numericVersion},
    {"maxVersion", &KXGEStartMessageInfo::maxVersion, numericVersion},
    {"showFrecuency", &KXGEStartMessageInfo::showFrecuency},
    {"removable", &KXGEStartMessageInfo::removable, isTextTrue},
    {"title", &KXGEStartMessageInfo::title, localized},
    {"message", &KXGEStartMessageInfo::message, localized},
    {"url", &KXGEStartMessageInfo::url},
    {"urlText", &KXGEStartMessageInfo::urlText, localized},
    {"picture", &KXGEStartMessageInfo::picture, localized},
    {"section", &KXGEStartMessageInfo::section},
};

const Fields<KXGEAchievementStandard> ACHIEVEMENT{
    {"ios", &KXGEAchievementStandard::ios},
    {"android", &KXGEAchievementStandard::android},
};

const Fields<KXGEAchievementChild> ACHIEVEMENT_STEP{
    {"numSteps", &KXGEAchievementChild::numSteps},
    {"ios", &KXGEAchievementChild::ios},
    {"android", &KXGEAchievementChild::android},
};

// An id, a title and a picture are enough, but an id and a message without a title are not.
bool isComplete(const Value& message) {
    const auto has = [&](const char* member) { return !message[member].isNone(); };
    return has("id") && has("title") && (has("message") || has("picture"));
}

std::vector<KXGEStartMessageInfoPtr> readMessages(const Value& data) {
    std::vector<KXGEStartMessageInfoPtr> messages;
    const std::string platform = KXGEPlatformUtils::dataPlatform();
    // A platform without a list has no messages, which is no error.
    if (!data[platform].isList()) return messages;
    forEachElement(data, platform, [&](const Value& element, const std::string&) {
        if (!isComplete(element)) return;
        messages.push_back(make<KXGEStartMessageInfo>());
        MESSAGE.assign(*messages.back(), element);
    });
    return messages;
}

// The type decides the class. Incremental achievements keep the key as a prefix and read their
// steps from "ids"; any other type becomes a standard achievement with the key as its name.
KXGEAchievementPtr readAchievement(const std::string& key, const Value& element) {
    if (element["type"].text() == KXGEAchievement::INCREMENTAL_TYPE) {
        const auto achievement = make<KXGEAchievementIncremental>();
        achievement->prefix = key;
        achievement->children = elements(ACHIEVEMENT_STEP, element, "ids");
        return achievement;
    }
    const auto achievement = make<KXGEAchievementStandard>();
    achievement->name = key;
    ACHIEVEMENT.assign(*achievement, element);
    return achievement;
}

}

void KXGEGlobalModelAdapter::initModel(KXGEGlobalModel& model, const Value& data) const {
    VARIABLES.assign(model, data);
    // When the member is absent, the singleton keeps the chances it already has.
    if (!data["difficultyChances"].isAbsent())
        KXGlobalModel::instance().difficultyChances =
            fromValue<std::vector<std::vector<double>>>(data["difficultyChances"]);
    // A present member replaces the messages even if the current platform has none, which leaves
    // an empty list.
    if (!data["startMessages"].isAbsent())
        model.startMessages = readRequired(data, "startMessages", readMessages);
    // The dictionary isn't cleared first, so achievements from an earlier read stay unless this
    // data sets the same key.
    forEachElement(data, "achievements", [&](const Value& element, const std::string& key) {
        model.achievements.set(key, readAchievement(key, element));
    });
}
