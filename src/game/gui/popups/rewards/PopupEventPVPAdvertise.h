#pragma once

#include "game/gui/popups/PopupConfirmation.h"
#include "game/rules/templates/EventPVPTemplate.h"

/// Asks once whether the player wants to go to a versus event that is running. It closes when that is over.
class PopupEventPVPAdvertise : public PopupConfirmation {
public:
    explicit PopupEventPVPAdvertise(EventPVPTemplatePtr event);

protected:
    void init() override;
    void drawConfirmation() override;
    double gapContainerCenter() const override { return 5; }

private:
    EventPVPTemplatePtr _event;
};
