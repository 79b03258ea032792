/*
 * Adds the number of wins below the framed tile of RewardComponent and, for a glowing tile, a
 * pulsing frame. The base has to draw first, since it creates the _bgImg that is faded here.
 */
#include "game/gui/tiles/MissionViewRewardComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/TextureNames.h"
#include "localization/Locale.h"
#include "platform/tween/Tweening.h"

void MissionViewRewardComponent::drawComponent() {
    RewardComponent::drawComponent();
    constexpr double LARGER = 1.25; // a full row is drawn smaller
    const auto wins =
        KXGETextManager::getTextfield(_selected ? "exo_medium_24_green" : "exo_medium_24_white", "center");
    wins->setTouchable(false);
    wins->setAutoSize("bothDirections");
    wins->setText(format(translate(_numWins == 1 ? "win" : "wins"), _numWins));
    wins->setScale(LARGER);
    wins->setPosition((tileWidth() - wins->width()) / 2, HEIGHT + 4);
    addChild(wins);
    if (!_glowing) return;

    constexpr double SECONDS = 1.5;
    // At index 0 the bright frame lies behind _bgImg, so it shows through as that one fades out.
    addChildAt(createFrame(TextureNames::TEXTURE_NAME_MISSION_BOX_REWARD_ANIMATION_IMAGE_NAME), 0);
    tween::to(_bgImg, SECONDS, {{lattice::ALPHA, 0}}, {.ease = "linear", .runs = 0, .alternate = true});
}
