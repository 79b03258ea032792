#pragma once

#include "platform/core/Core.h"

/// A mistake in a data file: "heroes/heroes/dovan-1/powers: expected a list, found nothing".
class DataError : public Error {
public:
    explicit DataError(std::string problem, std::string place = {})
        : Error(place.empty() ? problem : place + ": " + problem), _problem(std::move(problem)),
          _place(std::move(place)) {}
    DataError(const std::string& expected, const Value& found, std::string place = {});

    /// Whoever reads a member puts its name in front as the error passes by.
    DataError inside(const std::string& member) const {
        return DataError(_problem, _place.empty() ? member : member + "/" + _place);
    }

private:
    std::string _problem, _place;
};
