#pragma once

#include "engine/text/KXGETextManager.h"
#include "platform/tween/Animation.h"

/// An amount that runs to its new value, so that players see what they have won or paid.
class CountingLabel : public controls::Label {
public:
    explicit CountingLabel(const std::string& format)
        : Label("0", [format] { return KXGETextManager::getTextRenderer(format); }) {}

    void setNumber(double number);
    void countTo(double number);

private:
    void show(double number);

    double _shown = 0, _number = 0;
    tween::AnimationPtr _counting;
};
