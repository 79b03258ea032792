#include "platform/core/Embed.h"
#include "platform/lattice/BitmapFont.h"
#include "platform/lattice/FontFace.h"
#include "platform/runtime/Device.h"

#define FONT(NAME, FILE) EMBED(NAME, VESPARON_FONTS_DIR "/" FILE)

FONT(ExoSemiBold, "Exo-SemiBold.ttf")
FONT(ExoExtraBold, "Exo-ExtraBold.ttf")
FONT(ExoLight, "Exo-Light.ttf")
FONT(ExoMedium, "Exo-Medium.ttf")
FONT(DosisSemibold, "Dosis-SemiBold.otf")
FONT(DosisMedium, "Dosis-Medium.otf")
FONT(DosisBold, "Dosis-Bold.otf")
FONT(UniversalFruitcake, "ComicNeue-Bold.otf")
FONT(ActionMan, "ComicNeue-BoldItalic.otf")
EMBED(DeviceFont, VESPARON_DEVICE_FONT)
EMBED(JapaneseFont, VESPARON_JAPANESE_FONT)

namespace lattice {

namespace {

FontPtr openFont(std::string_view file) {
    static std::map<const char*, FontFace> faces;
    return {FontPtr(), &faces.try_emplace(file.data(), file).first->second};
}

}

FontPtr findFont(std::string_view name) {
    if (auto font = BitmapFont::get(name)) return font;
#define ENTRY(NAME)                                                                                          \
    { #NAME, EMBEDDED(NAME) }
    static const std::map<std::string_view, std::string_view> files{
        ENTRY(ExoSemiBold), ENTRY(ExoExtraBold),       ENTRY(ExoLight),
        ENTRY(ExoMedium),   ENTRY(DosisSemibold),      ENTRY(DosisMedium),
        ENTRY(DosisBold),   ENTRY(UniversalFruitcake), ENTRY(ActionMan),
    };
    const auto file = files.find(name);
    return file == files.end() ? deviceFont() : openFont(file->second);
}

FontPtr deviceFont() {
    return openFont(EMBEDDED(DeviceFont));
}

std::vector<FontPtr> deviceFonts() {
    if (!runtime::Device::current().language.starts_with("ja")) return {deviceFont()};
    return {openFont(EMBEDDED(JapaneseFont)), deviceFont()};
}

}
