/*
 * Shows how much of each gem one side has gathered, in a panel that slides in from that side's
 * edge of the stage. The rows are built once, and later updates change only the numbers, read anew
 * from the game. Showing and hiding move the panel between two fixed x values, and a departure by
 * itself hangs on a timer that show() cancels.
 */
#include "game/battle/EnergyPanel.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/Constants.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double EDGE_TO_GEM = 5, GEM_TO_NUMBER = 7, GAP = 15, NUMBER_WIDTH = 50, GEM_SCALE = 0.6;

}

EnergyPanel::EnergyPanel(std::shared_ptr<lattice::AssetManager> assetManager, KXGEGameVOPtr game,
                         std::vector<std::string> gems, int side)
    : position(side), _assetManager(std::move(assetManager)), _game(std::move(game)), _gems(std::move(gems)),
      _hiddenX(side == LEFT ? -WIDTH : Constants::getStageWidth()),
      _shownX(side == LEFT ? 0 : Constants::getStageWidth() - WIDTH) {}

void EnergyPanel::drawInitialUI() {
    const auto background = make<lattice::Image>(_assetManager->getTexture("rec_info_lateral"));
    const double height = background->height();
    if (position == RIGHT) {
        // A scale of −1 flips the picture about its own x, so it is first moved right by its width
        // to cover the same place.
        background->setX(background->width());
        background->setScaleX(-1);
    }
    addChild(background);

    const auto rows = make<lattice::Sprite>();
    for (const std::string& gem : _gems) {
        if (!_assetManager->getTexture(gem)) continue;
        const Row row = createRow(gem);
        // Counts the rows made so far, not the labels, so a label skipped above leaves no gap.
        const double y = double(_rows.size()) * (row.image->height() + GAP);
        row.image->setY(y);
        // The text's y already stands at its pivot in the middle, so the row's offset is added to
        // it.
        row.text->setY(row.text->y() + y);
        rows->addChild(row.image);
        rows->addChild(row.text);
        _rows.set(gem, row);
    }
    rows->setY((height - rows->height()) / 2);
    addChild(rows);
    updateUI();
    setX(_hiddenX);
    setVisible(false);
}

EnergyPanel::Row EnergyPanel::createRow(const std::string& gem) const {
    const bool isLeft = position == LEFT;
    const Row row{make<lattice::Image>(_assetManager->getTexture(gem)),
                  KXGETextManager::getTextfield("exo_medium_26_white", isLeft ? "left" : "right", "center")};
    row.image->setScale(GEM_SCALE);
    const double size = row.image->width();
    row.image->setX(isLeft ? EDGE_TO_GEM : WIDTH - size - GEM_TO_NUMBER);
    row.text->setSize(NUMBER_WIDTH, row.image->height());
    row.text->setX(isLeft ? row.image->x() + size + GEM_TO_NUMBER
                          : row.image->x() - NUMBER_WIDTH - EDGE_TO_GEM);
    row.text->centerPivotInPlace(); // it pulses
    return row;
}

void EnergyPanel::updateUI() {
    for (const std::string& gem : _gems)
        updateNumber(gem);
}

/// What a power has brought may have paid for it at once.
void EnergyPanel::updateNumber(const std::string& gem, int pending) {
    const auto number = getText(gem);
    const int energy = _game->getEnergyByTurn(position)[gem];
    // With 3 gathered and 5 still pending it shows 0, not −2.
    if (number) number->setText(std::to_string(std::max(0, energy - pending)));
}

void EnergyPanel::show() {
    lattice::juggler().remove(std::exchange(_hiding, nullptr));
    setVisible(true);
    tween::to(shared(this), TRANSITION_TIME, {{lattice::X, _shownX}});
}

void EnergyPanel::hide() {
    tween::to(shared(this), TRANSITION_TIME, {{lattice::X, _hiddenX}},
              {.onComplete = guard(this, [this] {
                   if (x() == _hiddenX) setVisible(false); // unless it was shown again on its way
               })});
}

void EnergyPanel::showAndHide() {
    // Drops an earlier timer too, so a second call starts the 2.5 seconds anew. They include the
    // 0.25 of the slide in.
    show();
    _hiding = lattice::juggler().delayCall(this, TIME_SHOWED, [this] { hide(); });
}

Point EnergyPanel::placeWhenShown(const lattice::DisplayObjectPtr& child) const {
    const Rectangle bounds = child->bounds(nullptr);
    // Takes out where the panel is now and puts in where it will rest. For a left panel hidden at
    // −134, a middle at −100 becomes 34.
    return {bounds.x + bounds.width / 2 + _shownX - x(), bounds.y + bounds.height / 2};
}
