/*
 * Lets the player page through the whole crew: the view names the crew's files and a title, the
 * base classes do the rest, and a delay stands in for the loading. On the way back the scroll
 * index of the pages becomes the result.
 */
#include "demos/screens/MembersScreen.h"

#include "demos/screens/Crew.h"
#include "game/base/navigator/NavigatorView.h"
#include "platform/lattice/Juggler.h"

namespace demos {

namespace {

constexpr double SECONDS_TO_LOAD = 3; // as if a server were asked

class MembersView : public NavigatorView {
protected:
    Paths getApplicationAssetsPaths() const override { return crewFiles(); }
    std::string getMainTitle() const override { return "Crew"; }
};

}

KXGEScreenViewPtr MembersScreen::createView() {
    return make<MembersView>();
}

void MembersScreen::runSynchronousProcess(Callback<> success, Callback<>) {
    lattice::juggler().delayCall(this, SECONDS_TO_LOAD, [success] { success(); });
}

std::vector<std::string> MembersScreen::loadingTips() const {
    return {"Heal your heroes before a long night."};
}

void MembersScreen::onBackBtn(const TablePtr&) {
    // The cast is unchecked and holds because createView() makes a MembersView.
    const auto& pages = std::static_pointer_cast<NavigatorView>(view())->horizontalScrollContainer();
    NavigatorController::onBackBtn(std::make_shared<Table>(Table{{RESULT_ACTION_ID, pages->indexScroll()}}));
}

}
