#pragma once

#include <string>

#include "game/numbers/Cooldown.h"

struct Main;

// A small present for those who save to a file: one bronze chest, at most every twenty hours.
class LocalSaveBonus : public ICooldown {
 public:
  explicit LocalSaveBonus(Main& main);

  // The file-save button: what its tooltip says, and what a click and a passing pointer do besides.
  std::string PopUp() const;
  void OnClick();
  void OnPointerEnter();

  float RemainTime() const override;
  void SetRemainTime(float seconds) override;
  float MaxTime() const override { return 72000; }

 private:
  Main& _main;
};
