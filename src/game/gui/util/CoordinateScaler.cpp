/*
 * Adds buttons, images, bars and texts to a parent at places drawn for a stage 1136 high. Only y
 * and height are ever converted, while x and width are taken as they are. Some functions convert
 * to the height of the actual stage and others to a fixed 960, so the same place can end up at
 * different heights depending on the function.
 */
#include "game/gui/util/CoordinateScaler.h"

namespace CoordinateScaler {

namespace {

// The place has to come in unconverted, since convert is applied here to both y and height.
void add(const lattice::DisplayObjectPtr& object, const lattice::SpritePtr& parent, const Rectangle& place,
         double (*convert)(double)) {
    object->setPosition(place.x, convert(place.y));
    object->setSize(place.width, convert(place.height));
    parent->addChild(object);
}

}

std::shared_ptr<CustomButton> addButton(const lattice::SpritePtr& parent, const lattice::TexturePtr& upState,
                                        const lattice::TexturePtr& downState, const std::string& text,
                                        const Rectangle& place, const Value& data) {
    const auto button = make<CustomButton>(upState, text, downState, data);
    // Goes by way of 960 to the actual stage: on one 1024 high, y 568 becomes 480 and then 512.
    add(button, parent, place, converFromIphone5ToLatticeCoordinates);
    return button;
}

void addGenericImage(const lattice::ImagePtr& image, const lattice::SpritePtr& parent,
                     const Rectangle& place) {
    add(image, parent, place, converFromIphone5ToLatticeCoordinates);
}

void addGenericButtonNew(const std::shared_ptr<lattice::Button>& button, const lattice::SpritePtr& parent,
                         const Rectangle& place) {
    // The actual stage plays no part here: y 568 becomes 480 on any of them.
    add(button, parent, place, converFromIphone5ToIphone4SCoordinates);
}

std::shared_ptr<CustomProgressBar> addGenericProgressBar(const lattice::SpritePtr& parent,
                                                         const lattice::TexturePtr& textureBackground,
                                                         const lattice::TexturePtr& textureFill,
                                                         const Rectangle& place) {
    // The bar needs its converted height when it is made. add() then works it out again from the
    // same untouched place, so it isn't scaled twice: 71 becomes 60 both times.
    const auto bar =
        make<CustomProgressBar>(place.width, converFromIphone5ToIphone4SCoordinates(place.height));
    bar->setTextureBackground(textureBackground);
    bar->setTextureFill(textureFill);
    add(bar, parent, place, converFromIphone5ToIphone4SCoordinates);
    return bar;
}

lattice::TextFieldPtr addTextField(const lattice::SpritePtr& parent, const std::string& text,
                                   const std::string& font, double textSize, lattice::Color textColor,
                                   const Rectangle& place) {
    const auto field = make<lattice::TextField>(place.width, place.height, text,
                                                lattice::TextFormat{.font = font,
                                                                    .size = textSize,
                                                                    .color = textColor,
                                                                    .bold = true,
                                                                    .align = "center",
                                                                    .verticalAlign = "center"});
    // This doesn't go through add(), which would shrink the height too. A field at y 142 and 71
    // high moves to 120 and stays 71 high.
    field->setPosition(place.x, converFromIphone5ToIphone4SCoordinates(place.y));
    parent->addChild(field);
    return field;
}

}
