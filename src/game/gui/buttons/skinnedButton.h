#pragma once

#include "platform/controls/Button.h"
#include "platform/lattice/AssetManager.h"

/// A picture to press. The pressed one's name has the suffix "_on". Both are the interface's or in the queue.
controls::ButtonPtr skinnedButton(const std::string& skin,
                                  const std::shared_ptr<lattice::AssetManager>& assets = nullptr);
