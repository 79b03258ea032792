/*
 * Compares the names and paths that the catalogue gives out with the files that exist, and checks
 * how it chooses between pictures. The names are read from the source text of the headers, so a
 * new constant is tested without being listed here. They are looked up in a set of file names and
 * atlas parts, while paths are looked up in the file system. Some tests change shared state, a
 * static folder or a model in the container, and set it back at the end.
 */
#include "game/catalogue/VXAssetsManager.h"

#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/core/Json.h"
#include "tests/Folders.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <fstream>
#include <regex>
#include <set>

using runtime::File;
using Assets = VXAssetsManager;

namespace {

/// The texts of all constants in a table of names.
std::vector<std::string> textsIn(const std::string& header) {
    // Reads the header as text, because C++ can't list the constants of a namespace or class.
    std::ifstream file(folders::source() + "/src/game/catalogue/" + header);
    const std::string code((std::istreambuf_iterator<char>(file)), {});
    // The \s* also spans a line break, so a text on the line below its constant is found. The
    // capture stops at the first quote followed by a semicolon.
    const std::regex constant("constexpr auto \\w+ =\\s*\"(.+?)\";");
    std::vector<std::string> texts;
    for (std::sregex_iterator found(code.begin(), code.end(), constant), end; found != end; ++found)
        texts.push_back((*found)[1]);
    // Keeps the tests from passing on an empty list when the header has moved or its constants are
    // written in another way.
    EXPECT_GT(texts.size(), 40u) << header;
    return texts;
}

/// Whatever a queue would know of all files of the game: file names, and the parts of their atlases.
std::set<std::string> allNames() {
    std::set<std::string> names;
    for (const File& file : File("app:/assets").listAll()) {
        names.insert(file.name());
        // Other files count by their name alone. An xml file is also opened, and the names of its
        // parts are added.
        if (file.extension() != "xml") continue;
        const auto description = runtime::parseXml(*file.read());
        for (const auto& part : description->document_element().children("part"))
            names.insert(part.attribute("name").value());
    }
    return names;
}

}

struct AssetCatalogue : RuntimeTest {
    static bool isThere(const std::string& path) {
        // An archive counts as present when its unpacked form is there: for "a/b.zip" the path
        // "a/b" is looked up.
        const std::string unpacked = path.ends_with(".zip") ? path.substr(0, path.size() - 4) : path;
        return File(unpacked).exists();
    }
};

TEST_F(AssetCatalogue, NamesOnlyWhatExists) {
    const auto names = allNames();
    for (const std::string& sound : textsIn("SoundNames.h"))
        EXPECT_TRUE(names.contains(sound + ".mp3")) << sound;
    // A texture may be an atlas part, which has no extension, or a png or jpg file. Names with %
    // are patterns to be filled in, and the button suffix is a mere ending, so neither can be
    // found as it stands.
    for (const std::string& texture : textsIn("TextureNames.h"))
        EXPECT_TRUE(names.contains(texture) || names.contains(texture + ".png") ||
                    names.contains(texture + ".jpg") || texture.find('%') != std::string::npos ||
                    texture == Assets::BUTTON_ON_SUFFIX)
            << texture;

    // Keys are checked against the English texts; a key whose value isn't text fails as well.
    const auto texts = parseJson(*File("app:/texts/common/en.json").read());
    for (const std::string& key : textsIn("VXLocaleManager.h"))
        EXPECT_TRUE(texts[key].isText()) << key;
}

