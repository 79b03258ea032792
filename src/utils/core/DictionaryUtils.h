#pragma once

#include "platform/core/Core.h"

namespace DictionaryUtils {

/// A copy of a parsed object in which every null, at any depth, is an empty table.
Value dictionaryFromObject(const Value& object);

}
