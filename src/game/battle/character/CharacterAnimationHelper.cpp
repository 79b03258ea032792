/*
 * Holds the labelled frame ranges of the cards' timeline and works out which label leads from one
 * card to another. The tables MOVES and OTHERS are merged into one dictionary on first use, which
 * all helpers share. The constructor derives the half-card shifts from the sizes of the rows, and
 * getLabelByMove turns the signed distance between two places into a label. Labels composed there
 * have to match those in MOVES letter by letter, because getAnimation finds them by name.
 */
#include "game/battle/character/CharacterAnimationHelper.h"

#include "platform/core/Core.h"

namespace {

using Animation = CharacterAnimation;

/// An attack that moves the figure itself, and its twin with the laser.
struct Move {
    const char* label;
    int from, to;
    // All four are frames of the same timeline, with show and hide inside the laser's stretch: for
    // COMMON_up it runs from 795 to 848 and the beam is seen from 818 to 824.
    int laserFrom, laserTo, show, hide;
};

// AGROUP rows cross a whole number of places, BGROUP rows a number and a half or just a half,
// rounded up in the label. COMMON rows go straight ahead or along the own row.
constexpr Move MOVES[] = {
    {"COMMON_up", 24, 44, 795, 848, 818, 824},
    {"AGROUP_diagonalLeftUp1", 0, 21, 903, 957, 925, 931},
    {"AGROUP_diagonalLeftUp2", 72, 94, 958, 1011, 979, 985},
    {"AGROUP_diagonalRightUp1", 48, 68, 850, 903, 872, 878},
    {"AGROUP_diagonalRightUp2", 97, 117, 1011, 1064, 1034, 1039},
    {"BGROUP_diagonalLeftUp1", 264, 284, 1226, 1280, 1249, 1253},
    {"BGROUP_diagonalLeftUp2", 288, 309, 1173, 1226, 1196, 1201},
    {"BGROUP_diagonalRightUp1", 216, 236, 1065, 1119, 1088, 1093},
    {"BGROUP_diagonalRightUp2", 240, 261, 1119, 1172, 1142, 1147},
    {"COMMON_down", 336, 356, 1497, 1550, 1518, 1524},
    {"AGROUP_diagonalLeftDown1", 312, 335, 1658, 1712, 1682, 1686},
    {"AGROUP_diagonalLeftDown2", 386, 406, 1712, 1766, 1735, 1739},
    {"AGROUP_diagonalRightDown1", 360, 380, 1550, 1604, 1571, 1576},
    {"AGROUP_diagonalRightDown2", 410, 430, 1605, 1658, 1625, 1631},
    {"BGROUP_diagonalLeftDown1", 435, 455, 1819, 1874, 1844, 1849},
    {"BGROUP_diagonalLeftDown2", 507, 527, 1766, 1819, 1788, 1792},
    {"BGROUP_diagonalRightDown1", 455, 479, 1874, 1927, 1896, 1901},
    {"BGROUP_diagonalRightDown2", 483, 503, 1928, 1981, 1950, 1955},
    {"COMMON_sideLeft1", 121, 141, 1281, 1334, 1302, 1307},
    {"COMMON_sideLeft2", 145, 165, 1335, 1388, 1357, 1361},
    {"COMMON_sideRight1", 168, 188, 1433, 1496, 1465, 1470},
    {"COMMON_sideRight2", 192, 212, 1389, 1433, 1412, 1416},
};

using Helper = CharacterAnimationHelper;
// The inner braces fill name and frames, and what follows fills target and blend frames.
// ATTACK_FLIP spells out the default target only to reach the next field, its 7 blend frames
// instead of 12.
const Animation OTHERS[] = {
    {{Helper::IMPACT_CIRCLE_GENERAL_UP, 570, 583}},
    {{Helper::IMPACT_CIRCLE_GENERAL_DOWN, 583, 596}},
    {{Helper::IMPACT_GENERAL_SHAKE, 656, 672}, Animation::CARD_ITEM},
    {{Helper::IMPACT_GENERAL_ROTATION, 692, 711}, Animation::CARD_ITEM},
    {{Helper::ATTACK_FLIP, 755, 775}, Animation::CHARACTER_ITEM, 7},
    {{Helper::INTRO, 1981, 2000}, Animation::CARD_ITEM},
    {{Helper::DEATH, 628, 653}, Animation::CARD_ITEM},
    {{Helper::IMPACT_GENERAL_DOWN, 712, 732}, Animation::CARD_ITEM},
    {{Helper::IMPACT_GENERAL_DOWN_B, 735, 753}, Animation::CARD_ITEM},
    {{Helper::IMPACT_GENERAL_JUMP, 676, 688}, Animation::CARD_ITEM},
    {{Helper::IMPACT_GENERAL_TUMBLE, 755, 775}},
    {{Helper::IMPACT_GENERAL, 780, 790}},
};

Dictionary<Animation> allAnimations() {
    Dictionary<Animation> animations;
    const auto add = [&](const Animation& animation) { animations.set(animation.name, animation); };
    for (const Move& move : MOVES) {
        add({{move.label, move.from, move.to}});
        // The 0 stands for blendFrames: a laser starts without easing in from the pose before,
        // while its twin above keeps the default of 12.
        add({{std::string(Helper::LASER_PREFIX) + move.label, move.laserFrom, move.laserTo},
             Animation::LASER_ITEM,
             0,
             move.show,
             move.hide});
    }
    for (const Animation& animation : OTHERS)
        add(animation);
    return animations;
}

}

