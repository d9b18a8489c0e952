/*
 * Turns the words of the command line into Options. Read goes through them once from left to
 * right, and whatever isn't mentioned keeps the default it has in Options. SystemCalled and Number
 * check single values, and whatever they or Read can't accept ends in a std::invalid_argument
 * whose message names the word. A new option needs a branch in Read as well as a line in Usage,
 * where the defaults in parentheses are written by hand.
 */
#include "playthrough/Options.h"

#include <map>
#include <stdexcept>

#include "engine/Text.h"

using autoplay::System;

const char* const Options::Usage =
    R"(Plays Quellmar automatically, as a person would, without a window, and reports how it went.

quellmar_playthrough [option]...
  --seed N          decides the player's choices and hours, and the game's luck (1)
  --lives N         ends with the ending of life N (19); starts the next life too, as a check.
                    Nine lives tell the story; then each one is a hard mode of another family, of which there are ten
  --until N|STEP    ends when chapter N begins, or when the step is taken
  --hours H         ends after so many hours of play
  --patience H      fails after so many hours of play without progress (5)
  --content FOLDER  plays this content
  --from SAVE       starts from this save
  --saves FOLDER    writes a save at the start of each chapter and life, at each ending, and at the end
  --report FILE     writes the report as a web page
  --plot FILE       writes the plots of the first life played as SVG
  --ignore A,B      doesn't use: habits allies forge meals quests shop queues alchemy dark-rituals
  --never-met       lists the rows that were never met
  --trace           prints each event; twice: also the current work and goal, each minute

The exit status is 0 when the player has reached the end, and nothing went wrong on the way.
)";

namespace {

System SystemCalled(std::string_view name) {
  // These names are also listed under --ignore in Usage. The keys may be views because they point
  // to literals, which last as long as the program.
  static const std::map<std::string_view, System> systems = {
      {"habits", System::Habits}, {"allies", System::Allies},   {"forge", System::Forge},
      {"meals", System::Meals},   {"quests", System::Quests},   {"shop", System::Shop},
      {"queues", System::Queues}, {"alchemy", System::Alchemy}, {"dark-rituals", System::DarkRitual}};
  const auto found = systems.find(name);
  if (found == systems.end())
    throw std::invalid_argument("There is no system called " + std::string(name) + '.');
  return found->second;
}

double Number(const std::string& text) {
  const std::optional<double> number = ParseDouble(text);
  // Written as a negation so that NaN, for which each comparison is false, is rejected too. The
  // upper bound keeps the casts to 32-bit integers in Read within range, as these end at
  // 2147483647.
  if (!number || !(*number >= 0 && *number < 2e9))
    throw std::invalid_argument(text + " is no number from 0 up.");
  return *number;
}

}  // namespace

// The program's own name must not be among the arguments, or it would be rejected as an unknown
// option.
Options Options::Read(std::span<char*> arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string option = arguments[i];
    const auto value = [&]() -> std::string {
      // Moves the loop's own index, so that the loop goes on behind the value; a branch must
      // therefore call this just once. The next word is taken whatever it looks like: "--seed
      // --trace" fails because "--trace" is no number.
      if (++i == arguments.size()) throw std::invalid_argument(option + " needs a value.");
      return arguments[i];
    };
    if (option == "--seed") {
      options.style.seed = static_cast<int32_t>(Number(value()));
    } else if (option == "--lives") {
      options.lives = static_cast<int>(Number(value()));
    } else if (option == "--until") {
      const std::string goal = value();
      // Whatever reads as a number is a chapter, and the cast drops its fraction. Anything else is
      // taken as the name of a step, without checking here that it exists.
      if (ParseDouble(goal)) {
        options.untilChapter = static_cast<int>(Number(goal));
      } else {
        options.untilStep = goal;
      }
    } else if (option == "--hours") {
      options.hours = Number(value());
    } else if (option == "--patience") {
      options.patience = Number(value());
    } else if (option == "--content") {
      options.content = value();
    } else if (option == "--from") {
      options.from = value();
    } else if (option == "--saves") {
      options.saves = value();
    } else if (option == "--report") {
      options.report = value();
    } else if (option == "--plot") {
      options.plot = value();
    } else if (option == "--ignore") {
      // The text needs a variable of its own, because the names from Split are views into it and
      // are used throughout the loop. Repeated --ignore options add up.
      const std::string names = value();
      for (const std::string_view name : Split(names, ",")) options.style.ignored.insert(SystemCalled(name));
    } else if (option == "--never-met") {
      options.tellsNeverMet = true;
    } else if (option == "--trace") {
      // Counted rather than set, since giving it twice asks for more detail.
      ++options.trace;
    } else if (option == "--help") {
      // Reading goes on after this, so a wrong word behind --help still throws.
      options.wantsHelp = true;
    } else {
      throw std::invalid_argument("There is no option " + option + '.');
    }
  }
  return options;
}
