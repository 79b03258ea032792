#pragma once

#include "platform/core/Core.h"

namespace runtime {

/// Named values that outlast the program, one file for each store.
class Store : public Object {
public:
    explicit Store(std::string name) : _name(std::move(name)) {}
    /// The one store of that name.
    static std::shared_ptr<Store> open(const std::string& name);
    /// Writes what every store still holds back. The application does it when it sleeps and when it ends.
    static void flushAll();
    static void forgetAll();

    /// Null when there is none.
    Value get(std::string_view key) const;
    bool has(std::string_view key) const { return _content->has(key); }
    void set(std::string_view key, Value value) { _content->set(key, std::move(value)); }
    void remove(std::string_view key) { _content->remove(key); }
    void clear() { _content->clear(); }
    bool isEmpty() const { return _content->empty(); }

    /// Written when it returns. A failure is traced; the old file stays. An empty store has none.
    void flush();

protected:
    void init() override;

private:
    void forget();
    /// Brings the file onto the disk without holding up the frames.
    void secure();

    std::string _name;
    TablePtr _content = std::make_shared<Table>();
    std::string _written;  // what the file holds
    bool _isKnown = false; // whether it could be read
    std::shared_ptr<bool> _isOnDisk = std::make_shared<bool>(false);
};

}
