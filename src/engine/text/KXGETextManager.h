#pragma once

#include "engine/text/KXGETextField.h"
#include "platform/controls/Label.h"

/// The game's text styles by name, and the texts made in them:
///
///     const auto price = KXGETextManager::getTextfield("exo_semibold_30_white", "center");
class KXGETextManager {
public:
    KXGETextManager() = delete;

    static void registerFormat(const std::string& id, lattice::TextFormat format);
    static void unregisterFormat(const std::string& id);

    /// An unknown id gives the plain default and a trace.
    static const lattice::TextFormat& getFormat(const std::string& formatID);

    static KXGETextFieldPtr getTextfield(const std::string& formatID, const std::string& hAlign = "left",
                                         const std::string& vAlign = "top", double leading = 0,
                                         double indent = 0);
    static controls::LabelPtr getLabel(const std::string& formatID, const std::string& hAlign = "left",
                                       double leading = 0, double indent = 0);
    static controls::TextRendererPtr getTextRenderer(const std::string& formatID,
                                                     const std::string& hAlign = "left", double leading = 0,
                                                     double indent = 0);
};
