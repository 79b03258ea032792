#pragma once

#include "kestrova/request/Response.h"

/// The back end's actions on save games. They answer with the document as the back end has it.
class Savegame : public Object {
public:
    virtual void create(Callback<Value> onSuccess, Callback<Response> onError) = 0;
    virtual void load(const std::string& id, Callback<Value> onSuccess, Callback<Response> onError) = 0;
    /// Only the document's client data is sent.
    virtual void save(const std::string& id, const Value& savegame, Callback<Value> onSuccess,
                      Callback<Response> onError) = 0;
};
using SavegamePtr = std::shared_ptr<Savegame>;
