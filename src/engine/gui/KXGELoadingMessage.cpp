/*
 * Stores the message and progress at once but redraws only while the application is active. On
 * activation both are drawn from the stored values, so the updates made in between collapse into
 * the latest one.
 */
#include "engine/gui/KXGELoadingMessage.h"

#include "platform/lattice/Texture.h"
#include "platform/runtime/Application.h"

using runtime::Application;

void KXGELoadingMessage::init() {
    Sprite::init();
    Application::current().addEventListener("activate", this, &KXGELoadingMessage::onActivate);
}

bool KXGELoadingMessage::isSuspended() {
    return !Application::current().isActive();
}

void KXGELoadingMessage::onActivate() {
    updateMessage();
    updateProgressBar();
}

void KXGELoadingMessage::setMessage(const std::string& message) {
    _message = message;
    if (!isSuspended()) updateMessage();
}

void KXGELoadingMessage::setProgress(unsigned percent) {
    // 45 becomes 0.45, and 250 is cut to 100 and becomes 1.
    _progress = std::min(percent, 100u) / 100.0;
    if (!isSuspended()) updateProgressBar();
}

lattice::TexturePtr KXGELoadingMessage::getEmbeddedTexture(std::string_view picture) {
    return _textures.emplace_back(lattice::Texture::fromPicture(picture));
}

void KXGELoadingMessage::onDispose() {
    Application::current().removeEventListener("activate", this, &KXGELoadingMessage::onActivate);
    Sprite::onDispose();
    // The textures go last, after the sprite whose content may use them.
    for (const auto& texture : _textures)
        texture->dispose();
}
