#pragma once

#include "platform/core/Dictionary.h"
#include "platform/prism/Animation.h"

/// One stretch of the cards' timeline, and what of a card it moves.
struct CharacterAnimation : prism::FrameRange {
    enum Target { CARD_ITEM, CHARACTER_ITEM, LASER_ITEM }; // a laser moves the figure with its beam

    Target targetItem = CHARACTER_ITEM;
    int blendFrames = 12;   // from the pose before
    int show = 0, hide = 0; // frames between which a laser's beam is seen
};

/// The cards' animations by label, and which one leads from one card to another.
///
/// Cards stand in two rows, at the places 1 to 3. A row of two against one of three stands half a card to the
/// right; a lone card is in the middle and counts as three.
class CharacterAnimationHelper {
public:
    static constexpr auto LASER_PREFIX = "LASER_";
    static constexpr auto IMPACT_CIRCLE_GENERAL_UP = "IMPACT_CIRCLE_GENERAL_UP";
    static constexpr auto IMPACT_CIRCLE_GENERAL_DOWN = "IMPACT_CIRCLE_GENERAL_DOWN";
    static constexpr auto IMPACT_GENERAL_SHAKE = "IMPACT_GENERAL_SHAKE";
    static constexpr auto IMPACT_GENERAL_ROTATION = "IMPACT_GENERAL_ROTATION";
    static constexpr auto ATTACK_FLIP = "ATTACK_FLIP";
    static constexpr auto INTRO = "INTRO";
    static constexpr auto DEATH = "DEATH";
    // Only developers see these
    static constexpr auto IMPACT_GENERAL_DOWN = "IMPACT_GENERAL_DOWN";
    static constexpr auto IMPACT_GENERAL_DOWN_B = "IMPACT_GENERAL_DOWN_B";
    static constexpr auto IMPACT_GENERAL_JUMP = "IMPACT_GENERAL_JUMP";
    static constexpr auto IMPACT_GENERAL_TUMBLE = "IMPACT_GENERAL_TUMBLE";
    static constexpr auto IMPACT_GENERAL = "IMPACT_GENERAL";

    CharacterAnimationHelper(int numUsers, int numRivals);

    const Dictionary<CharacterAnimation>& itemsLabels() const;
    /// Null for an unknown label.
    const CharacterAnimation* getAnimation(std::string_view label) const;
    std::vector<CharacterAnimation> getLaserAnimations() const;

    /// "U2R1" is the player's second card against the rival's first. "UP", which names no animation, for a
    /// card against itself.
    std::string getLabelByMove(const std::string& reference) const;

private:
    double _userOffset = 0, _rivalOffset = 0;
};
