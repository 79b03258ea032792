/*
 * Turns chapter records into templates with their rivals, scenes, dialogs and rewards. chapters()
 * passes the records of a member through execute(), which creates a template with modelFactory and
 * fills it with initModel, and then sorts the result. Scene types must already be in the
 * templates, since scenes link to them by name while being read.
 */
#include "engine/models/adapters/KXGEChapterAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/models/adapters/ReadRewards.h"

namespace {

// These may stand in a member "chapter" of their own.
const Fields<KXGEChapterTemplate> BASE{
    {"name", &KXGEChapterTemplate::name},         {"description", &KXGEChapterTemplate::description},
    {"number", &KXGEChapterTemplate::order},      {"difficulty", &KXGEChapterTemplate::difficulty},
    {"duration", &KXGEChapterTemplate::duration}, {"unlocked", &KXGEChapterTemplate::unlocked},
};

// These are read from the record itself, also when BASE is read from a member "chapter".
const Fields<KXGEChapterTemplate> CHAPTER{
    {"required_heroes", &KXGEChapterTemplate::requiredHeroesTemplateIDs},
    {"excluded_heroes", &KXGEChapterTemplate::excludedHeroesTemplateIDs},
};

const Fields<KXGESceneTemplate> SCENE{
    {"result", &KXGESceneTemplate::resultType},
    {"order", &KXGESceneTemplate::order, leadingInteger},
    {"loop", &KXGESceneTemplate::loop},
    {"frame", &KXGESceneTemplate::loopFrame, leadingInteger},
};

// An actor that can't name a file becomes an empty text instead of stopping the load.
const Fields<KXGEDialogTemplate> DIALOG{
    {"actor", &KXGEDialogTemplate::actor, plainName},
    {"text", &KXGEDialogTemplate::dialog},
    {"order", &KXGEDialogTemplate::order, leadingInteger},
    {"enter_from", &KXGEDialogTemplate::enterFrom},
    {"animation", &KXGEDialogTemplate::animationType},
    {"position", &KXGEDialogTemplate::position, leadingInteger},
};

std::vector<KXGESceneTemplatePtr> readScenes(const Value& data, const KXGETemplates& templates) {
    auto scenes = elements(SCENE, data, "scenes", [&](auto& scene, const Value& element) {
        const std::string type = toText(element["type"]);
        // An unknown type throws nothing and leaves sceneTypeTemplate unassigned.
        if (templates.sceneTypes.has(type)) scene.sceneTypeTemplate = templates.sceneTypes[type];
        scene.dialogs = elements(DIALOG, element, "dialogs");
        // Dialogs of equal order stay as the file has them.
        std::ranges::stable_sort(scene.dialogs, {}, &KXGEDialogTemplate::order);
    });
    std::ranges::stable_sort(scenes, {}, &KXGESceneTemplate::order);
    return scenes;
}

}

std::vector<KXGEChapterTemplatePtr> KXGEChapterAdapter::chapters(const Value& data,
                                                                 const KXGETemplates& templates) const {
    std::vector<KXGEChapterTemplatePtr> chapters;
    forEachElement(data, "chapters", [&](const Value& element, const std::string& id) {
        chapters.push_back(execute(element, checkedId(id), templates));
    });
    // Chapters numbered 2, 1, 2 come out as 1 and then the two 2s in file order.
    std::ranges::stable_sort(chapters, {}, &KXGEChapterTemplate::order);
    return chapters;
}

KXGEChapterTemplatePtr KXGEChapterAdapter::modelFactory(const Value&) const {
    return make<KXGEChapterTemplate>();
}

void KXGEChapterAdapter::initModel(KXGEChapterTemplate& chapter, const Value& element, const std::string& id,
                                   const KXGETemplates& templates) const {
    // A record with no "chapter" is its own base. One that has it must hold an object or a list
    // there, or requiredMember throws.
    const Value& base = element["chapter"].isAbsent() ? element : requiredMember(element, "chapter");
    chapter.id = id;
    BASE.assign(chapter, base);
    forEachElement(base["unlock_req"], "chapters", [&](const Value& requisite, const std::string&) {
        // A "chapter_req" of "c1" with "times_completed" 2 stores 2 under "c1".
        chapter.unlockRequisites.chapters.set(requisite["chapter_req"].text(),
                                              toInteger(requisite["times_completed"]));
    });
    // Rivals go through their adapter and not a field table, so a game that passes its own adapter
    // can read more of them.
    forEachElement(base, "rivals", [&](const Value& rival, const std::string& key) {
        chapter.rivals.push_back(_rivalAdapter->execute(rival, key, templates));
    });

    CHAPTER.assign(chapter, element);
    chapter.poweredHeroes = elements(KXGEPoweredHeroTemplate::FIELDS, element, "powered_heroes");
    chapter.scenes = readScenes(element, templates);
    chapter.rewards = readRewards(element, "rewards");
}
