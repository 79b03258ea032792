/*
 * Loads the title and two shine textures, shows the title as its own source and lays four sparkles
 * on it once the "created" event comes. The textures stay in one list, from which the sparkles
 * take theirs by index and which is disposed of at the end.
 */
#include "game/gui/widgets/AppTitleImage.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/widgets/SparkleImage.h"
#include "platform/lattice/Juggler.h"

void AppTitleImage::init() {
    ImageLoader::init();
    // The order counts: index 0 becomes the source, while SHINES refers to 1 and 2.
    for (const std::string_view picture :
         {VXAssetsManager::LoadingTitleImage, VXAssetsManager::LoadingTitleShine1Image,
          VXAssetsManager::LoadingTitleShine2Image})
        _textures.push_back(lattice::Texture::fromPicture(picture));
    setSource(_textures[0]);
    addEventListener("created", this, &AppTitleImage::addShines);
}

void AppTitleImage::addShines() {
    struct Shine {
        std::size_t texture;
        Point offset, place, drift;
        double delay;
    };
    constexpr Shine SHINES[] = {
        {2, {-40, -15}, {53, 122}, {-2, 13}, 0},
        {1, {-106, -13}, {216, 95}, {-3, 19}, 0.75},
        {2, {-40, -15}, {401, 124}, {-2, 13}, 0},
        {1, {-106, -13}, {529, 97}, {-2, 15}, 0.75},
    };
    for (const auto& [texture, offset, place, drift, delay] : SHINES) {
        const auto sparkle = make<SparkleImage>(_textures[texture]);
        sparkle->offset = offset;
        sparkle->endPosRelative = drift;
        sparkle->setPosition(place.x, place.y);
        // The second and fourth sparkles join 0.75 seconds after the others, so neighbours do not
        // start together.
        if (delay > 0)
            lattice::juggler().delayCall(this, delay, [this, sparkle] { addChild(sparkle); });
        else
            addChild(sparkle);
    }
}

void AppTitleImage::onDispose() {
    ImageLoader::onDispose();
    for (const auto& texture : _textures)
        texture->dispose();
}
