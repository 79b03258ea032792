/*
 * Cuts the space into upright bands that follow the diagonal between the two ships, and shows
 * pictures through them. The slope is approximated by steps 16 high, whose edges are taken from
 * the slope's line at the middle of each band. The bands of the two halves meet without gap or
 * overlap, as both use the same edges. Room above the scene raises the top of the slope but leaves
 * its lower end in place.
 */
#include "game/battle/starship/SpaceScene.h"

#include "game/battle/starship/BandedImage.h"
#include "platform/lattice/RenderTexture.h"

namespace {

// The divider's path: level, down the slope, level, down the step, level
constexpr double LEFT_Y = 18, RIGHT_Y = 460;
constexpr Point SLOPE_TOP{221, LEFT_Y}, SLOPE_END{430.5, 447}, STEP_TOP{578, 447};
constexpr double STEP_MIDDLE = 585;
constexpr double BAND_HEIGHT = 16; // the steps between them stay below the divider

/// Visits bands of the slope with the place where it crosses their middle.
template <class Visit>
void forEachBand(double from, double to, double roomAbove, Visit visit) {
    // How far the slope moves sideways for each unit down: 209.5 / 429, about 0.49, without room
    // above, and less with it.
    const double lean = (SLOPE_END.x - SLOPE_TOP.x) / (SLOPE_END.y - SLOPE_TOP.y + roomAbove);
    for (double y = from, next = y; y < to; y = next) {
        // The last band is cut short, so that it doesn't reach past the end.
        next = std::min(y + BAND_HEIGHT, to);
        // Without room above, the first band of a half runs from 18 to 34; at its middle, 26, the
        // slope is at 225.
        visit(y, next - y, std::round(SLOPE_END.x - (SLOPE_END.y - (y + next) / 2) * lean));
    }
}

}

std::vector<Rectangle> SpaceScene::bandsOfHalf(bool isHero) const {
    const double above = roomAbove();
    // The part that a half has to itself over the full width: below the divider for the player,
    // above it for the rival.
    std::vector<Rectangle> bands{isHero ? Rectangle{0, RIGHT_Y, SPACE_WIDTH, SPACE_HEIGHT - RIGHT_Y}
                                        : Rectangle{0, -above, SPACE_WIDTH, LEFT_Y}};
    const auto add = [&](double y, double height, double x) {
        bands.push_back(isHero ? Rectangle{0, y, x, height} : Rectangle{x, y, SPACE_WIDTH - x, height});
    };
    forEachBand(LEFT_Y - above, SLOPE_END.y, above, add);
    add(STEP_TOP.y, RIGHT_Y - STEP_TOP.y, STEP_MIDDLE);
    return bands;
}

std::vector<Rectangle> SpaceScene::bandsOfDivide() const {
    constexpr double REACH = 28; // of its light, to both sides
    const Rectangle left{0, -roomAbove(), 250, 40}, right{390, 424, 250, 60};
    std::vector<Rectangle> bands{left, right};
    // The two boxes hold the level ends of the divide, so the strips, 56 wide, are needed only
    // from the bottom of the left one to the top of the right one.
    forEachBand(left.bottom(), right.y, roomAbove(), [&](double y, double height, double x) {
        bands.push_back({x - REACH, y, 2 * REACH, height});
    });
    return bands;
}

lattice::ImagePtr SpaceScene::addPicture(lattice::Sprite& parent, const char* name,
                                         std::vector<Rectangle> bands) const {
    // The parent is a throwaway: this picture only serves as the source for the texture.
    const auto stretched = addPicture(*make<lattice::Sprite>(), name);
    const auto whole = make<lattice::RenderTexture>(SPACE_WIDTH, SPACE_HEIGHT + roomAbove());
    // The source is held for later redraws, the texture only by a plain pointer, since it stores
    // this function itself.
    const auto draw = [stretched, whole = whole.get()] { whole->draw(*stretched); };
    draw();
    whole->setRestore(draw);
    const auto picture = make<BandedImage>(whole, std::move(bands));
    picture->setY(-roomAbove());
    parent.addChild(picture);
    return picture;
}
