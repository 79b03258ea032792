#pragma once

#include "platform/controls/LayoutGroup.h"

/// What a ship's places show that hold nobody and nothing, for crew and weapons alike.
namespace SlotLook {

void addFree(const controls::LayoutGroupPtr& card, const lattice::DisplayObjectPtr& icon);
/// The ship's level doesn't open it yet.
void addClosed(const controls::LayoutGroupPtr& card);
/// Over a unit or weapon that can't be taken.
void addLocked(const controls::LayoutGroupPtr& card, const std::string& text);

}
