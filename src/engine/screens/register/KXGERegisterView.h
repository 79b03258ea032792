/*
 * Registration form whose buttons raise the events that KXGERegisterController handles.
 */
#pragma once

#include "engine/screens/login/KXGEFormView.h"

class KXGERegisterView : public KXGEFormView {
protected:
    void drawInitialUI() override;
};
