#pragma once

#include "platform/controls/ItemRenderer.h"
#include "platform/controls/ListCollection.h"
#include "platform/controls/ScrollContainer.h"

#include <map>

namespace controls {

/// Shows records in a row or a column: HorizontalLayout or VerticalLayout. Renderers exist only for those in
/// view, only while the list is on the stage, and pass from one record to the next as it scrolls. Events with
/// the renderer as data: "rendererAdded", after its first commitData() and before it is drawn;
/// "rendererRemoved".
class List : public ScrollContainer {
public:
    using RendererFactory = std::function<ItemRendererPtr()>;
    explicit List(RendererFactory createRenderer = nullptr, Layout layout = VerticalLayout())
        : ScrollContainer(std::move(layout)), _createRenderer(std::move(createRenderer)) {}

    const ListCollectionPtr& collection() const { return _collection; }
    /// Every renderer commits its data anew, also for the same collection. The scroll position stays.
    void setCollection(const ListCollectionPtr& collection);

    /// Those in use, by index.
    std::vector<ItemRendererPtr> renderers() const;
    /// Null for an item out of view. After a scroll, validate() first.
    ItemRendererPtr rendererAt(int index) const;

    /// From the first item to the second.
    double scrollStep();
    /// Brings an item to where the first one stands at position 0, as far as the content reaches.
    void scrollToItem(int index, double seconds = 0);

protected:
    void init() override;
    void onDispose() override;
    std::optional<Extent> arrangeContent() override;
    void onMoved() override { refresh(); }

private:
    /// The layout's settings along the list and across it.
    struct Line {
        Axis axis = VERTICAL, across = HORIZONTAL;
        double gap = 0, before = 0, behind = 0, beforeAcross = 0, behindAcross = 0;
        Align align = Align::START, alignAcross = Align::START;
    };
    using Renderers = std::map<int, ItemRendererPtr>;

    void onAdded() { invalidate(); }
    void onChanged();
    void onRemovedFromStage();

    int numItems() const { return _collection ? static_cast<int>(_collection->size()) : 0; }
    Line line() const;
    double lengthOf(int index) const;
    double placeOf(int index, const Line& line) const;
    double contentLength(const Line& line) const;
    /// Of the view, or of the whole content where the list has no size along its axis.
    double viewLength(const Line& line) const;

    /// Of the items in use, after new data once more committed.
    void updateLengths(const Line& line);
    /// Gives the renderers to the items in view.
    void showItems(const Line& line);
    int firstInView(double start, double end, const Line& line) const;
    void showItem(int index, const Line& line, Renderers& free);
    ItemRendererPtr spareRenderer();
    void retire(Renderers renderers);
    void measure(int index, ItemRenderer& renderer, const Line& line);
    void placeItems(const Line& line);

    RendererFactory _createRenderer;
    ListCollectionPtr _collection;
    Renderers _used;
    std::vector<ItemRendererPtr> _spare;
    std::vector<std::optional<double>> _lengths; // of the items seen so far
    std::optional<double> _firstLength;          // counts for those not seen yet
    bool _mustCommit = false;
};

}
