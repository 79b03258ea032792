/*
 * Builds the registration form and ties its buttons to the controller's events.
 */
#include "engine/screens/register/KXGERegisterView.h"

#include "engine/screens/register/KXGERegisterController.h"

void KXGERegisterView::drawInitialUI() {
    KXGEFormView::drawInitialUI();
    const Input username = addInput("USERNAME"), email = addInput("EMAIL"),
                password = addInput("PASSWORD", true);
    // The keys are those that the controller's onSubmit reads; a changed name has to be changed in
    // both.
    addButton("SUBMIT", KXGERegisterController::SUBMIT, [=] {
        return Value::newTable(
            {{"username", username->text()}, {"email", email->text()}, {"password", password->text()}});
    });
    addButton("LOGIN", KXGERegisterController::LOGIN);
    addErrorLine(KXGERegisterController::ERROR);
}
