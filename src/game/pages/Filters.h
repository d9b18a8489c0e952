#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/Id.h"

// Filters for long lists: by tags, by a keyword from a list, or by typed text. They aren't saved.

// Accepts everything with at least one of the selected tags, such as attributes or kinds of skill.
template <class Kind>
class TagFilter {
 public:
  using Tags = std::vector<Id<Kind>>;

  explicit TagFilter(bool untaggedPass) : _untaggedPass(untaggedPass), _isOn(Id<Kind>::Length) {}

  bool Enabled = true;  // false: accepts everything

  // Only tags that occur in the list are offered. The others are ignored, but keep their state.
  void Offer(const std::vector<Tags>& listed) {
    _offered.clear();
    for (const Tags& tags : listed) {
      for (const Id<Kind> tag : tags) {
        if (!IsOffered(tag)) _offered.push_back(tag);
      }
    }
    std::ranges::sort(_offered);
  }
  const Tags& Offered() const { return _offered; }

  bool IsOn(Id<Kind> tag) const { return _isOn.at(Index(tag)); }
  void Switch(Id<Kind> tag, bool on) { _isOn.at(Index(tag)) = on; }
  void SwitchAll(bool on) { _isOn.assign(_isOn.size(), on); }

  bool ToFilter(const Tags& tags) const {
    if (!Enabled) return true;
    if (tags.empty()) return _untaggedPass;
    return std::ranges::any_of(tags, [&](Id<Kind> tag) { return IsOffered(tag) && IsOn(tag); });
  }

 private:
  static size_t Index(Id<Kind> tag) { return static_cast<size_t>(tag.Order - Id<Kind>::First); }
  bool IsOffered(Id<Kind> tag) const { return std::ranges::find(_offered, tag) != _offered.end(); }

  bool _untaggedPass;
  std::vector<bool> _isOn;
  Tags _offered;
};

// Accepts everything with the selected keyword.
struct WordFilter {
  static constexpr std::string_view All = "---";

  std::vector<std::string> Words{std::string(All)};  // to choose from
  std::string selected_word{All};

  void Initialize(const std::vector<std::vector<std::string>>& listed);
  bool ToFilter(const std::vector<std::string>& keywords) const;
};

// Accepts everything with a keyword that contains the text, in upper or lower case.
struct TextFilter {
  std::string currentText;

  bool ToFilter(const std::vector<std::string>& keywords) const;
};
