#pragma once

#include "platform/lattice/Sprite.h"

/// The pages' names. That of the current page stands in the middle, and its neighbours look in from both
/// sides.
class SubsContainer : public lattice::Sprite {
public:
    SubsContainer(std::vector<std::string> subtitles, double stageWidth)
        : _subtitles(std::move(subtitles)), _stageWidth(stageWidth) {}

    /// The pages' own position, in pixels.
    void onScrollChanged(double horizontalScrollPosition);

protected:
    void init() override;

private:
    /// The x of a page's name while no scroll runs. Pages are counted from the current one: −1 is to its
    /// left.
    double restingPlace(lattice::DisplayObject& text, int page) const;

    std::vector<std::string> _subtitles;
    double _stageWidth;
    std::vector<lattice::DisplayObjectPtr> _texts;
};
