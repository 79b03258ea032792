/*
 * Declares the reader of single chapters and of whole chapter lists, built on the execute()
 * sequence of the component adapter and on a rival adapter that can be swapped at construction.
 */
#pragma once

#include "engine/models/adapters/KXGERivalAdapter.h"

class KXGEChapterAdapter : public IKXGEComponentAdapter<KXGEChapterTemplate> {
public:
    explicit KXGEChapterAdapter(
        std::unique_ptr<KXGERivalAdapter> rivalAdapter = std::make_unique<KXGERivalAdapter>())
        : _rivalAdapter(std::move(rivalAdapter)) {}

    /// All of a member, by their order.
    std::vector<KXGEChapterTemplatePtr> chapters(const Value& data, const KXGETemplates& templates) const;

protected:
    KXGEChapterTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGEChapterTemplate& chapter, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;

private:
    // Must not be null, as initModel calls it for rivals.
    std::unique_ptr<KXGERivalAdapter> _rivalAdapter;
};
