// quellmar_playthrough: the automatic player plays the game, and a report says how it went.
#include <fmt/format.h>

#include <chrono>
#include <cstdio>
#include <map>

#include "engine/Files.h"
#include "engine/Log.h"
#include "game/actions/LoopActions.h"
#include "game/content/MasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/party/Party.h"
#include "game/start/SaveManager.h"
#include "game/texts/Texts.h"
#include "playthrough/Options.h"
#include "playthrough/Report.h"
#include "support/Game.h"
#include "support/player/Diagnosis.h"

using namespace autoplay;

namespace {

// Runs one playthrough from the options to the verdict. Play hands the turns to the automatic
// player, which asks Watch after each one whether to stop; Watch feeds the chronicle, keeps saves
// and prints the trace. Afterwards Play collects the faults and Tell writes the reports. The
// object is meant for a single call of Play, since the chronicle and the trace position carry on
// from turn to turn.
class Playthrough {
 public:
  explicit Playthrough(const Options& options)
      : _options(options),
        _game(options.content),
        _chapters(options.content, *_game.process->masterData),
        _chronicle(_chapters) {
    _game.process->random.Seed(options.style.seed);
    if (!options.from.empty()) _game.Load(options.from);
    if (!options.untilStep.empty()) {
      // Looked up before anything is played, so a misspelt step fails at once and not after a long
      // run.
      _untilStep = _game.process->masterData->ids.Find<UpgradeKind>(options.untilStep);
      if (!_untilStep) throw std::invalid_argument("There is no step called " + options.untilStep + '.');
    }
  }

  // Returns whether the player reached the end without errors.
  bool Play() {
    const auto began = std::chrono::steady_clock::now();
    std::vector<std::string> faults;
    // Every line logged during the run counts as a fault, so even a player who arrives can fail.
    // The sink refers to the local list and has to be replaced before that list is gone.
    const Debug::Sink sink =
        Debug::SetSink([&](std::string_view line) { faults.push_back("Logged: " + std::string(line)); });
    AutoPlayer player(_game, _options.style);
    player.PlayInSessions();
    const bool hasArrived = player.PlayUntil([&] { return Watch(player); }, _options.patience * Hour);
    _chronicle.Finish(*_game, player);
    // Also kept when the player is stuck, so that the standstill can be loaded and looked at.
    Keep("last");
    Debug::SetSink(sink);

    for (const std::string& number : _chronicle.brokenNumbers) faults.push_back("No number: " + number);
    for (const std::string& place : _chronicle.standstills) faults.push_back("Nothing leads on: " + place);
    for (const std::string& fault : _chronicle.WhatIsSlow()) faults.push_back(fault);
    // A run that stopped early can't be blamed for endings it had no time for.
    if (hasArrived && _game->S.reincarnation_num >= Options::StoryLives) FindMissed(faults);
    const std::chrono::duration<double> took = std::chrono::steady_clock::now() - began;
    const Chronicle::Stretch& last = _chronicle.stretches.back();
    std::string outcome = fmt::format(
        "{} in life {}, chapter {}, after {:.2f} h at the screen (seed {}, played in {:.1f} s).\n",
        hasArrived ? "Arrived" : "STUCK", last.life, last.chapter, player.Seconds() / Hour,
        _options.style.seed, took.count());
    // Running out of hours makes Watch return true and so counts as arrived, but it gets the
    // diagnosis too.
    if (!hasArrived || player.Seconds() >= _options.hours * Hour)
      outcome += fmt::format("No progress for {}. {}", Duration(player.State().SecondsWithoutProgress()),
                             player.Diagnosis());
    for (const std::string& fault : faults) outcome += fault + '\n';
    Tell(outcome);
    return hasArrived && faults.empty();
  }

 private:
  // Called after each turn. Returns true at the end of the playthrough.
  bool Watch(const AutoPlayer& player) {
    // Counted before Note, which may add a life.
    const size_t lives = _chronicle.lives.size();
    bool isThere = false;
    // The loop doesn't stop at the chapter looked for, so that other chapters of the same turn are
    // kept as well. At second 0 there is nothing worth keeping yet.
    for (const int chapter : _chronicle.Note(*_game, player)) {
      if (player.Seconds() > 0) Keep(fmt::format("chapter-{:02}", chapter));
      isThere = isThere || chapter == _options.untilChapter;
    }
    // The first life ever noted is no rebirth and gets no save.
    if (lives > 0 && _chronicle.lives.size() > lives)
      Keep(fmt::format("life-{}", _chronicle.lives.back().number));
    // True only in the turn when the ending appears: exchange returns the old value while the
    // second operand reads the new one. A new life has no ending yet and so resets the flag.
    if (!std::exchange(_hasEnded, !_chronicle.lives.back().ending.empty()) && _hasEnded)
      Keep(fmt::format("ending-{}", _chronicle.lives.back().number));
    if (_options.trace > 0) Trace(player);
    // The number of lives comes from the save, so lives before a loaded save count too.
    return isThere || _game->S.reincarnation_num >= _options.lives ||
           player.Seconds() >= _options.hours * Hour ||
           (_untilStep && _game->SR.clearNum_upgrade[*_untilStep] > 0);
  }

