/*
 * Turns a chronicle into a text for the terminal and into a web page. Both go through the same
 * summary of each life, a heading, a table with one row per stretch, the choices and the waits,
 * and differ only in how they lay it out. The table's cells are already formatted strings, so the
 * text report just pads them and the page just escapes them. Nothing here changes the chronicle,
 * and it must hold at least one life for the text report.
 */
#include "playthrough/Report.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>

#include "support/player/Diagnosis.h"

using namespace autoplay;

namespace {

using Sample = Chronicle::Sample;
using Stretch = Chronicle::Stretch;
using Line = std::vector<std::string>;

constexpr size_t WaitsShown = 3;  // for each chapter

// Sorts its own copy and picks a value without interpolating. The index is rounded down and capped
// at the last one: of 20 values, a share of 0.9 takes index 18, the second highest, and a share of
// 1 takes the highest. No values give 0.
double Quantile(std::vector<double> values, double share) {
  if (values.empty()) return 0;
  std::ranges::sort(values);
  return values[std::min(static_cast<size_t>(share * static_cast<double>(values.size())), values.size() - 1)];
}

// The median of a chapter's first 15 minutes, which the plan's numbers are meant for.
double AtStart(const Stretch& stretch, double Sample::*number) {
  std::vector<double> values;
  // A shorter stretch uses the samples it has, and one without samples comes out as 0. With all
  // 15, the median is the eighth in order.
  for (size_t i = 0; i < std::min<size_t>(stretch.samples.size(), 15); ++i)
    values.push_back(stretch.samples[i].*number);
  return Quantile(std::move(values), 0.5);
}

// Gives 0 for a stretch without samples.
double Highest(const Stretch& stretch, double Sample::*number) {
  double highest = 0;
  for (const Sample& sample : stretch.samples) highest = std::max(highest, sample.*number);
  return highest;
}

// LineOf fills its cells in this order, so a new column needs a change in both places. Aligned
// also takes the number of columns from here.
const Line Titles{"chapter", "hours",   "rows",     "away",     "steps", "rank",    "top",
                  "talent",  "exp/min", "gold/min", "gold max", "pluck", "hero lv", "attack",
                  "party",   "enemies", "lost",     "dark",     "news",  "gap90",   "gap max"};
constexpr const char* Legend =
    "Numbers are those of a chapter's first quarter of an hour, with the ladder's in brackets where the "
    "chapter is new.\n"
    "rows: the hours that went into rows of the chapter's folder, at any time. top: the highest "
    "rank.\n"
    "gold/min: by the best way. party, enemies: strength; against equal enemies the party just wins. dark: "
    "dark "
    "rituals.\n"
    "news: things never seen before; gap90, gap max: minutes between them, nine times in ten and at most.\n";

// The stretch must be an element of the chronicle itself, not a copy, because its address is
// compared below.
Line LineOf(const Chronicle& chronicle, const Chronicle::Life& life, const Stretch& stretch) {
  const Chapters::Chapter& chapter = chronicle.chapters[stretch.chapter];
  // True only for the first stretch of this chapter in any life. If lives 1 and 2 both play
  // chapter 3, only life 1's row shows the planned numbers in brackets.
  const bool isNew = &*std::ranges::find(chronicle.stretches, stretch.chapter, &Stretch::chapter) == &stretch;
  const auto planned = [&](std::string actual, const char* column) {
    return isNew ? fmt::format("{} ({})", actual, Short(chapter.Planned(column))) : actual;
  };
  const auto atStart = [&](double Sample::*number) { return Short(AtStart(stretch, number)); };
  const auto hours = [](double seconds) { return fmt::format("{:.2f}", seconds / Hour); };
  // A share of 1 gives the longest gap; without any gaps the cell is 0.
  const auto gap = [&](double share) {
    return fmt::format("{:.0f}", Quantile(stretch.newsGaps, share) / Minute);
  };
  // Time is booked by the chapter a row belongs to, not by when it was spent, so this can differ
  // from the stretch's own hours, or have no entry at all.
  const auto own = life.secondsForChapter.find(stretch.chapter);
  return {fmt::format("{} {}", chapter.number, chapter.name),
          planned(hours(stretch.end - stretch.begin), "Hours"),
          hours(own == life.secondsForChapter.end() ? 0 : own->second),
          fmt::format("{:.0f}", stretch.away / Hour),
          std::to_string(stretch.steps),
          planned(atStart(&Sample::rank), "Rank"),
          Short(Highest(stretch, &Sample::rank)),
          atStart(&Sample::talent),
          planned(atStart(&Sample::exp), "Exp"),
          planned(atStart(&Sample::gold), "Gold"),
          atStart(&Sample::goldLimit),
          planned(atStart(&Sample::pluckLimit), "Pluck"),
          planned(atStart(&Sample::heroLevel), "HeroLevel"),
          atStart(&Sample::heroAttack),
          atStart(&Sample::strength),
          atStart(&Sample::enemies),
          std::to_string(stretch.defeats),
          std::to_string(stretch.darkRituals),
          std::to_string(stretch.news),
          gap(0.9),
          gap(1)};
}

// Pads each column to its widest cell, the first to the left and the others to the right. Lines
// may be shorter than the titles but never longer, since there is one width per title.
std::string Aligned(const std::vector<Line>& lines) {
  std::vector<size_t> widths(Titles.size());
  for (const Line& line : lines) {
    for (size_t i = 0; i < line.size(); ++i) widths[i] = std::max(widths[i], line[i].size());
  }
  std::string text;
  for (const Line& line : lines) {
    text += fmt::format("{:<{}}", line[0], widths[0]);
    for (size_t i = 1; i < line.size(); ++i) text += fmt::format("  {:>{}}", line[i], widths[i]);
    text += '\n';
  }
  return text;
}

// The content of a life's section, for both reports.
struct LifeSummary {
  std::string heading, choices;
  // The titles are the first row, so they take part in the alignment and become the page's bold
  // row.
  std::vector<Line> table{Titles};
  std::vector<std::string> waits;
};

LifeSummary Summarize(const Chronicle& chronicle, const Chronicle::Life& life) {
  LifeSummary summary{.choices = fmt::format("Choices: {}", fmt::join(life.choices, ", "))};
  double seconds = 0, away = 0;
  for (const Stretch& stretch : chronicle.stretches) {
    if (stretch.life != life.number) continue;
    seconds += stretch.end - stretch.begin;
    away += stretch.away;
    summary.table.push_back(LineOf(chronicle, life, stretch));
    // Takes the first few waits in the order the stretch holds them; nothing is sorted here.
    for (size_t i = 0; i < std::min(stretch.waits.size(), WaitsShown); ++i) {
      const Chronicle::Wait& wait = stretch.waits[i];
      summary.waits.push_back(fmt::format("chapter {}: {} until {}; {}", stretch.chapter,
                                          Duration(wait.seconds), wait.endedBy, wait.waitedFor));
    }
  }
  // Time can also go into chapters that have no stretch in this life. They get a short row, so
  // that the hours in "rows" are complete: half an hour spent on chapter 1 in a life that began
  // later shows up as 0.50 with the hours left blank.
  for (const auto& [chapter, spent] : life.secondsForChapter) {
    const auto isIt = [&, number = chapter](const Stretch& stretch) {
      return stretch.life == life.number && stretch.chapter == number;
    };
    if (std::ranges::none_of(chronicle.stretches, isIt))
      summary.table.push_back({fmt::format("{} {}", chapter, chronicle.chapters[chapter].name), "",
                               fmt::format("{:.2f}", spent / Hour)});
  }
  // The days count the time away as well: 10 hours at the screen and 14 away are 1.0 days.
  summary.heading = fmt::format("Life {} ({}): {:.1f} h at the screen in {:.1f} days, {}", life.number,
                                life.scenario, seconds / Hour, (seconds + away) / (24 * Hour),
                                life.ending.empty() ? "no ending" : "ending " + life.ending);
  if (life.oldChapters > 0)
    summary.heading += fmt::format("; {} new things in its first quarter of an hour", life.news.size());
  return summary;
}

// Enough for text between tags, but not for attribute values, as quotes stay as they are.
std::string Escaped(std::string_view text) {
  std::string escaped;
  for (const char letter : text)
    escaped += letter == '<' ? "&lt;" : letter == '&' ? "&amp;" : std::string(1, letter);
  return escaped;
}

}  // namespace

