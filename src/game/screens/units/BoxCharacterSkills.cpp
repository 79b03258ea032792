/*
 * Lists a unit's powers as a column of descriptors. drawInitialUI makes one for each power
 * template, updateUI hands them the unit, and the level animation is passed on to the descriptor
 * with the given id.
 */
#include "game/screens/units/BoxCharacterSkills.h"

#include "engine/factories/KXGEPowerFactory.h"
#include "engine/registry/KXGEModelContainer.h"

void BoxCharacterSkills::drawInitialUI() {
    constexpr double TOP = 20, GAP = 14;
    BoxDetail::drawInitialUI();
    const auto column = make<controls::LayoutGroup>(controls::VerticalLayout{.gap = GAP});
    for (const auto& power : _model->unit->heroTemplate()->powerTemplates) {
        // The size is read before the new descriptor goes in, so the descriptors are numbered 0,
        // 1, 2 and so on.
        _vectorSkills.push_back(make<SkillDescriptor>(_assetManager, make<KXGEPowerVO>(power, 0),
                                                      static_cast<int>(_vectorSkills.size()),
                                                      SkillDescriptor::TYPE_DETAIL, 0, _model->isPending));
        column->addChild(_vectorSkills.back());
    }
    addIntoBox(column, {.top = TOP, .horizontalCenter = 0});
}

void BoxCharacterSkills::updateUI() {
    for (const auto& skill : _vectorSkills) {
        // Set at each update, so that the descriptors follow if the model holds another unit by
        // then.
        skill->heroVO = _model->unit;
        skill->updateUI();
    }
}

void BoxCharacterSkills::increaseLevelPowerAnimation(const std::string& powerTemplateID,
                                                     Callback<> complete) {
    const auto skill = findBy(_vectorSkills, &SkillDescriptor::powerTemplateID, powerTemplateID);
    // complete is called on both paths; a caller that waits for it would otherwise be stuck when
    // the power isn't found.
    skill ? skill->increaseLevelPowerAnimation(std::move(complete)) : complete();
}
