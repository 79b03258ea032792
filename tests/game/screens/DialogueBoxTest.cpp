/*
 * Puts a dialogue component with a 600 by 200 panel and one text on a stage and checks that the
 * text appears at the same size whether or not the box has to shrink. Box reads the container's
 * size after scaling and counts its draws, so that a box that settles can be told from one that
 * draws anew at each step.
 */
#include "game/gui/text/TextFormat.h"
#include "game/screens/scenes/BaseDialogueComponent.h"
#include "platform/lattice/Quad.h"
#include "tests/platform/lattice/LayerTest.h"

namespace {

struct Box : BaseDialogueComponent {
    using BaseDialogueComponent::BaseDialogueComponent;
    int layouts = 0;

    void init() override {
        BaseDialogueComponent::init();
        _container->addChild(make<lattice::Quad>(600, 200));
        addText({30, 30, 540, 140});
    }
    void draw() override {
        ++layouts;
        BaseDialogueComponent::draw();
    }
    double boxHeight() { return _container->height() * _container->scaleY(); }
    double textSize() {
        // The format's size is the one before scaling, hence the factor. The text has to be child
        // 1, so init() adds the quad before it.
        return _container->scaleY() *
               std::dynamic_pointer_cast<KXGETextField>(_container->childAt(1))->format().size;
    }
};

}

using DialogueBoxTest = LayerTest;

TEST_F(DialogueBoxTest, TextsKeepTheirSizeInABoxThatShrinks) {
    TextFormat::registerFormats();
    const auto line = make<KXGEDialogTemplate>();
    line->dialog = "Who said that?";
    const auto usual = make<Box>(line), low = make<Box>(line);
    usual->setSize(640, 220);
    low->setSize(640, 150);
    for (const auto& box : {usual, low})
        layer->stage()->addChild(box);
    for (int i = 0; i < 10; ++i)
        layer->advance(0.1);

    EXPECT_NEAR(low->boxHeight(), 150, 0.01);
    EXPECT_NEAR(low->textSize(), usual->textSize(), 0.01);
    EXPECT_LT(low->layouts, 10) << "it never comes to rest";

    line->dialog = std::string(400, 'x');
    const auto full = make<Box>(line);
    full->setSize(640, 150);
    layer->stage()->addChild(full);
    layer->advance(0.1);
    EXPECT_LT(full->textSize(), usual->textSize());
}
