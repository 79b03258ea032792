#pragma once

#include "engine/gui/KXGELoadingMessage.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/TextField.h"
#include "platform/lattice/TiledImage.h"

/// The start-up's progress: title, message, bar, and a line for the file that is being fetched. Its place is
/// the middle of the stage. All its pictures are in the program.
class PreloadingView : public KXGELoadingMessage {
public:
    const std::string& progressMessage() const { return _progressMessage; }
    void setProgressMessage(const std::string& message);
    void showProgressBar(bool show) override;
    /// Calls back, then leaves the stage and ends.
    void playHideAnimation(Callback<> onComplete = {});

protected:
    void init() override;
    void updateMessage() override;
    void updateProgressBar() override;
    void onActivate() override;

private:
    void drawBar();
    lattice::TextFieldPtr addLine(double y, double height, double size);
    void moveStripes();

    std::string _progressMessage;
    lattice::TextFieldPtr _messageField, _progressField;
    lattice::SpritePtr _bar;
    std::shared_ptr<lattice::Scale3Image> _fill;
    std::shared_ptr<lattice::TiledImage> _stripes;
};
