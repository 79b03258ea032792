/*
 * Gives the text key "ShipFactory" one shared spelling.
 */
#pragma once

struct ModelContainerKeys {
    static constexpr const char* SHIP_FACTORY = "ShipFactory";
};
