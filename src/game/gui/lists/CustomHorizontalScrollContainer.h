#pragma once

#include "platform/controls/ScrollContainer.h"
#include "platform/lattice/Button.h"

/// Pages as wide as the stage, side by side. The player swipes them or turns them with two arrows.
class CustomHorizontalScrollContainer : public lattice::Sprite {
public:
    static constexpr auto SCROLL_START_EVENT = "scrollStartEvent";
    static constexpr auto SCROLL_CHANGED_EVENT = "scrollChangedEvent";
    static constexpr auto SCROLL_COMPLETE_EVENT = "scrollCompleteEvent"; // it may come more than once

    /// Pages draw themselves as if each had the stage for itself.
    CustomHorizontalScrollContainer(std::vector<lattice::DisplayObjectPtr> listViews, int firstPage)
        : _listViews(std::move(listViews)), _firstPage(firstPage) {}

    /// 0 seconds jumps.
    void changeScroll(int index, double duration = 1);
    /// The page in view, or the one that is being reached.
    int indexScroll() const { return _scrollContainer->pageIndex(); }
    double horizontalScrollPosition() const { return _scrollContainer->horizontalScrollPosition(); }

    // For entry animations
    const lattice::SpritePtr& arrowsContainer() const { return _arrowsContainer; }
    const std::shared_ptr<controls::ScrollContainer>& scrollContainer() const { return _scrollContainer; }

protected:
    void init() override;

private:
    void addPages();
    std::shared_ptr<lattice::Button> addArrow(const std::string& texture, double x, int step);
    void updateArrows(double seconds);
    void onScroll();
    int lastPage() const { return static_cast<int>(_listViews.size()) - 1; }

    std::vector<lattice::DisplayObjectPtr> _listViews;
    int _firstPage;
    int _pageOfArrows = 0; // for which they stand
    std::shared_ptr<controls::ScrollContainer> _scrollContainer =
        make<controls::ScrollContainer>(controls::HorizontalLayout());
    lattice::SpritePtr _arrowsContainer = make<lattice::Sprite>();
    std::shared_ptr<lattice::Button> _left, _right;
};
