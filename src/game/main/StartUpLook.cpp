/*
 * Registers the text formats and puts the built-in popup picture, whole and in its named parts,
 * into the KXGECustomAssetManager, which must exist before.
 */
#include "game/main/StartUpLook.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/text/TextFormat.h"

void StartUpLook::provide() {
    TextFormat::registerFormats();
    const auto assets = getModel<KXGECustomAssetManager>();
    const auto picture = lattice::Texture::fromPicture(VXAssetsManager::PopupError);
    const lattice::TextureAtlas atlas(picture, runtime::parseXml(VXAssetsManager::PopupErrorAtlas));
    assets->addTexture("start_up_popups", picture);
    for (const std::string& name : atlas.getNames(""))
        assets->addTexture(name, atlas.getTexture(name));
}
