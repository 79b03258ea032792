/*
 * Reads timeline bundles from the application's folder, or from an archive in memory, and checks
 * how the reading ended and what the timeline holds. read() starts a reader, lets the application
 * step so that the answer can arrive, and leaves the result in timeline, where eventIn() and the
 * tests look at it. Each read replaces the timeline of the one before.
 */
#include "platform/runtime/Application.h"
#include "platform/timeline/TimelineReader.h"
#include "tests/Folders.h"
#include "tests/platform/runtime/Archive.h"

#include <gmock/gmock.h>

using namespace timeline;
using runtime::File;
using testing::ElementsAre;

namespace {

class BundlesTest : public testing::Test {
protected:
    /// Reads a folder or an archive, and tells how that ended.
    template <class Source>
    std::vector<std::string> read(const Source& source) {
        std::vector<std::string> answers;
        const auto reader = make<TimelineReader>();
        // Has to be set before read(), which is where the loading begins.
        reader->compressedTextures = useCompressed;
        for (const char* type : {TimelineReader::DONE, TimelineReader::DAMAGED, TimelineReader::ERROR})
            reader->addEventListener(type, reader.get(),
                                     [&](Event& event) { answers.push_back(event.type); });
        reader->read(source);
        EXPECT_TRUE(answers.empty()) << "the answer comes later than the call";
        // The answer has two frames to arrive. A later one would be missed, for the reader is let
        // go when this method returns.
        application->step(16);
        application->step(16);
        // Null after a damaged bundle, so tests check the answers before they use it.
        timeline = reader->timeline();
        return answers;
    }
    // The first event, in the order of the description, whose frame lies in the sequence, both
    // ends included. Empty if there is no such sequence or no event in it. Needs a timeline that
    // was read.
    std::string eventIn(const char* sequence) const {
        const Sequence* range = timeline->sequence(sequence);
        for (const FrameEvent& event : timeline->description().events)
            if (range && event.frame >= range->from && event.frame <= range->to) return event.name;
        return "";
    }

    // Declared before the timeline and therefore destroyed after it.
    std::shared_ptr<runtime::Application> application = make<runtime::Application>(runtime::StartOptions{
        .display = runtime::StartOptions::Display::NONE, .applicationFolder = folders::application()});
    TimelinePtr timeline;
    bool useCompressed = false;
};

TEST_F(BundlesTest, EachKindHasTheSequencesThatTheGamePlays) {
    const std::string ship = "assets/firstLaunch/heroes/hero_solvanteer-1/solvanteer-1_st_";
    struct Kind {
        std::string folder;
        Point size;
        std::vector<const char*> sequences;
    };
    const std::vector<const char*> shots{"low_shot", "hight_shot"};
    // The last entry has to stay last, because the checks after the loop look at the timeline that
    // it leaves behind. The sequences are looked up by these exact names, so their spelling must
    // match the bundles.
    for (const auto& [folder, size, sequences] : std::initializer_list<Kind>{
             {"assets/common/game/effects/sort_panel", {320, 480}, {}},
             {"assets/common/game/effects/teletransport_gems", {240, 240}, {}},
             {"assets/game_starship_effects/shield", {240, 240}, {}},
             {"assets/game_starship_effects/shield_impact", {80, 80}, {}},
             {"assets/game_starship_effects/nebulosa", {640, 1136}, {"alpha_60"}},
             {"assets/firstLaunch/powers/power_power-red-character/power-red-character_power_anim",
              {640, 1136},
              {}},
             {"assets/firstLaunch/chapters/chapter_vey-1-1/scenes/scene_1/1_timeline", {640, 1136}, {}},
             {ship + "u_sc",
              {640, 574},
              {"intro", "intro_ends", "idle", "low_shot", "hight_shot", "low_impact", "hight_impact",
               "idle_damage", "low_shot_damage", "hight_shot_damage", "low_impact_damage",
               "hight_impact_damage"}},
             {ship + "r_sc_u_sh", {640, 574}, shots},
             {ship + "r_sc_r_sh", {640, 574}, {"low_shot", "hight_shot", "shield"}}}) {
        SCOPED_TRACE(folder);
        // ASSERT rather than EXPECT: without a timeline the next lines would follow a null
        // pointer.
        ASSERT_THAT(read(File(folder)), ElementsAre(TimelineReader::DONE));
        EXPECT_EQ(timeline->size(), size);
        for (const char* sequence : sequences)
            EXPECT_TRUE(timeline->sequence(sequence)) << sequence;
        // A mask may lack its picture, as it lends its shape alone; any other object needs each of
        // its textures.
        for (const DrawnObject& object : timeline->description().objects)
            for (const std::string& texture : object.textures)
                EXPECT_TRUE(object.isMask || timeline->texture(texture)) << texture;
    }
    // The last one read: only the rival's half of a shot tells when it meets its target.
    EXPECT_EQ(eventIn("low_shot"), "low_impact");
    EXPECT_EQ(eventIn("hight_shot"), "hight_impact");
    EXPECT_EQ(eventIn("shield"), "shield");
    EXPECT_EQ(timeline->maskIds().size(), 1u);
}

TEST_F(BundlesTest, AnArchiveServesAsWellAsAFolder) {
    const File folder("assets/game_starship_effects/shield");
    std::vector<runtime::ZipEntry> files;
    for (const File& file : folder.list())
        files.push_back({file.name(), file.read().value()});
    const auto archive = std::make_shared<const std::string>(archiveOf(files));
    EXPECT_THAT(read(archive), ElementsAre(TimelineReader::DONE));
    EXPECT_GT(timeline->frames(), 1);
    // A zip archive keeps its directory at the end, so the first half cannot be opened at all.
    // That counts as an error and not as damage.
    EXPECT_THAT(read(std::make_shared<const std::string>(archive->substr(0, archive->size() / 2))),
                ElementsAre(TimelineReader::ERROR));
}

TEST_F(BundlesTest, ADamagedBundleIsToldApartFromAMissingOne) {
    EXPECT_THAT(read(File("assets/nothing")), ElementsAre(TimelineReader::ERROR));
    // The bundle is found but the compressed pictures asked for are not, which makes it damaged,
    // and no half-read timeline is handed out.
    useCompressed = true; // there is no such picture in it
    EXPECT_THAT(read(File("assets/game_starship_effects/shield")), ElementsAre(TimelineReader::DAMAGED));
    EXPECT_EQ(timeline, nullptr);
}

}
