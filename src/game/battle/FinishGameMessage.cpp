/*
 * Shows the banner of a won or lost battle, plays the jingle that goes with it, and calls back
 * after a fixed time. All of it is started from init(), and the callback depends on the clock
 * alone, not on the sound or the animation.
 */
#include "game/battle/FinishGameMessage.h"

#include "animations/shortcuts.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/text/coverWord.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double ENTRY_DELAY = 0.5, ENTRY_SECONDS = 1.25, DELAY_FINISH_TIME = 1.5;
constexpr double START_SCALE = 0.3;
constexpr double WORD_SIZE = 86, WORD_ROOM = 400;
constexpr Point WORD_PLACE{320, 301}; // on the ribbon

}

void FinishGameMessage::init() {
    Sprite::init();
    const auto banner = make<lattice::Sprite>();
    banner->addChild(make<lattice::Image>(_assetManager->getTexture(_win ? "winner_pop" : "looser_pop")));
    // The pivot is set while the banner holds only its picture, so the word added next doesn't
    // shift the middle from which it grows.
    banner->centerPivotInPlace();
    banner->addChild(coverWord(translate(_win ? "battle_won" : "battle_lost"), WORD_SIZE, WORD_ROOM,
                               WORD_PLACE, _win ? 0xFFEFA0 : 0xFFFFFF));
    banner->setScale(START_SCALE);
    banner->setAlpha(0);
    addChild(banner);
    playJingle();
    scaleFadeAnimation(banner, ENTRY_SECONDS, 1, 1, {.delay = ENTRY_DELAY, .transition = "easeOutBounce"});
    // The callback comes at 0.5 + 1.25 + 1.5 = 3.25 s, so the banner stands still for 1.5 s after
    // its entry.
    lattice::juggler().delayCall(this, ENTRY_DELAY + ENTRY_SECONDS + DELAY_FINISH_TIME,
                                 [this] { _onComplete(); });
}

void FinishGameMessage::playJingle() const {
    const auto sounds = findModel<KXGESoundManager>();
    // Without a sound manager the banner still appears, in silence.
    if (!sounds) return;
    // Any campaign other than CAMPAING_TYPE_VEY gets the ZOR jingles.
    const bool isVey = globalModel().selectedBattle().campaign == GlobalConstants::CAMPAING_TYPE_VEY;
    const char* win =
        isVey ? SoundNames::MUSIC_TRACK_BATTLE_JINGLE_WIN_VEY : SoundNames::MUSIC_TRACK_BATTLE_JINGLE_WIN_ZOR;
    const char* loss = isVey ? SoundNames::MUSIC_TRACK_BATTLE_JINGLE_LOSE_VEY
                             : SoundNames::MUSIC_TRACK_BATTLE_JINGLE_LOSE_ZOR;
    sounds->stopMusic();
    sounds->playSound(_win ? win : loss);
}
