#pragma once

#include "game/base/BaseScreenControler.h"

/// A screen with a view and a model of its own, which its controller sees with their own types:
///
///     class CrewController : public Screen<CrewView, CrewModel> { … };
///
/// Pages of a navigator name NavigatorItemController as their base.
template <class View, class Model = ScreenModelMVC, class Base = BaseScreenControler>
class Screen : public Base {
public:
    std::shared_ptr<View> view() const { return std::static_pointer_cast<View>(Base::view()); }
    std::shared_ptr<Model> model() const { return std::static_pointer_cast<Model>(Base::model()); }

protected:
    KXGEScreenViewPtr createView() override { return make<View>(); }
    ScreenModelMVCPtr instanceOfScreenModelMVC() override { return make<Model>(); }
};