std::string TextReport(const Chronicle& chronicle) {
  std::string text;
  for (const Chronicle::Life& life : chronicle.lives) {
    // A life that is the only one is reported even if nothing was booked in it yet.
    if (life.secondsForChapter.empty() && chronicle.lives.size() > 1) continue;  // only just begun
    const LifeSummary summary = Summarize(chronicle, life);
    text += fmt::format("{}\n{}{}\n", summary.heading, Aligned(summary.table), summary.choices);
    if (!summary.waits.empty())
      text += fmt::format("Longest waits:\n  {}\n", fmt::join(summary.waits, "\n  "));
    text += '\n';
  }
  text += Legend;
  // A playthrough that started from a later life has no first life to compare with, so the last
  // line is left out.
  if (chronicle.lives.front().number != 1) return text;
  text += "\nHours until the last chapter of the first life began, in each life:";
  for (const Chronicle::Life& life : chronicle.lives) {
    if (life.oldChapters > 0) text += fmt::format(" {:.2f}", life.oldChapters / Hour);
  }
  return text + '\n';
}

std::string NeverMetReport(const Chronicle& chronicle) {
  std::string text;
  for (const auto& [chapter, tables] : chronicle.neverMet) {
    // Chapter 0 gathers the rows that belong to no chapter.
    text += chapter > 0 ? fmt::format("Chapter {}\n", chapter) : "Outside the chapters\n";
    for (const auto& [table, rows] : tables)
      text += fmt::format("  {} ({}): {}\n", table, rows.size(), fmt::join(rows, " "));
  }
  return text;
}

