#pragma once

#include "platform/controls/List.h"

/// A row of cards whose taps are told to the screen, with the card as the event's current target.
class ListWithRenderers : public controls::List {
public:
    /// What a screen's own cells tell their list, with the item.
    static constexpr auto ITEM_CLICK = "itemClick";
    using Handler = Callback<Event&>;

    ListWithRenderers(RendererFactory createRenderer, controls::HorizontalLayout layout,
                      Handler onTriggered = {}, Handler onFocused = {})
        : List(std::move(createRenderer), layout), _onTriggered(std::move(onTriggered)),
          _onFocused(std::move(onFocused)) {}

    /// Those in use, from left to right.
    std::vector<controls::ItemRendererPtr> getItemRenderers() const { return renderers(); }

protected:
    void init() override;

private:
    void onRendererAdded(Event& added);
    void onRendererRemoved(Event& removed);
    void onTriggered(Event& event) { _onTriggered(event); }
    void onFocused(Event& event) { _onFocused(event); }

    Handler _onTriggered, _onFocused;
};
using ListWithRenderersPtr = std::shared_ptr<ListWithRenderers>;
