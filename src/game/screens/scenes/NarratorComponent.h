#pragma once

#include "engine/text/KXGETextManager.h"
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
        constexpr double LEFT = 30, RIGHT = 28, BELOW_MIDDLE = 7;
        BaseDialogueComponent::init();
        const auto box = make<lattice::Image>(_assetManager->getTexture("box_narration"));
        _container->addChild(box);
        const auto text = KXGETextManager::getLabel("action_man_16_black", "center");
        text->setWordWrap(true);
        text->setWidth(box->width() - LEFT - RIGHT);
        text->setText(_dialogTemplate->dialog);
        _container->addChild(text, {.horizontalCenter = 0, .verticalCenter = BELOW_MIDDLE});
    }

private:
    std::shared_ptr<lattice::AssetManager> _assetManager;
};
