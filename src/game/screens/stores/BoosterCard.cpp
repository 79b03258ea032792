/*
 * Draws a unit's card from a pack in one of two layouts, a narrow one for heroes and a wide one
 * for ships. init picks the layout by the template's type and hands it, with the picture's frame,
 * to the helpers. Each helper adds its children on top of the earlier ones, so the order of calls
 * in init is also the order of the layers.
 */
#include "game/screens/stores/BoosterCard.h"

#include "game/catalogue/AssetPaths.h"
#include "game/gui/text/textIn.h"
#include "game/rules/templates/ShipTemplate.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale9Image.h"

// What differs between the two layouts. The remaining measures are shared, so a change to them
// moves both heroes and ships.
struct BoosterCard::Kind {
    double width;
    const char* nameGround;
    bool hasLevelGround;
    double below; // the picture: room for a level without a ground
    // Turns the template's id into the name of the texture for the frame.
    std::string (*picture)(const std::string& unitId);
};
const BoosterCard::Kind BoosterCard::HERO{284, "box_name_character", true, 0, &AssetPaths::heroFaceFrontName};
const BoosterCard::Kind BoosterCard::SHIP{520, "box_name_starship", false, 32, &AssetPaths::shipGameName};

namespace {

constexpr double MARGIN = 20, FRAME_HEIGHT = 330, CORNER = 31; // of the panels' pictures
constexpr double STARS_Y = 358, NAME_Y = 404;
constexpr double LEVEL_WIDTH = 120, LEVEL_HEIGHT = 48, INSIDE_FRAME = 8;

}

void BoosterCard::init() {
    Sprite::init();
    const Kind& kind = std::dynamic_pointer_cast<ShipTemplate>(_unit) ? SHIP : HERO;
    const Rectangle frame{MARGIN, MARGIN, kind.width - 2 * MARGIN, FRAME_HEIGHT};
    // setPosition on a card therefore places the middle of its lower edge, not its top left
    // corner.
    setPivot(kind.width / 2, HEIGHT);
    addPanel("card.9", {0, 0, kind.width, HEIGHT});
    addPanel("rec_starship_character.9", frame);
    addPicture(kind, frame);
    // Added after the picture so that the corners lie over it, 4 units inside the frame on each
    // side.
    addPanel("corner_detail_card.9", {frame.x + INSIDE_FRAME / 2, frame.y + INSIDE_FRAME / 2,
                                      frame.width - INSIDE_FRAME, frame.height - INSIDE_FRAME});
    addLevel(kind, frame);
    addStars(kind.width, STARS_Y);

    const auto ground = make<lattice::Image>(_assetManager->getTexture(kind.nameGround));
    ground->setPosition((kind.width - ground->width()) / 2, NAME_Y);
    addChild(ground);
    addChild(textIn({ground->x(), ground->y(), ground->width(), ground->height()}, "exo_semibold_30_white",
                    _unit->shortName));
}

void BoosterCard::addPanel(const char* texture, const Rectangle& place) {
    // The corners, 31 pixels each way, keep their size; the 2 by 2 centre is what stretches.
    const auto panel =
        make<lattice::Scale9Image>(_assetManager->getTexture(texture), Rectangle{CORNER, CORNER, 2, 2});
    panel->setPosition(place.x, place.y);
    panel->setSize(place.width, place.height);
    addChild(panel);
}

/// As large as the frame allows; heroes stand on its lower edge.
void BoosterCard::addPicture(const Kind& kind, const Rectangle& frame) {
    const auto texture = _assetManager->getTexture(kind.picture(_unit->id));
    // Without a texture the card is still complete apart from its picture.
    if (!texture) return;
    const auto picture = make<lattice::Image>(texture);
    const double width = frame.width - 2 * INSIDE_FRAME, height = frame.height - 2 * INSIDE_FRAME;
    // The smaller ratio keeps the whole picture inside: a hero's space is 228 by 314, a ship's 464
    // by 314. The scale comes before the position, which is worked out from the scaled size.
    picture->setScale(std::min(width / picture->width(), height / picture->height()));
    picture->setPosition(frame.x + (frame.width - picture->width()) / 2,
                         frame.bottom() - INSIDE_FRAME - kind.below - picture->height());
    addChild(picture);
}

void BoosterCard::addLevel(const Kind& kind, const Rectangle& frame) {
    // For a hero the frame ends at 264 and 350, so the level's place starts at 136, 294.
    const Rectangle place{frame.right() - INSIDE_FRAME - LEVEL_WIDTH,
                          frame.bottom() - INSIDE_FRAME - LEVEL_HEIGHT, LEVEL_WIDTH, LEVEL_HEIGHT};
    if (kind.hasLevelGround) {
        const auto ground = make<lattice::Image>(_assetManager->getTexture("rec_level"));
        ground->setPosition(place.right() - ground->width(), place.y);
        addChild(ground);
    }
    addChild(textIn(place, "exo_semibold_24", translate("level") + " " + toText(_unit->tier->initialLevel)));
}

void BoosterCard::addStars(double width, double y) {
    constexpr double GAP = 4;
    const auto texture = _assetManager->getTexture("star_card");
    const double step = texture->width() + GAP;
    const int count = _unit->tier->tier;
    for (int i = 0; i < count; ++i) {
        const auto star = make<lattice::Image>(texture);
        // Centres the row; the last star has no gap after it, hence the added GAP. With stars 30
        // wide, three on a hero's card take 98 and start at (284 - 102 + 4) / 2 = 93.
        star->setPosition((width - count * step + GAP) / 2 + i * step, y);
        addChild(star);
    }
}
