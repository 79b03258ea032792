#pragma once

#include "platform/core/Core.h"

/// The game has no use for this so far; it uses what is parsed, in which null and
/// missing are alike.
namespace DictionaryUtils {

/// A copy of a parsed object in which every null, at any depth, is an empty table.
Value dictionaryFromObject(const Value& object);

}
