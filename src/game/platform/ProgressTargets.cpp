/*
 * Builds a tab-separated table of progress values for analysis. Both saves are turned into JSON
 * text, and each target cuts its value out of that text by searching for the quoted variable name,
 * without parsing the structure. A target reads a single value, one entry of an array or an
 * array's sum, and carries a default for when nothing is found. Apart from the table, a dealing
 * records the highest tier reached.
 */
#include "game/platform/ProgressTargets.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/Text.h"
#include "game/dealings/Dealing.h"
#include "game/Main.h"
#include "game/save/SaveFormat.h"
#include "kinds/generated/Ids.h"
#include "kinds/generated/StatsFactorKind.h"

namespace {

using Targets = std::vector<ProgressTarget>;
using TargetForm = ProgressTarget::Form;

// `rest` is what follows the variable's name: ":[1,2,3],...".
std::vector<std::string_view> ExtractArrayParameters(std::string_view rest) {
  // For ":[1,2,3],..." the bracket is found at 7, and the 5 characters from position 2 are
  // "1,2,3". The test for less than 2 keeps the unsigned subtraction from wrapping around. The
  // pieces are views into the JSON text, which must outlive them.
  const size_t end = rest.find(']');
  if (end == rest.npos || end < 2) throw std::runtime_error("the variable is no array");
  return Split(rest.substr(2, end - 2), ",");
}

// Adds a row for each source, with consecutive entries of one array. A name inserted or left out
// here shifts the index of all that follow, so the list has to change together with the enum.
void AddAttackSources(Targets& targets, const std::string& label, const char* variable) {
  // In the order of StatsFactorKind, from will_routine on.
  int index = StatsFactorId(StatsFactorKind::will_routine).Order;
  for (const char* source : {"Will", "Class", "Gluttony", "Greed", "Envy", "Ally", "Equipment",
                             "2nd Equipment", "Resource", "Saved(Base)", "Instant Action",
                             "Sin(Instant Action)", "UpgradeAction", "Dungeon", "Varnel", "Pride"})
    targets.push_back({TargetForm::Indexed, label + source, variable, 0, index++});
}

// Adds a row for each id of a kind. The id's Order is the index into the array, so the saved array
// must be laid out by Order.
template <class Kind>
void AddForEach(Targets& targets, const char* suffix, const char* variable, double defaultValue) {
  for (const Id<Kind> id : Id<Kind>::All())
    targets.push_back(
        {TargetForm::Indexed, std::string(id.Name()) + suffix, variable, defaultValue, id.Order});
}

}  // namespace

// Splitting at the key gives one piece if the variable is absent, two if it occurs once and more
// if the name is ambiguous, which throws. The quotes belong to the key, so "rank" doesn't match
// inside "max_rank".
std::string ProgressTarget::Extract(std::string_view json) const {
  const std::string key = '"' + variable + '"';
  const auto pieces = Split(json, key);
  if (pieces.size() < 2) return "";
  if (pieces.size() > 2) {
    throw std::runtime_error(
        fmt::format("セーブの中に二つ以上同じ変数名が含まれています. 変数名{}, 個数{}", key, pieces.size()));
  }
  const std::string_view rest = pieces[1];
  // The piece starts with the colon: from ":12,..." the comma is at 3, and the 2 characters from
  // position 1 are "12".
  if (form == Form::Single) {
    const size_t comma = rest.find(',');
    return comma == rest.npos ? "" : std::string(rest.substr(1, comma - 1));
  }
  const auto entries = ExtractArrayParameters(rest);
  // at() throws if the saved array is shorter than the index needs.
  if (form == Form::Indexed) return std::string(entries.at(index));
  double total = 0;
  // An entry that is no number counts as 0 in the sum.
  for (const std::string_view entry : entries) total += ParseDouble(entry).value_or(0);
  return FormatNumber(total);
}

