/*
 * Draws a reward's tile in layers: frame, picture, a strip with label and stars, and last the
 * tick, so that later parts lie over earlier ones. What to show comes from _info, which the
 * constructor fills before init calls drawComponent. Measures derive from tileWidth, so a ship's
 * double tile needs no code of its own here. Subclasses draw this first and then add to it, and
 * may use _bgImg afterwards.
 */
#include "game/gui/tiles/RewardComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/pictures/CustomImageLoader.h"
#include "game/gui/util/fit.h"
#include "game/gui/util/inTwoLines.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/tween/Tweening.h"

using Names = VXAssetsManager;

namespace {

constexpr double PICTURE_SHARE = 0.7; // of the frame's width
constexpr double STRIP_MARGIN = 15, LABEL_MARGIN = 14;

}

lattice::TexturePtr RewardComponent::texture(std::string_view name) const {
    return Names::getFallbackTexture(_assetManager, name);
}

lattice::DisplayObjectPtr RewardComponent::createFrame(const char* name) const {
    const auto frame = make<lattice::Scale3Image>(texture(name), 30, 4);
    frame->setSize(tileWidth(), HEIGHT);
    return frame;
}

void RewardComponent::drawComponent() {
    _bgImg = createFrame(_isTodayReward ? "box_reward_green_sc3" : "box__charapter_reward_sc3");
    addChild(_bgImg);
    drawPicture();
    drawDescriptor();
    if (!_selected) return;
    constexpr double MARGIN = 9;
    const auto tick = make<lattice::Image>(texture(Names::TEXTURE_NAME_MISSION_BOX_TICK));
    tick->setPosition(tileWidth() - tick->width() - MARGIN, MARGIN);
    addChild(tick);
}

void RewardComponent::drawPicture() {
    const double width = PICTURE_SHARE * tileWidth();
    const auto known = texture(_info.textureName);
    // A texture that is already loaded is preferred. Only a reward with a file of its own can be
    // fetched late; without either, an empty image is added.
    if (!known && !_info.texturePath.empty()) {
        const auto loader = make<CustomImageLoader>();
        loader->imageLoader->setWidth(width);
        loader->setX((tileWidth() - width) / 2);
        // The height is known only once the picture has arrived, so y is set then. The listener is
        // added before the source, so that even a load that ends at once is noticed. It holds a
        // plain pointer because a shared one could keep the loader alive through its own listener.
        loader->addEventListener("complete", this, [loader = loader.get()] {
            loader->setY((HEIGHT - loader->imageLoader->height()) / 2);
        });
        loader->setSource(_info.texturePath);
        return addChild(loader);
    }
    const auto picture = make<lattice::Image>(known);
    if (known) picture->setScale(width / picture->width());
    picture->setPosition((tileWidth() - picture->width()) / 2, (HEIGHT - picture->height()) / 2);
    picture->setAlpha(0);
    tween::to(picture, 1, {{lattice::ALPHA, 1}});
    addChild(picture);
}

void RewardComponent::drawDescriptor() {
    const auto strip = make<controls::LayoutGroup>(controls::AnchorLayout());
    const auto label = createLabel();
    // Units get the high strip even with a short label, because their stars need the upper part.
    const bool isHigh = isUnit() || (label && label->text().find('\n') != std::string::npos);
    const double width = tileWidth() - 2 * STRIP_MARGIN, height = isHigh ? 56 : 36;
    strip->setSize(width, height);
    strip->setPosition(STRIP_MARGIN, HEIGHT - STRIP_MARGIN - height);

    const auto ground = make<lattice::Scale3Image>(
        texture(type == TYPE_REWARD_STARSHIP ? Names::TEXTURE_NAME_MISSION_BOX_SHADOW
                                             : Names::TEXTURE_NAME_MISSION_BOX_SHADOW_SMALL),
        9, 2);
    ground->setSize(width, height);
    strip->addChild(ground);

    if (_info.tier > 0) {
        const auto stars = make<controls::LayoutGroup>(controls::HorizontalLayout{});
        for (int i = 0; i < _info.tier; ++i)
            stars->addChild(make<lattice::Image>(texture(Names::STAR)));
        strip->addChild(stars, {.right = 4, .top = 4});
    }
    // A unit's label moves 56 / 4 - 1 = 13 below the middle, clear of the stars; others stay
    // centred.
    if (label)
        strip->addChild(label, {.horizontalCenter = 0, .verticalCenter = isUnit() ? height / 4 - 1 : 0});
    addChild(strip);
}

controls::LabelPtr RewardComponent::createLabel() const {
    constexpr double TOO_WIDE = 1.2; // in one line it couldn't be read
    if (_info.label.empty()) return nullptr;
    const double room = tileWidth() - 2 * LABEL_MARGIN;
    const auto label = KXGETextManager::getLabel("exo_semibold_24", "center");
    lattice::TextFormat format = label->renderer()->textFormat();
    format.size = 22;
    format.leading = -4;
    label->renderer()->setTextFormat(format);
    label->setText(_info.label);
    // On a tile of 154 the room is 126 and the limit 151.2. A label of 140 stays in one line and
    // is only shrunk by fitWidth, while one of 160 is broken first. The line break also tells
    // drawDescriptor to make the strip high.
    if (label->width() > room * TOO_WIDE) label->setText(inTwoLines(_info.label));
    fitWidth(label, room);
    return label;
}
