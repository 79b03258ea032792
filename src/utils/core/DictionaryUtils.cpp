/*
 * Copies a parsed value tree by two functions that call each other, one for tables and one for the
 * values within them.
 */
#include "utils/core/DictionaryUtils.h"

namespace {

Value converted(const Value& value) {
    if (value.isText() || value.isNumber() || value.isBoolean()) return value;
    // Whatever is neither a scalar nor a list is taken for a table, which is how a null becomes an
    // empty one.
    if (!value.isList()) return DictionaryUtils::dictionaryFromObject(value);
    const Value list = Value::newList();
    for (const Value& item : *value.list())
        list.list()->push_back(converted(item));
    return list;
}

}

Value DictionaryUtils::dictionaryFromObject(const Value& object) {
    const Value dictionary = Value::newTable();
    object.forEach(
        [&](const std::string& key, const Value& value) { dictionary.table()->set(key, converted(value)); });
    return dictionary;
}
