/*
 * Sets up the platform's rating prompt and feeds it the game's good moments. init() registers the
 * app and forwards the player's answers to the statistics; limits and texts follow only with the
 * first good moment, when initialize() reads them from the global model. On a device without
 * support both stop early, and no dialog is asked for.
 */
#include "game/rules/ApplicationRateManager.h"

#include "engine/models/KXGEModelLoader.h"
#include "game/catalogue/Constants.h"
#include "game/rules/lookups.h"

using runtime::RatingPrompt;

void ApplicationRateManager::init() {
    constexpr std::pair<const char*, const char*> ANSWERS[] = {
        {"applicationRater:dialog:displayed", "displayed"},
        {"applicationRater:dialog:cancelled", "canceled"},
        {"applicationRater:selected:rate", "selectedRate"},
        {"applicationRater:selected:later", "selectedLater"},
        {"applicationRater:selected:decline", "selectedDeclined"},
    };
    if (!_prompt->isSupported()) return;
    _prompt->initialise();
    _prompt->setApplicationId(Constants::RATE_APP_IOS_ID(), "iOS");
    _prompt->setApplicationId(Constants::RATE_APP_ANDROID_ID(), "Android");
    _prompt->autoPrompt = false;
    _prompt->debugMode = false;
    // Each listener holds its own copy of the pointer, since the loop's variables are gone when it
    // is called.
    for (const auto& [type, state] : ANSWERS)
        _prompt->addEventListener(type, this, [state = state] { statsManager().rateAppEvent(state); });
}

void ApplicationRateManager::initialize() {
    constexpr std::pair<const char*, void (RatingPrompt::*)(std::int32_t)> LIMITS[] = {
        {"launchesUntilPrompt", &RatingPrompt::setLaunchesUntilPrompt},
        {"significantEventsUntilPrompt", &RatingPrompt::setSignificantEventsUntilPrompt},
        {"daysUntilPrompt", &RatingPrompt::setDaysUntilPrompt},
        {"daysBeforeReminding", &RatingPrompt::setTimeBeforeReminding},
    };
    if (!_prompt->isSupported()) return;
    for (const auto& [setting, set] : LIMITS)
        ((*_prompt).*set)(globalModel().getRateAppConfigById(setting));

    const auto text = [](const char* key) {
        return globalModel().getRateAppText(KXGEModelLoader::getBestLanguageForConfig(), key).text();
    };
    const std::string title = text("title"), message = text("message");
    const std::string rate = text("rate"), declined = text("declined"), later = text("later");
    if (!title.empty()) _prompt->setDialogTitle(title);
    if (!message.empty()) _prompt->setDialogMessage(message);
    // One call takes all three labels, so a single missing one leaves them all as they were.
    if (!rate.empty() && !declined.empty() && !later.empty()) _prompt->setLabels(rate, declined, later);
    _prompt->applicationLaunched();
    _initilized = true;
}

void ApplicationRateManager::checkForShowRateAppDialog() {
    if (!_initilized) initialize();
    // Still false where the prompt isn't supported.
    if (!_initilized) return;
    // Counted before the check, so that this very moment can be the one that meets the limit.
    _prompt->userDidSignificantEvent();
    if (_prompt->hasMetConditions()) _prompt->showRateDialog();
}
