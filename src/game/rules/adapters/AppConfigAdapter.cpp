/*
 * Fills the application's configuration in steps that build on each other: the base fields, then
 * the languages offered to the locale, then the popup of this platform in the locale's language.
 */
#include "game/rules/adapters/AppConfigAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "game/rules/AppConfigVO.h"
#include "localization/Locale.h"

namespace {

const Fields<AppConfigVO> POPUP{
    {"checkVersion", &AppConfigVO::popupCheckVersion},
    {"modal", &AppConfigVO::popupModal},
    {"enabled", &AppConfigVO::popupEnabled},
};

const Fields<AppConfigVO> POPUP_TEXTS{
    {"title", &AppConfigVO::popupTitle},
    {"description", &AppConfigVO::popupDescription},
    {"buttonText", &AppConfigVO::popupButtonText},
    {"buttonHref", &AppConfigVO::popupButtonHref},
    {"continueButtonText", &AppConfigVO::popupContinueButtonText},
};

}

void AppConfigAdapter::initModel(KXGEAppConfigVO& config, const Value& data) const {
    KXGEAppConfigAdapter::initModel(config, data);
    // Has to come before the popup texts are read, since they are picked by the language that the
    // locale reports afterwards.
    Locale::instance().setApplicationSupportedLanguages(config.supportedLanguages, config.fallbackLanguage);
    // Without a popup section the popup fields keep the values they had.
    if (data["popupConfig"].isAbsent()) return;

    const Value& popup = requiredMember(data, "popupConfig")[KXGEPlatformUtils::platform()];
    POPUP.assign(static_cast<AppConfigVO&>(config), popup);
    POPUP_TEXTS.assign(static_cast<AppConfigVO&>(config), popup[Locale::instance().language()]);
}
