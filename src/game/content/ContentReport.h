#pragma once

#include <string>
#include <utility>
#include <vector>

// What is wrong with the content, told to whoever writes it: one sentence for each mistake, with the file,
// the line and what was expected there.
class ContentReport {
 public:
  // The game doesn't start with an error; a remark only deserves a look.
  void Error(std::string sentence) { Add(errors, std::move(sentence)); }
  void Remark(std::string sentence) { Add(remarks, std::move(sentence)); }

  std::vector<std::string> errors;
  std::vector<std::string> remarks;

 private:
  // Nobody reads thousands of sentences, and a broken file can have millions.
  static void Add(std::vector<std::string>& list, std::string sentence) {
    constexpr size_t enough = 500;
    if (list.size() < enough) list.push_back(std::move(sentence));
    if (list.size() == enough) list.emplace_back("There is more like this: mend some and start again.");
  }
};
