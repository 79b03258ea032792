#pragma once

#include "engine/models/adapters/DataError.h"
#include "engine/models/adapters/IKXGEComponentAdapter.h"
#include "platform/core/Trace.h"

// Every data file is read with these. An error that leaves them names the place in the file.

/// Reads something that has a name in the file.
template <class Read>
auto readMember(const std::string& name, Read&& read) {
    try {
        return read();
    } catch (const DataError& error) {
        throw error.inside(name);
    }
}

/// Reads each record of an object or array, in the file's order. The key is the record's name or its place.
/// A missing member has no records.
using ReadElement = std::function<void(const Value& element, const std::string& key)>;
void forEachElement(const Value& elements, const ReadElement& read);
void forEachElement(const Value& data, const std::string& member, const ReadElement& read);

/// A member without which the file makes no sense.
const Value& requiredMember(const Value& data, const std::string& member);
template <class Read>
auto readRequired(const Value& data, const std::string& member, Read&& read) {
    const Value& value = requiredMember(data, member);
    return readMember(member, [&] { return read(value); });
}

/// The id, unless it can't name a file: many do.
const std::string& checkedId(const std::string& id);
/// For fields that name another record's files. What can't name one is none.
std::string plainName(const Value& value);

/// What the fields don't tell of a record is read by a function: void(T& model, const Value& element).
struct NoRest {
    void operator()(const auto&, const Value&) const {}
};

/// A list of templates.
template <class T, class ReadRest = NoRest>
std::vector<std::shared_ptr<T>> elements(const Fields<T>& fields, const Value& data,
                                         const std::string& member, ReadRest readRest = {}) {
    std::vector<std::shared_ptr<T>> list;
    forEachElement(data, member, [&](const Value& element, const std::string&) {
        list.push_back(make<T>());
        fields.assign(*list.back(), element);
        readRest(*list.back(), element);
    });
    return list;
}

/// A table of templates by their id: the name of the record, or what the fields read into it.
template <class T, class ReadRest>
requires std::invocable<ReadRest, T&, const Value&> Dictionary<std::shared_ptr<T>>
dictionary(const Fields<T>& fields, const Value& records, ReadRest readRest) {
    Dictionary<std::shared_ptr<T>> table;
    forEachElement(records, [&](const Value& element, const std::string& key) {
        const auto model = make<T>();
        model->id = key;
        fields.assign(*model, element);
        readRest(*model, element);
        table.set(checkedId(model->id), model);
    });
    return table;
}
template <class T, class ReadRest = NoRest>
Dictionary<std::shared_ptr<T>> dictionary(const Fields<T>& fields, const Value& data,
                                          const std::string& member, ReadRest readRest = {}) {
    return readMember(member, [&] { return dictionary(fields, data[member], readRest); });
}
/// The same through an adapter, where the game reads more than the engine.
template <class T>
Dictionary<std::shared_ptr<T>> dictionary(const IKXGEComponentAdapter<T>& adapter,
                                          const KXGETemplates& templates, const Value& data,
                                          const std::string& member) {
    Dictionary<std::shared_ptr<T>> table;
    forEachElement(data, member, [&](const Value& element, const std::string& key) {
        const auto model = adapter.execute(element, key, templates);
        table.set(checkedId(model->id), model);
    });
    return table;
}

/// The templates that the ids name. Those that no file defines are left out.
template <class Template>
std::vector<Template> linked(const Dictionary<Template>& templates, const std::vector<std::string>& ids) {
    std::vector<Template> known;
    for (const std::string& id : ids) {
        if (templates.has(id))
            known.push_back(templates[id]);
        else
            trace("The data files name \"" + id + "\" but don't define it");
    }
    return known;
}
