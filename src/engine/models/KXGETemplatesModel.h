#pragma once

#include "engine/models/KXGETemplates.h"
#include "engine/models/adapters/IKXGEAdapter.h"
#include "engine/registry/KXGEModelContainerKeys.h"

#include <optional>

/// The catalogue of everything that the data files define. Its templates are shared and never changed; a
/// look-up that finds nothing gives none or an empty list, also before the first load.
class KXGETemplatesModel : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::TEMPLATE_MODEL;
    using Adapter = std::shared_ptr<IKXGEAdapter<KXGETemplates>>;

    /// Loads parsed files by their keys ("heroes", "game" …). With initGameData false the templates of other
    /// files stay. Throws a DataError for a file that can't be read, and changes nothing then.
    void initialize(const Value& gameData, bool initGameData = true);
    /// The order of the keys, which replacing an adapter keeps, is the order in which the files are read.
    void setAdapter(const std::string& key, Adapter adapter) { _adapters.set(key, std::move(adapter)); }

    KXGETierTemplatePtr getTierTemplateByID(std::string_view id) const { return _templates.heroTiers[id]; }
    std::vector<KXGEHeroTemplatePtr> getHeroTemplatesByTierNum(int tierNum) const;
    KXGEHeroTemplatePtr getHeroTemplateByID(std::string_view id) const {
        return _templates.heroTemplates[id];
    }
    KXGEPowerTemplatePtr getPowerTeamplateByID(std::string_view id) const {
        return _templates.powerTemplates[id];
    }
    /// All of them, unless ids are given.
    std::vector<KXGEPowerTemplatePtr>
    getPowerTemplates(const std::optional<std::vector<std::string>>& powersIds = {}) const;

    KXGEEventCampaignTemplatePtr getEventTemplateById(std::string_view id) const;
    KXGEEventCampaignTemplatePtr getEventTemplateByRankingId(std::string_view id) const;
    KXGEEventPVPTemplatePtr getEventPVPTemplateById(std::string_view id) const;
    KXGEEventPVPTemplatePtr getEventPVPTemplateByRankingId(std::string_view id) const;
    /// Of both kinds, for display: those that have ended come last, the others by their start.
    std::vector<KXGEEventTemplatePtr> getEvents() const;
    std::vector<KXGEEventPVPTemplatePtr> getEventsPVP() const;
    std::vector<KXGERankingTemplatePtr> getRankings() const;
    KXGERankingTemplatePtr getRankingById(std::string_view id) const {
        return _templates.rankingsTemplates[id];
    }

    const std::vector<KXGEInAppTemplatePtr>& getInApps() const { return _templates.inapps; }
    KXGEInAppTemplatePtr getInAppTemplateBySky(std::string_view sku) const;
    KXGEGemTemplatePtr getGemTemplateById(std::string_view id) const { return _templates.gems[id]; }
    const Dictionary<KXGEGemTemplatePtr>& getGemsTemplate() const { return _templates.gems; }
    std::vector<std::string> getGemsId() const;

    std::vector<KXGECampaignTemplatePtr> getCampaigns() const;
    KXGECampaignTemplatePtr getCampaignById(std::string_view id) const {
        return _templates.campaignTemplates[id];
    }
    KXGEActTemplatePtr getActById(std::string_view campaignId, std::string_view id) const;
    KXGEChapterTemplatePtr getCampaignChapterById(std::string_view campaignId, std::string_view actId,
                                                  std::string_view id) const;
    /// Throws for an event without missions of its own.
    KXGEChapterTemplatePtr getEventChapterByid(std::string_view eventId, std::string_view id) const;
    /// Among all chapters, those of events included.
    KXGEChapterTemplatePtr getChapterById(std::string_view id) const {
        return _templates.chaptersTemplates[id];
    }

    KXGECoinTemplatePtr getCoinById(std::string_view id) const { return _templates.coins[id]; }
    KXGEItemTemplatePtr getItemById(std::string_view id) const { return _templates.items[id]; }
    KXGEPacketTemplatePtr getPacketById(std::string_view id) const { return _templates.packets[id]; }
    KXGEPackTemplatePtr getPackById(std::string_view id) const { return _templates.packs[id]; }
    KXGEPackTemplatePtr getPackByItemPack(std::string_view itemId) const;
    const std::vector<KXGESectionPackTemplatePtr>& getSectionPacks() const { return _templates.sectionPacks; }
    std::vector<KXGESectionPackTemplatePtr> getSectionPacksByType(std::string_view type) const;
    KXGESectionPackTemplatePtr getSectionPackByPackTemplateId(std::string_view packTemplateId) const;

    const Dictionary<KXGESceneTypeTemplatePtr>& getScenesType() const { return _templates.sceneTypes; }
    /// One for each day from the first to the last; a surprise where the data has none.
    std::vector<KXGERewardTemplatePtr> getDailyRewards(int initPosition, int endPosition) const;
    KXGEConfigurationTemplatePtr getConfigurationTemplate() const { return _templates.configuration; }

protected:
    void init() override;
    const KXGETemplates& templates() const { return _templates; }
    static std::vector<KXGERewardTemplatePtr>
    rewardsOfDays(const std::vector<KXGERewardTemplatePtr>& scheduled, int initPosition, int endPosition);

private:
    KXGETemplates _templates;
    Dictionary<Adapter> _adapters;
};
using KXGETemplatesModelPtr = std::shared_ptr<KXGETemplatesModel>;
