#pragma once

#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/vos/KXGEHeroVO.h"
#include "game/rules/templates/ChapterTemplate.h"
#include "game/rules/templates/EventPVPTemplate.h"

/// What the screens have led to: a mission of a campaign, or a battle of a versus event.
struct SelectedBattle {
    int mode = 0; // one of GlobalConstants::GAME_MODE_…
    int type = 0; // one of GlobalConstants::GAME_TYPE_…
    std::string campaign, act, chapter, event;
    EventPVPTemplatePtr round; // of the event
    std::string generation;    // whose units fight, in lower case
    std::vector<KXGEHeroVOPtr> rivals;
};

/// An act, or one of its missions, as screens hand it on. SelectedBattle reads it; what isn't in it stays.
Table selectionOf(const std::string& campaign, const std::string& act);
Table selectionOf(const ChapterTemplate& mission);

class GlobalModel : public KXGEGlobalModel {
public:
    static constexpr int STARSHIP_MOVE_FACTOR_DEFAULT = 0;
    static constexpr int STARSHIP_MOVE_FACTOR_SHIELD_LOW = 1;
    static constexpr int STARSHIP_MOVE_FACTOR_LIFE_LOW = 2;
    static constexpr auto SPECIAL_MOVE_FACTOR_KEY = "gems_power"; // the gems of the rival's own powers

    Value gameModes; // settings by battle mode
    Value tips;      // texts by language and kind of battle
    Value rateAppConfig;

    /// What screens have handed on under the keys of GlobalConstants; whatever is missing is 0 or empty.
    SelectedBattle selectedBattle() const;

    /// How much a computer player's ship wants each gem, by label.
    Dictionary<double> getStarshipMoveFactor(int moveFactor) const;
    /// For the wait before a battle of that kind; the English ones where a language has none.
    std::vector<std::string> getGameTypeTips(std::string_view language, std::string_view gameType) const;
    /// −1 when there is none.
    int getRateAppConfigById(std::string_view key) const;
    /// Null when neither the language nor English has it.
    Value getRateAppText(std::string_view language, std::string_view key) const;
};
