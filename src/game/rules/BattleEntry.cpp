/*
 * Works out the health that a battle asks for and finds the terms or the event behind it, from the
 * battle selected in the global model.
 */
#include "game/rules/BattleEntry.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/rules/VersusRound.h"

using namespace GlobalConstants;

namespace {

constexpr double NEEDED_HEALTH = 25; // percent

}

double BattleEntry::neededHealth(int gameType) {
    if (gameType != GAME_TYPE_DIPLOMACY) return NEEDED_HEALTH;
    const auto terms = talks();
    const int loseMax = terms ? toInteger(terms->max_negative_score) : 0;
    // With a maximum of 10 and a threshold of 4 it is 100 * (10 - 4) / 10 = 60 percent. Without
    // terms or with a maximum of 0 no health is needed, which also avoids a division by 0.
    return loseMax == 0 ? 0 : 100.0 * (loseMax - toInteger(terms->negative_threshold)) / loseMax;
}

bool BattleEntry::mayFight(const KXGEHeroVO& unit, int gameType) {
    // The limit itself is enough: 50 of 200 points are 25 percent.
    return gameManager().getHeroHealthUpdated(unit.id) * 100.0 / unit.maxHP() >= neededHealth(gameType);
}

EventPVPTemplatePtr BattleEntry::endedEvent() {
    const SelectedBattle battle = globalModel().selectedBattle();
    const bool isOver = battle.mode == GAME_MODE_VS && battle.round && VersusRound::isOver(*battle.round);
    return isOver ? battle.round : nullptr;
}

ChapterTemplatePtr BattleEntry::talks() {
    const SelectedBattle battle = globalModel().selectedBattle();
    if (const auto selected = templates().getCampaignChapterById(battle.campaign, battle.act, battle.chapter))
        return std::static_pointer_cast<ChapterTemplate>(selected);
    if (const auto campaign = templates().getCampaignById(battle.generation))
        for (const auto& act : campaign->acts)
            for (const auto& any : act->chapters)
                if (const auto found = std::static_pointer_cast<ChapterTemplate>(any);
                    found->type == ChapterTemplate::TYPE_DIPLOMACY)
                    return found;
    return nullptr;
}
