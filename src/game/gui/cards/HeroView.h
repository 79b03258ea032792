#pragma once

#include "game/catalogue/GlobalConstants.h"
#include "game/gui/buttons/SellAllButton.h"
#include "game/gui/cards/CardType.h"
#include "game/gui/cards/LevelUpArrow.h"
#include "game/gui/cards/data/IHeroViewData.h"
#include "game/gui/widgets/CirclePowerComponent.h"
#include "platform/controls/Button.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Timeline.h"

class BarPendingHeroComponent;

/// The card of a unit. What it shows follows from its type: see CardType.cpp.
///
///     const auto card = make<HeroView>(HeroView::TYPE_DEFAULT, assets);
///     card->data = make<HeroViewData>(hero);
///     card->updateUI();
///
/// Event: "event_buy_slot", which bubbles.
class HeroView : public controls::LayoutGroup, public IComponentView {
public:
    // Display types, as the records of lists name them
    // clang-format off
    static constexpr int
        TYPE_DEFAULT = 0,
        TYPE_BUY_SLOT = 1,
        TYPE_PENDING = 2,
        TYPE_DETAIL = 3,
        TYPE_RIVAL = 4,
        TYPE_HERO_COMPARTMENT = 5,
        TYPE_HERO_COMPARTMENT_AVAILABLE = 6,
        TYPE_HERO_COMPARTMENT_LOCK = 7,
        TYPE_HERO_PENDING_COMPARTMENT = 8,
        TYPE_STARSHIP_RIVAL = 9,
        TYPE_STARSHIP_SELECTABLE = 10,
        TYPE_STARSHIP_SELECTED = 11,
        TYPE_HERO_SELECTED_FOCUSABLE = 12,
        TYPE_HERO_SELECTED_NO_FOCUSABLE = 13,
        TYPE_SELECTED_MORE = 14,
        TYPE_POPUP_DAMAGE_GEM = 15,
        TYPE_STARSHIP_POPUP = 16,
        TYPE_SLOT_EMPTY = 17,
        TYPE_STARSHIP_LOSE = 18,
        TYPE_STARSHIP_LOSE_DAMAGED = 19,
        TYPE_CHARACTER_LOSE = 20,
        TYPE_CHARACTER_LOSE_DAMAGED = 21,
        TYPE_HERO_SELECTED_FOCUSABLE_WITHOUT_DELETE = 22,
        TYPE_POPUP_GEM_INFO_DIPLOMACY = 23,
        TYPE_HERO_PENDING_COMPARTMENT_LOCKED = 24,
        TYPE_STARSHIP_SELECTABLE_LOCKED = 25,
        TYPE_HERO_PENDING_COMPARTMENT_POWERFUL = 26,
        TYPE_STARSHIP_SELECTABLE_POWERFUL = 27,
        TYPE_HERO_SELECTED_FOCUSABLE_WITHOUT_DELETE_POWERFUL = 28,
        TYPE_STARSHIP_SELECTED_POWERFUL = 29,
        TYPE_HERO_SELECTED_FOCUSABLE_POWERFUL = 30,
        TYPE_HERO_SELECTED_NO_FOCUSABLE_POWERFUL = 31,
        TYPE_RIVAL_POWERFUL = 32,
        TYPE_STARSHIP_RIVAL_POWERFUL = 33,
        TYPE_SELL_ALL_HEROES = 34,
        TYPE_HERO_PENDING = 35;
    // clang-format on
    // What lists of cards tell their screen
    static constexpr auto EVENT_ADD_PENDING = "ShowPendingDetails";
    static constexpr auto EVENT_SELL_ALL_HEROES = SellAllButton::EVENT_SELL_ALL;
    /// Before a waiting unit's id: the countdown to its end.
    static constexpr auto RESERVE_PLAYER_COUNTDOWN_ID_PREFIX = "reserve_";

    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    HeroView(int type, AssetManagerPtr assetManager);