TEST_F(AssetCatalogue, ListsOnlyFilesThatExist) {
    for (const auto& list : {
             Assets::getAssetsPathsForMainmenu(),
             Assets::getAssetsPathsForFightStarshipCompartment(),
             Assets::getAssetsPathsForStarshipCompartment(),
             Assets::getAssetsPathsForCharacterFeats(),
             Assets::getAssetsPathsForCharacterSkills(),
             Assets::getAssetsPathsForStardock(),
             Assets::getAssetsPathsForCharacterGame(),
             Assets::commonGame(),
             Assets::gameCommonsAssets(),
             Assets::gameCommonsParticleAssets(),
             Assets::getCommonEffectAssets(),
             Assets::getGameCharacterPrism3DAssets(),
         })
        for (const std::string& path : list)
            EXPECT_TRUE(isThere(path)) << path;
    // The loop above would also accept a list that is too short, so the length is fixed here.
    EXPECT_EQ(Assets::getGameCharacterPrism3DAssets().size(), 27u);

    // These paths are relative to the firstLaunch folder, which is put before them in the check
    // below, unlike the complete paths above.
    std::vector<std::string> paths = Assets::shipGameBattleAssetPath("solvanteer-1");
    for (const auto& more :
         {Assets::heroGameAssetsPath("dovan-1"), Assets::shipDetailRotationAssetPath("talonwing-1")})
        paths.insert(paths.end(), more.begin(), more.end());
    for (const std::string& path :
         {Assets::actCoverAssetPath("vey-1"), Assets::heroCircleFaceFrontAssetPath("dovan-1"),
          Assets::shipDetailSketchAssetPath("solvanteer-1"),
          Assets::itemCompartmentAssetPath("item_heal_ship"),
          Assets::itemCompartmentAssetPath("item_heal_hero"), Assets::itemCompartmentAssetPath("cannon-vey"),
          Assets::eventPVPCoverPath("glass-harvest"), Assets::animatedScenePath("vey-1-1", 1),
          Assets::bgScenePath("vey-1-1", 2) + Assets::bgSceneName(2, "1") + ".jpg",
          Assets::powerAssetPath("power-red-character"), Assets::powerSoundAssetPath("power-red-character")})
        paths.push_back(path);
    for (const std::string& path : paths)
        EXPECT_TRUE(isThere("app:/assets/firstLaunch/" + path)) << path;
}

TEST_F(AssetCatalogue, ChoosesPicturesByWhatAnIdHolds) {
    // The id holds both words, and the ship's wins: the ending is "_repair".
    EXPECT_EQ(Assets::itemCompartmentName("heal_hero_heal_ship"), "heal_hero_heal_ship_repair");
    EXPECT_EQ(Assets::itemPackName("normal-basic"), "icon_pack_blue");
    EXPECT_EQ(Assets::itemPackName(""), "icon_pack_yellow");
    // The number is filled up with zeros to five digits.
    EXPECT_EQ(Assets::shipRotationName("x", 7), "x_starship_rotacion_00007");

    const std::string stored = "app-storage:/loader_assets/heroes/hero_x/x_circle_face.png";
    // With neither a stored file nor another folder set, the path in the storage is given.
    EXPECT_EQ(Assets::getAbsoluteHeroFaceFrontAssetPath("x"), stored);
    // The other folder is used as long as the storage lacks the file. Once it is written, even
    // empty, the stored path comes first again.
    KXGECustomAssetManager::alternativeStorageAssetPath = File("app:/first");
    EXPECT_EQ(Assets::getAbsoluteHeroFaceFrontAssetPath("x"), "app:/first/heroes/hero_x/x_circle_face.png");
    File(stored).write("");
    EXPECT_EQ(Assets::getAbsoluteHeroFaceFrontAssetPath("x"), stored);
    // The folder is static, so it would stay set for later tests.
    KXGECustomAssetManager::alternativeStorageAssetPath = {};
}

TEST_F(AssetCatalogue, TheSharedQueueComesFirst) {
    const auto shared = make<KXGECustomAssetManager>(), own = make<KXGECustomAssetManager>();
    // The widths 1, 2 and 3 tell the textures apart, so a result shows which queue it came from.
    const auto picture = [](double width) { return lattice::Texture::fromColor(width, 1, 0); };
    own->addTexture("both", picture(1));
    own->addTexture("own", picture(2));
    shared->addTexture("both", picture(3));
    KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, shared);
    EXPECT_EQ(Assets::getFallbackTexture(own, "both")->width(), 3);
    EXPECT_EQ(Assets::getFallbackTexture(own, "own")->width(), 2);
    // This lookup has no queue of its own to fall back on, so a texture that the shared one lacks
    // gives null.
    EXPECT_EQ(Assets::getTextureFromGui("own"), nullptr);
    // Takes the shared queue out of the container again, since the container outlives this test.
    KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, nullptr);
}

TEST_F(AssetCatalogue, BuiltinPicturesNeedNoFile) {
    // Picture and atlas both come from data in the program, so the popup for errors can be built
    // without reading a file.
    const auto error = make<lattice::TextureAtlas>(lattice::Texture::fromPicture(Assets::PopupError),
                                                   runtime::parseXml(Assets::PopupErrorAtlas));
    for (const char* part : {"bg_popup_general", "pop_up_up", "pop_up_down", "btn_standar", "btn_standar_on",
                             "btn_blue", "btn_blue_on"})
        EXPECT_NE(error->getTexture(part), nullptr) << part;
}
