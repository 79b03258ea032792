#pragma once

#include "engine/models/adapters/IKXGEAdapter.h"
#include "engine/models/adapters/KXGEChapterAdapter.h"
#include "engine/models/adapters/KXGEEventPVPAdapter.h"

/// Reads the file "events": those with missions of their own and those against other players.
class KXGEEventsAdapter : public IKXGEAdapter<KXGETemplates> {
public:
    explicit KXGEEventsAdapter(
        std::unique_ptr<KXGEEventPVPAdapter> eventPVPAdapter = std::make_unique<KXGEEventPVPAdapter>())
        : _eventPVPAdapter(std::move(eventPVPAdapter)) {}

    void initModel(KXGETemplates& templates, const Value& data) const override;

private:
    std::unique_ptr<KXGEEventPVPAdapter> _eventPVPAdapter;
    KXGEChapterAdapter _chapterAdapter;
};
