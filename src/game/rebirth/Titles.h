#pragma once

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "game/stats/LevelEffect.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
struct TitleMasterData;

// A title of the hero. It is earned once for all lives; only the current one has effects.
class HeroTitle final : public IReleaseComplete, private ILevelEffectClient {
 public:
  HeroTitle(Main& main, const TitleMasterData& data);

  const TitleId kind;

  bool IsShown() const { return IsReleased() && !IsCompleted(); }  // earned
  bool IsCurrent() const;
  void SetTitle();  // makes it the current one

  std::string Stars() const;  // how rare it is
  std::string Effects(std::string_view separator) const;
  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  friend class Titles;

  bool Requires() const override;
  void ReleasedAction() override;

  void AddEffectsToContainer(LevelEffectSummary& summary) override { BindEffect(_effects, summary); }
  void RemoveEffectsFromContainer(LevelEffectSummary& summary) override { UnbindEffect(_effects, summary); }
  void ResetEffects() override { Reset(_effects); }
  void CalculateEffects() override;

  Main& _main;
  const TitleMasterData& _data;
  std::vector<LevelEffect> _effects;
};

// All titles.
class Titles {
 public:
  explicit Titles(Main& main);

  HeroTitle& operator[](TitleId kind);  // one that is in the content
  std::vector<HeroTitle*> Earned();     // in the order of the table
  // Null until the first title is earned. The initial title in the save is the one that is earned first.
  HeroTitle* Current();

 private:
  std::deque<HeroTitle> _list;
  Releases _releases;
};
