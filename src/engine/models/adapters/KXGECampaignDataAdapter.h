#pragma once

#include "engine/models/adapters/IKXGEAdapter.h"
#include "engine/models/adapters/KXGEChapterAdapter.h"

/// Reads the file "campaign": one story for each generation, in acts and chapters.
class KXGECampaignDataAdapter : public IKXGEAdapter<KXGETemplates> {
public:
    explicit KXGECampaignDataAdapter(
        std::unique_ptr<KXGEChapterAdapter> chapterAdapter = std::make_unique<KXGEChapterAdapter>())
        : _chapterAdapter(std::move(chapterAdapter)) {}

    void initModel(KXGETemplates& templates, const Value& data) const override;

private:
    std::vector<KXGEActTemplatePtr> readActs(const Value& data, const KXGETemplates& templates) const;

    std::unique_ptr<KXGEChapterAdapter> _chapterAdapter;
};
