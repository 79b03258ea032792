/*
 * Counts a gem's token down on the turns of one side, keeps its number up to date and removes the
 * picture at the end.
 */
#include "engine/match/KXGECounterModifier.h"

#include "engine/text/KXGETextManager.h"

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

// For the opposite type, isOwnTurn has to be false to count. From 2, the first matching turn gives
// 1 and false, the second 0 and true; later calls return false, while updateModifier keeps
// answering true.
bool KXGECounterModifier::countDown(int turn) {
    const bool isOwnTurn = turn == playerType;
    if (isOwnTurn != (type == TYPE_DECREMENT_SAME_TURN) || value <= 0) return false;
    --value;
    updateModifierDisplayObject();
    return value <= 0;
}

void KXGECounterModifier::updateModifierDisplayObject() {
    if (_textField) _textField->setText(toText(value));
}

lattice::DisplayObjectPtr
KXGECounterModifier::createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>&) {
    _textField = createNumber();
    return _modifierDisplayObject = _textField;
}

KXGETextFieldPtr KXGECounterModifier::createNumber() const {
    auto number = KXGETextManager::getTextfield(textFormatID, "center", "center");
    number->setSize(SIZE, SIZE);
    // Half the size back, from -40 to 40, puts the field's middle on the origin.
    number->setPosition(-SIZE / 2, -SIZE / 2);
    number->setText(toText(value));
    return number;
}
