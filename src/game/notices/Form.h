#pragma once

#include <functional>
#include <string>
#include <vector>

// A window with fields to fill in, which stays open while what was submitted is worked on. Whoever opened it
// changes its texts at any time; the screen only shows them.
struct Form {
  struct Field {
    std::string hint;
    bool isSecret = false;
  };
  using Texts = std::vector<std::string>;  // one for each field

  std::string title;
  std::string explanation;
  std::vector<Field> fields;
  std::string submitText;
  std::string switchText;  // of the button that turns it into another form; empty: there is none
  std::string result;      // progress, outcome or failure of the last submission
  bool canSubmit = true;
  std::function<void(const Texts&)> onSubmit;
  std::function<void()> onSwitch;

  void Submit(const Texts& typed) const {
    if (canSubmit && onSubmit && typed.size() == fields.size()) onSubmit(typed);
  }
  void Switch() const {
    if (!switchText.empty() && onSwitch) onSwitch();
  }
};
