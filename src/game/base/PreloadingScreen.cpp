/*
 * Shows a turning spinner and, if there are messages, a panel whose tip changes every few seconds.
 * Nothing is built until the screen comes to the stage, because the layout depends on whether
 * messages were set. All starts invisible: with tips it fades in at once, without them only after
 * a short delay. The textures made here are kept in a list and disposed with the screen.
 */
#include "game/base/PreloadingScreen.h"

#include "animations/shortcuts.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/cutBox.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Shape.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr double SECONDS_PER_TIP = 8;
constexpr double SHORT_LOAD = 0.5; // seconds

Point stageSize() {
    // Stands in when the stage's size is not known.
    return LatticeUtils::stageSize().value_or(Point{640, 960});
}

/// The panel with tips and the spinner below it stay together in the middle of taller stages.
double tipsTop() {
    constexpr double USUAL_HEIGHT = 1136, PANEL_TOP = 330;
    // Up to a height of 1136 the panel starts at 330. A stage 1336 high adds half of the extra
    // 200, which gives 430, and the spinner follows at 430 + 454 = 884.
    return PANEL_TOP + std::max(0.0, (stageSize().y - USUAL_HEIGHT) / 2);
}

}

void PreloadingScreen::setMessages(std::vector<std::string> messages) {
    _messages = std::move(messages);
    std::ranges::shuffle(_messages, chance());
}

void PreloadingScreen::init() {
    Sprite::init();
    addEventListener("addedToStage", this, &PreloadingScreen::draw);
}

void PreloadingScreen::draw() {
    // Drawing happens once; coming to the stage again must not add a second set of parts and
    // timers.
    removeEventListener("addedToStage", this, &PreloadingScreen::draw);
    setAlpha(0);
    constexpr double SPINNER_BELOW_TIPS = 454;
    const double spinnerY = _messages.empty() ? stageSize().y / 2 : tipsTop() + SPINNER_BELOW_TIPS;
    addSpinnerPart(VXAssetsManager::LoadingChargeImage, spinnerY);
    _spinner = addSpinnerPart(VXAssetsManager::LoadingSpinImage, spinnerY);
    if (_messages.empty()) {
        lattice::juggler().delayCall(this, SHORT_LOAD, [this] { appear(); });
        return;
    }
    drawTips();
    showNextTip();
    lattice::juggler().repeatCall(this, SECONDS_PER_TIP, [this] { showNextTip(); });
    appear();
}

lattice::ImagePtr PreloadingScreen::addSpinnerPart(std::string_view picture, double y) {
    const auto part = make<lattice::Image>(texture(picture));
    part->centerPivot();
    part->setPosition(stageSize().x / 2, y);
    addChild(part);
    return part;
}

void PreloadingScreen::drawTips() {
    const auto background = make<lattice::Image>(texture(VXAssetsManager::LoadingHelpBackgroundImage));
    // The picture's corners are cut, but its file knows no transparency.
    background->setMask(
        lattice::polygonMask(cutBox({1, 1, background->width() - 2, background->height() - 2}, 24)));
    _panel = make<lattice::Sprite>();
    _panel->setPosition((stageSize().x - background->width()) / 2, tipsTop());
    _panel->addChild(background);

    lattice::TextFormat format{"ExoMedium", 30, 0xFFFFFF};
    format.align = "center";
    _tip = make<lattice::TextField>(526, 50, "", format);
    _tip->setAutoSize("vertical");
    _panel->addChild(_tip);
    addChild(_panel);
}

void PreloadingScreen::showNextTip() {
    // The index runs on and wraps by the remainder: three tips show as 0, 1, 2, 0. The order is
    // shuffled once, so each round repeats it. The list must not be empty.
    setMessage(_messages[_nextMessage++ % _messages.size()]);
}

void PreloadingScreen::setMessage(const std::string& message) {
    if (!_tip) return;
    // The background was added to the panel first, so it is child 0. The tip's height follows its
    // text, so it is centred anew after each change.
    const auto& panel = _panel->childAt(0);
    _tip->setText(message);
    _tip->setPosition((panel->width() - _tip->width()) / 2, (panel->height() - _tip->height()) / 2);
}

void PreloadingScreen::appear() {
    // A full turn takes 32 frames, so the speed follows the frame rate: at 30 frames a second it
    // lasts about 1.07 seconds.
    constexpr double TURN_PER_FRAME = std::numbers::pi / 16;
    fadeAnimation(shared(this), 0.25, 1);
    addEventListener("enterFrame", this,
                     [this] { _spinner->setRotation(_spinner->rotation() + TURN_PER_FRAME); });
}

lattice::TexturePtr PreloadingScreen::texture(std::string_view picture) {
    return _textures.emplace_back(lattice::Texture::fromPicture(picture));
}

void PreloadingScreen::onDispose() {
    Sprite::onDispose();
    for (const auto& texture : _textures)
        texture->dispose();
}
