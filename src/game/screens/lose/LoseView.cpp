/*
 * Builds the defeat screen and runs its entry. Drawing creates the background, title, content box
 * and buttons; initializeUIComponents then hides them, and enterAnimation brings them in on one
 * timeline. The units come from createUnits and the healing effect from playHealAnimation, both
 * supplied by a subclass. A tap on the heal button plays that effect first and only then
 * dispatches the request for healing, while the ways out dispatch their events directly.
 */
#include "game/screens/lose/LoseView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/util/fit.h"
#include "platform/tween/Tweening.h"

using controls::Align;
using lattice::ALPHA, lattice::Y;

namespace {

constexpr double TITLE_TOP = 105, CONTENT_TOP = 250, CONTENT_BOTTOM = 130;

}

// Two paths are shared by both kinds of defeat; the rest depend on whether the model speaks of a
// starship or of characters.
BaseScreenView::Paths LoseView::getApplicationAssetsPaths() const {
    Paths paths{"assets/lose", "assets/common/backgrounds/bg_youlose.jpg"};
    for (const std::string& path : loseModel().isStarship() ? ScreenAssets::getAssetsPathsForStarshipLose()
                                                            : ScreenAssets::getAssetsPathsForCharacterLose())
        paths.push_back(path);
    return paths;
}

void LoseView::drawInitialUI() {
    KXGEPopupManager::get().removeCurrentPopUp(); // the battle's doors
    _bgImg = addImage(VXAssetsManager::BG_LOSE, 0, 0);
    cover(_bgImg, {stageWidth(), stageHeight()});
    _headerLose = make<HeaderLose>(texture(VXAssetsManager::BG_LOSE_TOP_BAR));
    drawTitle();
    drawContentBox();
    drawButtons();
    // The header is created before the other parts but added last, so that it lies above them in
    // the display list.
    addChild(_headerLose);
    getModel<KXGESoundManager>()->playMusic(SoundNames::MUSIC_DEFEAT);
}

void LoseView::drawTitle() {
    const auto plate = make<lattice::Image>(texture(VXAssetsManager::REC_LOSE_TOP_INFO));
    _topInfoContainer->setTouchable(false);
    _topInfoContainer->addChild(plate);
    const auto addLine = [&](const char* format, const char* text, double y, double height) {
        const auto line = KXGETextManager::getTextfield(format, "center", "center");
        line->setSize(plate->width(), height);
        line->setY(y);
        line->setText(translate(text));
        _topInfoContainer->addChild(line);
    };
    addLine("exo_extrabold_48_white", "lose_you_lose", 14, 60);
    addLine("exo_medium_26_white", "lose_try_again", 70, 36);
    // The plate's own width centres the container, and both text lines take that width too, so a
    // new texture needs no other change here.
    _topInfoContainer->setPosition((stageWidth() - plate->width()) / 2, TITLE_TOP);
    addChild(_topInfoContainer);
}

void LoseView::drawContentBox() {
    constexpr double GAP = 40;
    _contentBox = make<controls::LayoutGroup>(controls::VerticalLayout{
        .gap = GAP, .horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER});
    // The box fills what the title and the buttons leave: on a stage 1136 high it gets 1136 - 250
    // - 130 = 756, and its children are centred within that.
    _contentBox->setSize(stageWidth(), stageHeight() - CONTENT_TOP - CONTENT_BOTTOM);
    _contentBox->setY(CONTENT_TOP);
    // The subclass makes its units here, while the screen is being drawn, so they exist before
    // updateUI needs them.
    _contentBox->addChild(createUnits());
    _healRow = createHealRow();
    _contentBox->addChild(_healRow);
    addChild(_contentBox);
}

lattice::DisplayObjectPtr LoseView::createHealRow() {
    constexpr int WIDTH = 300, HEIGHT = 70;
    constexpr double GAP = 15;
    const auto icon =
        texture(loseModel().isStarship() ? VXAssetsManager::ICON_REPAIR : VXAssetsManager::ICON_HEAL);
    const auto button = make<VXScaleButton>(
        ScaleButton::GREEN, healCaption(), WIDTH, HEIGHT,
        VXButtonContent{
            .badge = {loseModel().isStarship() ? "1" : toText(double(loseModel().damaged().size())), icon}});
    // The badge shows a fixed 1 for a ship, but for characters the number of damaged ones at the
    // time of drawing; updateUI does not refresh it.
    button->addEventListener("triggered", this, &LoseView::onHeal);
    _kits = make<Quantity>("", icon, texture(VXAssetsManager::REC_LOSE_INFO_HEAL));

    const auto row = make<controls::LayoutGroup>(controls::AnchorLayout());
    row->setSize(stageWidth(), HEIGHT);
    row->addChild(button, {.horizontalCenter = 0, .verticalCenter = 0});
    // The button is centred, so its right edge is at (stage width + 300) / 2. On a stage 640 wide
    // that is 470, and the kits start 15 further on, at 485.
    row->addChild(_kits, {.left = (stageWidth() + WIDTH) / 2 + GAP, .verticalCenter = 0});
    return row;
}

