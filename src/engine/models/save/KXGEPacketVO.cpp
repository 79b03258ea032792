/*
 * Names the stored keys of an unopened pack, two of which are converted as they are read.
 */
#include "engine/models/save/KXGEPacketVO.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

const Fields<KXGEPacketVO> KXGEPacketVO::FIELDS{
    {"_id", &KXGEPacketVO::id},
    {"key", &KXGEPacketVO::itemTemplateId, plainName},
    {"heroes", &KXGEPacketVO::heroesTemplateId},
    {"numElems", &KXGEPacketVO::numElems, leadingInteger},
};
