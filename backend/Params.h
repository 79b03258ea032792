#pragma once

#include "backend/Json.h"
#include "backend/Refusal.h"

#include <limits>

namespace backend {

// What a client sent along. A rule gets only values it can work with: anything else refuses the request.
class Params {
public:
    explicit Params(const Json& values) : _values(values) {}

    std::string text(const char* name) const {
        std::string value = backend::text(_values, name);
        return value.empty() ? throw missing(name) : value;
    }

    // Empty for one that the client leaves out.
    std::string optionalText(const char* name) const { return backend::text(_values, name); }

    std::int64_t whole(const char* name, std::int64_t least = 0,
                       std::int64_t most = std::numeric_limits<int>::max()) const {
        const Json& value = member(_values, name);
        const std::int64_t number = backend::whole(_values, name);
        return !value.is_number() || number < least || number > most ? throw missing(name) : number;
    }

    // In milliseconds since 1970, by the player's own clock.
    std::int64_t moment(const char* name) const {
        constexpr std::int64_t LATEST = 1'000'000'000'000'000; // the year 33658
        return whole(name, 0, LATEST);
    }

    const Json& list(const char* name) const {
        const Json& value = member(_values, name);
        return value.is_array() ? value : throw missing(name);
    }

    const Json& object(const char* name) const {
        const Json& value = member(_values, name);
        return value.is_object() ? value : throw missing(name);
    }

    bool flag(const char* name) const { return backend::flag(_values, name); }
    bool has(const char* name) const { return !member(_values, name).is_null(); }

private:
    static Refusal missing(const std::string& name) {
        return {code::MISSING_PARAMETER, "missing or unusable: " + name};
    }

    const Json& _values;
};

}
