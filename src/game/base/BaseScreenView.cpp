/*
 * Gives a screen its common frame: a title, fades, bands for widgets and shortcuts that add text,
 * pictures and buttons. The bands sit in a container that init() puts on the view, and each is
 * made when first asked for. Waiting has two separate means: a count of open requests locks the
 * screen and may bring up a spinner, while setChanging() stops this view's touches and rests its
 * buttons.
 */
#include "game/base/BaseScreenView.h"

#include "animations/shortcuts.h"
#include "game/base/Prism3DManager.h"
#include "game/catalogue/Constants.h"
#include "game/gui/text/textIn.h"
#include "game/gui/widgets/LoadingView.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double ENTER_SECONDS = 0.5, EXIT_SECONDS = 0.25;
constexpr double LOCK_SCREEN_LOADING_DELAY = 0.8; // seconds
constexpr double LOADING_SIZE = 135;
constexpr double TITLE_COMPONENT_Y = 90;
constexpr double SCROLL_SECONDS = 0.3;

// Goes down through nested sprites, but not into a button's own children. The pointers are weak,
// so the list keeps no button alive that the screen removes meanwhile.
std::vector<std::weak_ptr<SkinButton>> buttonsIn(const lattice::Sprite& holder) {
    std::vector<std::weak_ptr<SkinButton>> all;
    for (const auto& child : holder.children()) {
        if (const auto button = std::dynamic_pointer_cast<SkinButton>(child))
            all.push_back(button);
        else if (const auto sprite = std::dynamic_pointer_cast<lattice::Sprite>(child))
            std::ranges::copy(buttonsIn(*sprite), std::back_inserter(all));
    }
    return all;
}

}

void BaseScreenView::init() {
    BaseScreenPopups::init();
    _assetManager->numConnections = 4;
    _timelineManager->numConnections = 3;
    _floatingContainer->setSize(Constants::STAGE_WIDTH_DEFAULT, Constants::STAGE_HEIGHT_DEFAULT);
    addChild(_floatingContainer);
}

void BaseScreenView::loadAssets(Callback<> success, Callback<> error) {
    Prism3DManager::instance().setFrameRate(Constants::LOADING_SCREEN_FRAME_RATE);
    // Wraps either outcome, so that the normal frame rate is back before the caller's callback
    // runs. Without it on the error path, a failed load would leave the loading rate in force.
    const auto ending = [](const Callback<>& next) {
        return [next] {
            Prism3DManager::instance().setFrameRate(Constants::FRAME_RATE);
            next();
        };
    };
    BaseScreenPopups::loadAssets(ending(success), ending(error));
}

void BaseScreenView::initializeUIComponents(Callback<> complete) {
    initTitleComponent();
    BaseScreenPopups::initializeUIComponents(std::move(complete));
}

void BaseScreenView::initTitleComponent() {
    _titleComponent = make<TitleComponent>(getMainTitle(), getSubTitle(), getIconTitle());
    _titleComponent->setPosition((stageWidth() - _titleComponent->width()) / 2, TITLE_COMPONENT_Y);
    addChild(_titleComponent);
}

void BaseScreenView::enterAnimation(Callback<> complete) {
    setAlpha(0);
    fadeAnimation(shared(this), ENTER_SECONDS, 1, {.onComplete = std::move(complete)});
}

void BaseScreenView::exitAnimation(Callback<> complete) {
    fadeAnimation(shared(this), EXIT_SECONDS, 0, {.onComplete = std::move(complete)});
}

controls::LayoutGroupPtr BaseScreenView::getFloatingAnchorLayoutGroup(int position, int total,
                                                                      const std::vector<double>& percent) {
    // This refers to the map's own entry, so the assignment below is what stores the new band. For
    // an existing band, total and percent have no effect.
    controls::LayoutGroupPtr& band = _floatingGroups[position];
    if (band) return band;
    const int available = static_cast<int>(stageHeight()) - topFrontier() - bottomFrontier();
    // An integer division, which drops the remainder: a stage 1136 high with frontiers of 110
    // leaves 916, so three bands get 305 each and the second starts at 110 + 305 = 415.
    double top = topFrontier(), height = available / total;
    if (percent.empty()) {
        top += height * (position - 1);
    } else {
        // Adds up the shares of the bands above. With 916 available and shares of 0.4 and 0.6, the
        // second band starts at 110 + 366.4 = 476.4. percent needs an entry for this band and
        // those before it.
        for (int i = 0; i < position - 1; ++i)
            top += available * percent[i];
        height = available * percent[position - 1];
    }
    band = make<controls::LayoutGroup>(controls::AnchorLayout());
    band->setHeight(height);
    _floatingContainer->addChild(band, {.left = 0, .right = 0, .top = top});
    return band;
}

