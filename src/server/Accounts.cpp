/*
 * Keeps accounts, saves and secrets in three SQLite tables. Login tokens, verification links and
 * reset links are all rows of the secrets table, told apart by purpose and stored only as hashes.
 * A public method opens a Transaction, finds the address behind a token or link through HolderOf,
 * changes rows and commits; a Refusal thrown on the way skips the commit, so everything rolls
 * back. Password hashing is kept outside the transactions, because each one holds the database's
 * lock.
 */
#include "server/Accounts.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>

#include "server/Refusal.h"
#include "server/Secrets.h"
#include "server/ServerOptions.h"

namespace {

using Transaction = Database::Transaction;
using Holder = Accounts::Holder;

// Runs at every start, hence IF NOT EXISTS. The cascades make the deletion of an account take its
// save and secrets along; SQLite obeys them only with foreign_keys on, which Database sets.
constexpr const char* Schema = R"(
  CREATE TABLE IF NOT EXISTS accounts (
    address TEXT PRIMARY KEY NOT NULL,
    password_hash TEXT NOT NULL,
    verified INTEGER NOT NULL DEFAULT 0);
  CREATE TABLE IF NOT EXISTS saves (
    address TEXT PRIMARY KEY NOT NULL REFERENCES accounts ON DELETE CASCADE,
    text TEXT NOT NULL);
  CREATE TABLE IF NOT EXISTS secrets (
    hash TEXT PRIMARY KEY NOT NULL,
    purpose TEXT NOT NULL,
    address TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    expires INTEGER NOT NULL);
  CREATE INDEX IF NOT EXISTS secrets_by_address ON secrets (address);
  CREATE INDEX IF NOT EXISTS secrets_by_expiry ON secrets (expires);)";

// The purposes of secrets. A secret is valid for one purpose only.
constexpr std::string_view ForLogin = "login", ForVerifying = "verify", ForReset = "reset";

std::int64_t UnixTime() { return std::time(nullptr); }

// Leaves the commit to the caller; without it the returned secret would be unknown to the
// database.
std::string Issue(Transaction& db, std::string_view purpose, const std::string& address, int seconds) {
  std::string secret = NewSecret();
  // Clears out the expired secrets of all accounts. The bound matches HolderOf: a secret issued at
  // 1000 for 60 seconds is accepted at 1059, and refused and removable from 1060 on.
  db.Run("DELETE FROM secrets WHERE expires <= ?", {UnixTime()});
  db.Run("INSERT INTO secrets VALUES (?, ?, ?, ?)",
         {HashSecret(secret), purpose, address, UnixTime() + seconds});
  return secret;
}

// Looks a secret up without using it up; Verify and SetPassword delete what must not work again. A
// secret with another purpose counts as unknown.
Holder HolderOf(Transaction& db, std::string_view purpose, std::string_view secret) {
  const auto row = db.Run(
      "SELECT address, verified FROM secrets JOIN accounts USING (address)"
      " WHERE hash = ? AND purpose = ? AND expires > ?",
      {HashSecret(secret), purpose, UnixTime()});
  // Rows come back as text, so the verified flag is compared with "1".
  if (row) return {(*row)[0], (*row)[1] == "1"};
  if (purpose == ForLogin)
    throw Refusal(Refusal::Unauthorized, "Your login has expired. Please log in again.");
  throw Refusal(Refusal::LinkGone, "This link has expired or was already used.");
}

std::string VerifiedAddress(Transaction& db, std::string_view token) {
  const Holder holder = HolderOf(db, ForLogin, token);
  if (!holder.isVerified) throw Refusal(Refusal::NotVerified, "Please verify your email address first.");
  return holder.address;
}

std::optional<std::string> PasswordHashOf(Transaction& db, const std::string& address) {
  const auto row = db.Run("SELECT password_hash FROM accounts WHERE address = ?", {address});
  return row ? std::optional(row->front()) : std::nullopt;
}

std::string HashNewPassword(std::string_view password) {
  // In UTF-8, every byte but those of the form 10xxxxxx begins a character.
  const auto characters = std::ranges::count_if(password, [](char c) { return (c & 0xC0) != 0x80; });
  // Counts characters, not bytes: eight times "é" is 16 bytes but passes as 8.
  if (characters < 8 || characters > 256)
    throw Refusal(Refusal::Unacceptable, "The password must be 8 to 256 characters long.");
  return HashPassword(password);
}

// A space is in no address.
std::string LoginKey(const std::string& address, const std::string& client) { return address + ' ' + client; }

std::string LinkText(const ServerOptions& options, std::string_view action, std::string_view page,
                     const std::string& link) {
  // Rounds up to whole minutes: 90 seconds give (90 + 59) / 60 = 2.
  return fmt::format(
      "Open this link to {}:\n\n{}/{}?link={}\n\n"
      "It works once, within {} minutes. If you did not ask for it, ignore this email.\n",
      action, options.url, page, link, (options.linkSeconds + 59) / 60);
}

}  // namespace

// The hash for unknown addresses is made from a random secret that is then dropped, so no password
// is known to fit it.
Accounts::Accounts(const ServerOptions& options)
    : _options(options), _database(options.DatabaseFile(), Schema), _nobodysHash(HashPassword(NewSecret())) {}

