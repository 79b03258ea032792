/*
 * Builds the log-in form and ties its buttons to the controller's events.
 */
#include "engine/screens/login/KXGELoginView.h"

#include "engine/screens/login/KXGELoginController.h"

void KXGELoginView::drawInitialUI() {
    KXGEFormView::drawInitialUI();
    const Input username = addInput("LOGIN"), password = addInput("PASSWORD", true);
    // The captured inputs are shared pointers, so their texts are read at the press and not here.
    addButton("SUBMIT", KXGELoginController::SUBMIT_ACTION, [=] {
        return Value::newTable({{"username", username->text()}, {"password", password->text()}});
    });
    addButton("REGISTER", KXGELoginController::REGISTER_ACTION);
    addButton("GUEST", KXGELoginController::GUEST_LOGIN_ACTION);
    addErrorLine(KXGELoginController::ERROR);
}
