#pragma once

#include "kestrova/services/Accounts.h"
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

protected:
    void init() override {
        _user = make<Users>(_serviceRequest, shared(this));
        _accounts = make<Accounts>(_serviceRequest, shared(this));
        _savegame = make<Savegame>(_serviceRequest);
    }

private:
    ServiceRequestPtr _serviceRequest;
    std::shared_ptr<Users> _user;
    std::shared_ptr<Accounts> _accounts;
    SavegamePtr _savegame;
};
