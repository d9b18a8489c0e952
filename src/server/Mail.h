#pragma once

#include <string>

struct ServerOptions;

// A mail in plain ASCII text.
struct Mail {
  std::string to;  // has passed MailAddress
  std::string subject;
  std::string text;
};

// An address as accounts are filed under it: trimmed, in lower case, and safe in a mail's header. Throws a
// Refusal for what is no address.
std::string MailAddress(std::string typed);

// By SMTP where the options name a server, else as a file in the mail folder. Throws when that fails.
void SendMail(const ServerOptions& options, const Mail& mail);
