#pragma once

#include "engine/models/templates/KXGECampaignTemplate.h"
#include "engine/models/templates/KXGECoinTemplate.h"
#include "engine/models/templates/KXGEConfigurationTemplate.h"
#include "engine/models/templates/KXGEEventCampaignTemplate.h"
#include "engine/models/templates/KXGEEventPVPTemplate.h"
#include "engine/models/templates/KXGEGemTemplate.h"
#include "engine/models/templates/KXGEHeroTemplate.h"
#include "engine/models/templates/KXGEInAppTemplate.h"
#include "engine/models/templates/KXGERankingTemplate.h"
#include "engine/models/templates/KXGESectionPackTemplate.h"

/// All that the data files define. Tables go by id and keep the files' order.
struct KXGETemplates {
    // game
    Dictionary<KXGECoinTemplatePtr> coins;
    Dictionary<KXGEGemTemplatePtr> gems;
    Dictionary<KXGEPacketTemplatePtr> packets;
    Dictionary<KXGEItemTemplatePtr> items;
    Dictionary<KXGEPackTemplatePtr> packs;
    std::vector<KXGESectionPackTemplatePtr> sectionPacks; // by their order
    std::vector<KXGEInAppTemplatePtr> inapps;             // of the running platform
    Dictionary<KXGESceneTypeTemplatePtr> sceneTypes;
    KXGEConfigurationTemplatePtr configuration;
    // campaign
    Dictionary<KXGECampaignTemplatePtr> campaignTemplates;
    // heroes
    Dictionary<KXGEPowerTemplatePtr> powerTemplates;
    Dictionary<KXGETierTemplatePtr> heroTiers;
    Dictionary<KXGEHeroTemplatePtr> heroTemplates; // ships among them
    // events
    Dictionary<KXGEEventCampaignTemplatePtr> eventsTemplates;
    Dictionary<KXGEEventPVPTemplatePtr> eventspvpTemplates;
    // rankings, dailyRewards
    Dictionary<KXGERankingTemplatePtr> rankingsTemplates;
    std::vector<KXGERewardTemplatePtr> dailyRewardsTemplates;
    // every chapter of the campaigns and events above
    Dictionary<KXGEChapterTemplatePtr> chaptersTemplates;
};
