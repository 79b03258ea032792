/*
 * Shows the crew as a grid of cards, opens a navigator at the card pressed, and highlights a card
 * when the model carries a result. The position in the crew table ties it together: it selects the
 * member for a card, travels to the navigator as its starting index, and is expected back as the
 * result id. Reordering the table is therefore harmless, as long as the cards are built in the
 * same order.
 */
#include "demos/screens/CrewScreen.h"

#include "animations/HighlightAnimation.h"
#include "demos/screens/Crew.h"
#include "demos/screens/Guide.h"
#include "engine/text/KXGETextManager.h"
#include "game/base/BaseScreenView.h"
#include "game/base/navigator/NavigatorController.h"
#include "platform/controls/Button.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"

namespace demos {

namespace {

constexpr double CARD_WIDTH = 184, CARD_HEIGHT = 300, NAME_HEIGHT = 46, GAP = 16;

class CrewView : public BaseScreenView {
protected:
    // The cards look their textures up by picture name, so each member's file has to be named
    // here.
    Paths getApplicationAssetsPaths() const override { return crewFiles(); }

    std::string getMainTitle() const override { return "Crew"; }
    std::string getSubTitle() const override { return "Everyone is on board"; }

    void drawInitialUI() override {
        const auto cards = make<controls::LayoutGroup>(controls::RowsLayout{GAP, GAP});
        // Exactly three cards and the two gaps between them, 584 in all, so six members form two
        // rows.
        cards->setWidth(3 * CARD_WIDTH + 2 * GAP);
        for (std::size_t i = 0; i < std::size(CREW); ++i)
            cards->addChild(_cards.emplace_back(card(i)));
        getFloatingAnchorLayoutGroup(1, 1)->addChild(cards, {.top = 80, .horizontalCenter = 0});
    }

    void onAnimationFinished() override {
        showTutorial("crew", make<Guide>());
        // A negative id means there is no card to highlight. Any other value is used directly as
        // an index and must be below the number of cards.
        const int visited = model->resultActionId;
        if (visited < 0) return;
        // The pivot goes to the middle first, so the card grows around its centre and not from a
        // corner.
        _cards[visited]->centerPivotInPlace();
        make<ScaleHighlightAnimation>(_cards[visited], 0.2, 1.1);
    }

private:
    // Builds one skin from a translucent ground, the face and the name, and gives it to a button.
    // The face takes the upper 254 of the 300, the name the 46 below.
    controls::ButtonPtr card(std::size_t index) {
        const CrewMember& member = CREW[index];
        const auto skin = make<lattice::Sprite>();
        skin->addChild(make<lattice::Quad>(CARD_WIDTH, CARD_HEIGHT, 0x1B5AA8, 0.5));
        const auto face = make<lattice::Image>(_assetManager->getTexture(member.picture()));
        face->setSize(CARD_WIDTH, CARD_HEIGHT - NAME_HEIGHT);
        skin->addChild(face);
        const auto name = KXGETextManager::getTextfield("exo_semibold_20_white", "center", "center");
        name->setSize(CARD_WIDTH, NAME_HEIGHT);
        name->setText(member.name);
        name->setY(CARD_HEIGHT - NAME_HEIGHT);
        skin->addChild(name);
        const auto button = make<controls::Button>();
        button->setSkin(skin);
        // The index is captured by value because the listener runs long after this call has ended.
        button->addEventListener("triggered", this, [this, index] {
            const auto bundle = make<ScreenBundleMVC>("members");
            bundle->options.extraParams = std::make_shared<Table>(
                Table{{NavigatorController::EXTRA_PARAM_NAVIGATOR_ITEMS,
                       std::make_shared<List>(std::size(CREW), Value("member"))},
                      {NavigatorController::EXTRA_PARAM_NAVIGATOR_INDEX_SCROLL, index}});
            showScreen(bundle);
        });
        return button;
    }

    // Filled in table order while the grid is built, so that a result id finds its card.
    std::vector<controls::ButtonPtr> _cards;
};

}

KXGEScreenViewPtr CrewScreen::createView() {
    return make<CrewView>();
}

ScreenModelMVCPtr CrewScreen::instanceOfScreenModelMVC() {
    return make<ScreenModelMVC>();
}

}
