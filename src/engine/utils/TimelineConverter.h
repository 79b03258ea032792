#pragma once

#include "engine/utils/KXGECustomAssetManager.h"
#include "engine/utils/TimelineDao.h"
#include "platform/timeline/TimelineReader.h"

/// Converts one animation, and has a damaged folder replaced once by the fallback store. Starts at once and
/// lives until it has reported.
class TimelineConverter : public Object {
public:
    /// Gives null for what is missing or broken.
    using OnComplete = Callback<const TimelineDao&, const timeline::TimelinePtr&>;
    TimelineConverter(TimelineDao dao, std::shared_ptr<KXGECustomAssetManager> assets, OnComplete onComplete)
        : _dao(std::move(dao)), _assets(std::move(assets)), _onComplete(std::move(onComplete)) {}

protected:
    void init() override;

private:
    void convertFolder();
    std::shared_ptr<timeline::TimelineReader> newReader();
    void replaceDamaged();
    void report(const timeline::TimelinePtr& timeline);

    TimelineDao _dao;
    std::shared_ptr<KXGECustomAssetManager> _assets;
    OnComplete _onComplete;
    bool _isReplaced = false;
};
