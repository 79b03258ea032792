/*
 * Stores a record before announcing it, so listeners already find it counted.
 */
#include "platform/controls/ListCollection.h"

namespace controls {

void ListCollection::add(const Value& item) {
    _items.push_back(item);
    dispatchEvent("added");
}

}
