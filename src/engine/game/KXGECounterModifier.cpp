/*
 * Counts a modifier down turn by turn, keeps its number on the screen up to date and takes it away
 * at zero. Once finished, updateModifier goes on returning true.
 */
#include "engine/game/KXGECounterModifier.h"

namespace {

constexpr double SIZE = 80;

}

bool KXGECounterModifier::updateModifier(int turn) {
    if (countDown(turn)) {
        removeDisplayObject();
        _hasFinished = true;
    }
    return _hasFinished;
}

bool KXGECounterModifier::countDown(int turn) {
    const bool isOwnTurn = turn == playerType;
    // The same-turn type counts in its player's turns, any other type in the remaining turns. A
    // value of 2 becomes 1 and returns false, then 0 and returns true.
    if (isOwnTurn != (type == TYPE_DECREMENT_SAME_TURN) || value <= 0) return false;
    --value;
    updateModifierDisplayObject();
    return value <= 0;
}

void KXGECounterModifier::updateModifierDisplayObject() {
    // Counting works without a picture: the field is empty until one is created.
    if (_textField) _textField->setText(toText(value));
}

lattice::DisplayObjectPtr
KXGECounterModifier::createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>&) {
    _textField = createNumber("ExoMedium", 0x000000);
    _textField->setPosition(-SIZE / 2, -SIZE / 2);
    return _modifierDisplayObject = _textField;
}

std::shared_ptr<lattice::TextField> KXGECounterModifier::createNumber(std::string font,
                                                                      lattice::Color color) const {
    lattice::TextFormat format{.font = std::move(font), .size = 26, .color = color};
    format.align = format.verticalAlign = "center";
    return make<lattice::TextField>(SIZE, SIZE, toText(value), format);
}
