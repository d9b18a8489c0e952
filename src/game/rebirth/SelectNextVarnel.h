#pragma once

#include <memory>
#include <string>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;

// The scenarios of this life and of the next one. FlagContainer restricts story steps that would lock the
// ending of the current scenario. The selection for the next life is not saved.
class SelectNextVarnel {
 public:
  explicit SelectNextVarnel(Main& main) : _main(main) {}

  // The next life. `nothing` stands for no scenario, and can always be selected.
  VarnelId SelectedVarnel() const { return _selected; }
  bool CanSelect(VarnelId id) const;
  void Select(VarnelId id);
  std::shared_ptr<const IPopUpInfo> Info(VarnelId id) const;

  // This life.
  VarnelId CurrentVarnel() const;
  std::string CurrentVarnelText() const;
  bool CanGiveUp() const;  // not under a hard mode, and not after the ending
  void GiveUp();
  void GiveUpWithWindow();

 private:
  Main& _main;
  VarnelId _selected;
};
