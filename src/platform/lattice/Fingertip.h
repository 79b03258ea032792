#pragma once

#include "platform/lattice/Gesture.h"

#include <functional>

namespace lattice {

/// Lets a small button be pressed beside its picture, too: it takes the touches on at least 88 × 88 pixels of
/// the stage around its middle, unless another button lies there. Where two such areas meet, the nearer
/// button wins.
class Fingertip : public Gesture {
public:
    explicit Fingertip(const DisplayObjectPtr& button, std::function<bool()> isPressable = nullptr)
        : Gesture(button), _isPressable(std::move(isPressable)) {}

private:
    friend class TouchProcessor;
    std::function<bool()> _isPressable; // null: always
};

}
