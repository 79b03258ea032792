#pragma once

#include "backend/DiskSync.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <sqlite3.h>
#include <string>
#include <string_view>
#include <utility>

namespace backend {

// The rows that a query found, read one after another.
class Rows {
public:
    explicit Rows(sqlite3_stmt* statement) : _statement(statement) {}
    Rows(Rows&& other) noexcept : _statement(std::exchange(other._statement, nullptr)) {}
    ~Rows() { sqlite3_reset(_statement); }

    bool next();
    std::string text(int column) const;
    std::int64_t whole(int column) const { return sqlite3_column_int64(_statement, column); }

private:
    sqlite3_stmt* _statement;
};

// Everything that has to outlive the program. Whatever a transaction changed is on the disk once it returns,
// and nothing of it if the program dies before.
class Database {
public:
    explicit Database(const std::filesystem::path& file);

    // Runs alone: transactions of other threads wait. An exception takes back all changes.
    template <class Work>
    auto transaction(Work&& work) {
        std::unique_lock lock(_mutex);
        run("BEGIN IMMEDIATE");
        try {
            auto result = work();
            run("COMMIT");
            const std::uint64_t write = _log->noteWrite();
            lock.unlock();
            _log->waitFor(write);
            return result;
        } catch (...) {
            if (lock && !sqlite3_get_autocommit(_connection.get())) run("ROLLBACK");
            throw;
        }
    }

    // Values only ever take the places of the question marks.
    template <class... Values>
    Rows query(std::string_view sql, const Values&... values) {
        sqlite3_stmt* statement = prepare(sql);
        int place = 0;
        (bind(statement, ++place, values), ...);
        return Rows(statement);
    }

    template <class... Values>
    void run(std::string_view sql, const Values&... values) {
        query(sql, values...).next();
    }

    // Moves what only the log holds into the file. Until then the file alone is worth nothing: a new one
    // doesn't even have its tables.
    void emptyLog();

    std::int64_t lastId() const { return sqlite3_last_insert_rowid(_connection.get()); }

private:
    sqlite3_stmt* prepare(std::string_view sql);
    static void bind(sqlite3_stmt* statement, int place, std::string_view value);
    static void bind(sqlite3_stmt* statement, int place, std::int64_t value);

    struct Close {
        void operator()(sqlite3* connection) const { sqlite3_close_v2(connection); }
        void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
    };
    std::unique_ptr<sqlite3, Close> _connection;
    std::map<std::string, std::unique_ptr<sqlite3_stmt, Close>, std::less<>> _statements;
    std::unique_ptr<DiskSync> _log;
    std::mutex _mutex;
};

}
