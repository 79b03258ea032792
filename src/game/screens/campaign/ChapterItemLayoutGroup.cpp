/*
 * Draws one chapter of the map: its circle with the number, icon, name and rewards, and the lines
 * and arrows that lead to its neighbours. init() builds the pictures once; show() then only
 * switches, places and colours them for the given cell, so the same object can serve one chapter
 * after another. Lines and arrows sit in the separate sprite _paths, which the row adds to itself,
 * so they are measured from the row and not from the chapter.
 */
#include "game/screens/campaign/ChapterItemLayoutGroup.h"

#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/inTwoLines.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

#include <numbers>

using lattice::ALPHA, lattice::SCALE;
using Map = ChapterMap;

namespace {

constexpr double LEFT_X = 35;
constexpr double CIRCLE_BOX = 118, CIRCLE_MIDDLE = CIRCLE_BOX / 2;
constexpr double TEXT_X = CIRCLE_MIDDLE + 93, TEXT_WIDTH = 158, RIGHT_MARGIN = 13;
constexpr int MAX_PROGRESS_REWARDS = 5;
constexpr double REWARD_SIZE = 24;

/// Where a line lies in the row.
struct Place {
    double x, y, width, height;
    bool isInColumn = true; // else from the left edge, whatever the column
};
constexpr Place LINES[] = {
    {89, -41, 10, 61},        // UP
    {89, 98, 10, 61},         // DOWN
    {-71, 55, 127, 10},       // SIDE
    {-71, 65, 10, 94},        // SIDE_DOWN
    {-71, -41, 10, 96},       // SIDE_UP
    {89, 55, 287, 10, false}, // OUTER_SIDE
    {89, 65, 10, 94, false},  // OUTER_DOWN
    {89, -41, 10, 96, false}, // OUTER_UP
    {89, -51, 160, 10},       // ABOVE_RIGHT
    {89, -51, 320, 10},       // ABOVE_RIGHT_TWO
    {99, 149, 160, 10},       // BELOW_RIGHT
    {99, 149, 320, 10},       // BELOW_RIGHT_TWO
};
// Checks the number only. The order has to follow ChapterMap::Line as well, because links pick
// their lines by index.
static_assert(std::size(LINES) == Map::NUM_LINES);

// In the order of ChapterMap::State, which showState() compares with the index.
constexpr const char* CIRCLES[] = {"circle_empty", "circle_full_animation", "circle_full",
                                   "circle_full_completed"};
constexpr const char* ICONS[] = {"icon_gamecharacter", "icon_gameships", "icon_gamediplomacy"};

lattice::ImagePtr image(std::string_view texture) {
    return make<lattice::Image>(VXAssetsManager::getTextureFromGui(texture));
}

KXGETextFieldPtr createName() {
    constexpr double LEADING = -9;
    const auto name = KXGETextManager::getTextfield("exo_medium_23_white", "left", "center", LEADING);
    name->setAutoSize("bothDirections");
    return name;
}

/// In one line or in two, whichever is larger, but no larger than the cell asks for.
double fitName(const KXGETextFieldPtr& field, const Map::Cell& cell) {
    constexpr double TEXT_HEIGHT = 40;
    // What is left between the start of the text and the right margin of the stage; the further
    // right the column, the less it is.
    const double edge = Constants::STAGE_WIDTH_DEFAULT - RIGHT_MARGIN - LEFT_X -
                        ChapterMap::COLUMN_WIDTH * cell.column - TEXT_X;
    const auto write = [&](const std::string& text) {
        // Back to 1 before measuring, as the field's width and height follow its scale.
        field->setScale(1);
        field->setText(text);
        field->setScale(std::min(
            {cell.nameScale, std::min(TEXT_WIDTH, edge) / field->width(), TEXT_HEIGHT / field->height()}));
        return field->scaleX();
    };
    const std::string& name = cell.chapter->name;
    // The field keeps what was written last, so two lines are written again if they win. A name of
    // 316 by 29 in one line gets 158 / 316 = 0.5; as 160 by 50 in two lines it gets 40 / 50 = 0.8
    // and stays in two, if nameScale and the edge allow as much.
    const double inTwo = write(inTwoLines(name)), inOne = write(name);
    return inTwo > inOne ? write(inTwoLines(name)) : inOne;
}

}

void ChapterItemLayoutGroup::init() {
    Sprite::init();
    setX(LEFT_X + ChapterMap::COLUMN_WIDTH * _position);
    _paths->setTouchable(false);
    drawLines();
    drawArrows();
    drawPlate();
    drawCircle();
    make<lattice::Tap>(shared(this), [this] { onMissionSelected(); });
}

