/*
 * Adds up the amounts of a pack's parts.
 */
#include "engine/models/templates/KXGEPackTemplate.h"

int KXGEPackTemplate::numTotalItems() const {
    int total = 0;
    for (const auto& part : items)
        total += part->amount;
    return total;
}
