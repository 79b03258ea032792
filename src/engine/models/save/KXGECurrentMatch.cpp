/*
 * Ties the fields of the battle in progress to their stored names; KXGESavegameDocument both reads
 * and writes a match through this one table, so changing a key here loses that field of battles
 * already stored.
 */
#include "engine/models/save/KXGECurrentMatch.h"

const Fields<KXGECurrentMatch> KXGECurrentMatch::FIELDS{
    {"gameMode", &KXGECurrentMatch::gameMode},
    {"campaignId", &KXGECurrentMatch::campaignId},
    {"actId", &KXGECurrentMatch::actId},
    {"chapterId", &KXGECurrentMatch::chapterId},
    {"eventId", &KXGECurrentMatch::eventId},
    {"rankingKey", &KXGECurrentMatch::rankingKey},
    {"rivalSavegameId", &KXGECurrentMatch::rivalSavegameId},
    {"selectedHeroIds", &KXGECurrentMatch::selectedHeroIds},
    {"result", &KXGECurrentMatch::result},
    {"tradeId", &KXGECurrentMatch::tradeId},
    {"numCompleted", &KXGECurrentMatch::numCompleted},
};