void ChapterItemLayoutGroup::drawLines() {
    constexpr double LINE_ALPHA = 0.3;
    for (const Place& place : LINES) {
        const auto line = make<lattice::Quad>(place.width, place.height, 0xFFFFFF, LINE_ALPHA);
        line->setPosition(place.x + (place.isInColumn ? ChapterMap::COLUMN_WIDTH * _position : 0), place.y);
        _paths->addChild(line);
        _lines.push_back(line);
    }
}

/// Light runs through each sign in its direction.
void ChapterItemLayoutGroup::drawArrows() {
    constexpr double TURNS[] = {0, 0.25, -0.25}; // by type: up, right, left
    constexpr int NUM_SIGNS = 3;
    constexpr double GAP = 15, FADE = 0.3, STEP = 0.2, PAUSE = 1;
    for (const double turns : TURNS) {
        const auto arrow = make<lattice::Sprite>();
        const auto blinking = make<tween::Timeline>();
        blinking->setOwner(this);
        blinking->runs = 0;
        blinking->runDelay = PAUSE;
        for (int i = 0; i < NUM_SIGNS; ++i) {
            const auto sign = image("arrow_single_map");
            // The lowest sign, at 30, lights first; those at 15 and 0 follow 0.2 later each. A
            // sign takes 0.3 to light and 0.3 to fade, so one run lasts 0.4 + 0.6 = 1 before the
            // pause.
            sign->setY(GAP * (NUM_SIGNS - 1 - i));
            sign->setAlpha(0);
            arrow->addChild(sign);
            blinking->add(tween::to(sign, FADE, {{ALPHA, 1}}, {.ease = "linear"}), STEP * i);
            blinking->add(tween::to(sign, FADE, {{ALPHA, 0}}, {.ease = "linear"}), STEP * i + FADE);
        }
        // Done after the signs are added, since their extent gives the middle. A turned arrow is
        // therefore placed by its middle and the upright one by its top left corner, which matters
        // for the places set in ChapterMap::pointTo().
        if (turns != 0) arrow->centerPivot();
        arrow->setRotation(turns * 2 * std::numbers::pi);
        _paths->addChild(arrow);
        _arrows.push_back(arrow);
    }
}

void ChapterItemLayoutGroup::drawPlate() {
    const auto plate = image("shadow");
    plate->setPosition(CIRCLE_MIDDLE, CIRCLE_MIDDLE - plate->height() / 2);
    addChild(plate);
    _icon = make<lattice::Image>(nullptr);
    addChild(_icon);
    _name = createName();
    addChild(_name);
    for (int i = 0; i < MAX_PROGRESS_REWARDS; ++i) {
        const auto reward = make<lattice::Image>(nullptr);
        reward->setX(TEXT_X + REWARD_SIZE * i);
        addChild(reward);
        _rewards.push_back(reward);
    }
}

void ChapterItemLayoutGroup::drawCircle() {
    _glow = addCentered("elipse_blue", 96);
    _pulse = addCentered("elipse_animation", 93);
    _pulse->centerPivotInPlace();
    _pulse->setAlpha(0);
    _pulse->setScale(0.4);
    const auto pulsing = make<tween::Timeline>();
    pulsing->setOwner(this);
    pulsing->runs = 0;
    pulsing->runDelay = 0.4;
    // Each run has to start small again, as the one before ended at 1.2. The alpha needs no reset:
    // it is back at 0 after 2 seconds.
    pulsing->set(_pulse, {{SCALE, 0.4}}, 0);
    pulsing->add(tween::to(_pulse, 1, {{ALPHA, 1}}, {.ease = "linear"}), 0);
    pulsing->add(tween::to(_pulse, 2, {{SCALE, 1.2}}, {.ease = "cubicOut"}), 0);
    pulsing->add(tween::to(_pulse, 1, {{ALPHA, 0}}, {.ease = "linear"}), 1);

    for (const char* texture : CIRCLES) {
        // The height of 0 does not last: once the pivot is in the middle the place is set again,
        // so that the NEW circle swells around its own middle.
        const auto circle = addCentered(texture, 0);
        circle->centerPivot();
        circle->setPosition(CIRCLE_MIDDLE, CIRCLE_MIDDLE);
        _circles.push_back(circle);
    }
    tween::to(_circles[int(Map::State::NEW)], 1.2, {{SCALE, 1.1}}, {.runs = 0, .alternate = true});
    _number = KXGETextManager::getTextfield("dosis_semibold_48_blue_dark", "center", "center");
    _number->setSize(CIRCLE_BOX, CIRCLE_BOX);
    addChild(_number);
}

