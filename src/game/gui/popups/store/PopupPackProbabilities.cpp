/*
 * Lays out a table of chances: a heading that stays in place and, below it, a scrolling list with
 * an entry for each hero. The heading and the heroes' lines both come from createLine(), which
 * gives them the same column widths. createItem() sets a hero's stars above the line.
 */
#include "game/gui/popups/store/PopupPackProbabilities.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "localization/numbers.h"
#include "platform/controls/ScrollContainer.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale9Image.h"

using controls::Align, controls::HorizontalLayout, controls::VerticalLayout;

namespace {

constexpr double WIDTH = 560, HEIGHT = 700;
// A line is 245 + 3 * 90 = 515 wide. From its left edge at 25 it reaches 540, where the centred
// rule of 520 below the heading ends as well.
constexpr double NAME_WIDTH = 245, CHANCE_WIDTH = 90, LINE_HEIGHT = 35;

}

PopupPackProbabilities::PopupPackProbabilities(AssetManagerPtr assetManager,
                                               std::vector<PackProbabilities> packProbabilities,
                                               std::string title)
    : PopupGame(std::move(assetManager)), _packProbabilities(std::move(packProbabilities)),
      _title(std::move(title)) {
    setPopUpWidth(WIDTH);
    setPopUpHeight(HEIGHT);
}

void PopupPackProbabilities::drawInitialUI() {
    // The panel comes first, so that what is added later lies on top of it.
    drawPanel(TextureNames::POPUP_BG_INFO);
    drawTitle(_title, "dosis_semibold_30_blue_dark");
    // The left edge of 25 matches the lines in the table: (560 - 530) / 2 for the centred table
    // plus its padding of 10.
    addChildToContainer(
        createLine({translate("cards"), translate("basic"), translate("normal"), translate("deluxe")}),
        {.left = 25, .top = 88});
    addChildToContainer(make<lattice::Quad>(520, 1, 0x30C9FF), {.top = 126, .horizontalCenter = 0});

    const auto table = make<controls::ScrollContainer>(VerticalLayout{
        .gap = 12, .paddingTop = 10, .paddingRight = 10, .paddingBottom = 10, .paddingLeft = 10});
    table->setSize(530, 535);
    table->setHorizontalPolicy(controls::ScrollPolicy::OFF);
    // The patch of 1 by 1 at (10, 10) is what stretches in both directions, so the corners keep
    // their shape at the table's size.
    table->setBackgroundSkin(
        make<lattice::Scale9Image>(texture(TextureNames::POPUP_BG_INFO_POWERS), Rectangle{10, 10, 1, 1}));
    for (const PackProbabilities& hero : _packProbabilities)
        table->addChild(createItem(hero));
    addChildToContainer(table, {.top = 145, .horizontalCenter = 0});
    PopupGame::drawInitialUI();
}

// Builds four cells of fixed width: the name on the left edge of the first, the chances centred in
// the others. The order is name, basic, normal, deluxe, and callers have to keep to it for heading
// and values to match.
controls::LayoutGroupPtr PopupPackProbabilities::createLine(const std::array<std::string, 4>& cells) const {
    const auto line = make<controls::LayoutGroup>(HorizontalLayout{.verticalAlign = Align::CENTER});
    line->setHeight(LINE_HEIGHT);
    std::vector<controls::LabelPtr> chances;
    double scale = 1; // the same for all of them
    for (std::size_t i = 0; i < cells.size(); ++i) {
        const auto cell = make<controls::LayoutGroup>(controls::AnchorLayout());
        cell->setSize(i == 0 ? NAME_WIDTH : CHANCE_WIDTH, LINE_HEIGHT);
        const auto text = KXGETextManager::getLabel("exo_medium_23_white");
        text->setText(cells[i]);
        cell->addChild(text, i == 0 ? controls::Anchors{.left = 0, .verticalCenter = 0}
                                    : controls::Anchors{.horizontalCenter = 0, .verticalCenter = 0});
        // Leaves 231 for the name and 76 for a chance. A chance 95 wide would thus be scaled to
        // 0.8.
        fitWidth(text, cell->width() - 14); // words of neighbouring columns stay apart
        line->addChild(cell);
        // The name keeps its own scale, so a long one doesn't shrink the chances.
        if (i == 0) continue;
        chances.push_back(text);
        scale = std::min(scale, text->scale());
    }
    // This takes a second pass, as the smallest scale is known only after the last cell. Scales of
    // 1, 0.8 and 1 all become 0.8. Since the search starts at 1, the common scale is never above
    // that.
    for (const auto& text : chances)
        text->setScale(scale);
    return line;
}

controls::LayoutGroupPtr PopupPackProbabilities::createItem(const PackProbabilities& hero) const {
    const auto item = make<controls::LayoutGroup>(VerticalLayout{});
    const auto stars = make<controls::LayoutGroup>(HorizontalLayout{});
    // A tier of 0 leaves the row without stars.
    for (int i = 0; i < hero.tier; ++i)
        stars->addChild(make<lattice::Image>(texture(TextureNames::STAR)));
    item->addChild(stars);
    item->addChild(
        createLine({hero.name, localPercent(hero.basicProbability), localPercent(hero.normalProbability),
                    localPercent(hero.deluxeProbabilities)}));
    return item;
}
