/*
 * Shows a tree of sections beside the text of the selected one. The tree, its selection and its
 * open branches belong to GeneralSection: clicks, keys and steps change them there, and the next
 * Refresh() copies the result into rows. The labels are made anew each time, the title and the
 * words only when another section is selected.
 */
#include "ui/pages/SectionPage.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

#include "engine/Text.h"
#include "game/pages/GeneralSection.h"
#include "game/texts/Texts.h"
#include "ui/model/Markup.h"
#include "ui/model/Modifiers.h"
#include "ui/window/Hotkeys.h"

namespace {

// The breakdowns are set around the middle of a page. Here they are a table under a bold heading.
std::string InTables(std::string text) {
  // A centred heading such as "[ Base ]" becomes a bold "Base". A line that sets a name up to the
  // middle and its value behind a colon becomes the name with the value indented to 40%.
  constexpr std::array<std::pair<std::string_view, std::string_view>, 5> changes{
      {{"<align=center>[ ", "<b>"},
       {" ]</align>", "</b>"},
       {"<align=right><margin-right=50%>", ""},
       {"<line-height=0.001></align>\n<align=left><margin-right=0><pos=50%> : ", "<indent=40%>"},
       {"</pos><line-height=1em></align>", "</indent>"}}};
  for (const auto& [from, to] : changes) {
    // Goes on behind the inserted text, so that it isn't searched again. Where the replacement is
    // empty, `at` stays, as the rest of the text has moved up to it.
    for (size_t at = 0; (at = text.find(from, at)) != text.npos; at += to.size())
      text.replace(at, from.size(), to);
  }
  return text;
}

}  // namespace

SectionPage::SectionPage(Main& shown, GeneralSection& section, OtherId name)
    : Screen(shown), _section(section), _name(LabelText(Name(name))) {}

void SectionPage::Refresh() {
  std::vector<SectionRow> rows;
  // An index into the rows, not the id of a section. It stays -1 if the selected section isn't
  // among the labels.
  int line = -1;
  for (const GeneralSection::Label& label : _section.Labels()) {
    if (label.part == _section.Selected()) line = int(rows.size());
    rows.push_back({label.part, LabelText(_section[label.part].Title), label.depth, label.hasChildren,
                    label.isOpen, _section.IsNew(label.part)});
  }
  _labels.Set(std::move(rows));
  // The line can move while the selection stays, for instance when a branch above it opens. Then
  // only turned() is emitted, and the words are left alone.
  if (line == _line && _shown == _section.Selected()) return;
  _line = line;
  if (_shown != _section.Selected()) {
    _shown = _section.Selected();
    const SectionData& part = _section[_shown];
    _title = LabelText(part.Title);
    std::vector<ProseRow> words;
    // A section without an explanation shows just its title: the empty list below replaces the
    // words of the section before.
    if (part.Explanation) {
      const std::string text = InTables(part.Explanation());
      for (const std::string_view paragraph : Split(text, "\n\n")) {
        words.push_back({int64_t(words.size()), ProseText(paragraph)});
      }
    }
    _words.Set(std::move(words));
  }
  emit turned();
}

void SectionPage::Click(Spot at) {
  if (at.part != Arrow) return _section.Click(at.row, IsShiftHeld());
  const auto& labels = _section.Labels();
  const auto label = std::ranges::find(labels, at.row, &GeneralSection::Label::part);
  // The arrow turns round the state that the label has now. An id that is no longer among the
  // labels does nothing.
  if (label != labels.end()) SetOpen(at.row, !label->isOpen, IsShiftHeld());
}

void SectionPage::SetOpen(int part, bool isOpen, bool withShift) {
  withShift ? _section.SetOpenForMany(part, isOpen) : _section.SetOpenClose(part, isOpen);
}

bool SectionPage::Press(Spot at, Qt::Key key, Qt::KeyboardModifiers with) {
  const std::optional<bool> isOpen = FoldKey(key, with);
  if (isOpen) SetOpen(at.row, *isOpen, with & Qt::ShiftModifier);
  // A key that closes yields false inside the optional but has still been used, hence the test for
  // a value. Other keys return false and stay free for someone else.
  return isOpen.has_value();
}

// The open line, when the pointer is on none.
bool SectionPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) {
  if (!Press({_section.Selected()}, key, with)) return false;
  return true;
}

void SectionPage::step(int lines) { _section.Step(lines); }

void SectionPage::goIn() { _section.GoIn(); }

void SectionPage::goOut() { _section.GoOut(); }
