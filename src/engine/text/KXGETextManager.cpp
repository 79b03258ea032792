/*
 * Keeps the registered formats in one shared dictionary and makes texts from copies of them.
 * Alignment and spacing are laid over the copy, so one format serves many differently aligned
 * texts.
 */
#include "engine/text/KXGETextManager.h"

#include "localization/Locale.h"
#include "platform/core/Trace.h"

namespace {

// Built on the first call, so formats can be registered even while other files' globals are being
// set up.
Dictionary<lattice::TextFormat>& formats() {
    static Dictionary<lattice::TextFormat> registered;
    return registered;
}

// Takes the format by value, so the registered one stays unchanged.
lattice::TextFormat aligned(lattice::TextFormat format, const std::string& hAlign, double leading,
                            double indent) {
    format.align = hAlign;
    format.leading = leading;
    format.indent = indent;
    return format;
}

}

void KXGETextManager::registerFormat(const std::string& id, lattice::TextFormat format) {
    formats().set(id, std::move(format));
}

void KXGETextManager::unregisterFormat(const std::string& id) {
    formats().remove(id);
}

const lattice::TextFormat& KXGETextManager::getFormat(const std::string& formatID) {
    if (!formats().has(formatID)) trace("There is no text format \"" + formatID + "\"");
    return formats()[formatID];
}

KXGETextFieldPtr KXGETextManager::getTextfield(const std::string& formatID, const std::string& hAlign,
                                               const std::string& vAlign, double leading, double indent) {
    lattice::TextFormat format = aligned(getFormat(formatID), hAlign, leading, indent);
    format.verticalAlign = vAlign;
    return make<KXGETextField>(std::move(format));
}

controls::LabelPtr KXGETextManager::getLabel(const std::string& formatID, const std::string& hAlign,
                                             double leading, double indent) {
    // The label gets a recipe, not a finished renderer. The format is looked up when the recipe
    // runs, so it must still be registered then.
    return make<controls::Label>("", [=] { return getTextRenderer(formatID, hAlign, leading, indent); });
}

controls::TextRendererPtr KXGETextManager::getTextRenderer(const std::string& formatID,
                                                           const std::string& hAlign, double leading,
                                                           double indent) {
    lattice::TextFormat format = aligned(getFormat(formatID), hAlign, leading, indent);
    // Decided by the language alone and in place of the format's own setting; a KXGETextField
    // waits for a letter that needs it.
    format.useDeviceFont = Locale::instance().isOdd();
    const auto renderer = make<controls::TextRenderer>();
    renderer->setTextFormat(format);
    return renderer;
}
