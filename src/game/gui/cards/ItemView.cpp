/*
 * Draws a weapon card in two stages. drawInitialUI() throws away the old widgets and builds those
 * that the current type needs, still without content; updateUI() then fills them from the data. A
 * widget that the type lacks stays null, and the code that fills the card relies on hasItem() or a
 * null check to skip it. After a change of type the card is therefore blank until the next
 * updateUI().
 */
#include "game/gui/cards/ItemView.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/cards/SlotLook.h"
#include "game/gui/effects/DistorsionImage.h"
#include "game/gui/util/abbreviated.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/lattice/Scale9Image.h"

using Names = VXAssetsManager;

namespace {

constexpr double WIDTH = 194, HEIGHT = 224, FRAME_HEIGHT = 184;
constexpr std::size_t LONGEST_TEXT = 9; // characters, on the lock

lattice::DisplayObjectPtr stretched(const char* name, const Rectangle& centre) {
    // The parts outside the centre rectangle keep their thickness while the centre takes up the
    // stretch, so borders don't distort at 194 x 184.
    const auto image = make<lattice::Scale9Image>(Names::getTextureFromGui(name), centre);
    image->setSize(WIDTH, FRAME_HEIGHT);
    return image;
}

}

void ItemView::init() {
    LayoutGroup::init();
    setSize(WIDTH, HEIGHT);
    drawInitialUI();
}

void ItemView::changeType(int newType) {
    // The same type keeps its widgets and what they show.
    if (newType == _type) return;
    _type = newType;
    drawInitialUI();
}

bool ItemView::hasItem() const {
    // Names the two places without a weapon, so any other number counts as a weapon. Where this is
    // true, drawItem() has made the picture, gem, damage and name, and updateUI() uses them
    // without further checks.
    return _type != TYPE_ITEM_COMPARTMENT_AVAILABLE && _type != TYPE_ITEM_COMPARTMENT_LOCK;
}

void ItemView::drawInitialUI() {
    disposeChildren();
    // Drops the pointers to the disposed widgets. Without this, a count from the former type would
    // still pass the null checks.
    _parts = {};
    _cardContainer = make<controls::LayoutGroup>(controls::AnchorLayout());
    _cardContainer->setSize(WIDTH, FRAME_HEIGHT);
    addChild(_cardContainer);
    _cardContainer->addChild(stretched("rec_photo_detai_bg", {23, 23, 2, 220}));
    if (hasItem()) drawItem();
    if (_type == TYPE_ITEM_COMPARTMENT_AVAILABLE)
        SlotLook::addFree(_cardContainer,
                          make<DistorsionImage>(Names::getTextureFromGui(Names::WEAPON_AVAILABLE_ICON)));
    if (_type == TYPE_ITEM_COMPARTMENT_LOCK) SlotLook::addClosed(_cardContainer);
    // Children added later lie on top: the corners cover the picture's edges, and the plate of a
    // locked weapon covers both.
    _cardContainer->addChild(stretched(Names::TEXTURE_NAME_IMG_CORNER, {32, 32, 2, 2}));
    if (_type == TYPE_ITEM_PENDING_COMPARTMENT_LOCKED) {
        _parts.picture->setAlpha(0.5);
        SlotLook::addLocked(_cardContainer, abbreviated(translate("locked"), LONGEST_TEXT));
    }
    if (_type == TYPE_ITEM_COMPARTMENT) drawDeleteButton();
}

void ItemView::drawItem() {
    _parts.picture = make<lattice::Image>(nullptr);
    _cardContainer->addChild(_parts.picture, {.horizontalCenter = 0, .verticalCenter = -10});
    drawDamage();
    _parts.name = KXGETextManager::getLabel("exo_medium_23_white");
    // Stands on the card itself, below the frame: it begins at 184 + 8 = 192 and has 32 left of
    // the card's 224.
    addChild(_parts.name, {.right = 2, .top = FRAME_HEIGHT + 8});
}

void ItemView::drawDamage() {
    const auto ground =
        make<lattice::Image>(Names::getFallbackTexture(_assetManager, Names::REC_INFO_WEAPONS));
    _cardContainer->addChild(ground, {.right = 5, .bottom = 5});
    _parts.damage = KXGETextManager::getLabel("dosis_semibold_48_blue");
    _parts.damage->setTouchable(false);
    _cardContainer->addChild(_parts.damage, {.right = 50, .bottom = 3});
    _parts.gem = make<lattice::Image>(nullptr);
    _cardContainer->addChild(_parts.gem, {.right = 17, .bottom = 21});
    // A fitted weapon shows no count, so the label stays null and both places that set it check
    // for that.
    if (_type == TYPE_ITEM_COMPARTMENT) return;
    _parts.count = KXGETextManager::getLabel("exo_medium_24_yellow");
    _cardContainer->addChild(_parts.count, {.left = 15, .bottom = 8});
}

void ItemView::drawDeleteButton() {
    constexpr double OVERHANG = 10;
    const auto button = skinnedButton(Names::BTN_DELETE);
    button->addEventListener("triggered", this, [this] {
        // Looks at the data when the button is pressed, so a card that has none yet sends no
        // event.
        if (data) dispatchEvent(DELETE_ITEM_EVENT);
    });
    // Negative anchors push the button 10 past the card's top right corner.
    addChild(button, {.right = -OVERHANG, .top = -OVERHANG});
}

void ItemView::updateUI() {
    constexpr double GEM_SIZE = 28, NAME_GAP = 16; // between the names of neighbours
    if (!hasItem() || !data) return;
    const auto texture = [this](const std::string& name) {
        return Names::getFallbackTexture(_assetManager, name);
    };
    _parts.picture->setTexture(texture(data->textureName()));
    _parts.gem->setTexture(texture(data->textureNameIconDamage()));
    _parts.gem->setSize(GEM_SIZE, GEM_SIZE);
    _parts.damage->setText(data->damage());
    _parts.name->setText(data->name());
    // Follows setText() because the width depends on the text. The limit is 194 - 16 = 178.
    fitWidth(_parts.name, WIDTH - NAME_GAP);
    if (_parts.count) _parts.count->setText(data->numElementsString());
}

void ItemView::changeNumElements(int count) {
    // A count of 3 reads "x3". The data stays as it is, which is why the next updateUI() brings
    // its own count back.
    if (_parts.count) _parts.count->setText("x" + toText(count));
}
