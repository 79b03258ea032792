/*
 * Picks a chapter's scenes by the result they belong to, such as "2" for a win. Asking whether
 * there are any is the same search as for the first, compared with null.
 */
#include "engine/models/templates/KXGEChapterTemplate.h"

bool KXGEChapterTemplate::hasScenesByResult(std::string_view resultType) const {
    return getFirstSceneByResult(resultType) != nullptr;
}

KXGESceneTemplatePtr KXGEChapterTemplate::getFirstSceneByResult(std::string_view resultType) const {
    return findBy(scenes, &KXGESceneTemplate::resultType, resultType);
}

std::vector<KXGESceneTemplatePtr> KXGEChapterTemplate::getScenesByResult(std::string_view resultType) const {
    return filtered(scenes, [&](const auto& scene) { return scene->resultType == resultType; });
}
