#include "game/main/ConfigurablePopup.h"

#include "platform/runtime/Device.h"

void ConfigurablePopup::init() {
    StartUpPopup::init();
    constexpr auto SKIN = "btn_blue";
    if (!_content.buttonText.empty())
        addButton(_content.buttonText, SKIN, [this] { runtime::openAddress(_content.buttonTextHref); });
    if (!_content.buttonContinueText.empty())
        addButton(_content.buttonContinueText, SKIN, _content.onContinueCallback);
    drawContent(_content.title, _content.message);
}
