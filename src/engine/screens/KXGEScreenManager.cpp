/*
 * Leads from one screen to the next through a chain of guarded callbacks: changeScreen,
 * leaveCurrentScreen, prepareNewScreen, showNewScreen, onNewScreenShown. _newScreen and
 * _newElement describe the screen under way, while _currentScreen stays the old one until the new
 * one is shown. _navigationEnabled is false for the whole chain and turns other requests away,
 * except one refresh that waits in _nextChange. The chain ends in onNewScreenShown or in
 * onChangeFailed, and both open navigation again.
 */
#include "engine/screens/KXGEScreenManager.h"

#include "engine/gui/KXGEPopupManager.h"
#include "utils/debug/Debugger.h"

void KXGEScreenManager::init() {
    EventDispatcher::init();
    for (const auto& layer : {_loadingLayer, _screensLayer, _topLayer, _tutorialLayer})
        _mainView->addChild(layer);
}

void KXGEScreenManager::onDispose() {
    enableNavigation(false);
    for (const auto& screen : {_currentScreen, _newScreen})
        if (screen) screen->dispose();
    for (const auto& layer : {_loadingLayer, _screensLayer, _topLayer, _tutorialLayer})
        layer->dispose();
    EventDispatcher::onDispose();
}

void KXGEScreenManager::disposeAll(Callback<> complete) {
    // Serves as success and as error, so a failed save can't keep the manager alive. It holds a
    // shared pointer to the manager until the exit is over.
    const Callback<> end = [self = shared(this), complete] {
        self->dispose();
        complete();
    };
    // Without a screen, or in the middle of a change, there is no exit to play and everything is
    // disposed at once.
    if (!_currentScreen || !_navigationEnabled) return end();
    enableNavigation(false);
    _currentScreen->finalize(end, end);
}

const ClassRecord& KXGEScreenManager::screenClass(const std::string& screenId) const {
    if (!_screenClasses.has(screenId))
        throw Error("Intentando lanzar la clase correspondiente a la pantalla " + screenId +
                    " sin estar definida.");
    return _screenClasses[screenId];
}

// Searches backwards from class to id. A class added under two ids yields whichever comes first in
// the dictionary; during a change the answer is still the old screen's.
std::string KXGEScreenManager::currentScreenId() const {
    for (const auto& [id, screenClass] : _screenClasses)
        if (_currentScreen && screenClass == _currentClass) return id;
    return KXGEScreenController::UNKNOWN_TAG;
}

bool KXGEScreenManager::isResting() const {
    return mayPlayerAct() && !isMenuOpen() && KXGEPopupManager::get().isEmpty();
}

void KXGEScreenManager::showScreen(const std::string& screenId, const KXGEShowScreenOptions& options) {
    // Looked up before anything else, so an unknown id throws even when the request would have
    // been ignored.
    const ClassRecord& wanted = screenClass(screenId);
    if (!options.refreshCurrentScreen && (!_navigationEnabled || wanted.isClassOf(_currentScreen))) return;
    if (!_navigationEnabled) {
        // There is one slot, so the last request wins: if A and then B are asked for with
        // refreshCurrentScreen during a change, only B follows.
        _nextChange = [this, screenId, options] { showScreen(screenId, options); };
        return;
    }
    changeScreen(
        {.screenClass = wanted, .historyEnabled = options.historyEnabled, .extraParams = options.extraParams},
        nullptr, options.showLoading);
}

// True means that a change has begun, not that the earlier screen has been shown; that can still
// fail or lead further back.
bool KXGEScreenManager::back(const std::string& tag, const TablePtr& result) {
    if (!_navigationEnabled) return false;
    const auto target = _history.goBack(_currentScreen.get(), tag);
    if (target) changeScreen(*target, result);
    return target.has_value();
}

void KXGEScreenManager::reloadCurrentScreen() {
    if (!_navigationEnabled || !_currentScreen) return;
    changeScreen({.screenClass = _currentClass});
}

void KXGEScreenManager::changeScreen(Element element, const TablePtr& result, bool showsLoading) {
    makeNewScreen(std::move(element), result);
    // Takes the entry of the current screen off, because onNewScreenShown pushes one for its
    // successor. With A, B in the history and B shown anew, the pop leaves A and the push makes it
    // A, B again, not A, B, B. The old entry's historyEnabled overrides the one asked for.
    if (_newElement.screenClass.isClassOf(_currentScreen) && _history.isOnTop(_currentScreen.get()))
        _newElement.historyEnabled = _history.pop().historyEnabled; // it is shown anew
    try {
        tell(SCREEN_LOAD_EVENT, _newScreen);
        // The first screen has nothing to wait for and gets no loading overlay, which is only put
        // up once an old screen has left.
        _currentScreen ? leaveCurrentScreen(showsLoading) : prepareNewScreen();
    } catch (const std::exception& error) { // thrown by a listener
        trace(error.what());
        onChangeFailed();
    }
}

void KXGEScreenManager::makeNewScreen(Element element, const TablePtr& result) {
    const auto screen = element.screenClass.create<KXGEScreenController>(); // may throw: nothing has changed
    enableNavigation(false);
    _newScreen = screen;
    if (element.extraParams) _newScreen->extraParams = element.extraParams;
    if (result) _newScreen->result = result;
    // The history entry and the screen share one table, so whatever the screen writes into it
    // later is there again when the player comes back.
    element.extraParams = _newScreen->extraParams;
    element.tag = _newScreen->tag;
    _newElement = std::move(element);
}

