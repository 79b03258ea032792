#pragma once

#include "engine/text/KXGETextField.h"

/// A text that fills an area and lets touches through.
KXGETextFieldPtr textIn(const Rectangle& area, const std::string& format, const std::string& text = {},
                        const std::string& hAlign = "center", const std::string& vAlign = "center");
