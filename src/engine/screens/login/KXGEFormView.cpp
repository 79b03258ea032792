/*
 * Stacks captions, inputs, buttons and error lines in a scrolling column as large as the stage, in
 * the order in which they are added. drawInitialUI creates the column, so a derived form has to
 * call it before adding anything. The form talks to the outside by events alone: a button
 * dispatches one from the form, and an error line listens on the form for another.
 */
#include "engine/screens/login/KXGEFormView.h"

#include "platform/controls/Button.h"
#include "platform/controls/Label.h"
#include "platform/lattice/Quad.h"

namespace {

constexpr double TOP = 50, GAP = 10;
constexpr double INPUT_HEIGHT = 30, INPUT_MARGINS = 50; // pixels
constexpr double BUTTON_WIDTH = 220, BUTTON_HEIGHT = 50;
constexpr lattice::Color WHITE = 0xFFFFFF, GREY = 0x333344, RED = 0xFF4040;

lattice::TextFormat letters(lattice::Color color) {
    return {.size = 20, .color = color, .align = "center"};
}

controls::LabelPtr createLabel(const std::string& text, lattice::Color color) {
    // The label is given a function that makes its text renderer, so the colour is captured by
    // value and outlives this call.
    return make<controls::Label>(text, [color] {
        const auto renderer = make<controls::TextRenderer>();
        renderer->setTextFormat(letters(color));
        return renderer;
    });
}

}

void KXGEFormView::drawInitialUI() {
    _column = make<controls::ScrollContainer>(
        controls::VerticalLayout{.gap = GAP, .paddingTop = TOP, .horizontalAlign = controls::Align::CENTER});
    _column->setSize(stageWidth(), stageHeight());
    _column->setBackgroundSkin(make<lattice::Quad>(stageWidth(), stageHeight(), 0x000000));
    addChild(_column);
}

KXGEFormView::Input KXGEFormView::addInput(const std::string& caption, bool isPassword) {
    _column->addChild(createLabel(caption, WHITE));
    // The margins are those of both sides together: a stage 800 wide gives an input of 750, which
    // the centred column leaves 25 from either edge.
    const double width = stageWidth() - INPUT_MARGINS;
    const auto input = make<controls::TextInput>();
    input->setTextFormat({.size = 20, .color = WHITE, .verticalAlign = "center"});
    input->setBackgroundSkin(make<lattice::Quad>(width, INPUT_HEIGHT, GREY));
    input->setDisplayAsPassword(isPassword);
    input->setSize(width, INPUT_HEIGHT);
    _column->addChild(input);
    return input;
}

void KXGEFormView::addButton(const std::string& caption, const char* event, std::function<Value()> data) {
    const auto button = make<controls::Button>();
    button->setSkin(make<lattice::Quad>(BUTTON_WIDTH, BUTTON_HEIGHT, GREY));
    button->setLabelFormat(letters(WHITE));
    button->setLabel(caption);
    // The data function runs at each press, so it delivers what the inputs hold then; without one
    // the event carries an empty Value.
    button->addEventListener("triggered", this,
                             [this, event, data] { dispatchEvent(event, true, data ? data() : Value()); });
    _column->addChild(button);
}

void KXGEFormView::addErrorLine(const char* event) {
    const auto line = createLabel("", RED);
    line->setWordWrap(true);
    line->setWidth(stageWidth());
    _column->addChild(line);
    // The listener takes a raw pointer and owns nothing; the column holds the line, which must
    // stay there while errors can arrive.
    addEventListener(event, line.get(),
                     [line = line.get()](Event& error) { line->setText(error.data.text()); });
}
