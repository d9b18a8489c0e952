/*
 * Writes the statistics of a save as one text: first the totals over all lives, then, after at
 * least one reincarnation, those of the current run. It only reads the save, and each line goes
 * through the same helper, so the separator also ends the last line.
 */
#include "game/stats/MainStatistics.h"

#include "engine/DateTime.h"
#include "engine/Text.h"
#include "game/Main.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/StatisticsKind.h"

std::string StatisticsSummary(const Main& main, const DateTime& now, std::string_view space,
                              std::string_view separator) {
  using enum StatisticsKind;
  const Save& S = main.S;
  const double exp = S.current_resource[ResourceKind::exp];
  // In UTC for the time span up to `now`; turned back to local time only where the start date is
  // shown.
  const DateTime birth = DateTime::FromStored(S.birthDate).ToUtc();

  std::string text;
  const auto line = [&](StatisticsKind label, const std::string& value) {
    text.append(Name(StatisticsId(label))).append(space).append(value).append(separator);
  };
  const auto count = [](int64_t number) { return FormatNumber(number, "N0"); };

  line(max_rank, count(S.max_rank));
  line(rank_up_sum, count(S.rankup_sum));
  line(dark_ritual, count(S.darkritual_num));
  line(max_talent, main.numbers.tDigit(S.max_talent));
  line(total_exp, main.numbers.tDigit(exp + S.exp_sum_in_one__reincarnation));
  if (S.reincarnation_num > 0) line(reincarnation, count(S.reincarnation_num));
  line(varnel, std::to_string(S.cleared_varnel_kind_num));
  line(luck_max, count(S.luck_maxed_num));
  line(total_active_time, DoubleTimeToDate(S.allTime));
  line(total_time, DoubleTimeToDate(now - birth));
  line(Started_date, birth.ToLocal().ToString());
  if (S.reincarnation_num <= 0) return text;

  text += Name(StatisticsId(In_this_run));
  line(this_exp, main.numbers.tDigit(exp + S.exp_sum_in_this_run));
  // Zero means that no date is stored, so the times and the date of this run are left out.
  if (S.lastReincarnatedDate == 0) return text;
  // The stored ticks are labelled as UTC without conversion, unlike the birth date, which goes
  // through ToUtc.
  const DateTime reborn(DateTime::FromStored(S.lastReincarnatedDate).Ticks(), DateTime::Kind::utc);
  line(total_active_time, DoubleTimeToDate(S.timeFromLastReincarnation));
  line(total_time, DoubleTimeToDate(now - reborn));
  line(reincarnated_date, reborn.ToLocal().ToString());
  return text;
}
