/*
 * A page finds its member through the page index it inherits, for the subtitle and the model
 * alike.
 */
#pragma once

#include "game/base/navigator/NavigatorItemController.h"

namespace demos {

/// One member of the crew.
class MemberPage : public NavigatorItemController {
public:
    std::string getSubtitle() const override;

protected:
    KXGEScreenViewPtr createView() override;
    ScreenModelMVCPtr instanceOfScreenModelMVC() override;
};

}
