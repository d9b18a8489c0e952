#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/conditions/ReleaseComplete.h"
#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;
struct TitleMasterData;

// Something that people call the hero. He earns it once and for all lives, and while he goes by it, it helps.
// All that there is to a title lies in the content and in the save. This looks at them: make one where you
// need it.
class HeroTitle final : public IReleaseComplete {
 public:
  HeroTitle(Main& main, TitleId title);

  TitleId kind;

  bool IsShown() const { return _data && IsReleased() && !IsCompleted(); }  // he has earned it
  bool IsCurrent() const;
  void SetTitle();  // he goes by it from now on

  std::string Stars() const;  // how rare it is
  std::string Effects(std::string_view separator) const;
  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  bool Requires() const override;
  void ReleasedAction() override;

  Main* _main;
  const TitleMasterData* _data;  // null: not in the content
};

std::vector<HeroTitle> EarnedTitles(Main& main);  // in the order of the table
// None before he has earned the first. That one he goes by at once: it is what everybody starts with.
std::optional<HeroTitle> CurrentTitle(Main& main);

// From now on they are given to him, and help.
void StartTitles(Main& main);
