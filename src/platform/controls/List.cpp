/*
 * Lays out a row or column of records with renderers for only those in view.
 * ScrollContainer::draw() calls arrangeContent(), which brings the known lengths up to date, hands
 * renderers to the visible items and then places them; each change of position asks for this again
 * through onMoved(). Lengths are learnt as items are shown, and an item not yet measured counts
 * with the length of the first one, so places and content length are estimates that improve while
 * scrolling. Renderers move between _used, keyed by item index, and _spare, which holds those that
 * are off the display list.
 */
#include "platform/controls/List.h"

namespace controls {

namespace {

// Touching an edge is not enough for a cell with a length: in a view from 0 to 100, one of length
// 20 at -20 or at 100 is out, while a closed one at 100 is in.
bool isInView(double place, double length, double start, double end) {
    if (length > 0) return place + length > start && place < end;
    return place >= start && place <= end; // a cell that has closed up stays where it is seen to close
}

}

void List::init() {
    ScrollContainer::init();
    addEventListener("addedToStage", this, &List::onAdded); // it had nowhere to show its items before
    addEventListener("removedFromStage", this, &List::onRemovedFromStage);
}

void List::onDispose() {
    ScrollContainer::onDispose();
    // Spare renderers are no children of the list, so they are disposed here one by one.
    for (const ItemRendererPtr& renderer : _spare)
        renderer->dispose();
    _spare.clear();
    _used.clear();
}

void List::setCollection(const ListCollectionPtr& collection) {
    if (collection != _collection) {
        if (_collection) {
            _collection->removeEventListener("added", this, &List::onAdded);
            _collection->removeEventListener("changed", this, &List::onChanged);
        }
        if (collection) {
            collection->addEventListener("added", this, &List::onAdded);
            collection->addEventListener("changed", this, &List::onChanged);
        }
        _collection = collection;
        // Measured lengths belong to the old records. When the same collection is set again they
        // are kept.
        _lengths.clear();
        _firstLength.reset();
    }
    // Runs for the same collection too, which is how a caller has all data committed anew.
    onChanged();
}

void List::onChanged() {
    // Stays raised until the next layout, where updateLengths() takes it down.
    _mustCommit = true;
    invalidate();
}

void List::onRemovedFromStage() {
    // _used is emptied before the first "rendererRemoved" goes out, so listeners no longer find
    // these renderers by index.
    retire(std::exchange(_used, {}));
    refresh();
}

std::vector<ItemRendererPtr> List::renderers() const {
    std::vector<ItemRendererPtr> all;
    for (const auto& [index, renderer] : _used)
        all.push_back(renderer);
    return all;
}

ItemRendererPtr List::rendererAt(int index) const {
    const auto found = _used.find(index);
    return found == _used.end() ? nullptr : found->second;
}

double List::scrollStep() {
    // The first length is measured during layout, so a pending one has to run before it is read.
    validate();
    return _firstLength.value_or(0) + line().gap;
}

void List::scrollToItem(int index, double seconds) {
    if (!isCreated()) { // no item has a length yet
        addEventListener("created", this, [=, this] { scrollToItem(index, seconds); });
        return;
    }
    validate();
    const Line direction = line();
    // Taking off the place of item 0 removes the leading padding. With lengths of 50 and a gap of
    // 10, item 3 gives 180, whatever the padding. Items not measured yet enter with the first
    // length, so a far target can be off when lengths differ.
    const double place = placeOf(index, direction) - placeOf(0, direction);
    Point wanted{position(HORIZONTAL), position(VERTICAL)};
    (direction.axis == HORIZONTAL ? wanted.x : wanted.y) = place;
    scrollTo(wanted, seconds);
}

List::Line List::line() const {
    const auto read = [](const auto& layout, Axis axis, Axis across) -> Line {
        return {axis,
                across,
                layout.gap,
                layout.paddingBefore(axis),
                layout.paddingBehind(axis),
                layout.paddingBefore(across),
                layout.paddingBehind(across),
                layout.align(axis),
                layout.align(across)};
    };
    if (const auto* row = std::get_if<HorizontalLayout>(&layout())) return read(*row, HORIZONTAL, VERTICAL);
    if (const auto* column = std::get_if<VerticalLayout>(&layout()))
        return read(*column, VERTICAL, HORIZONTAL);
    // Any other layout has no single axis to scroll along, so it is refused.
    throw Error("A list is a row or a column");
}

double List::lengthOf(int index) const {
    // A negative index becomes a huge unsigned one and so also counts as not measured.
    const auto seen = static_cast<std::size_t>(index) < _lengths.size() ? _lengths[index] : std::nullopt;
    return seen.value_or(_firstLength.value_or(0));
}

double List::placeOf(int index, const Line& line) const {
    // An index of numItems() is allowed and gives the end of the last item plus one gap.
    double place = line.before;
    for (int i = 0; i < index; ++i)
        place += lengthOf(i) + line.gap;
    return place;
}

double List::contentLength(const Line& line) const {
    const int items = numItems();
    // The gap after the last item is taken off again. Two items of 50 with a gap of 10 and
    // paddings of 5 give 125 - 10 + 5 = 120.
    return placeOf(items, line) - (items > 0 ? line.gap : 0) + line.behind;
}

double List::viewLength(const Line& line) const {
    const auto& length = line.axis == HORIZONTAL ? explicitWidth() : explicitHeight();
    return length.value_or(std::numeric_limits<double>::infinity());
}

std::optional<Extent> List::arrangeContent() {
    // Off the stage the extent stays unknown, so the scroll position is kept without being
    // limited.
    if (!isOnStage()) return std::nullopt;
    const ScopedFlag arranging(_isArranging);
    const Line direction = line();
    // Must come before any measuring, since measure() writes by index. Known lengths survive; new
    // entries start out empty.
    _lengths.resize(numItems());
    updateLengths(direction);
    showItems(direction);
    placeItems(direction);

    Extent extent;
    double widest = 0;
    // Only renderers in use are asked, so the extent across the list can change while it scrolls.
    for (const auto& [index, renderer] : _used)
        widest = std::max(widest, Box(*renderer).size(direction.across));
    // Summed up after showItems(), because that may have measured new items.
    extent[direction.axis] = contentLength(direction);
    extent[direction.across] = widest + direction.beforeAcross + direction.behindAcross;
    return extent;
}

void List::updateLengths(const Line& line) {
    // Taking the flag down at once keeps later layouts, such as those after a scroll, from
    // committing the data again.
    const bool mustCommit = std::exchange(_mustCommit, false);
    for (const auto& [index, renderer] : Renderers(_used)) {
        // The collection may have become shorter; showItems() takes these renderers away
        // afterwards.
        if (index >= numItems()) continue;
        if (mustCommit) renderer->give(shared(this), index, _collection->at(index));
        measure(index, *renderer, line);
    }
    if (_firstLength || numItems() == 0 || position(line.axis) <= 0) return;
    // Opened far from its start, where the first item is not going to be seen.
    const ItemRendererPtr sample = spareRenderer();
    // The sample is measured without becoming a child and then joins the spares, where the next
    // item that needs one picks it up.
    sample->give(shared(this), 0, _collection->at(0));
    measure(0, *sample, line);
    _spare.push_back(sample);
}

void List::showItems(const Line& line) {
    // Beyond an end the items there stay in view, however far the content is pulled.
    const double length = viewLength(line);
    // With content of 500 and a view of 200, a position of 340 is treated as 300. Without a size
    // along the axis the view is endless, so it starts at 0 and holds every item.
    const double start = std::clamp(position(line.axis), 0.0, std::max(0.0, contentLength(line) - length));
    const double end = start + length;
    const int first = firstInView(start, end, line);

    double place = placeOf(first, line);
    int last = first; // as far as it is known before new items are measured
    for (double at = place; last < numItems() && isInView(at, lengthOf(last), start, end); ++last)
        at += lengthOf(last) + line.gap;
    Renderers free;
    // Goes through a copy, because extracting an entry from the map being iterated would
    // invalidate the iterator.
    for (const auto& [index, renderer] : Renderers(_used))
        if (index < first || index >= last) free.insert(_used.extract(index));

    int next = first;
    // showItem() may replace an estimate by a real length before place moves on, so this loop can
    // stop before or after last. If items were taken for 50 but turn out to be 100, only about
    // half as many are needed.
    for (; next < numItems() && isInView(place, lengthOf(next), start, end); ++next) {
        showItem(next, line, free);
        place += lengthOf(next) + line.gap;
    }
    // Items that the longer lengths have pushed out of view give up their renderers as well.
    while (!_used.empty() && _used.rbegin()->first >= next)
        free.insert(_used.extract(std::prev(_used.end())));
    // Only what no item could use leaves the display list, which keeps scrolling from removing and
    // adding children all the time.
    retire(std::move(free));
}

int List::firstInView(double start, double end, const Line& line) const {
    double place = line.before;
    for (int i = 0; i < numItems(); ++i) {
        if (isInView(place, lengthOf(i), start, end)) return i;
        place += lengthOf(i) + line.gap;
    }
    return numItems();
}

void List::showItem(int index, const Line& line, Renderers& free) {
    if (_used.contains(index)) return;
    ItemRendererPtr renderer;
    const auto same = free.find(index);
    // Has to be read before a renderer is extracted, which may leave the map empty.
    const bool isNew = free.empty();
    // An item freed on an estimate and needed after all gets its own renderer back, with its data
    // still in place.
    if (same != free.end()) {
        renderer = free.extract(same).mapped();
    } else {
        renderer = isNew ? spareRenderer() : free.extract(free.begin()).mapped();
        // A factory may return null; the item then has no renderer and keeps its estimated length.
        if (!renderer) return;
        // A renderer from free is still a child, so only a new one is added.
        if (isNew) addChild(renderer);
        renderer->give(shared(this), index, _collection->at(index));
    }
    // Entered before the event, so that a listener finds the renderer through rendererAt().
    _used[index] = renderer;
    if (isNew) dispatchEvent("rendererAdded", false, renderer);
    // Measured last, so that changes made by a listener count in the length.
    measure(index, *renderer, line);
}

ItemRendererPtr List::spareRenderer() {
    if (_spare.empty()) return _createRenderer ? _createRenderer() : make<ItemRenderer>();
    const ItemRendererPtr renderer = _spare.back();
    _spare.pop_back();
    return renderer;
}

// Takes the map by value, so listeners can't disturb the iteration.
void List::retire(Renderers renderers) {
    for (const auto& [index, renderer] : renderers) {
        removeChild(renderer);
        _spare.push_back(renderer);
        dispatchEvent("rendererRemoved", false, renderer);
    }
}

void List::measure(int index, ItemRenderer& renderer, const Line& line) {
    Box box(renderer);
    const auto& room = line.across == HORIZONTAL ? explicitWidth() : explicitHeight();
    // The size across is set before the length is read, as the length may depend on it. A room of
    // 300 with paddings of 10 leaves 280.
    if (room && line.alignAcross == Align::JUSTIFY)
        box.setSize(line.across, *room - line.beforeAcross - line.behindAcross);
    _lengths[index] = box.size(line.axis);
    // Set once per collection: if item 0 changes its length later, the estimate for unseen items
    // stays and their places don't jump.
    if (index == 0 && !_firstLength) _firstLength = _lengths[0];
}

void List::placeItems(const Line& line) {
    const double rest = std::max(0.0, viewLength(line) - contentLength(line));
    // Only content shorter than the view is shifted: 200 in a view of 300 moves by 50 at a share
    // of 0.5. An endless view leaves an infinite rest, which must not reach the places.
    const double shift = std::isfinite(rest) ? rest * shareOf(line.align) : 0;
    const auto& room = line.across == HORIZONTAL ? explicitWidth() : explicitHeight();
    // Index 0 belongs to the background skin where there is one.
    std::size_t depth = backgroundSkin() ? 1 : 0;
    for (const auto& [index, renderer] : _used) {
        Box box(*renderer);
        // Without a given size across, each item counts as its own room and so starts right behind
        // the padding.
        const double inner = room ? *room - line.beforeAcross - line.behindAcross : box.size(line.across);
        box.setPlace(line.axis, placeOf(index, line) + shift);
        box.setPlace(line.across,
                     line.beforeAcross + (inner - box.size(line.across)) * shareOf(line.alignAcross));
        place(box);
        if (childAt(depth) != renderer)
            setChildIndex(renderer, depth); // overlapping cells lie in their order
        ++depth;
    }
}

}
