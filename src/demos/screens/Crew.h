/*
 * Holds the fixed list of crew members and derives picture names and file paths from their ids, so
 * an entry needs no path of its own. The paths serve for loading and the names for looking up the
 * loaded textures.
 */
#pragma once

#include <string>
#include <vector>

namespace demos {

struct CrewMember {
    std::string id, name, story;

    std::string picture() const { return id + "_face_front"; }
    /* The id "tessik-1" gives assets/firstLaunch/heroes/hero_tessik-1/tessik-1_face_front.png; the
       file name without its ending is what picture returns. */
    std::string file() const { return "assets/firstLaunch/heroes/hero_" + id + "/" + picture() + ".png"; }
};

inline const CrewMember CREW[] = {
    {"dovan-1", "Dovan Harl", "He never wanted to save anything. He wanted to finish his soup."},
    {"tessik-1", "Tessik Oru", "She hears every shard within a mile. Most of them complain."},
    {"brannor-1", "Brannor Keld", "He still hands down sentences. They are short ones."},
    {"grathok-1", "Grathok Vurm", "He collects teacups. Nobody has mentioned it twice."},
    {"pellam-1", "Pellam Quist", "He has sold the same bridge to both sides. Both recommend him."},
    {"ilsena-1", "Ilsena Varr", "She has never raised her voice. People lean in to be threatened."},
};

inline std::vector<std::string> crewFiles() {
    std::vector<std::string> files;
    for (const CrewMember& member : CREW)
        files.push_back(member.file());
    return files;
}

}
