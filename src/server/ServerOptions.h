#pragma once

#include <filesystem>
#include <span>
#include <string>
#include <string_view>

// The service's options, from the command line and the environment.
struct ServerOptions {
  std::filesystem::path data;
  std::string host = "127.0.0.1";
  int port = 8470;  // 0: any free one
  std::string url;  // the public address, without a final slash; empty: from host and port
  std::string certificate, key;
  bool behindProxy = false;

  std::string smtp, smtpUser, smtpPassword;
  std::string from = "quellmar@localhost";

  int tokenSeconds = 3600;
  int linkSeconds = 3600;

  std::filesystem::path DatabaseFile() const { return data / "accounts.sqlite"; }
  std::filesystem::path TableFolder() const { return data / "tables"; }
  std::filesystem::path MailFolder() const { return data / "mail"; }
};

// Throws std::invalid_argument with what is wrong, followed by the usage.
ServerOptions ParseServerOptions(std::span<char* const> arguments);

bool IsLoopback(std::string_view host);
