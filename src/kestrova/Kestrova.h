/*
 * Builds the back end's services and hands them out. All of them work over the one ServiceRequest
 * given to the constructor, so a token or address set there counts for each service. The getters
 * return null pointers until init() has run.
 */
#pragma once

#include "kestrova/services/Accounts.h"
#include "kestrova/services/Achievements.h"
#include "kestrova/services/Gifts.h"
#include "kestrova/services/Issues.h"
#include "kestrova/services/Leaderboards.h"
#include "kestrova/services/Savegame.h"
#include "kestrova/services/Users.h"

/// The client of the back end. Event: KestrovaEvent::AUTHENTICATED.
class Kestrova : public EventDispatcher {
public:
    static constexpr const char* KEY = "Kestrova";

    explicit Kestrova(ServiceRequestPtr serviceRequest) : _serviceRequest(std::move(serviceRequest)) {}

    const ServiceRequestPtr& serviceRequest() const { return _serviceRequest; }
    const std::shared_ptr<Users>& user() const { return _user; }
    const std::shared_ptr<Accounts>& accounts() const { return _accounts; }
    const SavegamePtr& savegame() const { return _savegame; }

    // The game has no use for these so far.
    const std::shared_ptr<Achievements>& archievements() const { return _archievements; }
    const std::shared_ptr<Gifts>& gifts() const { return _gifts; }
    const std::shared_ptr<Issues>& issues() const { return _issues; }
    const std::shared_ptr<Leaderboards>& leaderboards() const { return _leaderboards; }

protected:
    // The services are made here and not in the constructor, because shared(this) needs an object
    // that a shared pointer already owns. Users and Accounts get this client besides the request;
    // the others get the request alone.
    void init() override {
        _user = make<Users>(_serviceRequest, shared(this));
        _accounts = make<Accounts>(_serviceRequest, shared(this));
        _savegame = make<Savegame>(_serviceRequest);
        _archievements = make<Achievements>(_serviceRequest);
        _gifts = make<Gifts>(_serviceRequest);
        _issues = make<Issues>(_serviceRequest);
        _leaderboards = make<Leaderboards>(_serviceRequest);
    }
    void onDispose() override {
        // The request came from outside, so whoever else holds it finds it disposed too. It goes
        // before the base class cleans up.
        _serviceRequest->dispose();
        EventDispatcher::onDispose();
    }

private:
    ServiceRequestPtr _serviceRequest;
    std::shared_ptr<Users> _user;
    std::shared_ptr<Accounts> _accounts;
    SavegamePtr _savegame;
    std::shared_ptr<Achievements> _archievements;
    std::shared_ptr<Gifts> _gifts;
    std::shared_ptr<Issues> _issues;
    std::shared_ptr<Leaderboards> _leaderboards;
};
