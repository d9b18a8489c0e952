#include "game/rebirth/Titles.h"

#include <deque>

#include "game/actions/Release.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/PopUp.h"
#include "game/Process.h"
#include "game/stats/LevelEffect.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/OtherKind.h"

namespace {

std::vector<LevelEffect> MakeEffects(const TitleMasterData& data) {
  return {data.effects.begin(), data.effects.end()};
}

// Applies the effects of a title while it is the current one.
class TitleEffects final : public ILevelEffectClient {
 public:
  TitleEffects(Main& main, const TitleMasterData& data)
      : title(main, data.kind), _main(main), _effects(MakeEffects(data)) {}

  HeroTitle title;

  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(_effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(_effects, summary); }
  void ResetEffects() override { Reset(_effects); }
  void CalculateEffects() override {
    if (title.IsCurrent()) Calculate(_effects, _main, 0, 1);
  }

 private:
  Main& _main;
  std::vector<LevelEffect> _effects;
};

}  // namespace

HeroTitle::HeroTitle(Main& main, TitleId title)
    : IReleaseComplete(main.S.released_title[title], main.S.completed_title[title]),
      kind(title),
      _main(&main),
      _data(main.process.masterData ? main.process.masterData->titles[title] : nullptr) {}

bool HeroTitle::IsCurrent() const { return IsShown() && _main->S.currentTitle == kind; }

void HeroTitle::SetTitle() {
  if (IsShown()) _main->S.currentTitle = kind;
}

std::string HeroTitle::Stars() const { return _data ? StarFromRarity(_data->Rank) : std::string(); }

std::string HeroTitle::Effects(std::string_view separator) const {
  return _data ? Detail(MakeEffects(*_data), *_main, 0, 1, separator) : std::string();
}

std::shared_ptr<const IPopUpInfo> HeroTitle::Info() const {
  return MakePopUpInfo([title = *this](PopUp& popUp) {
    popUp.textPros[0] = ConcatOnRightTop(Name(title.kind), title.Stars(), 14, 30);
    popUp.textPros[1] = Description(title.kind);
    popUp.AddSection(Name(OtherId(OtherKind::effectLabel)), title.Effects("\n"));
  });
}

bool HeroTitle::Requires() const { return _main->S.unlocked_title[kind]; }
void HeroTitle::ReleasedAction() { ReleaseAction(*_main, kind, Name(kind), {}, DomainOther::Title); }

std::vector<HeroTitle> EarnedTitles(Main& main) {
  std::vector<HeroTitle> titles;
  if (!main.process.masterData) return titles;
  for (const TitleMasterData& data : main.process.masterData->titles) {
    if (const HeroTitle title(main, data.kind); title.IsShown()) titles.push_back(title);
  }
  return titles;
}

std::optional<HeroTitle> CurrentTitle(Main& main) {
  const HeroTitle title(main, main.S.currentTitle);
  return title.IsCurrent() ? std::optional(title) : std::nullopt;
}

void StartTitles(Main& main) {
  if (!main.process.masterData) return;
  const auto titles = std::make_shared<std::deque<TitleEffects>>();
  Releases releases;
  for (const TitleMasterData& data : main.process.masterData->titles) {
    TitleEffects& each = titles->emplace_back(main, data);
    main.effectCalculator->AddClient(each, LevelEffectSummaryKind::title);
    releases.Add(each.title);
  }
  main.timing.Called10psList.Add("the hero's titles",
                                 [&main, titles, releases]() mutable { releases.Apply(main); });
}
