#pragma once

#include "engine/match/KXGEBaseModifier.h"
#include "engine/text/KXGETextField.h"

class KXGEPowerVO;

/// Counts turns. When it runs out, the effects that it carries are applied as the power of the hero who set
/// it.
class KXGECounterModifier : public KXGEBaseModifier {
public:
    static constexpr int TYPE_DECREMENT_SAME_TURN = 0;     // on the turns of its own side
    static constexpr int TYPE_DECREMENT_OPPOSITE_TURN = 1; // on the other side's

    int type = TYPE_DECREMENT_SAME_TURN;
    TablePtr effectsParams = std::make_shared<Table>(); // effect key to its parameters
    std::shared_ptr<KXGEPowerVO> powerVO;
    std::string heroId;
    std::string textFormatID = "exo_medium_26_light_black";

    bool hasFinished() const { return _hasFinished; }
    /// Called at each change of turn. True from the moment on at which it has run out.
    virtual bool updateModifier(int turn);
    virtual void updateModifierDisplayObject();
    lattice::DisplayObjectPtr
    createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>& assets) override;

protected:
    /// True for the call that brings it to its end.
    bool countDown(int turn);
    /// Shows the turns left, in the middle of its place.
    KXGETextFieldPtr createNumber() const;

    KXGETextFieldPtr _textField;
    bool _hasFinished = false;
};