// Unlike the text report, this also includes a life that has only just begun. The plots go in
// unescaped because they are markup; whatever comes from the game's texts has to pass through
// Escaped.
std::string HtmlReport(const Chronicle& chronicle, const std::string& outcome) {
  std::string page =
      "<!doctype html>\n<meta charset=\"utf-8\">\n<title>Quellmar playthrough</title>\n<style>"
      "body{font:14px sans-serif;margin:2em;color:#222}table{border-collapse:collapse}"
      "td{padding:.2em .6em;text-align:right;white-space:nowrap;border-bottom:1px solid #ddd}"
      "td:first-child{text-align:left}tr:first-child{font-weight:bold}pre{white-space:pre-wrap}</style>\n"
      "<h1>Quellmar playthrough</h1>\n";
  page += fmt::format("<pre>{}</pre>\n<pre>{}</pre>\n", Escaped(outcome), Legend);
  for (const Chronicle::Life& life : chronicle.lives) {
    const LifeSummary summary = Summarize(chronicle, life);
    page +=
        fmt::format("<h2>{}</h2>\n{}<table>\n", Escaped(summary.heading), SvgPlots(chronicle, life.number));
    for (const Line& line : summary.table) {
      page += "<tr>";
      // HTML lets the end tags of cells, rows and list items be omitted; the next one closes the
      // last.
      for (const std::string& cell : line) page += "<td>" + Escaped(cell);
      page += '\n';
    }
    page += fmt::format("</table>\n<p>{}</p>\n<h3>Longest waits</h3>\n<ul>\n", Escaped(summary.choices));
    for (const std::string& wait : summary.waits) page += "<li>" + Escaped(wait) + '\n';
    page += "</ul>\n";
  }
  return page + fmt::format("<h2>Rows that were never met</h2>\n<pre>{}</pre>\n",
                            Escaped(NeverMetReport(chronicle)));
}
