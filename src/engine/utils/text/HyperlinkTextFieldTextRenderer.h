#pragma once

#include "platform/controls/TextRenderer.h"
#include "platform/lattice/TouchEvent.h"

/// A text with links. Event: "triggered" when one is touched; data: its address.
class HyperlinkTextFieldTextRenderer : public controls::TextRenderer {
protected:
    void init() override;

private:
    void touchHandler(lattice::TouchEvent& event);
};
