#pragma once

#include <memory>
#include <string>

#include "kinds/generated/Ids.h"

struct IPopUpInfo;
struct Main;

// Which scenario this life follows, and which one the next will. A scenario closes the roads that lead away
// from its ending. The choice for the next life is not saved: it holds until this running game ends.
class SelectNextVarnel {
 public:
  explicit SelectNextVarnel(Main& main) : _main(main) {}

  // The next life. `nothing` is no scenario, and can always be chosen.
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
