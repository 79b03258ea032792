#pragma once

#include "engine/models/KXGETemplates.h"

/// Reads one JSON object into one template. The game extends those of the engine to read more.
template <class Model>
class IKXGEComponentAdapter {
public:
    virtual ~IKXGEComponentAdapter() = default;

    /// The id is the name under which the element stands in its file. `templates` is what has been read so
    /// far, to link to.
    std::shared_ptr<Model> execute(const Value& element, const std::string& id,
                                   const KXGETemplates& templates) const {
        const auto model = modelFactory(element);
        initModel(*model, element, id, templates);
        return model;
    }

protected:
    virtual std::shared_ptr<Model> modelFactory(const Value& element) const = 0;
    virtual void initModel(Model& model, const Value& element, const std::string& id,
                           const KXGETemplates& templates) const = 0;
};
