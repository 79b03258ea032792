#pragma once

#include "engine/registry/KXGEModelContainer.h"
#include "platform/lattice/Tween.h"
#include "platform/runtime/Sound.h"

/// One sound on the manager's list. Without a channel it waits: paused, or started while its group was muted.
struct KXGEPlayedSound {
    std::string id;
    std::string group;
    int loops = 0;
    bool canFade = false; // only what came with a fade goes with one
    std::shared_ptr<runtime::Sound> sound;
    std::shared_ptr<runtime::SoundChannel> channel;
};

/// Plays one music track and any number of effects. Asset queues add their sounds and take them back, so only
/// what is loaded can be heard; an unknown id plays nothing.
class KXGESoundManager : public Object {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::SOUND_MANAGER;
    static constexpr auto MUSIC = "MUSIC", SOUND = "SOUND"; // the groups that the player switches

    /// Plays an effect with the registered manager. Without one, as in a bare board, there is silence.
    static void playEffect(const std::string& id);

    double fadeInTime = 2.5, fadeOutTime = 2.5; // seconds

    void addSound(const std::string& id, std::shared_ptr<runtime::Sound> sound) {
        _soundsById.set(id, std::move(sound));
    }
    void disposeSounds(const std::vector<std::string>& ids);

    /// Fades over from the track that plays. The one that is on already goes on.
    void playMusic(const std::string& id);
    void playSound(const std::string& id, int loops = 0, bool fadeEffect = false);
    void stopSound(const std::string& id, bool fadeEffect = false);
    void stopMusic();
    /// Also while it is paused or muted.
    bool isPlayed(const std::string& id) const;

    void setMusicEnabled(bool enabled);
    void setSoundEnabled(bool enabled);
    /// Without a group all of them.
    void pauseSounds(const std::string& group = "");
    /// What was paused starts again from its beginning.
    void resumeSounds(const std::string& group = "");

private:
    using Test = std::function<bool(const KXGEPlayedSound&)>;

    void play(const std::string& id, int loops, const std::string& group, bool fadeEffect);
    void start(KXGEPlayedSound& played, double volume);
    void stop(KXGEPlayedSound& played, bool fadeEffect);
    void removeSounds(const Test& isMeant, bool fadeEffect);
    void fade(const std::shared_ptr<runtime::SoundChannel>& channel, double volume, double seconds,
              std::string_view transition, Callback<> onComplete = {});
    void onSoundComplete(Event& event);
    bool isMute(const std::string& group) const { return contains(_muteGroups, group); }

    Dictionary<std::shared_ptr<runtime::Sound>> _soundsById;
    std::vector<KXGEPlayedSound> _currPlayingSounds;
    std::vector<std::weak_ptr<runtime::SoundChannel>> _leaving; // off the list, but still fading out
    std::vector<std::string> _muteGroups;
};