namespace AnalysisTargets {

// Most defaults here are -1, which marks a variable that the save doesn't contain. Only the rank
// is read from the SaveR text.
Targets TargetsForShowData() {
  using enum TargetForm;
  Targets targets{{.form = Single, .label = "rank", .variable = "rank", .defaultValue = -1, .isSaveR = true}};
  const auto addSingles = [&targets](std::initializer_list<const char*> variables) {
    for (const char* variable : variables) targets.push_back({Single, variable, variable, -1});
  };
  addSingles({"allTime", "heroMaxLevel", "reincarnation_num"});
  // Scenario 1 becomes letter A and entry 1, scenario 6 becomes F and entry 6; entry 0 gets no
  // row.
  for (int scenario = 1; scenario <= 6; ++scenario) {
    const char letter = static_cast<char>('A' + scenario - 1);
    targets.push_back(
        {Indexed, fmt::format("ヴァーネル{}クリア回数", letter), "clearNum_varnel", 0, scenario});
  }
  // clang-format off
  addSingles({"pro_tier", "pro_totalHabitEffi", "pro_totalSacredRitual", "pro_totalDarkRitual",
              "pro_totalInstantAction", "pro_totalLoopAction", "pro_loopActionSpeed", "pro_dungeonReward",
              "pro_dungeonResetSpeed", "pro_dungeonFloorInterval", "pro_weaponSkillInterval",
              "pro_globalDropChance", "pro_resourceDropChance", "pro_researchDropChance",
              "pro_researchDropAmountAdd", "pro_researchDropAmountMul", "pro_seedDropChance",
              "pro_seedDropAmountAdd", "pro_seedDropAmountMul", "pro_totalHp", "pro_totalAtk",
              "pro_totalMAtk", "pro_totalDef", "pro_totalMDef"});
  // clang-format on
  AddAttackSources(targets, "ATK(Add) ", "pro_atkAddFactor");
  // Sums the whole array, whichever of its entries have rows above.
  targets.push_back({TotalIndexed, "ATK(Add)の合計値", "pro_atkAddFactor"});
  AddAttackSources(targets, "ATK(Mul) ", "pro_atkMulFactor");
  return targets;
}

// These values are factors, so most rows print 1 when the variable is absent; the regeneration
// rows print 0.
Targets GetTargetsForMultiplier() {
  using enum TargetForm;
  Targets targets{
      {Single, "インスタントアクション報酬倍率", "pro_totalInstantAction", 1},
      {Single, "ループアクション報酬倍率", "pro_totalLoopAction", 1},
      {Single, "ループアクションインターバル倍率", "pro_loopActionSpeed", 1},
      {Single, "ダンジョン報酬倍率", "pro_dungeonReward", 1},
      {Single, "ダンジョンインターバル倍率", "pro_dungeonResetSpeed", 1},
      {Single, "ダンジョンフロアインターバル倍率", "pro_dungeonFloorInterval", 1},
      {Single, "スキルインターバル倍率 (weapon)", "pro_weaponSkillInterval", 1},
      {Single, "全体ドロップ率", "pro_globalDropChance", 1},
      {Single, "リソースドロップ率", "pro_resourceDropChance", 1},
  };
  AddForEach<LoopKind>(targets, "_loopEffect", "pro_loopActionEffects", 1);
  AddForEach<LoopKind>(targets, "_loopSpeed", "pro_loopActionSpeeds", 1);
  AddForEach<InstantKind>(targets, "_instantEffect", "pro_instantActionEffects", 1);
  AddForEach<ResourceKind>(targets, "_dropChance", "pro_resourceDropChances", 1);
  AddForEach<ResourceKind>(targets, "_dropAmount", "pro_resourceDropAmountMuls", 1);
  AddForEach<ResourceKind>(targets, "_regenMul", "pro_resourceRegenMuls", 0);
  AddForEach<ResourceKind>(targets, "_regenAdd", "pro_resourceRegenAdds", 0);
  return targets;
}

// Each save is converted once and then searched for every target. An empty result becomes the
// target's default, whereas an exception from a target ends the whole table.
std::string ToTable(const Save& save, const SaveR& saveR) {
  const std::string lasting = ToJson(save), life = ToJson(saveR);
  std::string table;
  for (const Targets& targets : {TargetsForShowData(), GetTargetsForMultiplier()}) {
    for (const ProgressTarget& target : targets) {
      const std::string value = target.Extract(target.isSaveR ? life : lasting);
      table += target.Label() + '\t' + (value.empty() ? FormatNumber(target.defaultValue) : value) + '\n';
    }
  }
  return table;
}

}  // namespace AnalysisTargets

std::shared_ptr<Normal_Dealing> SaveTierDealing(int tier) {
  return std::make_shared<Free_Dealing>(
      [=](Main& main, double) {
        // The tier can only rise: with 3 recorded, a dealing for 2 leaves 3 and one for 5 stores
        // 5.
        main.S.progress.pro_tier = std::max<double>(main.S.progress.pro_tier, tier);
      },
      Free_Dealing::Words(), false);
}
