/*
 * Builds one screen out of several others: it creates a page for each screen id it is given,
 * prepares them together, and passes model updates and disposal on to them. The model owns the
 * pages, while each page points back weakly, so the two don't keep each other alive.
 */
#include "game/base/navigator/NavigatorController.h"

#include "platform/core/AllDone.h"

void NavigatorController::initModelWithExtraParams() {
    BaseScreenControler::initModelWithExtraParams();
    if (!extraParams->has(EXTRA_PARAM_NAVIGATOR_ITEMS)) throw Error("Nobody has named the pages");
    auto& navigator = modelAs<NavigatorModel>();
    navigator.indexScroll = toInteger(extraParams->get(EXTRA_PARAM_NAVIGATOR_INDEX_SCROLL));
    const auto& screens = getModel<KXGEScreenManager>()->screenClasses();
    extraParams->get(EXTRA_PARAM_NAVIGATOR_ITEMS).forEach([&](const std::string&, const Value& screenId) {
        const auto page = screens[screenId.text()].create<NavigatorItemController>();
        if (!page) throw Error("There is no page \"" + screenId.text() + "\"");
        page->navigatorControllerParent = shared(this);
        // Read before the push_back below, so the first page gets 0 and the number equals the
        // page's place in items.
        page->pageIndex = static_cast<int>(navigator.items.size());
        page->extraParams = extraParams;
        page->result = result;
        navigator.items.push_back(page);
    });
}

void NavigatorController::assetsLoaded(Callback<> next, Callback<> error) {
    AllDone ready(next);
    for (const auto& page : modelAs<NavigatorModel>().items)
        page->preinitialize(ready.expect(), error);
    ready.close();
}

void NavigatorController::updateModel() {
    for (const auto& page : modelAs<NavigatorModel>().items)
        page->updateModel();
}

void NavigatorController::onDispose() {
    // The navigator may end before it has a model, and then there are no pages to dispose of.
    if (model())
        for (const auto& page : modelAs<NavigatorModel>().items)
            page->dispose();
    BaseScreenControler::onDispose();
}