  // Reports endings and hard modes that should have been reached after so many lives.
  void FindMissed(std::vector<std::string>& faults) {
    const MasterData& content = *_game.process->masterData;
    const Save& S = _game->S;
    for (const std::string& step : _chronicle.mainRoadNotTaken)
      faults.push_back("Main road not taken: " + step);
    for (const VarnelInfo& scenario : content.varnels) {
      if (S.clearNum_varnel[scenario.VarnelId] == 0)
        faults.push_back("Ending not seen: " + TableName(*_game, scenario.VarnelId));
    }
    std::map<std::string, int> clears;  // by family: its modes go by the same name
    for (const HardmodeMasterData& mode : content.hardmodes) {
      // Adds zeros as well, so that a family never cleared still has an entry to count and report.
      // Two modes of one name with 0 and 2 clears make 2, which is enough.
      if (mode.kind.Order != 0) clears[Name(mode.kind)] += S.hardmodeSave_true.clearNum[mode.kind];
    }
    // Each family is granted one life after the story: ten families are due after 9 + 10 = 19
    // lives.
    if (S.reincarnation_num < Options::StoryLives + std::ssize(clears)) return;
    for (const auto& [family, count] : clears) {
      if (count == 0) faults.push_back("Hard mode not cleared: " + family);
    }
  }

  // Does nothing unless a folder for saves was given.
  void Keep(const std::string& name) {
    if (_options.saves.empty()) return;
    std::filesystem::create_directories(_options.saves);
    _game->saveManager->FileSave(_options.saves / (name + ".txt"));
  }

  void Trace(const AutoPlayer& player) {
    // Indexed by the event's kind, so the order must match that enumeration and a new kind needs a
    // word here.
    constexpr const char* Verbs[] = {"step",  "won",    "lost", "ally",  "forged",
                                     "skill", "ritual", "away", "reborn"};
    // 3725 seconds become 1:02:05.
    const auto clock = [](double second) {
      const auto whole = static_cast<int>(second);
      return fmt::format("{:3}:{:02}:{:02}", whole / 3600, whole / 60 % 60, whole % 60);
    };
    // Goes on where the last call stopped, so each event is printed once.
    for (; _traced < player.events.size(); ++_traced) {
      const Event& event = player.events[_traced];
      fmt::print("{} {}{:7} {}  {}\n", clock(event.second), event.isNews ? '*' : ' ',
                 Verbs[static_cast<int>(event.kind)],
                 event.about.Order == 0 ? "" : TableName(*_game, event.about), event.name);
    }
    // The thoughts come at most once per minute of play, and not before the player has looked at
    // the game.
    if (_options.trace < 2 || !player.HasLooked() || player.Seconds() < _nextThought) return;
    _nextThought = player.Seconds() + Minute;
    const LoopAction* const action = _game->loopActions->processor.Selected();
    fmt::print("{}  ...     rank {}, party of {} at {}, job {}, dungeon {}; {}\n", clock(player.Seconds()),
               _game->SR.rank, _game->party->Members().size(), Short(PartyStrength(*_game)),
               TableName(*_game, action ? action->kind : LoopId()),
               TableName(*_game, _game->dungeonProcessor->CurrentDungeon()),
               DescribeNextGoal(*_game, player.State()));
  }

  void Tell(const std::string& outcome) const {
    fmt::print("{}\n", TextReport(_chronicle));
    if (_options.tellsNeverMet) fmt::print("Rows that were never met:\n{}\n", NeverMetReport(_chronicle));
    fmt::print("{}", outcome);
    if (!_options.report.empty())
      WriteFile(std::filesystem::absolute(_options.report), HtmlReport(_chronicle, outcome));
    // Only the first life in the chronicle is plotted here, whereas the web page has plots for
    // each.
    if (!_options.plot.empty())
      WriteFile(std::filesystem::absolute(_options.plot),
                SvgPlots(_chronicle, _chronicle.lives.front().number));
  }

  const Options& _options;
  // The order of these three matters: the chapters read the game's master data, and the chronicle
  // is built on the chapters.
  Game _game;
  Chapters _chapters;
  Chronicle _chronicle;
  std::optional<UpgradeId> _untilStep;
  bool _hasEnded = false;  // this life
  size_t _traced = 0;
  double _nextThought = 0;
};

}  // namespace

// Exits with 0 if the player arrived without faults, 1 if not, and 2 if an exception, such as one
// for a wrong option, ended the run.
int main(int count, char** arguments) try {
  const Options options = Options::Read({arguments + 1, arguments + count});
  // Comes before the game is built, so help works without loading any content.
  if (options.wantsHelp) return std::fputs(Options::Usage, stdout), 0;
  return Playthrough(options).Play() ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 2;
}
