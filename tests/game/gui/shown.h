/*
 * Loads the game's styles and English texts for tests, and lets a test ask what a widget tree
 * shows without drawing it. The queries rest on one walk, forEachShown, which goes down from the
 * given object through what is visible; the others collect texts, count or look for a type on the
 * way. The object must not be null, as it is asked for its visibility at once.
 */
#pragma once

#include "game/gui/text/TextFormat.h"
#include "localization/Locale.h"
#include "platform/controls/Label.h"
#include "platform/core/Json.h"
#include "platform/lattice/TextField.h"
#include "tests/Folders.h"

#include <fstream>

/// The game's styles and English texts.
inline void useTexts() {
    TextFormat::registerFormats();
    std::ifstream file(folders::source() + "/content/texts/en.json");
    const Value texts = parseJson(std::string(std::istreambuf_iterator<char>(file), {}));
    texts.forEach([](const std::string& key, const Value& text) {
        Locale::instance().addText(Locale::instance().language(), key, text.text());
    });
}

// What a player would find in a widget, without drawing it.

template <class Visit>
void forEachShown(const lattice::DisplayObjectPtr& object, Visit visit) {
    // An invisible parent hides its whole subtree, even children that are themselves visible.
    if (!object->visible()) return;
    visit(object);
    // The loop walks a copy of the child list, so visit may add or remove children.
    if (const auto parent = std::dynamic_pointer_cast<lattice::Sprite>(object))
        for (const auto& child : std::vector(parent->children()))
            forEachShown(child, visit);
}

/// From the back to the front, without those that nobody has written.
inline std::vector<std::string> shownTexts(const lattice::DisplayObjectPtr& object) {
    // A label reports its text itself; without this check the field inside it would add the same
    // text again.
    const auto isInLabel = [](const lattice::DisplayObject& field) {
        auto parent = field.parent();
        while (parent && !std::dynamic_pointer_cast<controls::Label>(parent))
            parent = parent->parent();
        return parent != nullptr;
    };
    std::vector<std::string> texts;
    forEachShown(object, [&](const lattice::DisplayObjectPtr& shown) {
        std::string text;
        if (const auto label = std::dynamic_pointer_cast<controls::Label>(shown))
            text = label->text();
        else if (const auto field = std::dynamic_pointer_cast<lattice::TextField>(shown);
                 field && !isInLabel(*field))
            text = field->text();
        if (!trimmed(text).empty()) texts.push_back(text);
    });
    return texts;
}

inline int numShown(const lattice::DisplayObjectPtr& object) {
    int count = 0;
    forEachShown(object, [&](const auto&) { ++count; });
    return count;
}

template <class T>
std::shared_ptr<T> findShown(const lattice::DisplayObjectPtr& object) {
    std::shared_ptr<T> found;
    forEachShown(object, [&](const lattice::DisplayObjectPtr& shown) {
        // The walk goes on after a hit, so this check keeps a later match from replacing the
        // first.
        if (!found) found = std::dynamic_pointer_cast<T>(shown);
    });
    return found;
}
