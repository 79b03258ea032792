#pragma once

#include "engine/screens/tutorial/KXGETutorialView.h"

namespace demos {

/// Explains the crew screen on the first visit.
class Guide : public KXGETutorialView {
public:
    Guide();

protected:
    lattice::DisplayObjectPtr createTextContainer(const KXGETutorialStep& step) override;
    void baseStep(bool clickable) override;
};

}
