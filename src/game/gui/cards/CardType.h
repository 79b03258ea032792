#pragma once

/// What a display type of the unit cards shows, and where.
struct CardType {
    enum Size { SMALL, FULL };
    enum Ground { BLUE, WAITING, RED, LOST };
    enum Level { NO_LEVEL, SHORT_LEVEL, LONG_LEVEL }; // "Lv 7" or "Level 7"
    enum Name { NO_NAME, SHORT_NAME, FULL_NAME, TITLE };
    enum Part : unsigned {
        PORTRAIT = 1 << 0,
        CORNERS = 1 << 1,
        POWERS = 1 << 2,
        MIRRORED = 1 << 3, // the strongest power comes last
        LEVEL_UP = 1 << 4, // an arrow while the player can pay for the next level
        GENERATION = 1 << 5,
        COUNTDOWN = 1 << 6, // with a button that recruits
        BLINKING = 1 << 7,
        BUY = 1 << 8,
        FREE = 1 << 9,
        FREE_PLACE = 1 << 10,
        CLOSED_PLACE = 1 << 11,
        LOCKED = 1 << 12,
        DAMAGED = 1 << 13,
        GEMS_ABOARD = 1 << 14,
        COUNTERS = 1 << 15, // a ship's crew and weapons
        TOUCH_AREA = 1 << 16,
        DELETE = 1 << 17,
        POWERFUL = 1 << 18,
        PARTICLES = 1 << 19,
    };

    Size card;  // the room in a list
    Size frame; // the card itself; without stars and name
    Ground ground;
    Level level;
    Name name; // all but titles have the stars above them
    unsigned parts;

    // Where the frame is not at the card's corner
    double left = 0;
    bool isInset = false; // in the middle of a larger card

    bool has(Part part) const { return parts & part; }
    bool hasStars() const { return name == SHORT_NAME || name == FULL_NAME; }

    static const CardType& of(int type);
};
