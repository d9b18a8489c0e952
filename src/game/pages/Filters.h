#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "kinds/Id.h"

// Long lists can be narrowed: by tags that are switched on, by one word out of all there are, or by a few
// letters. Nothing of it is saved.

// Attributes, kinds of skill: whoever carries one of the tags that are on passes.
template <class Kind>
class TagFilter {
 public:
  using Tags = std::vector<Id<Kind>>;

  explicit TagFilter(bool untaggedPass) : _untaggedPass(untaggedPass), _isOn(Id<Kind>::Length) {}

  bool Enabled = true;  // or everything passes

  // Only tags that something in the list carries are offered. The others count as off, but come back as they
  // were.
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

// One word out of all that the listed things know.
struct WordFilter {
  static constexpr std::string_view All = "---";

  std::vector<std::string> Words{std::string(All)};  // to choose from
  std::string selected_word{All};

  void Initialize(const std::vector<std::vector<std::string>>& listed);
  bool ToFilter(const std::vector<std::string>& keywords) const;
};

// Letters that stand somewhere in a keyword, small or capital.
struct TextFilter {
  std::string currentText;

  bool ToFilter(const std::vector<std::string>& keywords) const;
};
