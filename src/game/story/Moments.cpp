/*
 * Keeps one moment on screen and merges repeats into it. Show starts or extends it, AddSeconds
 * runs both clocks, and Value reads the counting one.
 */
#include "game/story/Moments.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "game/dealings/Dealing.h"
#include "game/Main.h"

void Moment::Add(const Main& main, const DealingList& reward) {
  for (const DealingPtr& each : reward.GetContents()) {
    if (!each->toDisplay) continue;
    if (const auto stock = each->GetStock(main, 1)) {
      // A reward counts up from 0 to its change, not from the stock that the hero holds.
      figures.push_back({stock->id, 0, stock->change});
    } else if (const std::string text = each->Detail(main, 1); !text.empty()) {
      words += (words.empty() ? "" : "\n") + text;
    }
  }
}

void Moments::Show(Moment moment) {
  if (!_main.PlayerIsHere()) return;
  std::erase_if(moment.figures, [](const Moment::Figure& each) { return each.before == each.now; });
  const bool isAgain = Shown() && _moment->about == moment.about;
  _left = Length;
  if (!isAgain) {
    _moment = std::move(moment);
    _times = 1;
    _counted = 0;
    return;
  }
  ++_times;
  if (!moment.words.empty()) _moment->words = std::move(moment.words);
  for (const Moment::Figure& figure : moment.figures) {
    const auto same = std::ranges::find(_moment->figures, figure.what, &Moment::Figure::what);
    if (same == _moment->figures.end()) {
      _moment->figures.push_back(figure);
    } else {
      // Adds only the difference: 0 to 5 followed by 0 to 3 ends at 8.
      same->now += figure.now - figure.before;
    }
  }
}

// What the click itself has shown stays.
void Moments::GoOn() {
  // A moment that this click has just shown still has its full time left.
  if (_left < Length) _left = 0;
}

double Moments::Value(const Moment::Figure& figure) const {
  if (_counted >= Count) return figure.now;
  const double value = std::lerp(figure.before, figure.now, _counted / Count);
  // Whole targets show whole steps: from 0 to 5, halfway gives 2.5 and shows 2.
  return figure.now == std::trunc(figure.now) ? std::trunc(value) : value;
}

void Moments::AddSeconds(double seconds) {
  _left = std::max(_left - seconds, 0.0);
  _counted += seconds;
}
