#pragma once

#include <string>

/// What a unit does with the gems of one type.
struct KXGEGemDamageVO {
    std::string id; // the gem's label
    double damage = 0;
    double damageInShip = 0; // what it adds to the ship it serves on
};
