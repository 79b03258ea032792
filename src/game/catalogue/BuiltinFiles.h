#pragma once

#include <string_view>

/// Pictures that are compiled into the program, as their files' bytes: they are there before any file has
/// been read. Texture::fromPicture() and Bitmap::decode() take them.
struct BuiltinFiles {
    static const std::string_view SPLASH_WQB;                              // the licensor's splash
    static const std::string_view LATERIAL_IPAD_LEFT, LATERIAL_IPAD_RIGHT; // bands beside the stage

    static const std::string_view LoadingBackgroundImage; // behind everything
    static const std::string_view LoadingBarBackgroundImage, LoadingBarFillImage, LoadingBarDecorationImage;
    static const std::string_view LoadingChargeImage, LoadingSpinImage; // a ring, and what turns on it
    static const std::string_view LoadingHelpBackgroundImage;
    static const std::string_view LoadingTitleImage, LoadingTitleShine1Image, LoadingTitleShine2Image;

    static const std::string_view PopupError,
        PopupErrorAtlas; // the start-up popups' atlas, and its description
    static const std::string_view TransitionDoorLeft, TransitionDoorRight;
    static const std::string_view NumbersAsset, NumbersWhiteAsset; // the digits 0 to 9 from top to bottom
    static const std::string_view laserTrail, laserTrailB;
    static const std::string_view CharacterUserBackground, CharacterRivalBackground; // discs on the 3D cards
};
