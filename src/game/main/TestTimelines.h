#pragma once

#include "engine/utils/KXGECustomAssetManager.h"
#include "engine/utils/TimelineAssetsManager.h"
#include "platform/runtime/Stage.h"

/// Plays every timeline animation below a folder, one after the other and above all else. S skips one.
class TestTimelines : public Object {
public:
    static constexpr auto POWERS_PATH = "assets/firstLaunch/powers";
    static constexpr auto FONDOS_PATH = "assets/firstLaunch/chapters";

    explicit TestTimelines(std::string dir = FONDOS_PATH) : _dir(std::move(dir)) {}

protected:
    void init() override;

private:
    void search(const runtime::File& folder);
    void onKeyDown(runtime::KeyEvent& key);
    void onCompleteAnim();

    std::string _dir;
    std::deque<TimelineDao> _queue;
    std::shared_ptr<TimelineAssetsManager> _timelines =
        make<TimelineAssetsManager>(make<KXGECustomAssetManager>());
    std::shared_ptr<TimelineAnimation> _animation; // on the stage
};
