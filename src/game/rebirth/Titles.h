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

// A title of the hero. It is earned once for all lives; only the current one has effects. Objects of this
// class are only views on the content and the save, and can be made where they are needed.
class HeroTitle final : public IReleaseComplete {
 public:
  HeroTitle(Main& main, TitleId title);

  TitleId kind;

  bool IsShown() const { return _data && IsReleased() && !IsCompleted(); }  // earned
  bool IsCurrent() const;
  void SetTitle();  // makes it the current one

  std::string Stars() const;  // how rare it is
  std::string Effects(std::string_view separator) const;
  std::shared_ptr<const IPopUpInfo> Info() const;

 private:
  bool Requires() const override;
  void ReleasedAction() override;

  Main* _main;
  const TitleMasterData* _data;  // nullptr: not in the content
};

std::vector<HeroTitle> EarnedTitles(Main& main);  // in the order of the table
// nullopt until the first title is earned. The initial title in the save is the one that is earned first.
std::optional<HeroTitle> CurrentTitle(Main& main);

// Releases earned titles and applies the effects of the current one from now on.
void StartTitles(Main& main);
