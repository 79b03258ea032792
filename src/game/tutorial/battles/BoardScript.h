#pragma once

#include "kxengine/Cell.h"

#include <string>
#include <string_view>
#include <vector>

/// What a first battle's board deals, so that each lesson finds the gems that it is about. Gems are letters.
struct BoardScript {
    static constexpr int ANY = -1;

    /// A new gem for a cell. The script goes on to its next step with the last gem of each.
    struct Refill {
        int step;
        Cell cell; // ANY column or row
        char gem;
        bool isLast = false;
    };
    /// What the player may swap in a step. Steps without a rule allow every swap.
    struct Rule {
        int step;
        int column = ANY, row = ANY; // both gems stand in it
        char withSpecial = 0;        // a special gem is swapped with one of these only
    };

    std::vector<std::pair<char, const char*>> gems; // their labels
    std::vector<std::string_view> layout;           // the rows, from the top
    std::vector<Refill> refills;
    std::vector<Rule> rules;

    int steps() const { return refills.back().step; }
    std::string label(char gem) const;

    static const BoardScript STARSHIP, DIPLOMACY;
};
