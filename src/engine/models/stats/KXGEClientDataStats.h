#pragma once

#include "engine/models/stats/KXGEBaseStatHandler.h"

/// Keeps the totals of play time, items and currencies in the save game's client data. It listens last, so
/// that the other handlers see the totals before a report.
class KXGEClientDataStats : public KXGEBaseStatHandler {
protected:
    void init() override;
    void initializeListeners() override;

private:
    void countSecond();
    void onItemUsed(Event& event);

    int _seconds = 0;
};
