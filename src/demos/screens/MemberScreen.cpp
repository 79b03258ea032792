/*
 * Shows one member as a screen of its own. The "member" parameter selects an entry of CREW, which
 * is copied into the model; the view takes asset file, picture, name and story from there, so the
 * model has to be filled before the view asks for any of them. The loading is a mere delay. Going
 * back returns the same parameter, so the caller learns who was shown.
 */
#include "demos/screens/MemberScreen.h"

#include "demos/controls/Gui.h"
#include "demos/screens/Crew.h"
#include "demos/screens/MessagePopup.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/text/KXGETextManager.h"
#include "game/main/BaseScreenView.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"

namespace demos {

namespace {

constexpr double SECONDS_TO_LOAD = 3; // as if a server were asked

struct MemberModel : ScreenModelMVC {
    // A copy, without a member's data until initModelWithExtraParams() assigns it.
    CrewMember member;
};

class MemberView : public BaseScreenView {
protected:
    Paths getApplicationAssetsPaths() const override { return {member().file()}; }

    void drawInitialUI() override {
        const auto face = make<lattice::Image>(_assetManager->getTexture(member().picture()));
        face->setSize(400, 552);
        face->setPosition((stageWidth() - face->width()) / 2, topFrontier() + 20);
        addChild(face);
        // Both texts hang on the picture's lower edge, the name 20 below it and the story 80, so
        // they follow when the picture is moved.
        addText("exo_semibold_40_blue", member().name, face->y() + face->height() + 20);
        addText("exo_medium_26_white", member().story, face->y() + face->height() + 80);

        const auto dismiss = Gui::button("red", "Dismiss", 300);
        dismiss->setPosition((stageWidth() - 300) / 2, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM);
        dismiss->addEventListener("triggered", this, [this] { askTwice(); });
        addChild(dismiss);
    }

private:
    const CrewMember& member() const { return modelAs<MemberModel>().member; }

    void addText(const std::string& format, const std::string& text, double y) {
        const auto field = KXGETextManager::getTextfield(format, "center");
        field->setSize(stageWidth() - 120, 100);
        field->setText(text);
        field->setPosition(60, y);
        addChild(field);
    }
    void askTwice() const {
        auto& popups = KXGEPopupManager::get();
        const std::string name = member().name;
        // The first popup gets a callback and so becomes a question; the second gets null and is a
        // mere message. The name is copied into the callback, which then needs nothing of the
        // view.
        popups.addPopUp(make<MessagePopup>(
            "Dismiss " + name + "?", "The crew would have to cook for itself.", [&popups, name] {
                popups.addPopUp(
                    make<MessagePopup>(name + " stays", "Somebody has to hold the door.", nullptr));
            }));
    }
};

}

KXGEScreenViewPtr MemberScreen::createView() {
    return make<MemberView>();
}

ScreenModelMVCPtr MemberScreen::instanceOfScreenModelMVC() {
    return make<MemberModel>();
}

void MemberScreen::initModelWithExtraParams() {
    ScreenControllerMVC::initModelWithExtraParams();
    // Counts from 0: 2 selects the third entry. The parameter has to be a valid index of CREW.
    modelAs<MemberModel>().member = CREW[toInteger(extraParams->get("member"))];
}

void MemberScreen::runSynchronousProcess(Callback<> success, Callback<>) {
    // Success is reported after 3 seconds and the error callback is not used, so this loading has
    // no way to fail.
    lattice::juggler().delayCall(this, SECONDS_TO_LOAD, [success] { success(); });
}

std::vector<std::string> MemberScreen::loadingTips() const {
    return {"Heal your heroes before a long night."};
}

void MemberScreen::onBackBtn(const TablePtr&) {
    // Replaces the result handed in rather than adding to it.
    ScreenControllerMVC::onBackBtn(
        std::make_shared<Table>(Table{{RESULT_ACTION_ID, extraParams->get("member")}}));
}

}
