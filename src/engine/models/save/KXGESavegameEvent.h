#pragma once

#include "engine/models/save/KXGESaveGameVO.h"

class KXGESavegameEvent : public Event {
public:
    /// A save or an answer has replaced the save game: whoever holds a part of the old one reads it again.
    static constexpr const char* SAVEGAME_UPDATED = "KXGESavegameEvent.SAVEGAME_UPDATED";
    static constexpr const char* SAVEGAME_ERROR = "KXGESavegameEvent.SAVEGAME_ERROR";

    explicit KXGESavegameEvent(std::string eventType, KXGESaveGameVOPtr newSavegame = nullptr)
        : Event(std::move(eventType)), savegame(std::move(newSavegame)) {}

    KXGESaveGameVOPtr savegame;
};