void KXGEScreenManager::leaveCurrentScreen(bool showsLoading) {
    tell(SCREEN_REMOVE_EVENT, _currentScreen);
    _currentScreen->finalize(guard(_newScreen,
                                   [this, showsLoading] {
                                       // The old screen is through its finalize here, but
                                       // _currentScreen still points to it, so its tag can be
                                       // told.
                                       tell(SCREEN_LOAD_EVENT, _currentScreen);
                                       if (showsLoading) showLoading();
                                       prepareNewScreen();
                                   }),
                             guard(_newScreen, [this] { onChangeFailed(); }));
}

// The new screen guards the callbacks of a change: a failure disposes it, and late ones do nothing.

void KXGEScreenManager::prepareNewScreen() {
    if (!_newScreen->hasSubject()) return passOverNewScreen();
    _newScreen->preinitialize(guard(_newScreen, [this] { showNewScreen(); }),
                              guard(_newScreen, [this] { onChangeFailed(); }));
}

void KXGEScreenManager::showNewScreen() {
    // Asked a second time, because the subject may have gone while the assets were loading.
    if (!_newScreen->hasSubject()) return passOverNewScreen();
    hideLoading();
    tell(SCREEN_LOADED_EVENT, _newScreen);
    _newScreen->initialize(_screensLayer, guard(_newScreen, [this] { onNewScreenShown(); }),
                           guard(_newScreen, [this] { onChangeFailed(); }));
}

void KXGEScreenManager::passOverNewScreen() {
    // Who was led on returns to the screen that they came from, who was going back goes on.
    std::optional<Element> target;
    // Say the history is A, B with B current. On the way to C, B is still on top: it is popped and
    // made anew, since the old B has already left. On the way back B is no longer on top, so the
    // passed-over entry is pushed for goBack to start from.
    if (_history.isOnTop(_currentScreen.get())) {
        target = _history.pop();
    } else {
        _history.push(_newElement);
        target = _history.goBack(_currentScreen.get());
    }
    if (!target) return onChangeFailed();
    // Must come before makeNewScreen replaces the pointer. It also silences the callbacks that
    // this screen guards.
    _newScreen->dispose();
    makeNewScreen(*target, nullptr);
    // May come back here when this screen has no subject either, until one has or no target is
    // left.
    prepareNewScreen();
}

void KXGEScreenManager::onNewScreenShown() {
    // The old screen is kept for the last event, which needs its tag.
    const auto oldScreen = std::exchange(_currentScreen, _newScreen);
    _currentClass = _newElement.screenClass;
    if (!_nextChange) _history.push(_newElement); // else nobody gets to see it
    checkHeaderAndFooter();
    // Precedes the events, so a listener may already ask for the next screen.
    enableNavigation(true);

    tell(SCREEN_SHOWN_EVENT, _currentScreen);
    if (oldScreen) tell(SCREEN_REMOVED_EVENT, oldScreen);
    // The slot is emptied before the call, because next() may fill it again: if a listener has
    // just begun another change, the request has to wait once more.
    if (const auto next = std::exchange(_nextChange, nullptr)) next();
}

void KXGEScreenManager::showError(const std::string& error) {
    Debugger::debug(nullptr, "ERROR: " + error);
}

void KXGEScreenManager::onChangeFailed() {
    showError(_newElement.screenClass.name() + " could not be shown");
    // Both members are null before the first dispose() runs, so nothing called from there finds a
    // half-disposed screen.
    for (const auto& screen : {std::exchange(_currentScreen, nullptr), std::exchange(_newScreen, nullptr)})
        if (screen) screen->dispose();
    _history.clear();
    _nextChange = nullptr;
    // Has to precede the routine: while navigation is off, a plain showScreen is ignored and no
    // screen would appear.
    enableNavigation(true);
    showScreenErrorRoutine();
}

// A count, not a flag: after two lock() and one unlock() it is 1 and the main view stays
// untouchable. It is independent of enableNavigation, which switches only two of the layers.
void KXGEScreenManager::setLocks(int locks) {
    _locks = locks;
    _mainView->setTouchable(_locks == 0);
}

void KXGEScreenManager::enableNavigation(bool isEnabled) {
    _navigationEnabled = isEnabled;
    for (const auto& layer : {_screensLayer, _topLayer})
        layer->setTouchable(isEnabled);
}

void KXGEScreenManager::showLoading() {
    hideLoading();
    _loadingScreen = createLoading();
    if (_loadingScreen) _loadingLayer->addChild(_loadingScreen);
}

void KXGEScreenManager::hideLoading() {
    if (_loadingScreen) std::exchange(_loadingScreen, nullptr)->dispose();
}

void KXGEScreenManager::checkHeaderAndFooter() {
    // A piece is created when a screen first wants it, then kept and only shown or hidden. If
    // create() returns null, the next screen that wants the piece tries again.
    const auto showOrHide = [this](auto& piece, bool isWanted, const auto& create) {
        if (isWanted && !piece && (piece = create())) _topLayer->addChild(piece);
        if (!piece) return;
        isWanted ? piece->show() : piece->hide();
    };
    showOrHide(_header, _currentScreen->hasHeader, [this] { return createHeader(); });
    showOrHide(_footer, _currentScreen->hasFooter, [this] { return createFooter(); });
    showOrHide(_backBtn, _currentScreen->hasBackBtn, [this] {
        const auto button = createBackBtn();
        // Attached at creation, so the kept button has a single listener however many screens use
        // it.
        if (button) button->addEventListener("triggered", this, &KXGEScreenManager::onBackBtn);
        return button;
    });
}

void KXGEScreenManager::onBackBtn() {
    if (mayPlayerAct() && _currentScreen) _currentScreen->onBackBtn();
}
