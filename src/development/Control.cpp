/*
 * Finds what a player could press by walking the display tree, and tells it by name, texts and a
 * place to touch. collect() goes from the stage down, parent before child, and gives each text to
 * a control it lies on; controlsOnStage() hands out the result, which findControl() searches and
 * describe() prints. A Control is a snapshot: its place may no longer fit once the screen has
 * changed.
 */
#include "development/Control.h"

#include "platform/core/ClassRecord.h"
#include "platform/core/Text.h"
#include "platform/lattice/Gesture.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/TextField.h"

#include <algorithm>

namespace development {

namespace {

using lattice::DisplayObject;
using lattice::DisplayObjectPtr;

// Either a listener or a gesture will do. reachablePlace() judges what was hit by the same rule.
bool takesTouches(const DisplayObject& object) {
    return object.hasEventListener("touch") || lattice::Gesture::isOn(object);
}

/// What can't be seen isn't there for a player, but for the clear areas that widen what is touched.
bool isShown(const DisplayObject& object) {
    const bool isTouchArea = dynamic_cast<const lattice::Quad*>(&object) && takesTouches(object);
    return object.visible() && (object.alpha() > 0 || isTouchArea);
}

/// Bare buttons say nothing; the widget around one does.
std::string nameOf(const DisplayObject& object) {
    const std::string name = className(object);
    const auto parent = object.parent();
    return name == "Button" && parent ? className(*parent) : name;
}

/// A place where a touch goes to the object and to nothing that lies on it: its middle, or else around it.
std::optional<Point> reachablePlace(DisplayObject& object, lattice::Stage2D& stage) {
    const Rectangle area = object.bounds(nullptr).intersected({0, 0, stage.width(), stage.height()});
    if (area.width < 1 || area.height < 1) return {};
    for (const double down : {0.5, 0.25, 0.75})
        for (const double across : {0.5, 0.25, 0.75}) {
            // The middle row goes first, then the upper, then the lower. An area at 100, 200 that
            // is 80 by 40 is tried at 140, 220, then at 120, 220 and 160, 220, then at 140, 210
            // and so on.
            const Point place{area.x + area.width * across, area.y + area.height * down};
            DisplayObjectPtr touched = stage.hitTest(place);
            // The hit may be a mere part of the control, such as an image in it, so climb to the
            // first object that takes touches. If that is another one, this place is covered.
            while (touched && !takesTouches(*touched))
                touched = touched->parent();
            if (touched.get() == &object) return place;
        }
    return {};
}

struct Found {
    std::vector<Control> controls;
    // areas[i] belongs to controls[i], so both have to grow together.
    std::vector<Rectangle> areas; // of the controls
};

void collect(DisplayObject& object, lattice::Stage2D& stage, Found& found) {
    // Ends the whole branch: the children of an unseen object are not visited.
    if (!isShown(object)) return;
    if (&object != &stage && takesTouches(object))
        if (const auto place = reachablePlace(object, stage)) {
            found.controls.push_back({nameOf(object), {}, *place});
            found.areas.push_back(object.bounds(nullptr));
        }
    // A button's label often lies beside it, not in it; a list's items lie on the list.
    if (auto* field = dynamic_cast<lattice::TextField*>(&object); field && !field->text().empty()) {
        const Rectangle area = field->bounds(nullptr);
        const Point middle{area.x + area.width / 2, area.y + area.height / 2};
        // From the last control back, as the later one lies further in or on top: a text on an
        // item of a list goes to the item, though the list's area holds it too.
        for (std::size_t i = found.controls.size(); i-- > 0;)
            if (found.areas[i].contains(middle)) {
                // Without line breaks, so that describe() keeps to one line for each control.
                found.controls[i].texts.push_back(replaced(field->text(), "\n", " "));
                break;
            }
    }
    if (const auto* sprite = dynamic_cast<const lattice::Sprite*>(&object))
        for (const DisplayObjectPtr& child : sprite->children())
            collect(*child, stage, found);
}

}

std::vector<Control> controlsOnStage() {
    Found found;
    if (const auto layer = lattice::Layer::current()) collect(*layer->stage(), *layer->stage(), found);
    return found.controls;
}

std::optional<Control> findControl(const std::string& wanted) {
    const std::size_t hash = wanted.find('#');
    const std::string name = lowerCase(wanted.substr(0, hash));
    // "Yes#2" becomes the name "yes" and the number 2; without "#" the number is 1.
    const int number = hash == std::string::npos ? 1 : leadingInteger(wanted.substr(hash + 1));
    const std::vector<Control> controls = controlsOnStage();

    const auto find = [&](const auto& isMeant) -> std::optional<Control> {
        // Counts the matching controls down; one that matches by its name and by a text counts
        // once.
        int left = number;
        for (const Control& control : controls)
            if (isMeant(lowerCase(control.name)) ||
                std::ranges::any_of(control.texts,
                                    [&](const std::string& text) { return isMeant(lowerCase(text)); }))
                if (--left == 0) return control;
        return {};
    };
    if (const auto control = find([&](const std::string& text) { return text == name; })) return control;
    // The counting starts again here, and whole matches count too.
    return find([&](const std::string& text) { return text.find(name) != std::string::npos; });
}

// A line reads like "  Button at 320 655: Yes"; several texts are joined by " | ".
std::string describe(const std::vector<Control>& controls) {
    std::string text;
    for (const Control& control : controls)
        text += "  " + control.name + " at " + std::to_string(std::lround(control.place.x)) + " " +
                std::to_string(std::lround(control.place.y)) +
                (control.texts.empty() ? "" : ": " + join(control.texts, " | ")) + "\n";
    return text;
}

}
