#pragma once

#include "engine/models/vos/KXGERankingWithTargetVO.h"
#include "kestrova/services/BaseService.h"

#include <optional>

class KXGERankingService : public BaseService {
public:
    explicit KXGERankingService(ServiceRequestPtr serviceRequest)
        : BaseService(std::move(serviceRequest), "rankings") {}

    /// An event's ranking around the player, with so many rows of each kind. The top ones come only when they
    /// are asked for.
    void getRankingWithTarget(const std::string& stageType, const std::string& savegameId,
                              const std::string& eventKey, const std::string& rankingKey, int numElemsRanking,
                              int numElemsTarget, std::optional<int> numElemsTop,
                              Callback<KXGERankingWithTargetVOPtr> onSuccess, Callback<std::string> onError);
};
