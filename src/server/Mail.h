#pragma once

#include <string>

struct ServerOptions;

// A mail in plain ASCII text.
struct Mail {
  std::string to;  // has passed MailAddress
  std::string subject;
  std::string text;
};

// Normalises an address: trimmed, in lower case, and safe in a mail's header. Throws a Refusal if it isn't a
// mail address.
std::string MailAddress(std::string typed);

// Sends by SMTP if the options name a server, else writes a file into the mail folder. Throws on failure.
void SendMail(const ServerOptions& options, const Mail& mail);
