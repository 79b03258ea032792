/*
 * Drives the screen of an act's map. The selection is copied into the screen's own parameters when
 * the model is set up and put back into the global model when the player returns. On arrival the
 * model checks for completion before the view shows its popups. After that, events from the
 * chapter items open a mission or explain why it is locked.
 */
#include "game/screens/campaign/ActController.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/screens/campaign/ChapterItemLayoutGroup.h"
#include "localization/Locale.h"

using namespace GlobalConstants;

namespace {

constexpr const char* SELECTION[] = {GP_ID_CAMPAIGN_SELECTED, GP_ID_GENERATION_SELECTED, GP_ID_ACT_SELECTED};

}

void ActController::preinitialize(Callback<> success, Callback<> error) {
    // Whoever comes back finds the act that they left, whatever was selected since.
    for (const char* key : SELECTION)
        if (extraParams->has(key)) globalModel().setExtraParam(key, extraParams->get(key));
    const auto arrive = guard(this, [this, success] {
        // The check sets the model's flags, so it precedes the popups. The success callback may
        // dispose of this screen, hence the test after it.
        model()->checkCompletion();
        success();
        if (!disposed()) view()->showArrivalPopups();
    });
    BaseScreenControler::preinitialize(arrive, std::move(error));
}

void ActController::initModelWithGlobalParams() {
    Screen::initModelWithGlobalParams();
    // Copied after the base call from the global model, where ActModel also puts an act that it
    // picked itself.
    for (const char* key : SELECTION)
        extraParams->set(key, globalModel().getExtraParam(key));
}

void ActController::initializeViewEvents() {
    BaseScreenControler::initializeViewEvents();
    view()->addEventListener(ChapterItemLayoutGroup::EVENT_START_MISSION, this,
                             &ActController::onMissionSelected);
    view()->addEventListener(ChapterItemLayoutGroup::EVENT_LOCKED_MISSION, this,
                             &ActController::onMissionLocked);
}

void ActController::onMissionSelected(Event& event) {
    const auto chapter = event.data.object<ChapterTemplate>();
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::MISSION);
    bundle->globalParams = selectionOf(*chapter);
    showScreen(bundle);
}

void ActController::onMissionLocked(Event& event) {
    const auto chapter = event.data.object<ChapterTemplate>();
    const auto& requisites = chapter->unlockRequisites.chapters;
    // A chapter that is locked for some other reason than missing wins in chapters gets no notice.
    if (requisites.empty()) return;
    std::string message = translate("popup_chapter_requirements_message");
    // One line for each required chapter, with its own wording for a single win. Ids without a
    // template are passed over.
    for (const auto& [id, wins] : requisites)
        if (const auto required = templates().getChapterById(id))
            message += "\n" + translate(wins == 1 ? "popup_chapter_requirements_one"
                                                  : "popup_chapter_requirements_more",
                                        required->name, wins);
    baseView()->showNotice({.title = translate("popup_chapter_requirements_title"), .message = message});
}
