#pragma once

#include "engine/models/templates/KXGEDialogTemplate.h"
#include "engine/text/KXGETextField.h"
#include "platform/controls/LayoutGroup.h"

/// A line of a dialogue in its box, which slides in from one side or fades in.
class BaseDialogueComponent : public controls::LayoutGroup {
public:
    static constexpr double ANIMATION_TIME = 0.75; // seconds

    explicit BaseDialogueComponent(KXGEDialogTemplatePtr dialogTemplate)
        : LayoutGroup(controls::VerticalLayout{.horizontalAlign = controls::Align::CENTER,
                                               .verticalAlign = controls::Align::CENTER}),
          _dialogTemplate(std::move(dialogTemplate)) {}

    void show(double delay, Callback<> onComplete = {}, double seconds = ANIMATION_TIME);
    void hide(double delay = 0, Callback<> onComplete = {});

protected:
    void init() override;
    /// Shrinks what is higher than its place.
    void draw() override;
    /// The line itself, in the middle of its room in the box.
    void addText(const Rectangle& room);
    bool isFading() const {
        return _dialogTemplate->animationType != KXGEDialogTemplate::ANIMATION_TYPE_TRASLATION;
    }
    /// Outside the stage on the line's side; the present place for a line of neither side.
    double outsideX();

    KXGEDialogTemplatePtr _dialogTemplate;
    controls::LayoutGroupPtr _container = make<controls::LayoutGroup>(controls::AnchorLayout());

private:
    /// In a box that had to shrink the text keeps its size, as far as there is room.
    void fitText();

    KXGETextFieldPtr _text;
    Rectangle _textRoom;
};
