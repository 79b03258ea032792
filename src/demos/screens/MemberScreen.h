#pragma once

#include "engine/main/mvc/ScreenControllerMVC.h"

namespace demos {

/// One member of the crew. It takes a while to come, with tips meanwhile, and tells the crew who it was.
class MemberScreen : public ScreenControllerMVC {
public:
    std::vector<std::string> loadingTips() const override;
    void onBackBtn(const TablePtr& resultForPrevious) override;

protected:
    KXGEScreenViewPtr createView() override;
    ScreenModelMVCPtr instanceOfScreenModelMVC() override;
    void initModelWithExtraParams() override;
    void runSynchronousProcess(Callback<> success, Callback<> error) override;
};

}
