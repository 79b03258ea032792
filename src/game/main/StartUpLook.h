#pragma once

/// Lets popups be shown before any file is loaded: with the formats of texts, and with the frame and the
/// buttons that are built into the program. What is loaded later has the same names and looks the same.
namespace StartUpLook {

void provide();

}
