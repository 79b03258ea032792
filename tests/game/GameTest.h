/*
 * Gives game tests a world to work in: an application without a display, templates read from the
 * sample data, and the factories that build from them. The constructor registers these in the
 * shared model container, and hero and ship then look a template up by its id and pass it to the
 * registered factory.
 */
#pragma once

#include "development/SampleData.h"
#include "engine/factories/KXGEHeroFactory.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "platform/runtime/Application.h"
#include "tests/Folders.h"

#include <gmock/gmock.h>

/// An application without a display that has read the sample data.
struct GameTest : testing::Test {
    // The members below are initialized before this body runs, so the application and the
    // templates model already exist.
    GameTest() {
        templatesModel->initialize(sampleFiles(development::STATIC_FILES));
        auto& container = KXGEModelContainer::instance();
        container.setModel(TemplatesModel::KEY, templatesModel);
        container.setModel(HeroFactory::KEY, make<HeroFactory>());
        container.setModel(ShipFactory::KEY, make<ShipFactory>());
    }

    static Value sampleFiles(const std::vector<std::string>& keys) {
        return development::readSampleFiles(folders::source() + "/content/data", keys);
    }
    KXGEHeroVOPtr hero(const std::string& id, const Value& params = {}) const {
        // Finds the HeroFactory registered above through the engine's class, so both have to use
        // the same key.
        return getModel<KXGEHeroFactory>()->createFromTemplate(templatesModel->getHeroTemplateByID(id),
                                                               params);
    }
    ShipVOPtr ship(const std::string& id, const Value& params = {}) const {
        return getModel<ShipFactory>()->createFromTemplate(templatesModel->getShipTemplateById(id), params);
    }

    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    std::shared_ptr<TemplatesModel> templatesModel = make<TemplatesModel>();
};

/// Short JSON for tests: 'single' quotes stand for double ones.
inline Value json(std::string text) {
    // Replaces each single quote, so the text can't contain an apostrophe.
    std::ranges::replace(text, '\'', '"');
    return parseJson(text);
}