    IHeroViewDataPtr data; // seen after the next updateUI()

    void drawInitialUI() override;
    void updateUI() override;

    int type() const { return _type; }
    /// Keeps the size of the first type. updateUI() fills the new look.
    void changeType(int newType);
    /// Of five stars.
    void setTier(int tier);
    /// For a portrait that the screen loads itself.
    void setSource(const lattice::TexturePtr& texture);
    /// A rival ship's red pulse.
    void enableStarshipAnimation(bool enabled);

    /// The card without stars and name. It stays when the type changes.
    const controls::LayoutGroupPtr& cardContainer() const { return _cardContainer; }
    const lattice::ImagePtr& imageCharacter() const { return _parts.portrait; }
    /// Recruits a waiting unit. Null on other cards.
    const controls::ButtonPtr& btnAddTo() const { return _parts.add; }

    void playLevelUpAnimation(Callback<> complete = {});
    void playUpgrateAnimation(Callback<> complete = {});
    void playHealAnimation(Callback<> complete = {});

protected:
    struct Measures {
        Point card, frame, portrait;
    };
    virtual Measures defaultMeasures() const { return {{216, 326}, {216, 266}, {200, 276}}; }
    virtual Measures pendingMeasures() const { return {{154, 274}, {154, 184}, {143, 191}}; }
    Measures measures(CardType::Size size) const {
        return size == CardType::FULL ? defaultMeasures() : pendingMeasures();
    }
    const CardType& look() const { return CardType::of(_type); }
    /// The card container's place.
    Rectangle frame() const;

    void init() override;
    /// What the type shows, from the ground up. Subclasses add theirs.
    virtual void drawParts();
    virtual const char* groundName() const { return "rec_photo_detai_bg"; }
    virtual const char* emptySlotName() const { return "image_slot_character"; }
    virtual controls::Anchors portraitAnchors() const;
    virtual void drawCorners();
    virtual void drawPowers();
    virtual lattice::DisplayObjectPtr createLevelBadge() const;
    virtual controls::Anchors nameAnchors() const;
    virtual void updateImage();
    virtual void onBuySlot() { dispatchEvent(GlobalConstants::EVENT_BUY_SLOT, true); }

    /// Of the interface or of the screen.
    lattice::TexturePtr texture(std::string_view name) const;
    void addPowers(controls::Layout layout, const controls::Anchors& anchors);

    AssetManagerPtr _assetManager;
    controls::LayoutGroupPtr _cardContainer = make<controls::LayoutGroup>(controls::AnchorLayout());

    /// Those that the type has. The others are null.
    struct Parts {
        lattice::DisplayObjectPtr blink, corners;
        lattice::ImagePtr portrait, portraitCopy; // the copy lights up
        std::vector<std::shared_ptr<CirclePowerComponent>> powers;
        controls::LabelPtr level;
        lattice::ImagePtr generation;
        std::shared_ptr<LevelUpArrow> levelUp;
        controls::LayoutGroupPtr stars;
        controls::LabelPtr name;
        controls::ButtonPtr add;
        std::shared_ptr<BarPendingHeroComponent> countdown;
        lattice::DisplayObjectPtr gemsAboard;
    };
    Parts _parts;

private:
    void drawGround();
    void drawPowerful();
    void drawImage();
    void drawDamage();
    void drawEmptySlot();
    void drawBuyButton();
    void drawLevel();
    void drawStars();
    void drawName();
    void drawCountdown();

    void updatePowers();
    void updateLevelUp();
    void updateName();
    void updateCountdown();
    void updateGemsAboard();
    void onTick();
    /// Shows the lit copy. The timeline still has to say how.
    tween::TimelinePtr lightUp(const lattice::FilterPtr& filter, Callback<> complete);

    int _type;
    bool _isStarshipAnimated = true;
};
using HeroViewPtr = std::shared_ptr<HeroView>;
