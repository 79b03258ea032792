#pragma once

#include "platform/timeline/TimelineClip.h"

/// Plays an animation once, from the start.
class TimelineAnimation : public timeline::TimelineClip {
public:
    explicit TimelineAnimation(timeline::TimelinePtr animation, Callback<> onCompleteCallback = {},
                               bool removesAtEnd = true, int yOffset = 0)
        : TimelineClip(std::move(animation)), onComplete(std::move(onCompleteCallback)),
          removeAtEnd(removesAtEnd), offsetY(yOffset) {}

    Callback<> onComplete; // called once, before the clip is removed
    bool removeAtEnd;      // from its parent, and for good
    int offsetY;           // added to every place
    void setPosY(double y) { setY(offsetY + y); }

protected:
    void init() override {
        TimelineClip::init();
        loop = false;
        addEventListener(SEQUENCE_END, this, &TimelineAnimation::onSequenceEnd);
        gotoAndPlay("default");
        setPosY(0);
    }

private:
    void onSequenceEnd() {
        std::exchange(onComplete, {})();
        if (!removeAtEnd) return;
        removeFromParent();
        dispose();
    }
};
