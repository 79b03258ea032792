/*
 * Opens the SQLite file, brings its tables into being, and provides the statements, bound values
 * and rows by which other code works with it. The constructor goes in a fixed order: open, set the
 * waiting time, create tables, check the pages, then attach to the log and empty it. Statements
 * are prepared once and found again by their SQL text. SQLite errors are thrown as runtime_error.
 */
#include "backend/Database.h"

#include <stdexcept>

namespace backend {
namespace {

// Runs at every opening, as foreign_keys holds only for the connection that sets it. Tables that
// exist are left alone, so a column added here doesn't reach the files players already have.
constexpr const char* TABLES = R"(
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = NORMAL; -- each transaction waits for the log itself
    PRAGMA foreign_keys = ON;
    CREATE TABLE IF NOT EXISTS accounts (
        id INTEGER PRIMARY KEY,
        name TEXT NOT NULL,
        lastLogin INTEGER NOT NULL);
    CREATE TABLE IF NOT EXISTS identities (
        provider TEXT NOT NULL,
        identity TEXT NOT NULL,
        password TEXT NOT NULL DEFAULT '',
        account INTEGER NOT NULL REFERENCES accounts,
        PRIMARY KEY (provider, identity)) WITHOUT ROWID;
    CREATE INDEX IF NOT EXISTS identitiesOfAccount ON identities (account);
    CREATE TABLE IF NOT EXISTS sessions (
        token TEXT PRIMARY KEY,
        account INTEGER NOT NULL REFERENCES accounts) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS savegames (
        number INTEGER PRIMARY KEY,
        id TEXT NOT NULL UNIQUE,
        account INTEGER NOT NULL UNIQUE REFERENCES accounts,
        state TEXT NOT NULL,
        clientData TEXT NOT NULL);
    CREATE TABLE IF NOT EXISTS standings (
        ranking TEXT NOT NULL,
        savegame TEXT NOT NULL REFERENCES savegames (id),
        points INTEGER NOT NULL,
        settled INTEGER NOT NULL DEFAULT 0,
        PRIMARY KEY (ranking, savegame)) WITHOUT ROWID;
    CREATE TABLE IF NOT EXISTS receipts (
        receipt TEXT PRIMARY KEY) WITHOUT ROWID;
)";

// Only a damaged file brings the advice to move it away. After other errors, such as a locked
// file, the content may still be good.
[[noreturn]] void failToOpen(const std::filesystem::path& file, int error, const std::string& reason) {
    const bool isDamaged = error == SQLITE_NOTADB || error == SQLITE_CORRUPT;
    throw std::runtime_error(file.string() + ": " + reason +
                             (isDamaged ? ". Once it is moved away, the game starts anew." : ""));
}

// Opening reads only the first pages. Damage in a later one would fail requests, again and again.
int checkAllPages(sqlite3* connection) {
    // Called for each row of the result. Anything but "ok" returns 1, which makes sqlite3_exec()
    // stop with SQLITE_ABORT, and that is reported as damage below.
    const auto compare = [](void*, int, char** found, char**) { return int(found[0] != std::string("ok")); };
    const int result = sqlite3_exec(connection, "PRAGMA quick_check(1)", compare, nullptr, nullptr);
    return result == SQLITE_ABORT ? SQLITE_CORRUPT : result;
}

[[noreturn]] void fail(sqlite3* connection) {
    throw std::runtime_error(std::string("database: ") + sqlite3_errmsg(connection));
}

}

bool Rows::next() {
    const int result = sqlite3_step(_statement);
    if (result != SQLITE_ROW && result != SQLITE_DONE) fail(sqlite3_db_handle(_statement));
    return result == SQLITE_ROW;
}

// NULL becomes an empty text. The length comes from SQLite, so zero bytes inside a text don't cut
// it short. The copy is needed because the pointer holds only until the next step.
std::string Rows::text(int column) const {
    const auto* start = reinterpret_cast<const char*>(sqlite3_column_text(_statement, column));
    return start ? std::string(start, static_cast<std::size_t>(sqlite3_column_bytes(_statement, column)))
                 : std::string();
}

Database::Database(const std::filesystem::path& file) {
    sqlite3* connection = nullptr;
    int result = sqlite3_open(file.c_str(), &connection);
    // Handed over before the result is checked, since SQLite usually gives a connection even when
    // opening fails, and that one has to be closed too.
    _connection.reset(connection);
    if (result == SQLITE_OK) {
        // Set before the tables are created, because that may already meet another's lock.
        sqlite3_busy_timeout(connection, 10'000); // another back end may work on the same file
        result = sqlite3_exec(connection, TABLES, nullptr, nullptr, nullptr);
    }
    if (result != SQLITE_OK) failToOpen(file, result, sqlite3_errmsg(connection));
    if (const int damage = checkAllPages(connection)) failToOpen(file, damage, sqlite3_errstr(damage));
    _log = std::make_unique<DiskSync>(file.string() + "-wal");
    emptyLog();
}

void Database::emptyLog() {
    // The connection and its statements are shared, so threads have to take turns.
    const std::lock_guard lock(_mutex);
    run("PRAGMA wal_checkpoint(TRUNCATE)");
}

// The statement still belongs to _statements, so callers mustn't finalize it.
sqlite3_stmt* Database::prepare(std::string_view sql) {
    if (const auto known = _statements.find(sql); known != _statements.end()) return known->second.get();
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v3(_connection.get(), sql.data(), static_cast<int>(sql.size()),
                           SQLITE_PREPARE_PERSISTENT, &statement, nullptr) != SQLITE_OK)
        fail(_connection.get());
    _statements.emplace(sql, statement);
    return statement;
}

void Database::bind(sqlite3_stmt* statement, int place, std::string_view value) {
    // SQLITE_TRANSIENT makes SQLite copy the text, so the value may be gone before the statement
    // runs. Places count from 1.
    if (sqlite3_bind_text64(statement, place, value.data(), value.size(), SQLITE_TRANSIENT, SQLITE_UTF8))
        fail(sqlite3_db_handle(statement));
}

void Database::bind(sqlite3_stmt* statement, int place, std::int64_t value) {
    if (sqlite3_bind_int64(statement, place, value)) fail(sqlite3_db_handle(statement));
}

}
