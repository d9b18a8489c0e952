#pragma once

#include <string>

#include "game/numbers/Cooldown.h"

struct Main;

// The reward for saving to a file: a bronze chest, at most every twenty hours.
class LocalSaveBonus : public ICooldown {
 public:
  explicit LocalSaveBonus(Main& main);

  // The bonus's part of the button that saves to a file.
  std::string PopUp() const;
  void OnClick();
  void OnPointerEnter();

  float MaxTime() const override { return 72000; }

 private:
  Main& _main;
};
