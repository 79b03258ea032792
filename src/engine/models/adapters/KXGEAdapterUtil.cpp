/*
 * Walks and checks parsed data for the adapters, wrapping reads in readMember so that an error
 * collects its path on the way out.
 */
#include "engine/models/adapters/KXGEAdapterUtil.h"

#include "platform/runtime/File.h"

void forEachElement(const Value& data, const std::string& member, const ReadElement& read) {
    // The member's name ends up before the record's, as in "heroes/dovan-1".
    readMember(member, [&] { forEachElement(data[member], read); });
}

void forEachElement(const Value& elements, const ReadElement& read) {
    elements.forEach([&](const std::string& key, const Value& element) {
        readMember(key, [&] {
            // A bare text or number as a record is refused before read sees it.
            if (!element.isTable() && !element.isList()) throw DataError("an object", element);
            read(element, key);
        });
    });
}

const Value& requiredMember(const Value& data, const std::string& member) {
    const Value& value = data[member];
    if (!value.isTable() && !value.isList()) throw DataError("an object or a list", value, member);
    return value;
}

std::string plainName(const Value& value) {
    const auto name = fromValue<std::string>(value);
    // Unlike checkedId, this gives an empty text instead of throwing.
    return runtime::isPlainName(name) ? name : "";
}

const std::string& checkedId(const std::string& id) {
    if (!runtime::isPlainName(id))
        throw DataError("expected an id that can name a file, found \"" + id + "\"");
    return id;
}
