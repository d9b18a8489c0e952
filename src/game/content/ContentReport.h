#pragma once

#include <string>
#include <utility>
#include <vector>

// The errors in the content files, for their writers: one sentence for each, with the file, the line and what
// was expected.
class ContentReport {
 public:
  // Errors prevent the game from starting, remarks don't.
  void Error(std::string sentence) { Add(errors, std::move(sentence)); }
  void Remark(std::string sentence) { Add(remarks, std::move(sentence)); }

  std::vector<std::string> errors;
  std::vector<std::string> remarks;

 private:
  // A broken file can have millions of errors.
  static void Add(std::vector<std::string>& list, std::string sentence) {
    constexpr size_t enough = 500;
    if (list.size() < enough) list.push_back(std::move(sentence));
    if (list.size() == enough) list.emplace_back("There is more like this: mend some and start again.");
  }
};
