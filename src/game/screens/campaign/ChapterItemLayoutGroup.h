#pragma once

#include "engine/text/KXGETextField.h"
#include "game/screens/campaign/ChapterMap.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Sprite.h"

/// A place for a chapter in one column of the map. All that it may show is built once.
/// Events, which bubble, with the chapter: "act_start_mission", or "act_locked_mission" for a locked one.
class ChapterItemLayoutGroup : public lattice::Sprite {
public:
    static constexpr auto EVENT_START_MISSION = "act_start_mission";
    static constexpr auto EVENT_LOCKED_MISSION = "act_locked_mission";

    explicit ChapterItemLayoutGroup(int position) : _position(position) {}

    /// At which the cell's name fits into its place.
    static double largestNameScale(const ChapterMap::Cell& cell);

    /// Null hides everything.
    void show(ChapterMap::CellPtr cell);
    /// Links and arrows, to lie below all chapters of the row.
    const lattice::SpritePtr& paths() const { return _paths; }

protected:
    void init() override;

private:
    using Images = std::vector<lattice::ImagePtr>;

    void drawLines();
    void drawArrows();
    void drawPlate();
    void drawCircle();
    lattice::ImagePtr addCentered(const char* texture, double y);
    void showName(const ChapterTemplate& chapter);
    void showState();
    void showPaths();
    void onMissionSelected();

    int _position;
    ChapterMap::CellPtr _cell;
    lattice::SpritePtr _paths = make<lattice::Sprite>();
    std::vector<std::shared_ptr<lattice::Quad>> _lines; // by ChapterMap::Line
    std::vector<lattice::SpritePtr> _arrows;            // by ChapterMap::ArrowType
    lattice::ImagePtr _glow, _pulse;
    Images _circles; // by ChapterMap::State
    KXGETextFieldPtr _number, _name;
    lattice::ImagePtr _icon;
    Images _rewards;
};
