/*
 * Keeps a list of sounds that play or wait, and moves their channels through start, fade and stop.
 * A new entry gets a channel unless its group is muted. Stopping takes the channel away but leaves
 * the entry, so a pause can be resumed; removeSounds stops and then erases. A sound that ends by
 * itself leaves the list through its event. Channels that fade out are no longer on the list and
 * are only watched weakly.
 */
#include "engine/utils/KXGESoundManager.h"

#include "platform/core/Lists.h"
#include "platform/core/Trace.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr int ENDLESS = 9999;

auto isNamed(const std::string& id) {
    return [id](const KXGEPlayedSound& played) { return played.id == id; };
}
// An empty group matches every entry; pauseSounds and resumeSounds rely on it for their default.
auto isIn(const std::string& group) {
    return [group](const KXGEPlayedSound& played) { return group.empty() || played.group == group; };
}

}

void KXGESoundManager::playEffect(const std::string& id) {
    if (const auto manager = findModel<KXGESoundManager>()) manager->playSound(id);
}

void KXGESoundManager::disposeSounds(const std::vector<std::string>& ids) {
    for (const std::string& id : ids) {
        // No fade here: a fading channel would go on playing a sound that its queue is about to
        // give up.
        removeSounds(isNamed(id), false);
        _soundsById.remove(id);
    }
}

void KXGESoundManager::playMusic(const std::string& id) {
    // Entries that wait count too, so asking again for a paused or muted track doesn't add it
    // twice.
    if (isPlayed(id)) return;
    removeSounds(isIn(MUSIC), true);
    play(id, ENDLESS, MUSIC, true);
}

void KXGESoundManager::playSound(const std::string& id, int loops, bool fadeEffect) {
    play(id, loops, SOUND, fadeEffect);
}

void KXGESoundManager::play(const std::string& id, int loops, const std::string& group, bool fadeEffect) {
    const auto& sound = _soundsById[id];
    if (!sound) return trace("Couldn't find sound: " + id);
    KXGEPlayedSound played{id, group, loops, fadeEffect, sound, nullptr};
    // A track asked for while music is muted still joins the list, without a channel.
    // setMusicEnabled later starts it through resumeSounds.
    if (!isMute(group)) {
        start(played, fadeEffect ? 0 : 1);
        if (fadeEffect) fade(played.channel, 1, fadeInTime, "easeIn");
    }
    _currPlayingSounds.push_back(std::move(played));
}

void KXGESoundManager::start(KXGEPlayedSound& played, double volume) {
    played.channel = played.sound->play(0, played.loops, volume);
    played.channel->addEventListener("soundComplete", this, &KXGESoundManager::onSoundComplete);
}

void KXGESoundManager::stopSound(const std::string& id, bool fadeEffect) {
    removeSounds(isNamed(id), fadeEffect);
}

void KXGESoundManager::stopMusic() {
    removeSounds(isIn(MUSIC), false);
}

bool KXGESoundManager::isPlayed(const std::string& id) const {
    return std::ranges::any_of(_currPlayingSounds, isNamed(id));
}

void KXGESoundManager::setMusicEnabled(bool enabled) {
    // Being enabled is the opposite of being mute, so unequal values mean that nothing changes.
    // This also keeps the group from being listed as mute twice.
    if (enabled != isMute(MUSIC)) return;
    if (enabled) {
        std::erase(_muteGroups, MUSIC);
        resumeSounds(MUSIC);
    } else {
        _muteGroups.push_back(MUSIC);
        pauseSounds(MUSIC);
    }
}

void KXGESoundManager::setSoundEnabled(bool enabled) {
    if (enabled != isMute(SOUND)) return;
    if (enabled) {
        std::erase(_muteGroups, SOUND);
    } else {
        _muteGroups.push_back(SOUND);
        // Effects are dropped for good, whereas muted music keeps its entry and comes back.
        removeSounds(isIn(SOUND), false);
    }
}

void KXGESoundManager::pauseSounds(const std::string& group) {
    // Channels that are fading out have no entry to resume, so they are cut at once, whichever
    // group is meant.
    for (const auto& leaving : std::exchange(_leaving, {}))
        if (const auto channel = leaving.lock()) channel->stop();
    for (KXGEPlayedSound& played : _currPlayingSounds)
        if (isIn(group)(played)) stop(played, false);
}

void KXGESoundManager::resumeSounds(const std::string& group) {
    // An entry that still has a channel is passed over, or it would be heard twice. One whose
    // group is muted goes on waiting.
    for (KXGEPlayedSound& played : _currPlayingSounds)
        if (isIn(group)(played) && !played.channel && !isMute(played.group)) start(played, 1);
}

void KXGESoundManager::removeSounds(const Test& isMeant, bool fadeEffect) {
    // All channels are stopped before the erasing, because the entries are the way to reach them.
    for (KXGEPlayedSound& played : _currPlayingSounds)
        if (isMeant(played)) stop(played, fadeEffect);
    std::erase_if(_currPlayingSounds, isMeant);
}

void KXGESoundManager::stop(KXGEPlayedSound& played, bool fadeEffect) {
    // Emptying the entry's channel is what marks it as waiting.
    const auto channel = std::exchange(played.channel, nullptr);
    if (!channel) return;
    // Without its listener the stopped channel can't reach onSoundComplete, which would erase from
    // the list while a caller is walking through it.
    channel->removeEventListeners("soundComplete");
    // A fade-in that still runs would work against the fade-out over the same volume.
    lattice::juggler().removeTweens(channel.get());
    if (!fadeEffect || !played.canFade) return channel->stop();
    std::erase_if(_leaving, [](const auto& leaving) { return leaving.expired(); });
    _leaving.push_back(channel);
    // The callback holds the channel, as _leaving has only a weak reference to it.
    fade(channel, 0, fadeOutTime, "easeOut", [channel] { channel->stop(); });
}

void KXGESoundManager::fade(const std::shared_ptr<runtime::SoundChannel>& channel, double volume,
                            double seconds, std::string_view transition, Callback<> onComplete) {
    const auto tween = make<lattice::Tween>(channel, seconds, transition);
    tween->animate([raw = channel.get()] { return raw->volume(); },
                   [raw = channel.get()](double value) { raw->setVolume(value); }, volume);
    tween->onComplete = std::move(onComplete);
    lattice::juggler().add(tween);
}

void KXGESoundManager::onSoundComplete(Event& event) {
    // Channels are compared, not ids: when an effect plays three times at once, only the one that
    // ended goes.
    std::erase_if(_currPlayingSounds,
                  [&](const KXGEPlayedSound& played) { return played.channel.get() == event.target; });
}
