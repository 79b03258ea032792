/*
 * Log-in form whose buttons raise the events that KXGELoginController handles.
 */
#pragma once

#include "engine/screens/login/KXGEFormView.h"

class KXGELoginView : public KXGEFormView {
protected:
    void drawInitialUI() override;
};
