/*
 * Builds one title per row of the content, releases the titles whose unlock flag is set, and lets
 * the current one contribute its level effects. The constructor hands each title to the effect
 * calculator and to `_releases`, which a timed callback applies. The worn title is a single id in
 * `_main.S.currentTitle`, so changing it in SetTitle both takes the old title off and puts the new
 * one on.
 */
#include "game/rebirth/Titles.h"

#include <algorithm>

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/Process.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/story/Release.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"

HeroTitle::HeroTitle(Main& main, const TitleMasterData& data)
    : IReleaseComplete(main.S.released_title[data.kind], main.S.completed_title[data.kind]),
      kind(data.kind),
      _main(main),
      _data(data),
      _effects(data.effects.begin(), data.effects.end()) {}

// The saved id may name a title that isn't earned yet; until it is, no title is current.
bool HeroTitle::IsCurrent() const { return IsShown() && _main.S.currentTitle == kind; }

void HeroTitle::SetTitle() {
  if (!IsShown()) return;
  _main.S.currentTitle = kind;
  _main.newMarks.Remove(kind);
}

std::string HeroTitle::Stars() const { return StarFromRarity(_data.Rank); }

std::string HeroTitle::Effects(std::string_view separator) const {
  return Detail(_effects, _main, 0, 1, separator);
}

std::shared_ptr<const IPopUpInfo> HeroTitle::Info() const {
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = ConcatOnRightTop(Name(kind), Stars(), 14, 30);
    popUp.words = Description(kind);
    popUp.AddSection(Name(OtherId(OtherKind::effectLabel)), Effects("\n"));
  });
}

bool HeroTitle::Requires() const { return _main.S.unlocked_title[kind]; }
void HeroTitle::ReleasedAction() {
  ReleaseAction(_main, kind, Name(kind), {}, DomainOther::Title);
  if (_main.S.currentTitle == kind) _main.newMarks.Remove(kind);  // the first one is worn at once
}

void HeroTitle::CalculateEffects() {
  if (IsCurrent()) Calculate(_effects, _main, 0, 1);
}

Titles::Titles(Main& main) {
  if (!main.process.masterData) return;
  for (const TitleMasterData& data : main.process.masterData->titles) {
    // The calculator and `_releases` are given the title itself, and a deque doesn't move its
    // elements as it grows, so references to them stay valid.
    HeroTitle& title = _list.emplace_back(main, data);
    // Titles is a friend of HeroTitle, which lets the private base be passed here.
    main.effectCalculator->AddClient(title, LevelEffectSummaryKind::title);
    _releases.Add(title);
  }
  main.timing.Called10psList.Add("the hero's titles", WhenAway::Waits,
                                 [this, &main] { _releases.Apply(main); });
}

HeroTitle& Titles::operator[](TitleId kind) { return *std::ranges::find(_list, kind, &HeroTitle::kind); }

std::vector<HeroTitle*> Titles::Earned() {
  std::vector<HeroTitle*> earned;
  for (HeroTitle& title : _list)
    if (title.IsShown()) earned.push_back(&title);
  return earned;
}

HeroTitle* Titles::Current() {
  const auto current = std::ranges::find_if(_list, &HeroTitle::IsCurrent);
  return current == _list.end() ? nullptr : &*current;
}
