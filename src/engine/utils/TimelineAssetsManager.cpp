/*
 * Converts a batch of animations with a limited number under way and keeps the results by id. A
 * finished conversion stores its result and starts the next one waiting, until the batch's count
 * of unfinished ones reaches zero and the caller is told.
 */
#include "engine/utils/TimelineAssetsManager.h"

void TimelineAssetsManager::convertAssets(const std::vector<TimelineDao>& assetsToConvert,
                                          Callback<> onSuccess) {
    const auto batch = std::make_shared<Batch>();
    for (const TimelineDao& dao : assetsToConvert)
        if (std::ranges::find(batch->waiting, dao.id, &TimelineDao::id) == batch->waiting.end())
            batch->waiting.push_back(dao);
    batch->unfinished = batch->waiting.size();
    if (batch->waiting.empty()) return onSuccess();
    batch->onSuccess = std::move(onSuccess);

    // Taken before the loop, since a conversion that fails at once reports within convertNext()
    // and shortens the queue. Of 5 with numConnections 2, the loop starts two.
    const std::size_t all = batch->waiting.size();
    const std::size_t atOnce = numConnections > 0 ? static_cast<std::size_t>(numConnections) : all;
    for (std::size_t i = 0; i < std::min(atOnce, all); ++i)
        convertNext(batch);
}

void TimelineAssetsManager::convertNext(const std::shared_ptr<Batch>& batch) {
    if (batch->waiting.empty()) return;
    TimelineDao next = std::move(batch->waiting.front());
    batch->waiting.pop_front();
    const runtime::File unpacked = _assets->getDirZipUncompressedByName(next.assetName());
    if (unpacked.exists()) next.file = unpacked;

    const auto keep = [this, batch](const TimelineDao& dao, const timeline::TimelinePtr& timeline) {
        _timelines.set(dao.id, timeline);
        if (--batch->unfinished == 0) return batch->onSuccess();
        convertNext(batch);
    };
    make<TimelineConverter>(next, _assets, guard(this, keep));
}

void TimelineAssetsManager::onDispose() {
    // A failed conversion has left null under its id.
    for (const auto& [id, timeline] : _timelines)
        if (timeline) timeline->dispose();
    _timelines.clear();
}