std::string Accounts::SignUp(const std::string& address, std::string_view password) {
  const std::string hash = HashNewPassword(password);
  Transaction db(_database);
  if (PasswordHashOf(db, address))
    throw Refusal(Refusal::AddressTaken, "This email address already has an account.");
  db.Run("INSERT INTO accounts (address, password_hash) VALUES (?, ?)", {address, hash});
  std::string token = Issue(db, ForLogin, address, _options.tokenSeconds);
  db.Commit();
  return token;
}

// Uses two transactions with the slow check between them. The lambda ends the first one, since a
// second on the same thread would wait forever for the lock.
std::string Accounts::Login(const std::string& address, std::string_view password,
                            const std::string& client) {
  const std::string key = LoginKey(address, client);
  _logins.Count(key);
  const auto hash = [&] {
    Transaction db(_database);
    return PasswordHashOf(db, address);
  }();
  // This is slow, so it runs outside the transaction. The password may have been changed meanwhile.
  const bool matches = IsPasswordOf(hash.value_or(_nobodysHash), password);
  Transaction db(_database);
  // Reads the hash again: if the password was changed or the account deleted during the check, the
  // hashes differ and the login is refused.
  if (!matches || !hash || hash != PasswordHashOf(db, address))
    throw Refusal(Refusal::Unauthorized, "The email address or the password is wrong.");
  std::string token = Issue(db, ForLogin, address, _options.tokenSeconds);
  db.Commit();
  // Comes after the commit, so the counted attempts are forgotten only once the token is stored.
  _logins.Reset(key);
  return token;
}

void Accounts::Delete(std::string_view token) {
  Transaction db(_database);
  // The cascade also removes the token used here. The parameter only views the address, whose
  // temporary lives until the statement has run.
  db.Run("DELETE FROM accounts WHERE address = ?", {HolderOf(db, ForLogin, token).address});
  db.Commit();
}

Holder Accounts::WhoHolds(std::string_view token) {
  Transaction db(_database);
  return HolderOf(db, ForLogin, token);
}

std::optional<Mail> Accounts::VerificationMail(const std::string& address) {
  Transaction db(_database);
  if (!PasswordHashOf(db, address)) return std::nullopt;
  const std::string link = Issue(db, ForVerifying, address, _options.linkSeconds);
  // Commits before the mail is handed out, so that the link in it is already known.
  db.Commit();
  return Mail{address, "Verify your Quellmar account",
              LinkText(_options, "verify the email address of your Quellmar account", "verify", link)};
}

// Works because Verify sets the account's flag but keeps the link it was called with. An expired
// link throws instead.
bool Accounts::WasUsedToVerify(std::string_view link) {
  Transaction db(_database);
  return HolderOf(db, ForVerifying, link).isVerified;
}

void Accounts::Verify(std::string_view link) {
  Transaction db(_database);
  const std::string address = HolderOf(db, ForVerifying, link).address;
  db.Run("UPDATE accounts SET verified = 1 WHERE address = ?", {address});
  // This link stays: a second click on the button must not be told of a failure.
  db.Run("DELETE FROM secrets WHERE address = ? AND purpose = ? AND hash <> ?",
         {address, ForVerifying, HashSecret(link)});
  db.Commit();
}

std::optional<Mail> Accounts::ResetMail(const std::string& address) {
  Transaction db(_database);
  if (!PasswordHashOf(db, address)) return std::nullopt;
  const std::string link = Issue(db, ForReset, address, _options.linkSeconds);
  db.Commit();
  return Mail{address, "Reset your Quellmar password",
              LinkText(_options, "set a new password for your Quellmar account", "new-password", link)};
}

void Accounts::CheckResetLink(std::string_view link) {
  Transaction db(_database);
  HolderOf(db, ForReset, link);
}

void Accounts::SetPassword(std::string_view link, std::string_view password, const std::string& client) {
  CheckResetLink(link);  // before the slow hashing
  const std::string hash = HashNewPassword(password);
  Transaction db(_database);
  // Looks the link up again, as it may have been used during the hashing: of two requests with the
  // same link, the second finds no row and is refused.
  const std::string address = HolderOf(db, ForReset, link).address;
  db.Run("UPDATE accounts SET password_hash = ?, verified = 1 WHERE address = ?", {hash, address});
  // Has no condition on the purpose, so logins, verification links and the reset link just used
  // all go.
  db.Run("DELETE FROM secrets WHERE address = ?", {address});
  db.Commit();
  _logins.Reset(LoginKey(address, client));
}

void Accounts::StoreSave(std::string_view token, std::string_view text) {
  Transaction db(_database);
  // The address is the primary key, so REPLACE overwrites the earlier save.
  db.Run("REPLACE INTO saves VALUES (?, ?)", {VerifiedAddress(db, token), text});
  db.Commit();
}

std::optional<std::string> Accounts::LoadSave(std::string_view token) {
  Transaction db(_database);
  auto row = db.Run("SELECT text FROM saves WHERE address = ?", {VerifiedAddress(db, token)});
  return row ? std::optional(std::move(row->front())) : std::nullopt;
}

void Accounts::DeleteSave(std::string_view token) {
  Transaction db(_database);
  db.Run("DELETE FROM saves WHERE address = ?", {VerifiedAddress(db, token)});
  db.Commit();
}
