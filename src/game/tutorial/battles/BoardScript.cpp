/*
 * Holds the fixed boards and refills of two taught battles, so that the gems that fall are known
 * beforehand. A script joins a table of gem letters, a starting layout written as rows of letters,
 * and refills grouped by step, where the last entry of each step carries true. Rules tie a step to
 * a column, a row or a special gem. The parts depend on each other: a changed letter in a layout
 * or refill alters which matches the later steps can find.
 */
#include "game/tutorial/battles/BoardScript.h"

#include <algorithm>

namespace {

constexpr int ANY = BoardScript::ANY;

// Fixes the column and leaves the row open: column(3) is {3, ANY}. Refills that need an exact
// place write both numbers, column first, as in {4, 0}.
constexpr Cell column(int x) {
    return {x, ANY};
}
// The counterpart, with the column left open: row(2) is {ANY, 2}.
constexpr Cell row(int y) {
    return {ANY, y};
}

}

// Turns a script's letter into the gem's name by a search from the front of the table. The letter
// must have an entry there, since the result is read without a test for the end. Case matters: in
// STARSHIP, 'f' gives "disparo_debil" and 'F' gives "disparo_fuerte".
std::string BoardScript::label(char gem) const {
    return std::ranges::find(gems, gem, &std::pair<char, const char*>::first)->second;
}

/// The player's four swaps make a row of three, a line gem, a special gem, and use both. The rival's make
/// whatever stands ready for it.
const BoardScript BoardScript::STARSHIP{
    .gems = {{'o', "orange"},
             {'p', "purple"},
             {'b', "blue"},
             {'y', "yellow"},
             {'s', "escudo"},
             {'f', "disparo_debil"},
             {'F', "disparo_fuerte"}},
    .layout = {"FbFpssFo", //
               "ospfFfbs", //
               "FsobopfF", //
               "pbFFbFop", //
               "FfosopFo", //
               "sppfbobs", //
               "bFsFpsFo"},
    .refills =
        {{1, column(2), 'F'}, {1, column(3), 'b'},       {1, column(4), 's', true},

         {2, row(0), 'p'},    {2, row(1), 'o'},          {2, row(2), 'f', true},

         {3, column(3), 'y'}, {3, column(4), 'f'},       {3, column(5), 'y'},       {3, column(6), 'b', true},

         {4, column(2), 'o'}, {4, column(3), 'y'},       {4, column(4), 'f', true},

         {5, column(0), 'b'}, {5, column(1), 'y'},       {5, column(2), 'b'},       {5, column(3), 'f'},
         {5, {4, 0}, 's'},    {5, {4, 1}, 's'},          {5, {4, 2}, 'f'},          {5, column(5), 'y'},
         {5, column(6), 'f'}, {5, column(7), 'F', true},

         {6, column(0), 'y'}, {6, column(1), 'p'},       {6, column(2), 'o', true},

         {7, row(0), 'F'},    {7, row(1), 'o'},          {7, row(2), 'f'},          {7, row(3), 'o', true},

         {8, column(0), 'b'}, {8, {2, 0}, 'b'},          {8, {2, 1}, 'o'},          {8, {2, 2}, 'p'},
         {8, {4, 0}, 'p'},    {8, {4, 1}, 'o'},          {8, {4, 2}, 'p'},          {8, column(6), 'F'},
         {8, {7, 0}, 'b'},    {8, {7, 1}, 'o'},          {8, {7, 2}, 'F', true}},
    .rules = {{.step = 3, .column = 5}, {.step = 7, .row = 2}, {.step = 8, .withSpecial = 'o'}},
};

/// Five swaps of the player: a bad colour, a good one, four at once, one that is switched off, and the last.
const BoardScript BoardScript::DIPLOMACY{
    .gems = {{'o', "orange"}, {'p', "purple"}, {'b', "blue"}, {'y', "yellow"}, {'w', "white"}, {'r', "red"}},
    .layout = {"ywybooyr", //
               "robpypwo", //
               "porwrbpw", //
               "bwyywyrb", //
               "pprorbyr", //
               "rbbpwrbp"},
    .refills = {{1, column(2), 'y'},
                {1, column(3), 'w'},
                {1, column(4), 'y', true},

                {2, row(0), 'b'},
                {2, row(1), 'r'},
                {2, row(2), 'p', true},

                {3, column(3), 'y'},
                {3, column(4), 'p'},
                {3, column(5), 'y'},
                {3, column(6), 'y', true},

                {4, column(1), 'p'},
                {4, column(2), 'p'},
                {4, column(3), 'y', true},

                {5, column(1), 'b'},
                {5, column(2), 'b'},
                {5, column(3), 'p', true}},
    .rules = {{.step = 3, .column = 5}},
};
