#pragma once

#include "game/gui/lists/ItemRenderer.h"
#include "platform/lattice/Tap.h"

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

    void initialize() override {
        ItemRenderer::initialize();
        _card = createCard(_type);
        _container->addChild(_card);
        make<lattice::Tap>(shared(this), [this] {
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
    static void show(const CardPtr& card, int type, const std::shared_ptr<Data>& newData) {
        card->changeType(type);
        card->data = newData;
        card->updateUI();
    }

    CardPtr _card;

private:
    const char* _dataKey;
};
