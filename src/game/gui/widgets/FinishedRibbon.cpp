/*
 * Puts a translated text aslant on a ribbon picture and scales both together to the width that was
 * asked for. All measures inside are those of the unscaled picture.
 */
#include "game/gui/widgets/FinishedRibbon.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

void FinishedRibbon::init() {
    constexpr double SLOPE = -0.053, TEXT_SHARE = 0.85; // radians; of the ribbon's width
    Sprite::init();
    const auto ribbon = make<lattice::Image>(VXAssetsManager::getTextureFromGui("finished_events"));
    addChild(ribbon);
    const auto text = KXGETextManager::getTextfield("dosis_semibold_48_white");
    text->setAutoSize("bothDirections");
    text->setText(translate("events_finished"));
    text->setPivot(text->width() / 2, text->height() / 2);
    // Fitted before it is turned, because the width of a turned text is that of its bounding box.
    fitWidth(text, TEXT_SHARE * ribbon->width());
    text->setRotation(SLOPE);
    text->setPosition(ribbon->width() / 2, ribbon->height() / 2);
    addChild(text);
    // The lower limit of 1 avoids a division by zero.
    setScale(_width / std::max(ribbon->width(), 1.0));
}
