#pragma once

#include <cstdint>
#include <filesystem>
#include <initializer_list>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct sqlite3;

// One SQLite file, used by one thread at a time. Values reach a statement only as parameters. Errors are
// thrown as std::runtime_error.
class Database {
 public:
  using Parameter = std::variant<std::int64_t, std::string_view>;
  using Row = std::vector<std::string>;

  Database(const std::filesystem::path& file, const char* schema);

  // All or nothing: what isn't committed is rolled back at the end.
  class Transaction {
   public:
    explicit Transaction(Database& database);
    ~Transaction();

    // Runs one statement and returns its first row, if any.
    std::optional<Row> Run(const char* sql, std::initializer_list<Parameter> parameters = {});
    // The changes are on the disk when this returns.
    void Commit() { Run("COMMIT"); }

   private:
    const std::lock_guard<std::mutex> _lock;
    sqlite3* const _connection;
  };

 private:
  std::mutex _mutex;
  std::unique_ptr<sqlite3, int (*)(sqlite3*)> _connection;
};
