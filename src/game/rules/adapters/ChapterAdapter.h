#pragma once

#include "engine/models/adapters/KXGEChapterAdapter.h"

/// Also reads the kind of battle, the node on the act's map and the rules of diplomacy.
class ChapterAdapter : public KXGEChapterAdapter {
public:
    ChapterAdapter();

protected:
    KXGEChapterTemplatePtr modelFactory(const Value& element) const override;
    void initModel(KXGEChapterTemplate& chapter, const Value& element, const std::string& id,
                   const KXGETemplates& templates) const override;
};
