#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/lattice/Types.h"
#include "platform/runtime/services/SocialLogin.h"

#include <optional>

/// The social network's own session on this device.
class KXGEFacebookManager : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::FACEBOOK_MANAGER;
    static constexpr const char* ERROR = "ERROR"; // whatever went wrong, also when the player gave up

    explicit KXGEFacebookManager(std::string appId,
                                 std::vector<std::string> facebookPermissions = {"public_profile", "email"});

    /// Gives the network's access token. A log-in that still waits for its answer ends with the error.
    virtual void login(Callback<std::string> onSuccess, Callback<std::string> onError);
    virtual void logout();

protected:
    void init() override;

private:
    struct Attempt {
        Callback<std::string> onSuccess, onError;
        bool closedByMe = false; // the session that was open before
        bool isRepeated = false; // after a session that closed by itself
    };

    void openSession(bool isFirst);
    void onOpened(Event& event);
    void onClosed();
    /// Ends the wait for the network's answer.
    std::optional<Attempt> takeAttempt();
    void fail();

    std::shared_ptr<runtime::SocialLogin> _service = runtime::service<runtime::SocialLogin>();
    std::string _appId;
    std::vector<std::string> _permissions;
    std::optional<Attempt> _attempt;
    lattice::AnimationPtr _silence; // ends what the network never answers
};
