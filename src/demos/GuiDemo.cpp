/*
 * Shows the game's widgets and popups on a stage of their own, one page at a time. `open` reads
 * the page and language, and `show` then sets up text formats, a root sprite and the popup manager
 * before anything is built. Five page names lead to functions that place widgets at fixed
 * coordinates; other names are looked up in POPUPS, whose factories deliver a popup for the
 * manager to show over a space background.
 */
#include "demos/Demo.h"
#include "demos/controls/Gui.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/bars/BarHealComponent.h"
#include "game/gui/bars/BarPendingHeroComponent.h"
#include "game/gui/buttons/ButtonMagick.h"
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/gui/buttons/SellAllButton.h"
#include "game/gui/effects/BGInterferenceImage.h"
#include "game/gui/effects/DistorsionImage.h"
#include "game/gui/effects/ImageWithGlow.h"
#include "game/gui/pictures/CustomImageLoader.h"
#include "game/gui/pictures/ImageTile.h"
#include "game/gui/pictures/PolygonGraphic.h"
#include "game/gui/pictures/Scale3HorizontalTiledImage.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/gui/popups/PopupLoadingBlocker.h"
#include "game/gui/popups/PopupLoadingSimple.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/AnchorLayoutsData.h"
#include "game/gui/util/spaceBackground.h"
#include "game/gui/widgets/BoxDetail.h"
#include "game/gui/widgets/CirclePendingComponent.h"
#include "game/gui/widgets/CirclePowerComponent.h"
#include "game/gui/widgets/GemComponent.h"
#include "game/gui/widgets/SelectorShipCompartments.h"
#include "game/gui/widgets/TitleComponent.h"
#include "game/gui/widgets/TopUserRankingComponent.h"
#include "platform/lattice/Image.h"

