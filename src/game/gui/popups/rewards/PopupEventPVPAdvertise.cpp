/*
 * Advertises a versus event by its cover, with a picture for its side and mode in the corner. The
 * constructor gives the texts to PopupConfirmation, and init() attaches an offer that looks at the
 * event's round and has the popup manager look for outdated popups every second.
 */
#include "game/gui/popups/rewards/PopupEventPVPAdvertise.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/pictures/CustomImageLoader.h"
#include "game/rules/VersusRound.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double POSTER_WIDTH = 340, POSTER_HEIGHT = 415, POSTER_TOP = 12; // below the texts

}

// Reading event->name here is sound although event is moved below: the base is initialised before
// the members.
PopupEventPVPAdvertise::PopupEventPVPAdvertise(EventPVPTemplatePtr event)
    : PopupConfirmation(nullptr, event->name, translate("advertise_new_pvp_event_msg"),
                        translate("advertise_new_pvp_event_subt")),
      _event(std::move(event)) {
    setPopUpHeight(800);
}

void PopupEventPVPAdvertise::init() {
    PopupConfirmation::init();
    offer = make<Offer>([event = _event] { return VersusRound::isOver(*event); });
    lattice::juggler().repeatCall(this, 1, [] { KXGEPopupManager::get().removeOutdated(); });
}

void PopupEventPVPAdvertise::drawConfirmation() {
    const auto cover = make<controls::LayoutGroup>(controls::AnchorLayout());
    // The gap above the poster is part of the cover, which is therefore 12 + 415 = 427 high.
    cover->setSize(POSTER_WIDTH, POSTER_TOP + POSTER_HEIGHT);
    const auto picture = make<CustomImageLoader>();
    picture->imageLoader->setSize(POSTER_WIDTH, POSTER_HEIGHT);
    picture->imageLoader->setKeepAspect(true);
    picture->setSource(VXAssetsManager::eventPVPCoverPath(_event->id));
    cover->addChild(picture, {.top = POSTER_TOP});
    // Two fallbacks apply: a generation other than CAMPAING_TYPE_VEY counts as "zor", and a game
    // type other than GAME_TYPE_STARSHIP as "_character". The parts join to names such as
    // "vey_starship".
    const std::string side = _event->generation == GlobalConstants::CAMPAING_TYPE_VEY ? "vey" : "zor";
    const char* mode = _event->gameType == GlobalConstants::GAME_TYPE_STARSHIP ? "_starship" : "_character";
    cover->addChild(make<lattice::Image>(texture(side + mode)), {.right = 0, .bottom = 25});
    _containerCenter->addChild(cover);
    PopupConfirmation::drawConfirmation();
}
