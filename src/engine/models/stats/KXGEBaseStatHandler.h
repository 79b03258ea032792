#pragma once

#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGEPlatformUtils.h"

/// Something that does its own with the reports of the hub. The hub must be registered before.
class KXGEBaseStatHandler : public Object {
public:
    static std::string getVersionNumber() { return KXGEPlatformUtils::appVersion(); }
    /// The furthest act and chapter of the latest campaign: "vey-1_vey-1-3", or "TUTORIAL" before the first
    /// one.
    static std::string getProgessLevel(const KXGESaveGameVO& savegame);
    /// The same as "CAMPAIGN:vey-1:vey-1-3".
    static std::string getCampaignFullProgress(const KXGESaveGameVO& savegame);

protected:
    void init() override {
        statsManager()->keep(shared(this));
        initializeListeners();
    }
    /// Where a subclass listens to the hub.
    virtual void initializeListeners() = 0;
    /// Listens to a report whose data is a table.
    void on(const char* type, std::function<void(const Value& data)> handle) {
        statsManager()->addEventListener(type, this,
                                         [handle = std::move(handle)](Event& event) { handle(event.data); });
    }
    static std::shared_ptr<KXGEStatsManager> statsManager() { return getModel<KXGEStatsManager>(); }
};
