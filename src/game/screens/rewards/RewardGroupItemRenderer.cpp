/*
 * Draws a row of the rewards' list in two layers: _face with the ground, texts and bar, and
 * _picture with the reward's image. commitData empties both and rebuilds them from the
 * RewardRowData: drawTier, drawUnit or drawAmount fills the face, then drawPicture the image. Both
 * layers lie in _content, which the padding moves without moving the row itself. hideRewardImage
 * and showRewardImage animate _picture alone, at the place that commitData has given it.
 */
#include "game/screens/rewards/RewardGroupItemRenderer.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/bars/BarComponent.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/util/fit.h"
#include "game/gui/widgets/Quantity.h"
#include "game/screens/rewards/RewardsParticles.h"
#include "localization/Locale.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/tween/Tweening.h"

using Names = VXAssetsManager;

namespace {

constexpr double TEXT_X = 44, TEXT_WIDTH = 330, BAR_WIDTH = 360;
constexpr double PICTURE_X = 520, SHIP_X = 478, PICTURE_Y = 84;
constexpr double FRAME_MARGIN = 8;
constexpr double TIER_PICTURE_SIZE = 110;

// The smaller ratio wins, so the proportions stay and nothing sticks out: 220 by 100 into 110 by
// 110 gives a scale of 0.5. An empty picture would mean a division by zero.
void fitInto(const lattice::DisplayObjectPtr& picture, double width, double height) {
    if (picture->width() <= 0) return;
    picture->setScale(std::min(width / picture->width(), height / picture->height()));
}

// Puts the object's middle on the group's origin, about which showRewardImage then scales the
// group. Size the object first, since the offset comes from its current width and height.
void addCentred(lattice::Sprite& group, const lattice::DisplayObjectPtr& object) {
    object->setPosition(-object->width() / 2, -object->height() / 2);
    group.addChild(object);
}

}

lattice::TexturePtr RewardGroupItemRenderer::texture(const std::string& name) const {
    return Names::getFallbackTexture(_assetManager, name);
}

void RewardGroupItemRenderer::initialize() {
    ItemRenderer::initialize();
    setSize(WIDTH, HEIGHT);
    _content->addChild(_face);
    _content->addChild(_picture);
    addChild(_content);
}

void RewardGroupItemRenderer::commitData() {
    // The layers are emptied before the null check, so a row without data shows nothing of its
    // former one.
    _face->disposeChildren();
    _picture->disposeChildren();
    const auto row = data().object<RewardRowData>();
    if (!row) return;
    _face->addChild(make<lattice::Image>(texture(row->isFromEvent ? "shape_reward" : "shape_green_reward")));
    // Tiers come first because their reward can be a hero too, with heroTier set; heroTier stays
    // at -1 for what isn't a unit.
    if (row->isFromEvent)
        drawTier(*row);
    else if (row->heroTier >= 0)
        drawUnit(*row);
    else
        drawAmount(*row);
    drawPicture(*row);
}

controls::LabelPtr RewardGroupItemRenderer::addText(const char* format, const std::string& text, double x,
                                                    double y) {
    const auto label = KXGETextManager::getLabel(format);
    label->setText(text);
    label->setPosition(x, y);
    _face->addChild(label);
    return label;
}

void RewardGroupItemRenderer::drawAmount(const RewardRowData& row) {
    constexpr double ICON_GAP = 10, ICON_MIDDLE = 104;
    fitWidth(addText("exo_medium_26_white", row.title, TEXT_X, 26), TEXT_WIDTH);
    // An icon name marks a currency, whose amount gets the icon behind it; another reward gets a
    // plus sign, as in "+3".
    const bool isCurrency = !row.itemIconTextureName.empty();
    const auto amount =
        addText("dosis_semibold_70", (isCurrency ? "" : "+") + toText(row.quantity), TEXT_X, 58);
    if (!isCurrency) return;
    const auto icon = make<lattice::Image>(texture(row.itemIconTextureName));
    icon->setPosition(TEXT_X + amount->width() + ICON_GAP, ICON_MIDDLE - icon->height() / 2);
    _face->addChild(icon);
}

void RewardGroupItemRenderer::drawUnit(const RewardRowData& row) {
    constexpr double STARS_Y = 124, LEVEL_MIDDLE = 92, GAP = 8;
    fitWidth(addText("exo_medium_26_white", row.title, TEXT_X, 26),
             row.itemType == RewardRowData::TYPE_STARSHIP ? TEXT_WIDTH - 40 : TEXT_WIDTH);
    const auto word = addText("exo_medium_26_white", translate("level"), TEXT_X, 0);
    const auto level = addText("dosis_semibold_44", toText(row.heroLevel), TEXT_X + word->width() + GAP, 0);
    // The heights are known once the labels exist, so both get their y here: heights of 30 and 50
    // give 77 and 67, with both middles at 92.
    word->setY(LEVEL_MIDDLE - word->height() / 2);
    level->setY(LEVEL_MIDDLE - level->height() / 2);
    for (int i = 0; i < row.heroTier; ++i) {
        const auto star = make<lattice::Image>(texture(Names::STAR));
        star->setPosition(TEXT_X + i * star->width(), STARS_Y);
        _face->addChild(star);
    }
}

