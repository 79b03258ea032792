/*
 * Turns the data of a chapter into a ChapterTemplate. The base class reads the common part and the
 * rivals, then two field tables add the battle's rules and the place on the map. The factory and
 * the reader belong together: the casts in the reader hold because the factory makes nothing but
 * ChapterTemplate.
 */
#include "game/rules/adapters/ChapterAdapter.h"

#include "game/rules/adapters/RivalAdapter.h"
#include "game/rules/templates/ChapterTemplate.h"

namespace {

int battleType(const Value& value) {
    static const Dictionary<int> TYPES{{"hero_battle", ChapterTemplate::TYPE_CREW},
                                       {"ship_battle", ChapterTemplate::TYPE_STARSHIP},
                                       {"diplomacy_battle", ChapterTemplate::TYPE_DIPLOMACY}};
    return TYPES[value.text()];
}

// The type is a word in the data, so it goes through battleType; the other fields need no reader
// of their own.
const Fields<ChapterTemplate> CHAPTER{
    {"type", &ChapterTemplate::type, battleType},
    {"victory_type", &ChapterTemplate::victoryType},
    {"turns", &ChapterTemplate::turns},
    {"max_positive_score", &ChapterTemplate::max_positive_score},
    {"max_negative_score", &ChapterTemplate::max_negative_score},
    {"positive_threshold", &ChapterTemplate::positive_threshold},
    {"negative_threshold", &ChapterTemplate::negative_threshold},
};

// These keys are looked up in the nested "position" object, not in the chapter itself. "colum"
// must stay spelled as in the data.
const Fields<ChapterTemplate> POSITION{
    {"row", &ChapterTemplate::row},
    {"colum", &ChapterTemplate::colum},
    {"connection_up", &ChapterTemplate::connection_up},
    {"connection_right", &ChapterTemplate::connection_right},
    {"connection_bottom", &ChapterTemplate::connection_bottom},
    {"connection_left", &ChapterTemplate::connection_left},
};

}

ChapterAdapter::ChapterAdapter() : KXGEChapterAdapter(std::make_unique<RivalAdapter>()) {}

KXGEChapterTemplatePtr ChapterAdapter::modelFactory(const Value&) const {
    return make<ChapterTemplate>();
}

void ChapterAdapter::initModel(KXGEChapterTemplate& chapter, const Value& element, const std::string& id,
                               const KXGETemplates& templates) const {
    KXGEChapterAdapter::initModel(chapter, element, id, templates);
    CHAPTER.assign(static_cast<ChapterTemplate&>(chapter), element);
    POSITION.assign(static_cast<ChapterTemplate&>(chapter), element["position"]);
}
