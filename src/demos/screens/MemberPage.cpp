/*
 * Shows one member as a page of the navigator: pageIndex picks the entry of CREW for the subtitle
 * as well as for the model, and the view draws picture, story and button from that model.
 * Dismissing is a play of two popups, a question and then an answer; CREW itself is not changed.
 */
#include "demos/screens/MemberPage.h"

#include "demos/controls/Gui.h"
#include "demos/screens/Crew.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/text/KXGETextManager.h"
#include "game/base/navigator/NavigatorItemView.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/PopupInfo.h"
#include "platform/lattice/Image.h"

namespace demos {

namespace {

struct MemberModel : ScreenModelMVC {
    explicit MemberModel(const CrewMember& shown) : member(shown) {}
    // Refers to the entry handed in and copies nothing, so that entry has to outlive the model.
    const CrewMember& member;
};

class MemberView : public NavigatorItemView {
protected:
    // The picture starts here too, so a larger value moves picture and story down together.
    int topFrontier() const override { return 200; }

    void drawInitialUI() override {
        const auto face = make<lattice::Image>(commonAssetsManager->getTexture(member().picture()));
        face->setSize(400, 552);
        face->setPosition((stageWidth() - face->width()) / 2, topFrontier());
        addChild(face);
        const auto story = KXGETextManager::getTextfield("exo_medium_26_white", "center");
        story->setSize(stageWidth() - 120, 100);
        story->setText(member().story);
        // Hangs on the picture's lower edge: with its top at 200 and a height of 552 the story
        // starts at 782.
        story->setPosition(60, face->y() + face->height() + 30);
        addChild(story);

        const auto dismiss = Gui::button("red", "Dismiss", 300);
        dismiss->setPosition((stageWidth() - 300) / 2, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM);
        dismiss->addEventListener("triggered", this, [this] { askTwice(); });
        addChild(dismiss);
    }

private:
    const CrewMember& member() const { return modelAs<MemberModel>().member; }

    void askTwice() const {
        const std::string name = member().name;
        const auto question = make<PopupConfirmation>(nullptr, "Dismiss " + name + "?",
                                                      "The crew would have to cook for itself.");
        // The name is held by value, so the callback needs nothing of the view when the answer
        // comes. A false isSure ends it without a second popup.
        question->onConfirmCallback = [name](bool isSure) {
            if (!isSure) return;
            const auto answer = make<PopupInfo>();
            answer->title = name + " stays";
            answer->message = "Somebody has to hold the door.";
            KXGEPopupManager::get().addPopUp(answer);
        };
        KXGEPopupManager::get().addPopUp(question);
    }
};

}

std::string MemberPage::getSubtitle() const {
    // pageIndex has to be a valid index of CREW, here and in instanceOfScreenModelMVC().
    return CREW[pageIndex].name;
}

KXGEScreenViewPtr MemberPage::createView() {
    return make<MemberView>();
}

ScreenModelMVCPtr MemberPage::instanceOfScreenModelMVC() {
    return make<MemberModel>(CREW[pageIndex]);
}

}
