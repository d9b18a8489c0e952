/*
 * Reads the supporters table into Backer entries and answers queries about them for credits, story
 * steps and equipment names. SetUp has to come first: it fills the list from the published table
 * or the built-in one, and until then queries find nothing. Reading is all or nothing, so one bad
 * row rejects its whole table. The queries walk the entries in table order and apply the rules on
 * tier and subscription anew each time.
 */
#include "game/online/BackerList.h"

#include <algorithm>

#include "engine/Csv.h"
#include "engine/Log.h"
#include "game/online/CloudData.h"
#include "game/online/EffectParser.h"
#include "game/texts/PlainText.h"
#include "kinds/generated/BackerTextKind.h"
#include "kinds/generated/CloudKind.h"

namespace {

// In characters.
constexpr size_t LongestName = 40, LongestDescription = 400;

// The effects are parsed for all supporters, so a wrong label is noticed in any row, but stored
// only for current ones.
Backer ReadBacker(const CsvRecord& row) {
  const auto word = [&](const std::string& column, size_t longest, LineBreaks breaks = LineBreaks::removed) {
    const auto text = [&](const char* language) {
      return PlainText(row[column + language], longest, breaks);
    };
    return ForeignWord{{text("EN"), text("JA"), text("CN")}};
  };
  // A cell that names no step gives the default id instead of an error.
  const auto step = [&](std::string_view column) {
    UpgradeId id;
    return UpgradeId::TryParse(row[column], id) ? id : UpgradeId();
  };
  const std::optional<int> tier = ParseInt(row["Tier"]);
  if (!tier) throw CantParseException("Can't parse tier.");
  const bool isSubscribed = row["Subscribed"] == "TRUE";
  const DealingList effects = ParseBackerEffects(row["UpgradeEffect"]);
  return {.Name = PlainText(row["Name"], LongestName),
          .Tier = *tier,
          .Subscribed = isSubscribed,
          .IsEternal = row["Eternal"] == "TRUE",
          .upgradeId = step("UpgradeKind"),
          .upgradeSetting = {.Name = word("UpgradeName", LongestName),
                             .Description = word("UpgradeDescription", LongestDescription, LineBreaks::kept),
                             .Effects = isSubscribed ? effects : DealingList(),
                             .NextId = step("NextUpgradeKind")},
          .secondaryEquipmentName = word("SecondaryEquipmentName", LongestName)};
}

// The tag after a name moves to the next column: with four names, the first two are followed by
// 33% and 66%, the third by a line break, and the fourth starts a new row. The closing tag resets
// the indent for the text that follows.
std::string InThreeColumns(const std::vector<std::string>& names) {
  constexpr std::string_view afterName[] = {"<indent=33%>", "<indent=66%>", "<indent=0%>\n"};
  std::string text;
  for (size_t i = 0; i < names.size(); ++i) text.append(" - ").append(names[i]).append(afterName[i % 3]);
  return text + "<indent=0%>";
}

}  // namespace

// Tier 0 has the rights of tier 3 here, and also a right to an equipment name, yet Credits leaves
// it out.
bool Backer::ShouldShowUpgradeAction(UpgradeId step) const {
  return (Subscribed || IsEternal) && (Tier == 3 || Tier == 0) && upgradeId == step &&
         !upgradeSetting.Name.Get().empty() && !upgradeSetting.Description.Get().empty();
}

ForeignWord Backer::GetSecondaryEquipmentName() const {
  return (Subscribed || IsEternal) && (Tier == 0 || Tier >= 2) ? secondaryEquipmentName : ForeignWord();
}

std::vector<Backer> ReadBackers(std::string_view text) {
  std::vector<Backer> backers;
  for (const CsvRecord& row : SeparateCSVToDict(text, "id")) backers.push_back(ReadBacker(row));
  if (backers.empty()) throw std::runtime_error("no backer data");
  return backers;
}

std::optional<std::string> BackerList::DefaultTextError() const try {
  ReadBackers(_defaultText);
  return std::nullopt;
} catch (const std::exception& error) {
  return error.what();
}

void BackerList::SetUp(const CloudDataContainer& cloudData, const CloudDataSave& save) {
  if (std::exchange(_initialized, true)) return;
  const auto tryToRead = [&](std::string_view text) {
    try {
      // Assigned only when the whole table has been read, so after a failure the list is still
      // empty and the built-in text gets its turn.
      _backers = ReadBackers(text);
    } catch (const std::exception& error) {
      Debug::Log("BackerList", error.what());
    }
  };
  const std::optional<CloudData> published = cloudData.TryGet(CloudKind::backers, save);
  // The published table must be strictly newer: with version 12 in both, the built-in one is read.
  // A built-in text without a version counts as 0.
  if (published && published->Version > TableVersion(_defaultText).value_or(0)) tryToRead(published->Text);
  if (_backers.empty()) tryToRead(_defaultText);
}

const UpgradeSetting* BackerList::TryGetUpgradeSetting(UpgradeId step) const {
  const auto found =
      std::ranges::find_if(_backers, [&](const Backer& each) { return each.ShouldShowUpgradeAction(step); });
  return found == _backers.end() ? nullptr : &found->upgradeSetting;
}

std::vector<std::string> BackerList::GetBackerNames(int tier) const {
  std::vector<std::string> names;
  for (const int group : {0, 1, 2}) {
    for (const Backer& backer : _backers) {
      // Someone both subscribed and eternal falls into group 0 and is named once.
      if (backer.Tier == tier && (backer.Subscribed ? 0 : backer.IsEternal ? 1 : 2) == group)
        names.push_back(backer.Name);
    }
  }
  return names;
}

std::vector<std::string> BackerList::GetUniqueEquipmentNames() const {
  std::vector<std::string> names;
  for (const Backer& backer : _backers) {
    if (std::string name = backer.GetSecondaryEquipmentName().Get(); !name.empty())
      names.push_back(std::move(name));
  }
  return names;
}

std::string BackerList::Credits() const {
  const auto section = [&](BackerTextId heading, int tier) {
    return "<b><size=120%><indent=30%>― " + Name(heading) + " ―<indent=0%></size></b>\n" +
           InThreeColumns(GetBackerNames(tier));
  };
  return section(BackerTextKind::tier3, 3) + "\n\n\n" + section(BackerTextKind::tier2, 2) + "\n\n\n" +
         section(BackerTextKind::tier1, 1);
}
