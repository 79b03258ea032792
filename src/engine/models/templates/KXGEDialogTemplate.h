#pragma once

#include "platform/core/Core.h"

/// One line of a cut-scene.
struct KXGEDialogTemplate : Object {
    static constexpr const char* ANIMATION_TYPE_TRASLATION = "0";
    static constexpr const char* ANIMATION_TYPE_ALPHA = "1";
    static constexpr const char* ENTER_FROM_LEFT = "0";
    static constexpr const char* ENTER_FROM_RIGHT = "1";

    std::string actor; // a hero template id, or the narrator
    std::string dialog;
    std::string enterFrom;
    std::string animationType;
    int position = 0; // from 1 at the top of the screen
    int order = 0;

    bool enterFromLeft() const { return enterFrom == ENTER_FROM_LEFT; }
    bool enterFromRight() const { return enterFrom == ENTER_FROM_RIGHT; }
};
using KXGEDialogTemplatePtr = std::shared_ptr<KXGEDialogTemplate>;
