#pragma once

#include "platform/lattice/Sprite.h"

struct KXGEHeaderFooterParams {
    std::string textFormatID; // of the labels
    double height = 85;
    int horizontalMargin = 8, verticalMargin = 8;
    double showAnimDuration = 0.5, hideAnimDuration = 0.3; // seconds
    std::string_view showTransition = "easeIn", hideTransition = "easeIn";
};

/// A bar above the screens that slides in and out.
class KXGEHeaderFooter : public lattice::Sprite {
public:
    explicit KXGEHeaderFooter(KXGEHeaderFooterParams params) : _params(std::move(params)) {}

    virtual void show();
    virtual void hide();

protected:
    void init() override;
    /// Builds the content, once.
    virtual void draw() {}

    // The bar's place while it is shown and while it is hidden
    virtual int startingY() const { return 0; }
    virtual int endingY() const { return -100; }
    const KXGEHeaderFooterParams& params() const { return _params; }

private:
    void move(int y, double alpha, double seconds, std::string_view transition, Callback<> complete);

    KXGEHeaderFooterParams _params;
};
