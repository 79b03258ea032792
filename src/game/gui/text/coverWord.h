#pragma once

#include "engine/text/KXGETextField.h"

/// A word on a picture, as if it were painted there: capitals with a dark edge, their middle at the place.
KXGETextFieldPtr coverWord(const std::string& text, double size, double room, Point middle,
                           lattice::Color color = 0xFFFFFF);
