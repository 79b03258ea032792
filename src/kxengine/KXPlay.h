#pragma once

#include "kxengine/KXGem.h"
#include "kxengine/KXMatch.h"
#include "platform/core/Dictionary.h"

/// What one step of a cascade destroys. Goes out with GEMS_MATCHED, before any of its gems is gone.
class KXPlay : public Object {
public:
    explicit KXPlay(KXMatches playMatches, std::vector<int> rows = {}, std::vector<int> columns = {},
                    bool feedsPowers = true)
        : matches(std::move(playMatches)), rowsToDestroy(std::move(rows)),
          columnsToDestroy(std::move(columns)), generatePA(feedsPowers) {}

    KXMatches matches;
    std::vector<int> rowsToDestroy, columnsToDestroy;
    Dictionary<std::vector<KXGemPtr>> gemsToDestroy; // outside the matches, by label
    bool generatePA;

    bool isMatched(Cell cell) const;
    void addGemToDestroy(const KXGemPtr& gem);
    /// The gems outside the matches as matches of their own, one for each label. They score alike.
    KXMatches getAdditionalMatches() const;
    /// Both.
    KXMatches allMatches() const;
};
