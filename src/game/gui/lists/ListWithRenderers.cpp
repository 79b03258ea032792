/*
 * Ties the screen's handlers to the cells: each cell is listened to from the moment the list adds
 * it until the list removes it.
 */
#include "game/gui/lists/ListWithRenderers.h"

namespace {

constexpr auto TRIGGERED = "triggered", SHOW_POPUP_INFO = "show_popup_info";

}

void ListWithRenderers::init() {
    List::init();
    addEventListener("rendererAdded", this, &ListWithRenderers::onRendererAdded);
    addEventListener("rendererRemoved", this, &ListWithRenderers::onRendererRemoved);
}

void ListWithRenderers::onRendererAdded(Event& added) {
    const auto renderer = added.data.object<controls::ItemRenderer>();
    // Listening only when there is a handler matters, because onTriggered and onFocused pass the
    // event on without checking for one.
    if (_onTriggered) renderer->addEventListener(TRIGGERED, this, &ListWithRenderers::onTriggered);
    if (_onFocused) renderer->addEventListener(SHOW_POPUP_INFO, this, &ListWithRenderers::onFocused);
}

void ListWithRenderers::onRendererRemoved(Event& removed) {
    const auto renderer = removed.data.object<controls::ItemRenderer>();
    // Both listeners are taken off without asking which of them was added.
    renderer->removeEventListener(TRIGGERED, this, &ListWithRenderers::onTriggered);
    renderer->removeEventListener(SHOW_POPUP_INFO, this, &ListWithRenderers::onFocused);
}
