#pragma once

#include "kxengine/KXEngine.h"

namespace BoardAnimations {

/// Drops the gems of a freshly filled board into their places, column by column and the lowest first.
void randomFall(const KXEngine& engine, double delay, Callback<> onComplete);

}