void RewardGroupItemRenderer::drawTier(const RewardRowData& row) {
    constexpr double BAR_HEIGHT = 20, BAR_Y = 130;
    // setTier has put the event's name into title and the reward's own into subtitle.
    fitWidth(addText("exo_medium_26_white", row.title, TEXT_X, 18), TEXT_WIDTH);
    fitWidth(addText("exo_medium_24_blue", row.subtitle, TEXT_X, 49), TEXT_WIDTH);
    drawTierPoints(row);
    const auto bar = make<BarComponent>(row.initPoints, row.nextReward, row.curPoints, BAR_WIDTH, BAR_HEIGHT,
                                        BarSkin::blue());
    bar->setTextLabelVisible(false);
    bar->setPosition(TEXT_X, BAR_Y);
    _face->addChild(bar);
}

void RewardGroupItemRenderer::drawTierPoints(const RewardRowData& row) {
    constexpr double MIDDLE = 99, GAP = 8;
    // A tier already reached shows its end points; the next one shows the player's points and,
    // beside them, the goal.
    const auto points =
        addText("dosis_semibold_44", toText(row.isNextTier() ? row.curPoints : row.endPoints), TEXT_X, 0);
    points->setY(MIDDLE - points->height() / 2);
    const auto icon = make<lattice::Image>(texture("icon_points"));
    icon->setPosition(TEXT_X + points->width() + GAP, MIDDLE - icon->height() / 2);
    _face->addChild(icon);
    if (!row.isNextTier()) return;
    const auto next = addText("exo_medium_20_white", format(translate("next_reward"), row.nextReward), 0, 0);
    const double x = icon->x() + icon->width() + 2 * GAP;
    // What is left up to the bar's right end at 404: with x at 200, the text gets 204.
    fitWidth(next, TEXT_X + BAR_WIDTH - x);
    next->setPosition(x, MIDDLE - next->height() / 2);
}

void RewardGroupItemRenderer::drawPicture(const RewardRowData& row) {
    // Set anew with the data, as the last branch may have moved the group to SHIP_X for an earlier
    // row.
    _picture->setPosition(PICTURE_X, PICTURE_Y);
    if (row.isFromEvent) {
        const auto picture = make<lattice::Image>(texture(row.itemTextureName));
        fitInto(picture, TIER_PICTURE_SIZE, TIER_PICTURE_SIZE);
        addCentred(*_picture, picture);
        const auto amount = make<Quantity>(toText(row.quantity), texture(row.itemIconTextureName),
                                           texture(Names::TEXTURE3_BOX_REWARD), "exo_semibold_28");
        amount->setPosition(90 - amount->width(), 26);
        _picture->addChild(amount);
        if (row.isNextTier()) return;
        const auto tick = make<lattice::Image>(texture(Names::ICON_CIRCLE_TICK));
        tick->setPosition(50, -64);
        _picture->addChild(tick);
    } else if (row.itemType == RewardRowData::TYPE_COIN || row.itemType == RewardRowData::TYPE_QUARZINE) {
        addCentred(*_picture, make<lattice::Image>(texture(row.itemTextureName)));
    } else if (row.itemType == RewardRowData::TYPE_CHARACTER) {
        drawFramedPicture(row, "box_character_win");
    } else if (row.itemType != RewardRowData::TYPE_UNKNOWN) {
        _picture->setX(SHIP_X);
        drawFramedPicture(row, "box_ship_win");
    }
}

void RewardGroupItemRenderer::drawFramedPicture(const RewardRowData& row, const char* box) {
    constexpr double HEIGHT_IN_ROW = 140;
    constexpr Rectangle CORNER_CENTRE{33, 32, 3, 3};
    const auto ground = make<lattice::Image>(texture(box));
    // A box 280 high is scaled by 0.5; the lower limit of 1 avoids a division by zero.
    ground->setScale(HEIGHT_IN_ROW / std::max(ground->height(), 1.0));
    addCentred(*_picture, ground);
    const auto picture = make<lattice::Image>(texture(row.itemTextureName));
    picture->setSmoothing(lattice::Smoothing::TRILINEAR);
    const double width = ground->width() - 2 * FRAME_MARGIN, height = ground->height() - 2 * FRAME_MARGIN;
    // Cut to the proportions of the frame's inside: a picture 300 wide, with an inside of 100 by
    // 124, keeps its top 372, so fitInto fills the frame to its margins.
    if (row.itemType == RewardRowData::TYPE_CHARACTER) // they reach below the frame
        picture->setClipRect(Rectangle{0, 0, picture->width(), picture->width() * height / width});
    fitInto(picture, width, height);
    addCentred(*_picture, picture);
    const auto frame = make<lattice::Scale9Image>(texture("corner_win"), CORNER_CENTRE);
    frame->setSize(ground->width(), ground->height());
    addCentred(*_picture, frame);
}

// commitData doesn't undo this: the picture stays invisible until showRewardImage runs, whatever
// row is shown by then.
void RewardGroupItemRenderer::hideRewardImage() {
    _picture->setAlpha(0);
    _picture->setScale(0.5);
}

void RewardGroupItemRenderer::showRewardImage() {
    tween::to(_picture, 0.5, {{lattice::ALPHA, 1}, {lattice::SCALE, 1}}, {.ease = "backOut"});
    const auto explosion = make<ParticleFX>(_assetManager, RewardsItemExplosionFXData(0.1));
    explosion->timeToKill = 3;
    explosion->setScale(0.3);
    explosion->setPosition(_picture->x(), _picture->y());
    // Added after the picture, so it is drawn over it, and within _content, so it follows the
    // padding.
    _content->addChild(explosion);
    explosion->start();
}
