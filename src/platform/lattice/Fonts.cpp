/*
 * Finds fonts by name among bitmap fonts and the font files built into the program. findFont asks
 * the bitmap fonts, then the table in findFile, then falls back on the device's font. openFont
 * reads a file on its first use and hands out the same FontFace from then on.
 */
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

struct FontFile {
    std::string_view bytes;
    bool isBold;
};

const FontFile* findFile(std::string_view name) {
// The key is the identifier itself as text, so a new font needs a FONT line above and an entry
// here under the same name.
#define ENTRY(NAME, IS_BOLD)                                                                                 \
    { #NAME, FontFile(EMBEDDED(NAME), IS_BOLD) }
    static const std::map<std::string_view, FontFile> files{
        ENTRY(ExoSemiBold, true), ENTRY(ExoExtraBold, true),       ENTRY(ExoLight, false),
        ENTRY(ExoMedium, false),  ENTRY(DosisSemibold, true),      ENTRY(DosisMedium, false),
        ENTRY(DosisBold, true),   ENTRY(UniversalFruitcake, true), ENTRY(ActionMan, true),
    };
    const auto file = files.find(name);
    return file == files.end() ? nullptr : &file->second;
}

FontPtr openFont(std::string_view file) {
    // Keyed by the address of the bytes, not their content. Map nodes don't move and the pointer
    // handed out owns nothing, so a face stays valid as long as this map.
    static std::map<const char*, FontFace> faces;
    return {FontPtr(), &faces.try_emplace(file.data(), file).first->second};
}

}

FontPtr findFont(std::string_view name) {
    if (auto font = BitmapFont::get(name)) return font;
    const FontFile* file = findFile(name);
    return file ? openFont(file->bytes) : deviceFont();
}

bool isBold(std::string_view name) {
    const FontFile* file = findFile(name);
    // A name that only a bitmap font has counts as not bold.
    return file && file->isBold;
}

FontPtr deviceFont() {
    return openFont(EMBEDDED(DeviceFont));
}

std::vector<FontPtr> deviceFonts() {
    if (!runtime::Device::current().language.starts_with("ja")) return {deviceFont()};
    return {openFont(EMBEDDED(JapaneseFont)), deviceFont()};
}

}
