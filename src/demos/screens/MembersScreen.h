#pragma once

#include "game/base/navigator/NavigatorController.h"

namespace demos {

/// The crew one by one, to be paged through. It takes a while to come, with a tip meanwhile, and hands back
/// who was seen last.
class MembersScreen : public NavigatorController {
public:
    std::vector<std::string> loadingTips() const override;
    void onBackBtn(const TablePtr& resultForPrevious) override;

protected:
    KXGEScreenViewPtr createView() override;
    void runSynchronousProcess(Callback<> success, Callback<> error) override;
};

}
