/*
 * Builds a spoken line from a box, its text and a portrait cut to a slanted outline. The two Side
 * constants hold the measures for either direction, and init() picks one for the whole box.
 */
#include "game/screens/scenes/DialogueComponent.h"

#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Shape.h"

struct DialogueComponent::Side {
    const char* box;
    double boxY;
    Point text;
    std::vector<Point> portraitOutline;
};

const DialogueComponent::Side DialogueComponent::LEFT{
    "box_text_left",
    42,
    {170, 49},
    {{7, 0}, {158, 0}, {151, 107}, {130, 122}, {149, 134}, {145, 186}, {0, 186}}};

const DialogueComponent::Side DialogueComponent::RIGHT{
    "box_text_right", 48, {20, 55}, {{145, 190}, {0, 190}, {1, 138}, {20, 127}, {2, 112}, {2, 1}, {156, 2}}};

void DialogueComponent::init() {
    constexpr double TEXT_WIDTH = 420, TEXT_HEIGHT = 148, MARGIN = 10;
    BaseDialogueComponent::init();
    // A line that enters from neither side uses the right-hand box too.
    const Side& side = _dialogTemplate->enterFromLeft() ? LEFT : RIGHT;
    const auto box = make<lattice::Image>(_assetManager->getTexture(side.box));
    _container->addChild(box, {.left = 0, .top = side.boxY});
    // The margins leave 400 by 128 for the text, on the left side from (180, 59).
    addText({side.text.x + MARGIN, side.text.y + MARGIN, TEXT_WIDTH - 2 * MARGIN, TEXT_HEIGHT - 2 * MARGIN});
    addPortrait(side, box->width());
}

void DialogueComponent::addPortrait(const Side& side, double boxWidth) {
    constexpr double WIDTH = 150, LEFT_X = 15, RIGHT_MARGIN = 7;
    const auto texture =
        _assetManager->getTexture(VXAssetsManager::heroFaceFrontName(_dialogTemplate->actor));
    // Without a portrait the line still has its box and text.
    if (!texture) return;
    const auto face = make<lattice::Image>(texture);
    face->setScale(WIDTH / texture->width());
    // The mask sits on a sprite around the face, so the face's scale doesn't change the outline.
    const auto portrait = make<lattice::Sprite>();
    portrait->addChild(face);
    portrait->setMask(lattice::polygonMask(side.portraitOutline));
    // The side is told by its address, so it must be passed on by reference, not as a copy.
    _container->addChild(portrait,
                         {.left = &side == &LEFT ? LEFT_X : boxWidth - WIDTH - RIGHT_MARGIN, .top = 0});
}
