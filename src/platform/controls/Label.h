#pragma once

#include "platform/controls/TextRenderer.h"

namespace controls {

/// A text that a layout can place. With word wrap and a width it grows in height.
class Label : public Component {
public:
    using RendererFactory = std::function<TextRendererPtr()>;
    explicit Label(std::string text = {}, RendererFactory createRenderer = nullptr)
        : _text(std::move(text)), _createRenderer(std::move(createRenderer)) {}

    const std::string& text() const { return _text; }
    void setText(const std::string& text);
    void setWordWrap(bool wrap);
    /// What shows the text, with the text as it stands.
    const TextRendererPtr& renderer();

    /// What can be set by name.
    static const Fields<Label> FIELDS;

protected:
    void draw() override;
    void onChildResized(DisplayObject&) override {
        if (!isValidating()) invalidate();
    }

private:
    std::string _text;
    RendererFactory _createRenderer;
    TextRendererPtr _renderer;
    std::optional<bool> _wordWrap; // unset: the renderer's own
};

using LabelPtr = std::shared_ptr<Label>;

}
