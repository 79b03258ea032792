/*
 * Builds the game's three services and hands them out by shared pointer. They are made in init(),
 * so each getter gives null until that has run.
 */
#pragma once

#include "engine/server/services/KXGEGameService.h"
#include "engine/server/services/KXGEPurchaseService.h"
#include "engine/server/services/KXGERankingService.h"
#include "kestrova/Kestrova.h"

/// The client with the game's own actions.
class KXGEKestrova : public Kestrova {
public:
    using Kestrova::Kestrova;

    const std::shared_ptr<KXGEGameService>& game() const { return _game; }
    const std::shared_ptr<KXGEPurchaseService>& purchases() const { return _purchases; }
    const std::shared_ptr<KXGERankingService>& rankings() const { return _rankings; }

protected:
    void init() override {
        Kestrova::init();
        // Kept by the service as a weak pointer: the client owns the service, and a strong pointer
        // back would keep both alive for ever.
        _game = make<KXGEGameService>(serviceRequest(), shared(this));
        _purchases = make<KXGEPurchaseService>(serviceRequest());
        _rankings = make<KXGERankingService>(serviceRequest());
    }

private:
    std::shared_ptr<KXGEGameService> _game;
    std::shared_ptr<KXGEPurchaseService> _purchases;
    std::shared_ptr<KXGERankingService> _rankings;
};
