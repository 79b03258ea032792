#pragma once

#include "platform/lattice/DisplayObject.h"

// Tweens that nobody needs to stop. They end with their target.

void fadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double fadeValue,
                   Callback<> callBack = {}, std::string_view transition = "linear", double delay = 0,
                   int repeatCount = 1, int repeatDelay = -1);
void moveFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                       double alpha = 0, Callback<> callBack = {}, std::string_view transition = "easeIn",
                       double delay = 0);
void scaleFadeAnimation(const lattice::DisplayObjectPtr& target, double duration, double scaleValue,
                        double alpha = 0, Callback<> callBack = {}, std::string_view transition = "easeIn",
                        double delay = 0);
/// With reverseTransition each of the repeatCount runs goes there and back.
void moveToAnimation(const lattice::DisplayObjectPtr& target, double duration, int x, int y,
                     Callback<> callBack = {}, std::string_view transition = "easeOut", double delay = 0,
                     int repeatCount = 1, bool reverseTransition = false);
