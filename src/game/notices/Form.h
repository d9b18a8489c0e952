#pragma once

#include <functional>
#include <string>
#include <vector>

// A window with input fields that stays open while a submission is processed. Its owner may change the texts
// at any time, and the screen follows.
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
  std::string switchText;  // the button that changes to another form (log in, sign up); empty: none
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
