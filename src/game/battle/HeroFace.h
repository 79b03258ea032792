#pragma once

#include "platform/lattice/Bitmap.h"

/// A hero's round portrait for the 3D scenes, fetched when it isn't there yet. Null when it can't be had.
void loadHeroFace(const std::string& templateId, Callback<lattice::BitmapPtr> onLoaded);