void LoseView::drawButtons() {
    constexpr double LINE_ABOVE = 15, LEFT_X = 15, LEAVE_WIDTH = 200, GAP = 20, RETRY_WIDTH = 390,
                     SINGLE_WIDTH = 420;
    const auto line = make<lattice::Image>(texture(VXAssetsManager::IMG_LOSE_PIXEL));
    line->setPosition((stageWidth() - line->width()) / 2,
                      stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM - LINE_ABOVE);
    addChild(line);
    _buttonsTopLine = line;
    const double middle = (stageWidth() - SINGLE_WIDTH) / 2;
    // With both ways out, leave spans 15 to 215 and retry 235 to 625. With a single one, it is 420
    // wide and centred. When neither is allowed, _waysOut stays empty and the entry animation has
    // no button to move.
    const bool both = loseModel().canLeave() && loseModel().canRetry();
    if (loseModel().canLeave())
        _waysOut.push_back(addWayOut(ScaleButton::RED, "lose_leave", both ? LEFT_X : middle,
                                     both ? LEAVE_WIDTH : SINGLE_WIDTH, EVENT_LOSE_BACK, false));
    if (loseModel().canRetry())
        _waysOut.push_back(addWayOut(ScaleButton::YELLOW, "lose_retry",
                                     both ? LEFT_X + LEAVE_WIDTH + GAP : middle,
                                     both ? RETRY_WIDTH : SINGLE_WIDTH, EVENT_LOSE_TRY_AGAIN, true));
}

lattice::DisplayObjectPtr LoseView::addWayOut(ScaleButton::Color color, const char* text, double x,
                                              double width, const char* event, bool glows) {
    constexpr double HEIGHT = 86;
    VXButtonContent content;
    if (glows) content.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_YELLOW_GLOW);
    return addButton(
        color, translate(text), {x, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM, width, HEIGHT},
        [this, event] { dispatchEvent(event, true); }, std::move(content));
}

void LoseView::updateUI() {
    _kits->setText("+" + toText(loseModel().itemsHealHero()));
    _healRow->setVisible(!loseModel().damaged().empty()); // the units stay where they are
}

/// The request locks the screen by itself.
void LoseView::onHeal() {
    // The lock lasts for the whole effect, so each playHealAnimation has to call its callback on
    // every path, even with nothing to show; otherwise the screen stays locked and the request is
    // never sent.
    lockScreenView();
    playHealAnimation(guard(this, [this] {
        unlockScreenView();
        dispatchEvent(GlobalConstants::EVENT_RECOVER_HEALTH, true);
    }));
}

void LoseView::initializeUIComponents(Callback<> complete) {
    // Hiding has to wait for the base class's callback, since the parts must have been drawn by
    // then. Whatever is hidden here needs a matching step in enterAnimation, or it never appears.
    BaseScreenView::initializeUIComponents([this, complete] {
        const std::vector<lattice::DisplayObjectPtr> fading{_bgImg, _topInfoContainer, _contentBox, _kits,
                                                            _buttonsTopLine};
        for (const auto& part : fading)
            part->setAlpha(0);
        // At y = stage height the buttons lie just below the lower edge, from where enterAnimation
        // lifts them.
        for (const auto& button : _waysOut)
            button->setY(stageHeight());
        complete();
    });
}

void LoseView::enterAnimation(Callback<> complete) {
    constexpr double FADE = 0.3, WAYS_OUT = 2.1, STEP = 0.2;
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->delay = 0.5;
    const auto appear = [&entry](const lattice::DisplayObjectPtr& part, double seconds, double start) {
        entry->add(tween::to(part, seconds, {{ALPHA, 1}}, {.ease = "linear"}), start);
    };
    appear(_bgImg, 0.5, 0);
    appear(_topInfoContainer, 0.5, 1);
    appear(_contentBox, FADE, 1.5);
    // The kits sit inside the content box, so both alphas apply to them. They start at 1.8, just
    // when the box has finished its fade (1.5 + 0.3).
    appear(_kits, FADE, 1.8);
    appear(_buttonsTopLine, FADE, WAYS_OUT);
    entry->call([this] { _headerLose->show(); }, WAYS_OUT);
    // Buttons follow each other by 0.2 from left to right: the first starts at 2.1, the second at
    // 2.3 and ends at 2.6.
    for (std::size_t i = 0; i < _waysOut.size(); ++i)
        entry->add(tween::to(_waysOut[i], FADE, {{Y, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM}},
                             {.ease = "sineOut"}),
                   WAYS_OUT + STEP * double(i));
    entry->onComplete = std::move(complete);
}

void LoseView::onDispose() {
    // The defeat music was started in drawInitialUI and would play on after the screen. The sound
    // model is looked up with a null check here, unlike when drawing.
    if (const auto sounds = findModel<KXGESoundManager>()) sounds->stopSound(SoundNames::MUSIC_DEFEAT);
    BaseScreenView::onDispose();
}
