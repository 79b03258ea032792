#pragma once

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/lists/ItemRenderer.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

/// A cell with a single card. Its record names the card's type under "type" and the card's data under the
/// key that the subclass gives. Event: "triggered" for a tap, with what tappedValue() gives.
template <class Card>
class CardItemRenderer : public ItemRenderer {
public:
    const std::shared_ptr<Card>& card() const { return _card; }

protected:
    CardItemRenderer(AssetManagerPtr assetManager, int type, const char* dataKey)
        : ItemRenderer(std::move(assetManager), type), _dataKey(dataKey) {}

    using CardPtr = std::shared_ptr<Card>;
    using Data = typename decltype(Card::data)::element_type;
    static constexpr lattice::Color BEAM = 0xFFFF00; // in which heroes come and go

    void initialize() override {
        ItemRenderer::initialize();
        _card = createCard(_type);
        _container->addChild(_card);
        make<lattice::Tap>(tapArea(), [this] {
            const Value tapped = tappedValue();
            if (!tapped.isNone()) dispatchEvent("triggered", false, tapped);
        });
    }
    void commitData() override {
        if (data()["type"].isNumber()) {
            _type = static_cast<int>(data()["type"].number());
            show(_card, _type, cardData());
        }
        ItemRenderer::commitData();
    }
    void resetDisplay() override {
        ItemRenderer::resetDisplay();
        _card->setAlpha(1);
    }
    virtual lattice::DisplayObjectPtr tapArea() { return shared(this); }
    virtual CardPtr createCard(int type) const { return make<Card>(type, _assetManager); }
    /// None for a record that takes no taps.
    virtual Value tappedValue() const { return data(); }

    std::shared_ptr<Data> cardData() const { return data()[_dataKey].template object<Data>(); }
    /// For an effect: invisible, above the card.
    CardPtr addCopy(int type, const std::shared_ptr<Data>& copyData) {
        const auto copy = createCard(type);
        show(copy, type, copyData);
        copy->setAlpha(0);
        _auxContainer->addChild(copy);
        return copy;
    }
    /// A hero comes in the beam, as a card of that type. The caller may add to the timeline.
    tween::TimelinePtr playBeamIn(int type, const Value& arriving, const Teleport& look,
                                  Callback<> complete) {
        const auto hero = arriving.object<Data>();
        const auto newcomer = addCopy(type, hero), glow = addCopy(type, hero);
        playColorAnimation(glow->imageCharacter(), 1.5,
                           {.color = BEAM, .tint = 0.8, .brightness = 0.6, .isRising = false});
        KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_SHOW);
        const auto beam = make<tween::Timeline>();
        beam->setOwner(this);
        beam->onComplete = std::move(complete);
        const auto fade = [&](const CardPtr& card, double alpha, double start, double seconds) {
            beam->add(tween::to(card, seconds, {{lattice::ALPHA, alpha}}, {.ease = "linear"}), start);
        };
        fade(_card, 0, 0, 0.3);
        beam->call([this, look] { playTeleport(look); }, 0.3);
        fade(newcomer, 1, 0.3, 0.6);
        fade(glow, 1, 0.3, 0.3);
        fade(glow, 0, 0.6, 0.3);
        return beam;
    }
    /// The caller lets the card fade.
    void playBeamOut(const CardPtr& hero, const Teleport& look = {}) {
        KXGESoundManager::playEffect(SoundNames::SFX_CREW_CHARACTER_HIDE);
        playTeleport(look);
        playColorAnimation(hero->imageCharacter(), 0.9, {.color = BEAM, .brightness = 0.5});
    }
    /// A thing comes in trembling air, as a card of that type.
    void playShimmerIn(int type, const Value& arriving, const lattice::ImagePtr& (Card::*picture)() const,
                       Callback<> complete) {
        const auto newcomer = addCopy(type, arriving.object<Data>());
        const auto shimmer = make<tween::Timeline>();
        shimmer->setOwner(this);
        shimmer->onComplete = std::move(complete);
        shimmer->add(tween::to(_card, 0.3, {{lattice::ALPHA, 0}}, {.ease = "linear"}));
        shimmer->call([=, this] { playDistorsionEffect(((*newcomer).*picture)(), 1, false); });
        shimmer->add(tween::to(newcomer, 1, {{lattice::ALPHA, 1}}, {.ease = "linear"}));
    }
    static void show(const CardPtr& card, int type, const std::shared_ptr<Data>& newData) {
        card->changeType(type);
        card->data = newData;
        card->updateUI();
    }

    CardPtr _card;

private:
    const char* _dataKey;
};
