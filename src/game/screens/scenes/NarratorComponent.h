/*
 * Puts a narrator's line into a single centred box without a portrait, leaving motion and
 * shrinking to the base class.
 */
#pragma once

#include "game/screens/scenes/BaseDialogueComponent.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"

/// What the narrator tells.
class NarratorComponent : public BaseDialogueComponent {
public:
    NarratorComponent(std::shared_ptr<lattice::AssetManager> assetManager,
                      KXGEDialogTemplatePtr dialogTemplate)
        : BaseDialogueComponent(std::move(dialogTemplate)), _assetManager(std::move(assetManager)) {}

protected:
    void init() override {
        constexpr double SIDE = 29, TOP = 30, BOTTOM = 16;
        BaseDialogueComponent::init();
        const auto box = make<lattice::Image>(_assetManager->getTexture("box_narration"));
        _container->addChild(box);
        // The text's room follows the size of the picture: a box of 500 by 200 leaves 500 - 58 =
        // 442 by 200 - 46 = 154.
        addText({SIDE, TOP, box->width() - 2 * SIDE, box->height() - TOP - BOTTOM});
    }

private:
    std::shared_ptr<lattice::AssetManager> _assetManager;
};
