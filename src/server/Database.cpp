/*
 * Wraps one SQLite connection. A Transaction locks the database's mutex and begins; its Run
 * prepares, binds, steps and finalizes one statement, and its destructor rolls back whatever is
 * still open before the lock is released. A thread must therefore end one Transaction before it
 * starts another on the same Database.
 */
#include "server/Database.h"

#include <sqlite3.h>

#include <stdexcept>

namespace {

// synchronous = FULL: every commit waits for the disk. secure_delete: what is deleted is overwritten.
constexpr const char* Pragmas =
    "PRAGMA busy_timeout = 5000; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
    "PRAGMA foreign_keys = ON; PRAGMA secure_delete = ON;";

void Expect(sqlite3* connection, int result, int expected = SQLITE_OK) {
  if (result != expected) throw std::runtime_error(std::string("database: ") + sqlite3_errmsg(connection));
}

int Bind(sqlite3_stmt* statement, int index, const Database::Parameter& parameter) {
  if (const auto* number = std::get_if<std::int64_t>(&parameter))
    return sqlite3_bind_int64(statement, index, *number);
  const std::string_view text = std::get<std::string_view>(parameter);
  // SQLITE_STATIC means SQLite keeps no copy, so the text must live until Run finalizes the
  // statement. An empty view may hold a null pointer, which would bind NULL instead of an empty
  // text.
  return sqlite3_bind_text64(statement, index, text.empty() ? "" : text.data(), text.size(), SQLITE_STATIC,
                             SQLITE_UTF8);
}

Database::Row ReadRow(sqlite3_stmt* statement) {
  Database::Row row;
  for (int column = 0; column < sqlite3_column_count(statement); ++column) {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
    row.emplace_back(text, text + sqlite3_column_bytes(statement, column));
  }
  return row;
}

}  // namespace

Database::Database(const std::filesystem::path& file, const char* schema)
    : _connection(nullptr, sqlite3_close) {
  sqlite3* connection = nullptr;
  const int opened = sqlite3_open(file.c_str(), &connection);
  // SQLite usually gives a handle even when opening fails; owning it before the check gets it
  // closed.
  _connection.reset(connection);
  Expect(connection, opened);
  for (const char* sql : {Pragmas, schema})
    Expect(connection, sqlite3_exec(connection, sql, nullptr, nullptr, nullptr));
}

Database::Transaction::Transaction(Database& database)
    : _lock(database._mutex), _connection(database._connection.get()) {
  Run("BEGIN");
}

Database::Transaction::~Transaction() {
  // Autocommit is on again after a successful COMMIT, and then there is nothing to undo.
  if (!sqlite3_get_autocommit(_connection)) sqlite3_exec(_connection, "ROLLBACK", nullptr, nullptr, nullptr);
}

std::optional<Database::Row> Database::Transaction::Run(const char* sql,
                                                        std::initializer_list<Parameter> parameters) {
  sqlite3_stmt* statement = nullptr;
  Expect(_connection, sqlite3_prepare_v2(_connection, sql, -1, &statement, nullptr));
  const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> owner(statement, sqlite3_finalize);
  int index = 0;
  for (const Parameter& parameter : parameters) Expect(_connection, Bind(statement, ++index, parameter));

  std::optional<Row> first;
  int result;
  // Steps on after the first row, so that the statement runs to its end and late errors are
  // noticed.
  while ((result = sqlite3_step(statement)) == SQLITE_ROW) {
    if (!first) first = ReadRow(statement);
  }
  Expect(_connection, result, SQLITE_DONE);
  return first;
}
