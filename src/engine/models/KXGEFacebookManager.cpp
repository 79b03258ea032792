/*
 * Gets an access token from the Facebook service by opening a session, and keeps one log-in
 * attempt at a time. The service answers through events, which are ignored while no attempt waits.
 * A session that is already open is closed first, and its closing event then opens the new one.
 * Each attempt ends once, with a token or with ERROR, at the latest when the timer runs out.
 */
#include "engine/models/KXGEFacebookManager.h"

#include "platform/lattice/Juggler.h"

namespace {

constexpr double TIMEOUT = 120; // seconds that the game is active; the player reads and types in between

}

KXGEFacebookManager::KXGEFacebookManager(std::string appId, std::vector<std::string> facebookPermissions)
    : _appId(std::move(appId)), _permissions(std::move(facebookPermissions)) {}

void KXGEFacebookManager::init() {
    if (!_service->isSupported()) return;
    _service->initialise();
    _service->initialiseApp(_appId);
    _service->addEventListener("facebookapi:session:opened", this, &KXGEFacebookManager::onOpened);
    for (const char* type : {"facebookapi:session:closed", "facebookapi:session:open:error"})
        _service->addEventListener(type, this, &KXGEFacebookManager::onClosed);
    for (const char* type : {"facebookapi:session:open:cancelled", "facebookapi:session:open:disabled",
                             "facebookapi:session:close:error"})
        _service->addEventListener(type, this, &KXGEFacebookManager::fail);
}

void KXGEFacebookManager::login(Callback<std::string> onSuccess, Callback<std::string> onError) {
    if (!_service->isSupported()) return onError(ERROR);
    // Ends an attempt that still waits, so its caller gets an answer before the new callbacks take
    // its place.
    fail();
    _silence = lattice::juggler().delayCall(this, TIMEOUT, [this] { fail(); });
    const bool isOpen = _service->isSessionOpen();
    _attempt =
        Attempt{.onSuccess = std::move(onSuccess), .onError = std::move(onError), .closedByMe = isOpen};
    // Must come after _attempt is set: the handlers drop an event that finds no attempt, even one
    // sent during this call.
    isOpen ? _service->closeSession() : openSession(true);
}

void KXGEFacebookManager::logout() {
    if (_service->isSupported() && _service->isSessionOpen()) _service->closeSession();
}

void KXGEFacebookManager::openSession(bool isFirst) {
    _service->createSession(_permissions, true, isFirst);
}

void KXGEFacebookManager::onOpened(Event& event) {
    if (!_attempt) return;
    const std::string token =
        event.data.isNone() ? _service->getAccessToken() : event.data["accessToken"].text();
    if (token.empty()) return fail();
    takeAttempt()->onSuccess(token);
}

void KXGEFacebookManager::onClosed() {
    if (!_attempt) return;
    // The closing asked for by login() uses up closedByMe and doesn't count as a repeat. The first
    // closing beyond that sets isRepeated and tries again; the next one fails.
    if (!std::exchange(_attempt->closedByMe, false) && std::exchange(_attempt->isRepeated, true))
        return fail();
    openSession(false);
}

std::optional<KXGEFacebookManager::Attempt> KXGEFacebookManager::takeAttempt() {
    lattice::juggler().remove(std::exchange(_silence, nullptr));
    // Emptied before any callback runs, so a callback may start a new log-in without losing it.
    return std::exchange(_attempt, std::nullopt);
}

void KXGEFacebookManager::fail() {
    if (const auto attempt = takeAttempt()) attempt->onError(ERROR);
}