void BaseScreenView::setChanging(bool isChanging) {
    setTouchable(!isChanging);
    // Buttons rested by an earlier call are released first, even if another change begins, so the
    // list below starts afresh with the buttons that are on the view now.
    for (const auto& resting : std::exchange(_restingButtons, {}))
        if (const auto button = resting.lock()) button->setResting(false);
    if (!isChanging) return;
    _restingButtons = buttonsIn(*this);
    for (const auto& button : _restingButtons)
        button.lock()->setResting(true);
}

RequestLock BaseScreenView::lockScreenViewWithRequest() {
    // Only the first open request locks the screen, but a further one restarts the delay and takes
    // away a spinner already shown. With requests at 0 and 0.5 seconds it comes at 1.3 seconds, if
    // one is still open.
    if (_requests++ == 0) lockScreenView();
    removeSpinner();
    _delayedCallShowLoading = lattice::juggler().delayCall(this, LOCK_SCREEN_LOADING_DELAY, [this] {
        _loading = make<LoadingView>(LOADING_SIZE, LOADING_SIZE);
        _loading->setPosition((stageWidth() - LOADING_SIZE) / 2, (stageHeight() - LOADING_SIZE) / 2);
        addChild(_loading);
    });
    return RequestLock(shared(this));
}

void BaseScreenView::unlockScreenViewWithRequest() {
    if (--_requests > 0) return;
    unlockScreenView();
    removeSpinner();
}

void BaseScreenView::removeSpinner() {
    // The spinner may be on the view or still waiting for its delay. Both are dealt with, or a
    // late one would turn up after the unlock.
    if (_loading) std::exchange(_loading, nullptr)->dispose();
    lattice::juggler().remove(std::exchange(_delayedCallShowLoading, nullptr));
}

void BaseScreenView::scrollToItemPosition(const std::shared_ptr<controls::List>& list,
                                          const std::function<bool(const Value&)>& isMeant,
                                          Callback<int> complete, int direction) {
    const auto& items = *list->collection();
    const int count = static_cast<int>(items.size());
    const int step = direction < 0 ? -1 : 1;
    // With an empty list the start, 0 or −1, is already out of range, so the search is skipped. In
    // a list of five, a backward search starts at 4.
    int index = direction < 0 ? count - 1 : 0;
    while (index >= 0 && index < count && !isMeant(items.at(index)))
        index += step;
    // A miss is reported at once, within this call; a hit only after the time that the scroll
    // takes.
    if (index < 0 || index >= count) return complete(-1);
    list->scrollToItem(index, SCROLL_SECONDS);
    lattice::juggler().delayCall(this, SCROLL_SECONDS, [complete, index] { complete(index); });
}

KXGETextFieldPtr BaseScreenView::addText(const std::string& format, const std::string& text,
                                         const Rectangle& area, const std::string& hAlign,
                                         const std::string& vAlign) {
    const auto field = textIn(area, format, text, hAlign, vAlign);
    addChild(field);
    return field;
}

lattice::ImagePtr BaseScreenView::addImage(std::string_view textureName, double x, double y) {
    const auto image = make<lattice::Image>(texture(textureName));
    image->setPosition(x, y);
    addChild(image);
    return image;
}

std::shared_ptr<VXScaleButton> BaseScreenView::addButton(ScaleButton::Color color, const std::string& text,
                                                         const Rectangle& area, Callback<> onTriggered,
                                                         VXButtonContent content) {
    const auto button =
        make<VXScaleButton>(color, text, int(area.width), int(area.height), std::move(content));
    button->setPosition(area.x, area.y);
    button->addEventListener("triggered", this, [onTriggered] { onTriggered(); });
    addChild(button);
    return button;
}