CharacterAnimationHelper::CharacterAnimationHelper(int numUsers, int numRivals) {
    // A shift is needed only when exactly one row has two cards. Two users against three rivals
    // stand at 1.5 and 2.5, while two against two face each other unshifted.
    if (numUsers == 2 && numRivals != 2) _userOffset = 0.5;
    if (numRivals == 2 && numUsers != 2) _rivalOffset = 0.5;
}

const Dictionary<CharacterAnimation>& CharacterAnimationHelper::itemsLabels() const {
    // Built once, by the first call, and kept until the program ends, so the reference and the
    // pointers that getAnimation takes from it stay valid after the helper is gone.
    static const Dictionary<Animation> ANIMATIONS = allAnimations();
    return ANIMATIONS;
}

const CharacterAnimation* CharacterAnimationHelper::getAnimation(std::string_view label) const {
    return itemsLabels().has(label) ? &itemsLabels()[label] : nullptr;
}

std::vector<CharacterAnimation> CharacterAnimationHelper::getLaserAnimations() const {
    std::vector<Animation> lasers;
    for (const auto& [label, animation] : itemsLabels())
        if (animation.targetItem == Animation::LASER_ITEM) lasers.push_back(animation);
    return lasers;
}

std::string CharacterAnimationHelper::getLabelByMove(const std::string& reference) const {
    // Takes the index of a row letter and reads the digit after it, so a reference needs four
    // characters with one digit for each place.
    const auto placeOf = [&](std::size_t letter) {
        return reference[letter + 1] - '0' + (reference[letter] == 'U' ? _userOffset : _rivalOffset);
    };
    // Above 0 the target stands further right. With equal rows "U1R3" gives 2 and so
    // AGROUP_diagonalRightUp2. With two users against three rivals "U1R1" gives 1 - 1.5 = -0.5,
    // which becomes BGROUP_diagonalLeftUp1.
    const double offset = placeOf(2) - placeOf(0);
    const std::string side = offset < 0 ? "Left" : "Right";
    const std::string distance = std::to_string(int(std::ceil(std::abs(offset))));
    // Within one row the shifts cancel out, so the distance is whole: "U1U3" gives
    // COMMON_sideRight2.
    if (reference[0] == reference[2]) return offset == 0 ? "UP" : "COMMON_side" + side + distance;
    const bool isUp = reference[0] == 'U';
    // Has to come before the diagonals, because an offset of 0 would count as "Right" with a
    // distance of 0, a label that MOVES doesn't have.
    if (offset == 0) return isUp ? "COMMON_up" : "COMMON_down";
    const std::string group = offset == std::floor(offset) ? "AGROUP" : "BGROUP";
    return group + "_diagonal" + side + (isUp ? "Up" : "Down") + distance;
}
