/*
 * Declares the box for lines spoken by an actor; the measures of its two mirrored forms stay in
 * the source file.
 */
#pragma once

#include "game/screens/scenes/BaseDialogueComponent.h"
#include "platform/lattice/AssetManager.h"

/// What an actor says, beside the actor's portrait.
class DialogueComponent : public BaseDialogueComponent {
public:
    DialogueComponent(std::shared_ptr<lattice::AssetManager> assetManager,
                      KXGEDialogTemplatePtr dialogTemplate)
        : BaseDialogueComponent(std::move(dialogTemplate)), _assetManager(std::move(assetManager)) {}

protected:
    void init() override;

private:
    struct Side;
    static const Side LEFT, RIGHT;

    void addPortrait(const Side& side, double boxWidth);

    // Shared, because init() takes the textures from it only after construction.
    std::shared_ptr<lattice::AssetManager> _assetManager;
};
