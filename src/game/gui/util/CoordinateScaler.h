#pragma once

#include "game/gui/bars/CustomProgressBar.h"
#include "game/gui/buttons/CustomButton.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/TextField.h"
#include "utils/LatticeUtils.h"

/// Heights and vertical places that were drawn for a stage 1136 or 960 high, on the stage there is.
namespace CoordinateScaler {

inline double converFromIphone5ToIphone4SCoordinates(double y) {
    return y * 960 / 1136;
}
/// From a stage 960 high.
inline double converToLatticeStageCoordinates(double y) {
    return y / 960 * std::trunc(LatticeUtils::stageSize().value_or(Point()).y);
}
/// From a stage 1136 high.
inline double converFromIphone5ToLatticeCoordinates(double y) {
    return converToLatticeStageCoordinates(converFromIphone5ToIphone4SCoordinates(y));
}

// These add to the parent what was drawn for a stage 1136 high.

/// For the stage there is.
std::shared_ptr<CustomButton> addButton(const lattice::SpritePtr& parent, const lattice::TexturePtr& upState,
                                        const lattice::TexturePtr& downState, const std::string& text,
                                        const Rectangle& place, const Value& data = {});
void addGenericImage(const lattice::ImagePtr& image, const lattice::SpritePtr& parent,
                     const Rectangle& place);

/// For a stage 960 high.
void addGenericButtonNew(const std::shared_ptr<lattice::Button>& button, const lattice::SpritePtr& parent,
                         const Rectangle& place);
std::shared_ptr<CustomProgressBar> addGenericProgressBar(const lattice::SpritePtr& parent,
                                                         const lattice::TexturePtr& textureBackground,
                                                         const lattice::TexturePtr& textureFill,
                                                         const Rectangle& place);
/// Its letters are bold and stand in the middle. Its height stays as it is.
lattice::TextFieldPtr addTextField(const lattice::SpritePtr& parent, const std::string& text,
                                   const std::string& font, double textSize, lattice::Color textColor,
                                   const Rectangle& place);

}
