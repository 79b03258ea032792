/*
 * Decides whether a power's condition holds. The measured value stands on the left: "<" with 50
 * accepts 30 but not 50. An unknown operator never holds.
 */
#include "engine/models/templates/KXGEPowerTemplate.h"

bool KXGEPowerCondition::evaluate(double compareValue) const {
    if (condition == "<") return compareValue < value;
    if (condition == "<=") return compareValue <= value;
    if (condition == "==") return compareValue == value;
    if (condition == "!=") return compareValue != value;
    if (condition == ">") return compareValue > value;
    if (condition == ">=") return compareValue >= value;
    return false;
}