namespace demos {

namespace {

using Names = VXAssetsManager;

class Page : public lattice::Sprite {
public:
    // Returns the object with its own class, not as a display object, so a caller can go on with
    // calls such as `setStroked` or `showHealth` after it has been placed.
    template <class T>
    std::shared_ptr<T> place(std::shared_ptr<T> object, double x, double y) {
        object->setPosition(x, y);
        addChild(object);
        return object;
    }
};

void showButtons(Page& page) {
    const auto blueGlow = Names::getTextureFromGui(Names::TEXTURE_NAME_BUTTON_BLUE_GLOW);
    const auto yellowGlow = Names::getTextureFromGui(Names::TEXTURE_NAME_BUTTON_YELLOW_GLOW);

    // Goes through the colors by number, two to a row: color 3 lands at x = 90 + 240 * 1 = 330 and
    // y = 20 + 96 * 1 = 116. The order of the Color constants therefore decides the places.
    for (int color = ScaleButton::BLUE; color <= ScaleButton::ACHIEVEMENT; ++color)
        page.place(make<ScaleButton>(ScaleButton::Color(color), translate("popup_continue")),
                   90 + 240 * (color % 2), 20 + 96 * (color / 2));
    page.place(make<VXScaleButton>(ScaleButton::BLUE, translate("level_up"), 300, 86,
                                   VXButtonContent{.badge = Badge::basic("250"), .glowTexture = blueGlow}),
               10, 320);
    const auto recruit = page.place(make<VXScaleButton>(ScaleButton::YELLOW, translate("detail_recruit"), 300,
                                                        86, VXButtonContent{.badge = Badge::premium("1250")}),
                                    330, 320);
    recruit->setStroked(true);
    page.place(make<VXScaleButton>(ScaleButton::GREEN, translate("repair"), 300, 70,
                                   VXButtonContent{.iconTx = Names::getTextureFromGui(Names::ICON_REPAIR)}),
               10, 420);
    // Same text, size, badge and glow as the blue button at y = 320, but disabled, so the two
    // looks can be compared.
    page.place(make<VXScaleButton>(ScaleButton::BLUE, translate("level_up"), 300, 86,
                                   VXButtonContent{.badge = Badge::basic("250"), .glowTexture = blueGlow}),
               330, 420)
        ->disable(false);
    page.place(make<ScaleButton>(ScaleButton::YELLOW, translate("popup_continue"), 600), 20, 520)
        ->addGlowAndBlink(yellowGlow);
    page.place(make<SellAllButton>("14300"), 200, 620);
    page.place(make<ButtonMagick>(604, 262, "", "/assets/buttons_mainmenu/", "btn_story", "btn_story_on"), 18,
               760);
}

void showBars(Page& page) {
    // Five steps from empty to full: health 0, 125, 250, 375 and 500 of 500, and the pending time
    // in quarters of its maximum. Multiplying before dividing makes the last step exactly the
    // maximum. In the text, integer division turns 7 * i / 4 into 0, 1, 3, 5 and 7.
    for (int i = 0; i < 5; ++i) {
        page.place(make<BarHealComponent>(nullptr), 60, 60 + 60 * i)->showHealth(125 * i, 500);
        const auto pending = page.place(make<BarPendingHeroComponent>(260, 32), 320, 60 + 60 * i);
        pending->setTimeLeft(BarPendingHeroComponent::MAX_PENDING_CHARACTER_TIME * i / 4);
        pending->customText = translate("expire", 7 * i / 4, 11, 40, 7);
        pending->updateUI();
    }
    // The bar is first drawn at 100 of 500, so the animation has a visible state to start from.
    const auto counting = page.place(make<BarHealComponent>(nullptr, 520), 60, 400);
    counting->value = 100;
    counting->maximun = 500;
    counting->updateUI();
    counting->animateToValue(500, 500);
}

void showBadges(Page& page) {
    const auto assets = getModel<KXGECustomAssetManager>();
    page.place(make<TitleComponent>(translate("crew_title"), translate("slot_available"),
                                    Names::getTextureFromGui(Names::ICON_RANKING)),
               0, 30);
    page.place(make<CirclePendingComponent>(7), 60, 150);
    page.place(make<CirclePendingComponent>(0, true, CirclePendingComponent::TYPE_EXCLAMATION), 140, 150);
    page.place(make<Quantity>("250", Names::getTextureFromGui(Names::TEXTURE_NAME_ICON_COIN_SMALL)), 240, 160)
        ->setStroked(true);
    const char* const gems[] = {"orange", "purple", "blue", "yellow", "white", "red"};
    // One column per gem color, 90 apart, from x = 60 to 510. Each color gets different numbers so
    // that mix-ups show: the third, "blue", has i = 2 and so damage values 14.5 and 6, an
    // animation to 22 and a power of 3.
    for (int i = 0; i < 6; ++i) {
        const KXGEGemDamageVO damage{gems[i], 12.5 + i, 3.0 * i};
        page.place(make<GemComponent>(assets, damage), 60 + 90 * i, 240)->playNewValueAnimation(20 + i);
        page.place(make<GemComponent>(assets, damage, GemComponent::TYPE_DAMAGE_IN_SHIP), 60 + 90 * i, 330);
        // The template is made by hand with nothing but its type set, which is enough for the
        // circle to be built here.
        const auto power = make<KXGEPowerTemplate>();
        power->type = gems[i];
        page.place(make<CirclePowerComponent>(make<KXGEPowerVO>(power, i + 1)), 70 + 90 * i, 430);
    }
    page.place(make<SelectorShipCompartments>(nullptr, nullptr), 60, 500);
    // The fields are filled after the widget has been placed, so it needs an explicit refresh to
    // show them.
    const auto ranking = page.place(make<TopUserRankingComponent>(22), 30, 600);
    ranking->playerName = "Kapitänin Vesna Oberländer";
    ranking->playerPoints = 4210;
    ranking->playerPosition = 12;
    ranking->updateUI();
    page.place(make<CrewStardockSplitButtons>(assets), 0, 800)->show();
}

void showPictures(Page& page) {
    const auto ground = Names::getTextureFromGui(Names::BOX_COMPARTMENT_SC3);
    // The outline has the size of the tiled image, 640 by 368, with the upper right corner cut off
    // by 40 each way. Its last point repeats the first to close the line.
    page.place(make<BGInterferenceImage>(
                   make<ImageTile>(ground, 640, 368), true,
                   std::vector<Point>{{0, 0}, {600, 0}, {640, 40}, {640, 368}, {0, 368}, {0, 0}}),
               0, 20);
    // Both effects share this one texture, side by side.
    const auto face = Names::getTextureFromGui("dovan-1_face_front");
    page.place(make<DistorsionImage>(face), 60, 420);
    page.place(
        make<ImageWithGlow>(face, Names::getTextureFromGui(Names::TEXTURE_NAME_BUTTON_YELLOW_GLOW), true),
        360, 420);
}

// Unlike the other pages, this one gives its parts no coordinates: each goes into the box with an
// anchor layout that holds it to a corner or an edge.
void showBox(Page& page) {
    const auto box = page.place(make<BoxDetail>(), 0, 0);
    const auto loader = make<CustomImageLoader>();
    loader->addLoadingBackground(300, 200);
    loader->setSource("common/starship/box_compartment_sc3.png");
    box->addIntoBox(loader, AnchorLayoutsData::topLeft(40, 40));
    const lattice::Scale3Textures strip{Names::getTextureFromGui("rec_chapter_starship_animation_sc3"), 39,
                                        1};
    box->addIntoBox(make<Scale3HorizontalTiledImage>(strip, 376), AnchorLayoutsData::bottomCenter(40));
    // The right edge slants from x = 170 at the top to 150 at the bottom, inside the 170 by 36
    // given to the graphic.
    const std::vector<Point> slanted{{0, 0}, {170, 0}, {150, 36}, {0, 36}};
    box->addIntoBox(make<PolygonGraphic>(170, 36, slanted, 0x30C9FF, 0.7),
                    AnchorLayoutsData::topRight(40, 40));
}

// Takes the base class PopupLoading, so a PopupInfo of any type can be passed too. Title and text
// are translation keys, looked up at the time of the call.
KXGEPopupBasePtr message(const std::shared_ptr<PopupLoading>& popup, const char* title, const char* text) {
    popup->title = translate(title);
    popup->message = translate(text);
    return popup;
}

KXGEPopupBasePtr question() {
    const auto popup =
        make<PopupConfirmation>(nullptr, translate("popup_confirm_sell_all_title"),
                                translate("popup_confirm_sell_all_message_heroes"), translate("crew"));
    popup->priceOk = Badge::premium("250");
    return popup;
}

// This popup opens itself, so there is nothing to hand over. The null tells `show` not to add a
// popup to the manager.
KXGEPopupBasePtr connection() {
    ConnectionErrorPopup::open({});
    return nullptr;
}

// Holds factories instead of popups: the table is filled at program start, before `show` has
// registered the text formats and initialized the manager. Each popup is made when its page is
// asked for.
const Dictionary<std::function<KXGEPopupBasePtr()>> POPUPS{
    {"error", [] { return make<PopupInfo>(nullptr, PopupInfo::TYPE_ERROR); }},
    {"coins", [] { return make<PopupInfo>(nullptr, PopupInfo::TYPE_NO_COINS); }},
    {"loading", [] { return make<PopupLoading>(); }},
    {"long",
     [] {
         return message(make<PopupInfo>(), "facebook_exists_account_confirmation_title",
                        "facebook_exists_account_confirmation_message");
     }},
    {"power",
     [] {
         return message(make<PopupInfo>(nullptr, PopupInfo::TYPE_INFO_POWER), "popup_exit_title",
                        "popup_exit_message");
     }},
    {"blocker", [] { return make<PopupLoadingBlocker>(nullptr, PopupInfo::TYPE_LOADING); }},
    {"simple", [] { return make<PopupLoadingSimple>(); }},
    {"question", question},
    {"connection", connection},
};

// The order counts: formats are registered before any text is made, and the root is on the stage
// before the manager receives it. The name is checked against POPUPS last, so an unknown page
// throws from inside the Gui's callback, not from `open`.
void show(Gui& gui, const std::string& page) {
    TextFormat::registerFormats();
    const auto root = make<Page>();
    gui.stage().addChild(root);
    KXGEPopupManager::get().overlayAlpha = 0.7;
    KXGEPopupManager::get().initialize(root);
    if (page == "buttons") return showButtons(*root);
    if (page == "badges") return showBadges(*root);
    if (page == "box") return showBox(*root);
    if (page == "pictures") return showPictures(*root);
    if (page == "bars") return showBars(*root);
    if (!POPUPS.has(page)) throw Error("There is no page \"" + page + "\"");
    // Added before the popup is made, so the background is the root's first child on these pages.
    root->addChild(spaceBackground());
    if (const auto popup = POPUPS[page]()) KXGEPopupManager::get().addPopUp(popup);
}

void open(const Table& parameters) {
    const std::string page = parameters["page"].isText() ? parameters["page"].text() : "buttons";
    const std::string language = parameters["language"].isText() ? parameters["language"].text() : "en";
    Gui::open([page](Gui& gui) { show(gui, page); }, language);
}

// The text names just some of the popups. That is enough for `Demo::show`, which looks for "page="
// and not for the page's name; the other names are the keys of POPUPS.
const Demo DEMO(
    "gui",
    "widgets and popups: --param page=buttons, bars, badges, box, pictures, question, error …, language=ja",
    open);

}

}
