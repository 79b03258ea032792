#pragma once

#include "engine/utils/TimelineAnimation.h"
#include "engine/utils/TimelineConverter.h"

#include <deque>

/// The timeline animations of a screen. One that could not be converted is simply not there: ask
/// hasAnimation() before playing it.
class TimelineAssetsManager : public Object {
public:
    explicit TimelineAssetsManager(std::shared_ptr<KXGECustomAssetManager> assets)
        : _assets(std::move(assets)) {}

    int numConnections = 0; // conversions at once; 0: all

    /// Calls back when all have been tried. Of several with one id the first counts.
    void convertAssets(const std::vector<TimelineDao>& assetsToConvert, Callback<> onSuccess = {});

    bool hasAnimation(std::string_view id) const { return getAsset(id) != nullptr; }
    timeline::TimelinePtr getAsset(std::string_view id) const { return _timelines[id]; }
    /// Stands on its first frame.
    std::shared_ptr<timeline::TimelineClip> getMovieClip(std::string_view id) const {
        return make<timeline::TimelineClip>(getAsset(id));
    }
    /// Plays already.
    std::shared_ptr<TimelineAnimation> getAnimation(std::string_view id, Callback<> onComplete = {},
                                                    bool removeAtEnd = true, int offsetY = 0) const {
        return make<TimelineAnimation>(getAsset(id), std::move(onComplete), removeAtEnd, offsetY);
    }
    void playTimeline(std::string_view id, const lattice::SpritePtr& parent,
                      Callback<> onComplete = {}) const {
        parent->addChild(getAnimation(id, std::move(onComplete)));
    }

protected:
    void onDispose() override;

private:
    struct Batch {
        std::deque<TimelineDao> waiting;
        std::size_t unfinished;
        Callback<> onSuccess;
    };
    void convertNext(const std::shared_ptr<Batch>& batch);

    std::shared_ptr<KXGECustomAssetManager> _assets;
    Dictionary<timeline::TimelinePtr> _timelines;
};
