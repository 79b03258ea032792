#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "platform/core/Core.h"

/// Where every long-lived model and service is found. Look them up at each use and keep none: each run of
/// the start-up chain replaces them.
class KXGEModelContainer {
public:
    static KXGEModelContainer& instance();

    void setModel(std::string_view key, ObjectPtr model) { _models.set(key, std::move(model)); }
    /// True for a key that was set to nothing, too.
    bool existModel(std::string_view key) const { return _models.has(key); }
    /// Throws for a key that was never set.
    template <class T = Object>
    std::shared_ptr<T> getModel(std::string_view key) const {
        const ObjectPtr& model = find(key);
        auto typed = std::dynamic_pointer_cast<T>(model);
        if (model && !typed) throw Error(std::string(key) + " model is of another kind");
        return typed;
    }

private:
    KXGEModelContainer() = default;
    const ObjectPtr& find(std::string_view key) const;

    Dictionary<ObjectPtr> _models;
};

/// The registered model of a class that names its key: getModel<TemplatesModel>()->getShipTemplates().
template <class T>
std::shared_ptr<T> getModel() {
    return KXGEModelContainer::instance().getModel<T>(T::KEY);
}

/// The same for what also works without the model: null while there is none.
template <class T>
std::shared_ptr<T> findModel() {
    return KXGEModelContainer::instance().existModel(T::KEY) ? getModel<T>() : nullptr;
}

/// Makes a model and registers it. What it takes the place of ends with all that it owns.
template <class T, class... Arguments>
std::shared_ptr<T> replaceModel(const Arguments&... arguments) {
    auto& container = KXGEModelContainer::instance();
    const auto old = container.existModel(T::KEY) ? container.getModel(T::KEY) : nullptr;
    if (old) old->dispose();
    const auto model = make<T>(arguments...);
    container.setModel(T::KEY, model);
    return model;
}
