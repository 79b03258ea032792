/*
 * Draws the loading view around its own origin, which the owner puts in the middle of the stage.
 * init builds title, lines and bar once; after that the setters only change texts and widths, and
 * each frame shifts the stripes. While the view is suspended, the progress line is only
 * remembered, and onActivate writes it.
 */
#include "game/main/PreloadingView.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/widgets/AppTitleImage.h"
#include "platform/lattice/Juggler.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr double BAR_HEIGHT = 62, BAR_MARGIN = 67; // to each side of the stage
constexpr Point FILL_INSET{16, 15};

}

void PreloadingView::init() {
    KXGELoadingMessage::init();
    const Point stage = LatticeUtils::stageSize().value_or(Point{640, 960});

    const auto title = make<AppTitleImage>();
    title->setPosition(-title->width() / 2, -stage.y * 0.4);
    addChild(title);

    // On a stage 960 high the bar begins at 240, the message at 182 and the progress line at 310.
    const double barTop = stage.y * 0.25;
    _messageField = addLine(barTop - 58, 50, 26);
    _progressField = addLine(barTop + BAR_HEIGHT + 8, 100, 20);
    _bar = make<lattice::Sprite>();
    _bar->setPosition(BAR_MARGIN - stage.x / 2, barTop);
    addChild(_bar);
    drawBar();
    // Only after drawBar, which makes the fill and the stripes.
    updateProgressBar();
    addEventListener("enterFrame", this, &PreloadingView::moveStripes);
}

lattice::TextFieldPtr PreloadingView::addLine(double y, double height, double size) {
    lattice::TextFormat format{"ExoMedium", size, 0xFFFFFF};
    format.align = "center";
    const double width = LatticeUtils::stageSize().value_or(Point{640, 960}).x;
    const auto line = make<lattice::TextField>(width, height, "", format);
    line->setPosition(-width / 2, y);
    addChild(line);
    return line;
}

void PreloadingView::drawBar() {
    const auto background =
        make<lattice::Scale3Image>(getEmbeddedTexture(VXAssetsManager::LoadingBarBackgroundImage), 35, 6);
    // The bar starts as far left of the origin as it ends right of it: on a stage 640 wide, x is
    // -253 and the width 506.
    background->setWidth(-2 * _bar->x());
    _bar->addChild(background);

    _fill = make<lattice::Scale3Image>(getEmbeddedTexture(VXAssetsManager::LoadingBarFillImage), 20, 4);
    _stripes = make<lattice::TiledImage>(getEmbeddedTexture(VXAssetsManager::LoadingBarDecorationImage));
    for (const lattice::DisplayObjectPtr& part :
         {lattice::DisplayObjectPtr(_fill), lattice::DisplayObjectPtr(_stripes)}) {
        part->setPosition(FILL_INSET.x, FILL_INSET.y);
        _bar->addChild(part);
    }
}

void PreloadingView::updateMessage() {
    _messageField->setText(message());
}

void PreloadingView::updateProgressBar() {
    // The width inside the frame: 506 less 32 is 474, so a progress of 0.5 gives 237.
    const double width = progress() * (-2 * _bar->x() - 2 * FILL_INSET.x);
    const auto capsule = make<lattice::Shape>();
    // The radius is at most half the width, so that a short fill still has a valid shape.
    capsule->drawRoundRectangle({0, 0, width, _fill->height()}, std::min(width, _fill->height()) / 2);
    _fill->setWidth(width);
    _stripes->setWidth(width);
    // Stripes are tiled in a rectangle; the mask gives them round ends like the fill's.
    _stripes->setMask(capsule);
}

void PreloadingView::onActivate() {
    KXGELoadingMessage::onActivate();
    _progressField->setText(_progressMessage);
}

void PreloadingView::setProgressMessage(const std::string& message) {
    _progressMessage = message;
    if (!isSuspended()) _progressField->setText(message);
}

void PreloadingView::showProgressBar(bool show) {
    _bar->setVisible(show);
}

void PreloadingView::moveStripes() {
    constexpr double STEP = 1.5;
    if (!isSuspended()) _stripes->setScrollX(_stripes->scrollX() + STEP);
}

// The callback runs while the view is still on the stage; after dispose it must not be used again.
void PreloadingView::playHideAnimation(Callback<> onComplete) {
    lattice::juggler().removeTweens(this);
    onComplete();
    removeFromParent();
    dispose();
}