lattice::ImagePtr ChapterItemLayoutGroup::addCentered(const char* texture, double y) {
    const auto picture = image(texture);
    picture->setPosition(CIRCLE_MIDDLE - picture->width() / 2, y);
    addChild(picture);
    return picture;
}

void ChapterItemLayoutGroup::show(Map::CellPtr cell) {
    // Set first, because showState(), showPaths() and showName() read it. _paths is no child of
    // this sprite, so it has to be hidden on its own.
    _cell = std::move(cell);
    setVisible(_cell != nullptr);
    _paths->setVisible(_cell != nullptr);
    if (!_cell) return;
    showState();
    showPaths();
    const ChapterTemplate& chapter = *_cell->chapter;
    _number->setText(toText(chapter.order));
    // A type outside 0 to 2 takes the nearest icon, so 5 shows the last one.
    _icon->setTexture(VXAssetsManager::getTextureFromGui(ICONS[std::clamp(chapter.type, 0, 2)]));
    // The right edge of the icon stays at 152 - 2 = 150, whatever its width: one 30 wide lies at
    // 120.
    _icon->setPosition(TEXT_X - 2 - _icon->width(), CIRCLE_MIDDLE - _icon->height() / 2);

    showName(chapter);
}

double ChapterItemLayoutGroup::largestNameScale(const Map::Cell& cell) {
    return fitName(createName(), cell);
}

/// With its rewards below it. Two lines and rewards come closer to each other than to the plate's edges.
void ChapterItemLayoutGroup::showName(const ChapterTemplate& chapter) {
    constexpr double ROOM = 61;
    fitName(_name, *_cell);
    // A name 40 high with rewards would need 64 and gets 61: the name lies from 28.5 to 68.5 and
    // the rewards from 65.5 to 89.5, so they overlap by 3. A name 29 high needs only 53, and
    // nothing overlaps.
    const double height = std::min(ROOM, _name->height() + (chapter.numRewards() > 0 ? REWARD_SIZE : 0));
    _name->setPosition(TEXT_X, CIRCLE_MIDDLE - height / 2);
    for (int i = 0; i < MAX_PROGRESS_REWARDS; ++i) {
        _rewards[i]->setY(CIRCLE_MIDDLE + height / 2 - REWARD_SIZE);
        _rewards[i]->setVisible(i < chapter.numRewards());
        _rewards[i]->setTexture(
            VXAssetsManager::getTextureFromGui(i < _cell->rewardsEarned ? "point_completed" : "point"));
    }
}

void ChapterItemLayoutGroup::showState() {
    const Map::State state = _cell->state;
    for (std::size_t i = 0; i < _circles.size(); ++i)
        _circles[i]->setVisible(i == std::size_t(state));
    _number->setVisible(state != Map::State::LOCKED);
    // Pulse and glow exclude each other: a NEW chapter pulses, the others have a still glow.
    _pulse->setVisible(state == Map::State::NEW);
    _glow->setVisible(state != Map::State::NEW);
    _glow->setTexture(
        VXAssetsManager::getTextureFromGui(state == Map::State::COMPLETED ? "elipse_green" : "elipse_blue"));
}

void ChapterItemLayoutGroup::showPaths() {
    // Lines of the chapter shown before may still be visible, so all are cleared before this
    // cell's links switch on theirs.
    for (const auto& line : _lines)
        line->setVisible(false);
    for (const Map::Link& link : _cell->links) {
        _lines[link.line]->setVisible(true);
        _lines[link.line]->setColor(link.isComplete ? 0x00FF00 : 0x22B7DE);
    }
    for (const auto& arrow : _arrows)
        arrow->setVisible(false);
    for (const Map::Arrow& arrow : _cell->arrows) {
        const auto& sign = _arrows[std::size_t(arrow.type)];
        sign->setVisible(true);
        sign->setPosition(arrow.place.x, arrow.place.y);
    }
}

void ChapterItemLayoutGroup::onMissionSelected() {
    // A locked chapter sounds and reports too; only the name of the event differs.
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_LOW);
    dispatchEvent(_cell->state == Map::State::LOCKED ? EVENT_LOCKED_MISSION : EVENT_START_MISSION, true,
                  _cell->chapter);
}
