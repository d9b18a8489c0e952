/*
 * Lets the player type a code, compares it with the published table and pays the reward once per
 * save. The input window passes the text to ClaimRewardCode, which rebuilds the codes from the
 * newest table, checks claim and dates, pays and marks the slot; ClaimText then words the result.
 * The claimed flags live in the save under the slot number, so a code has to keep its slot once it
 * is published.
 */
#include "game/online/RewardCodes.h"

#include <map>

#include "engine/Csv.h"
#include "engine/Log.h"
#include "game/clock/TimeManager.h"
#include "game/Main.h"
#include "game/online/CloudData.h"
#include "game/Process.h"
#include "game/resources/ResourceDealings.h"
#include "game/stats/EffectDealingSummary.h"
#include "game/texts/PlainText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/CloudKind.h"
#include "kinds/generated/EffectDealingSummaryKind.h"
#include "kinds/generated/RewardCodeTextKind.h"

namespace {

struct RewardCode {
  std::string code;
  DealingList rewards;
  std::optional<DateTime> beginning, ending;  // 00:00 UTC of the day, both included; none: no limit
};

RewardCode ReadRewardCode(const CsvRecord& row) {
  PermanentResourceId resource;
  const bool isRead = PermanentResourceId::TryParse(row["rewardKind"], resource);
  // A number is read as well: one that no resource has would be paid into nowhere.
  if (!isRead || resource.Order < 1 || resource.Order >= PermanentResourceId::Length)
    throw std::runtime_error("Invalid rewardKind: " + row["rewardKind"]);
  const std::optional<int> amount = ParseInt(row["rewardAmount"]);
  if (!amount) throw std::runtime_error("Invalid rewardAmount: " + row["rewardAmount"]);
  return {.code = row["code"],
          .rewards = DealingList({std::make_shared<PermanentRsc_Dealing>(resource, *amount, false)}),
          .beginning = DateTime::Parse(row["beginning"], "yyyy-MM-dd"),
          .ending = DateTime::Parse(row["ending"], "yyyy-MM-dd")};
}

// By slot, from 1. A row that can't be read is left out.
std::map<int, RewardCode> PublishedCodes(const Main& main) {
  std::map<int, RewardCode> codes;
  const auto table = main.process.cloudData->TryGet(CloudKind::rewardCode, main.S.cloudDataSave);
  // Without a table the result is empty, and each code typed counts as wrong.
  if (!table) return codes;
  std::vector<CsvRecord> rows;
  try {
    // A table that can't be separated leaves rows empty, so the loop below is skipped.
    rows = SeparateCSVToDict(table->Text, "id");
  } catch (const std::exception& error) {
    Debug::Log("RewardCodes", error.what());
  }
  for (const CsvRecord& row : rows) {
    const int slot = ParseInt(row["id"]).value_or(0);
    // The id has to be written just as the number prints: "7" passes, "07" does not. Has keeps out
    // slots beyond the save's range, which ClaimRewardCode would otherwise index.
    if (slot < 1 || !main.S.rewardCodeSave.claimedCodes.Has(slot) || row["id"] != std::to_string(slot))
      continue;
    try {
      // For a repeated slot emplace keeps the first row that could be read.
      codes.emplace(slot, ReadRewardCode(row));
    } catch (const std::exception& error) {
      Debug::Log("RewardCodes", error.what());
    }
  }
  return codes;
}

std::string ClaimText(const ClaimResult& result, std::string_view typed) {
  // Only the displayed copy is shortened; the comparison uses the text as typed.
  const std::string code = PlainText(typed, 40);
  switch (result.Kind) {
    case ClaimResultKind::Success:
      return Sentence(DomainRewardCodeText::success, result.rewards, code);
    case ClaimResultKind::ClaimedAlready:
      return Sentence(DomainRewardCodeText::claimedAlready, code);
    case ClaimResultKind::NotStarted:
      return Sentence(DomainRewardCodeText::notStarted, code);
    case ClaimResultKind::Expired:
      return Sentence(DomainRewardCodeText::expired, code);
    case ClaimResultKind::WrongCode:
      break;
  }
  return Sentence(DomainRewardCodeText::wrongCode, code);
}

}  // namespace

bool OffersRewardCodes(const Main& main) {
  return !main.process.cloudData->Url(CloudKind::rewardCode).empty();
}

bool CanEnterRewardCode(const Main& main) { return main.timeManager->IsServerTime(); }

void OpenRewardCodeInput(Main& main) {
  if (!CanEnterRewardCode(main)) return;
  // The window's callback holds main by reference, so main has to outlive the window.
  main.windows.CreateInputField(
      [&main](const std::string& typed) {
        if (!typed.empty()) main.windows.ShowFixedWidth(ClaimText(ClaimRewardCode(main, typed), typed));
      },
      Name(DomainRewardCodeText::textOnInputField), Name(Word("ok")));
}

// Doesn't ask CanEnterRewardCode itself, so a caller has to do so first, as OpenRewardCodeInput
// does.
ClaimResult ClaimRewardCode(Main& main, std::string_view code) {
  const DateTime now = main.timeManager->CurrentDateTime();
  auto& claimed = main.S.rewardCodeSave.claimedCodes;
  for (const auto& [slot, published] : PublishedCodes(main)) {
    if (published.code != code) continue;
    // Checked before the dates, so a claimed code is still reported as claimed after its last day.
    if (claimed[slot]) return {ClaimResultKind::ClaimedAlready};
    if (published.beginning && now < *published.beginning) return {ClaimResultKind::NotStarted};
    if (published.ending && *published.ending < now) return {ClaimResultKind::Expired};
    // The slot is marked only after the payment, so a payment that throws leaves the code
    // unclaimed.
    published.rewards.Calculate(main, (*main.effectDealings)[EffectDealingSummaryKind::saved], 1);
    claimed[slot] = true;
    return {ClaimResultKind::Success, published.rewards.ProgressDetail(main, 1, "\n")};
  }
  return {};
}
