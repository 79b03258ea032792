#pragma once

#include "platform/lattice/Sprite.h"

/// A view with a message and a progress bar. While the application rests it keeps what it is told and shows
/// it afterwards.
class KXGELoadingMessage : public lattice::Sprite {
public:
    void setMessage(const std::string& message);
    /// Whole percent; more than 100 are 100.
    void setProgress(unsigned percent);
    virtual void showProgressBar(bool show) = 0;

protected:
    void init() override;
    void onDispose() override;

    // Show the latest state.
    virtual void updateMessage() = 0;
    virtual void updateProgressBar() = 0;
    virtual void onActivate();

    const std::string& message() const { return _message; }
    double progress() const { return _progress; } // 0 to 1
    static bool isSuspended();
    /// A texture of a picture in the program, which ends with the view.
    lattice::TexturePtr getEmbeddedTexture(std::string_view picture);

private:
    std::string _message;
    double _progress = 0;
    std::vector<lattice::TexturePtr> _textures;
};
