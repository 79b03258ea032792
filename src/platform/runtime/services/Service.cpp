/*
 * Keeps one object per service type in a function-local map, which lives until forgetAll empties
 * it.
 */
#include "platform/runtime/services/Service.h"

#include <map>

namespace runtime {

namespace {

std::map<std::type_index, ObjectPtr>& slots() {
    static std::map<std::type_index, ObjectPtr> all;
    return all;
}

}

ObjectPtr& Service::slot(std::type_index type) {
    return slots()[type];
}

void Service::forgetAll() {
    slots().clear();
}

}
