/*
 * Collects log lines in one text in memory and shows them in a field on the overlay last given, as
 * long as that overlay lives. The debug call adds to the text, refreshes a visible field and, with
 * autoShow, goes through showLog, which makes the field when there is none. Hiding the log
 * disposes only the field, so the text is still there when the log is shown again. Caller, overlay
 * and field are held weakly and are locked before use.
 */
#include "utils/debug/Debugger.h"

#include "platform/core/ClassRecord.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/TextField.h"
#include "platform/runtime/Application.h"

namespace {

/// The overlay lets touches through, so the field looks for them on the screen itself.
class LogField : public lattice::Sprite {
public:
    void setText(const std::string& text) {
        _text->setText(text);
        // The height is read after the text is set, since the field grows with it; the paper is at
        // least 1 high even for an empty log.
        _paper->setSize(Debugger::logWidth, std::max(_text->height(), 1.0));
    }

protected:
    void init() override {
        Sprite::init();
        _text->setAutoSize("vertical");
        addChild(_paper);
        addChild(_text);
        runtime::Application::current().stage()->addEventListener("touchInput", this, &LogField::onTouch);
    }

private:
    void onTouch(runtime::TouchInput& touch) {
        const bool isBegan = touch.phase == runtime::TouchInput::Phase::BEGAN;
        if (!isBegan || !bounds(nullptr).contains(touch.position)) return;
        // This disposes the very object whose handler is running, so what follows uses static
        // state only.
        Debugger::hideLog();
        if (Debugger::autoClear) Debugger::clearLog();
    }

    std::shared_ptr<lattice::Quad> _paper = make<lattice::Quad>(1, 1);
    lattice::TextFieldPtr _text = make<lattice::TextField>(Debugger::logWidth);
};

std::string logText;
std::weak_ptr<Object> lastCaller;
std::weak_ptr<lattice::Overlay> stage;
std::weak_ptr<LogField> field; // null while the log is hidden

void write(const std::string& line) {
    logText += "\n" + line;
    if (Debugger::showTraces) trace(line);
}

std::string header(const ObjectPtr& caller) {
    const auto* shown = dynamic_cast<const lattice::DisplayObject*>(caller.get());
    return "----------------" + (caller ? className(*caller) : "Object") + "-----" +
           (shown ? shown->name() : "") + " --  DEBUGGING:---";
}

void refresh() {
    if (const auto shown = field.lock()) shown->setText(logText);
}

}

void Debugger::debug(const ObjectPtr& caller, const std::string& text) {
    if (!debugMode) return;
    if (debugAll) {
        // A null caller gets no header at the start or once the last caller is gone, because both
        // then compare as null.
        if (caller != lastCaller.lock()) write(header(caller));
        lastCaller = caller;
        write(text);
    }
    refresh();
    if (autoShow) showLog();
}

void Debugger::showLog(const std::shared_ptr<lattice::Overlay>& overlay) {
    if (overlay) stage = overlay;
    const auto shownOn = stage.lock();
    if (!shownOn || shownOn->disposed()) return;
    // A field that is still alive is used again and stays where it is, even if another overlay was
    // just given.
    if (field.expired()) {
        const auto log = make<LogField>();
        shownOn->root()->addChild(log);
        field = log;
    }
    refresh();
}

void Debugger::hideLog() {
    if (const auto shown = field.lock()) shown->dispose();
    // Others may still hold the disposed field, so the pointer is reset for showLog to make a new
    // one.
    field.reset();
}

void Debugger::clearLog() {
    logText.clear();
    refresh();
}

const std::string& Debugger::log() {
    return logText;
}
