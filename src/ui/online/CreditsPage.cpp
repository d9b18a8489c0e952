#include "ui/online/CreditsPage.h"

#include "engine/Text.h"
#include "game/Main.h"
#include "game/online/BackerList.h"
#include "game/Process.h"
#include "ui/model/Markup.h"

namespace {

// A paragraph for each tier that has names. Their headings are made for a column in the middle.
QString Tiers(const std::string& credits) {
  std::string text;
  for (const std::string_view tier : Split(credits, "\n\n\n")) {
    if (tier.find("\n - ") != tier.npos) text.append(text.empty() ? "" : "\n\n").append(tier);
  }
  constexpr std::string_view Middle = "<indent=30%>";
  for (size_t at = 0; (at = text.find(Middle, at)) != text.npos;) text.erase(at, Middle.size());
  return ProseText(text);
}

}  // namespace

CreditsPage::CreditsPage(Main& shown) : Screen(shown), _names(Tiers(shown.process.backers->Credits())) {}
