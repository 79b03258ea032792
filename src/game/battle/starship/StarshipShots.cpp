/*
 * Draws a shot with two clips that play the same sequence together, each masked to one half of the
 * scene. Only the rival half's clip has listeners, so each impact and each end is reported once. A
 * stopped shot uses that clip alone, and _isFiring tells its end from that of a real shot.
 */
#include "game/battle/starship/StarshipShots.h"

#include "platform/lattice/Juggler.h"

using timeline::TimelineClip;

namespace {

constexpr double SOUND_DELAY = 0.2;
constexpr auto SHIELD = "shield"; // the sequence, and its event

}

void StarshipShots::init() {
    Sprite::init();
    setTouchable(false);
    _rivalHalf = addClip("_r_sh", _scene->rivalHalf());
    _userHalf = addClip("_u_sh", _scene->userHalf());
    // Passes the clip's events on under the same names. The lambda may keep the bare pointer
    // because both names are static constants.
    for (const char* impact : {EVENT_IMPACT_LOW_SHOT, EVENT_IMPACT_HIGHT_SHOT})
        _rivalHalf->addEventListener(impact, this, [this, impact] { dispatchEvent(impact); });
    _rivalHalf->addEventListener(SHIELD, this,
                                 [] { KXGESoundManager::playEffect("fx_starship_shield_impact"); });
    _rivalHalf->addEventListener(TimelineClip::SEQUENCE_END, this, &StarshipShots::onSequenceEnd);
}

StarshipShots::ClipPtr StarshipShots::addClip(const std::string& half, lattice::ShapePtr mask) {
    const auto clip = make<TimelineClip>(_scene->timelines->getAsset(_animation + half), 60);
    // A clip plays once per shot and stays hidden until then.
    clip->loop = false;
    clip->setVisible(false);
    clip->setBlendMode(lattice::BlendMode::ADD);
    clip->setMask(std::move(mask));
    addChild(clip);
    return clip;
}

// Besides the two outer masks, the rival half's timeline has masks of its own, which must move
// along. They are skipped if the timeline isn't found.
void StarshipShots::setMaskPosition(double y) {
    for (const ClipPtr& clip : {_rivalHalf, _userHalf})
        clip->mask()->setY(y);
    if (const auto timeline = _scene->timelines->getAsset(_animation + "_r_sh"))
        for (const std::string& id : timeline->maskIds())
            _rivalHalf->object(id)->setY(y);
}

void StarshipShots::shoot(const char* sequence, const char* sound) {
    _isFiring = true;
    for (const ClipPtr& clip : {_rivalHalf, _userHalf}) {
        clip->gotoAndPlay(sequence);
        clip->setVisible(true);
    }
    // The sound's name is the ship's id plus the suffix: an id of "a" gives "a_starship_shot_lo"
    // for a low shot.
    lattice::juggler().delayCall(this, SOUND_DELAY,
                                 [id = _shipId + sound] { KXGESoundManager::playEffect(id); });
}

void StarshipShots::playSceneLowShield() {
    _rivalHalf->gotoAndPlay(SHIELD);
    _rivalHalf->setVisible(true);
}

void StarshipShots::onSequenceEnd() {
    // The end of a shield sequence stops here and sends no event. The flag is cleared and the
    // clips are hidden before the event goes out, so a listener can fire again at once.
    if (!std::exchange(_isFiring, false)) return;
    for (const ClipPtr& clip : {_rivalHalf, _userHalf}) {
        clip->gotoAndStop(1);
        clip->setVisible(false);
    }
    dispatchEvent(TimelineClip::SEQUENCE_END);
}
