/*
 * Feeds the page with the dialog boxes, the tooltip and the log lines that pass by over it. Frame
 * is called after each frame of the game and works in a fixed order: cover, timed Refresh,
 * EachFrame, windows, tip, passing notes. The helpers at the top turn game texts into rows, and
 * the row lists are handed over as a whole. The invokable methods carry the player's answers back
 * to Windows or to a form and then rebuild the window rows. Passing notes are timed by
 * _noteSeconds, which doesn't run while a window is open.
 */
#include "ui/window/Stage.h"

#include <algorithm>

#include "game/notices/Form.h"
#include "game/notices/Log.h"
#include "game/notices/PopUp.h"
#include "game/notices/Windows.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "ui/model/FoldedLog.h"
#include "ui/model/Markup.h"
#include "ui/model/Qml.h"

namespace {

constexpr double RefreshInterval = 0.1;

// Layouts that aren't named here, such as questions and input fields, get the narrowest width.
int WidthOf(Windows::Layout layout) {
  switch (layout) {
    case Windows::Layout::Wide:
    case Windows::Layout::FixedWidth:
      return 460;
    case Windows::Layout::Large:
    case Windows::Layout::Scrollable:
      return 540;
    default:
      return 380;
  }
}

// "Gold : 12": what it is at the left, how much at the right.
std::string InColumns(std::string_view text) {
  // The value is written on a line of its own, but the break before it has almost no height, so
  // "Gold" at the left and "12" at the right appear side by side.
  std::string all;
  while (!text.empty()) {
    const std::string_view line = text.substr(0, text.find('\n'));
    const size_t colon = line.find(" : ");
    const std::string_view label = line.substr(0, colon);
    // More opening than closing brackets before the colon means that it belongs to a remark, as in
    // "Bonus (fire : 3)"; such a line stays whole.
    const bool isInBrackets = std::ranges::count(label, '(') > std::ranges::count(label, ')');
    if (colon == line.npos || isInBrackets || line.find("<align") != line.npos) {
      all += line;
    } else {
      all.append(label).append("<line-height=0.001>\n<align=right>");
      all.append(line.substr(colon + 3)).append("<line-height=1em></align>");
    }
    // The min is for the last line, which has no line break to skip.
    text.remove_prefix(std::min(text.size(), line.size() + 1));
    // A break is written only if more text follows, so one at the very end is dropped.
    if (!text.empty()) all += '\n';
  }
  return all;
}

// What stands at the right of a title is written before it, in italics.
std::string_view CutNote(std::string_view& title) {
  // Takes the note out of `title` and returns it: "<i>Rare</i></size></align>\nSword" leaves
  // "Sword" and gives "Rare". If either mark is missing, the note is empty and the title
  // unchanged. The note is a view into the same text, which has to live as long as it is used.
  constexpr std::string_view Begin = "<i>", End = "</i></size></align>\n";
  const size_t begin = title.find(Begin), end = title.find(End);
  if (end == title.npos || begin > end) return {};
  const std::string_view note = title.substr(begin + Begin.size(), end - begin - Begin.size());
  title.remove_prefix(end + End.size());
  return note;
}

// The width is that of Wide, 460, whatever the window's own layout.
WindowRow MakeFormRow(const Windows::Window& window, const Form& form) {
  QVariantList fields;
  for (const Form::Field& field : form.fields)
    fields += QVariantMap{{"hint", LabelText(field.hint)}, {"secret", field.isSecret}};
  return {.id = window.id,
          .title = LabelText(form.title),
          .text = ProseText(form.explanation),
          .confirmText = LabelText(form.submitText),
          .cancelText = LabelOf(OtherId(OtherKind::Cancel)),
          .closable = window.canClose,
          .canConfirm = form.canSubmit,
          .fields = fields,
          .switchText = LabelText(form.switchText),
          .result = LabelText(form.result),
          .width = WidthOf(Windows::Layout::Wide)};
}

WindowRow MakeRow(const Windows::Window& window) {
  // The form goes first: if there is one, the window's layout, texts and buttons are not looked
  // at.
  if (window.form) return MakeFormRow(window, *window.form);
  using Layout = Windows::Layout;
  constexpr std::string_view Cross = "X";  // a question that can be closed also has a button for it
  const bool tells = window.layout == Layout::Fitting || window.layout == Layout::Scrollable ||
                     window.layout == Layout::FixedWidth;
  // The cancel button has three cases: "X" on a window that can be closed reads Cancel, a YesNo
  // window otherwise keeps its own text, and the rest have an empty one. A window that tells is
  // not closable here, since its Close button does that.
  WindowRow row{.id = window.id,
                .confirmText = LabelText(tells ? Name(OtherId(OtherKind::Close)) : window.buttonText),
                .cancelText = LabelText(window.cancelButtonText == Cross && window.canClose
                                            ? Name(OtherId(OtherKind::Cancel))
                                        : window.layout == Layout::YesNo ? window.cancelButtonText
                                                                         : ""),
                .closable = window.canClose && !tells,
                .tells = tells,
                .asksText = window.layout == Layout::InputField,
                .processing = window.layout == Layout::Processing,
                .width = WidthOf(window.layout),
                .story = window.layout == Layout::FixedWidth,
                .present = QString::fromStdString(window.present)};
  // A short question stands alone as the heading; so does a short first line.
  const std::string& words = window.explainText;
  // Without a line break this is npos, and the min below then measures the whole text. Up to 40
  // bytes make a heading: "Sell it?" alone fills the title and leaves the text empty. Text of the
  // story always goes into the body.
  const size_t lineEnd = words.find('\n');
  constexpr size_t HeadingLength = 40;
  if (!row.story && std::min(lineEnd, words.size()) <= HeadingLength) {
    row.title = LabelText(std::string_view(words).substr(0, lineEnd));
    if (lineEnd != words.npos) row.text = ProseText(std::string_view(words).substr(lineEnd + 1));
  } else {
    row.text = ProseText(words);
  }
  return row;
}

Tip MakeTip(const PopUp& shown) {
  const auto& texts = shown.textPros;  // title, words, then label and text by turns
  // Empty texts at the end don't count: "Sword", "", "", "" gives 1, a plain tip. Empty ones in
  // the middle do, because the position of a text tells what it is.
  size_t count = texts.size();
  while (count > 0 && texts[count - 1].empty()) --count;
  // An index past the end gives an empty text, so callers needn't check. Columns are made from
  // index 3 on, where the first section's text stands; title, words and first label are left as
  // they are.
  const auto textAt = [&](size_t i) {
    if (i >= count) return QString();
    return ProseText(i < 3 ? texts[i] : InColumns(texts[i]), Ground::night);
  };
  Tip tip{.shown = count > 0, .plain = count == 1, .wide = shown.wide};
  if (!tip.plain && tip.shown) {
    std::string_view title = texts[0];
    tip.note = LabelText(CutNote(title), Ground::night);
    tip.title = LabelText(title, Ground::night);
  }
  tip.words = textAt(tip.plain ? 0 : 1);
  // Goes in pairs from index 2. If the last label has no text, as with a count of 3, the section
  // gets an empty one.
  for (size_t i = 2; i < count; i += 2)
    tip.sections += QVariantMap{{"label", textAt(i)}, {"words", textAt(i + 1)}};
  return tip;
}

}  // namespace

// Lines already in the log don't pass by: _notesPassed starts at its present count. Windows,
// pop-up and log are held by reference and have to outlive the stage.
Stage::Stage(const QString& page, Windows& windows, PopUpCtrl& popUp, const Log& log, bool notesPass)
    : _page(QmlUrl(page)),
      _windows(windows),
      _popUp(popUp),
      _log(log),
      _notesPass(notesPass),
      _notesPassed(log.Count()) {}

void Stage::Frame(double realSeconds) {
  const bool isCovered = IsCovered();
  // exchange stores the new state and returns the old one, so the signal goes out once per change,
  // also in the frame that covers the stage.
  if (std::exchange(_wasCovered, isCovered) != isCovered) emit coveredChanged();
  if (isCovered) return;
  _untilRefresh -= realSeconds;
  if (_untilRefresh <= 0) {
    // Set before Refresh, so a RefreshSoon called in there still brings a refresh with the next
    // frame.
    _untilRefresh = RefreshInterval;
    Refresh();
  }
  EachFrame();
  ShowWindows();
  ShowTip();
  // Notes neither age nor appear while a window is open or HidesNotes says so; they go on
  // afterwards with the time they had left.
  if (_notesPass && _windows.Open().empty() && !HidesNotes()) {
    _noteSeconds += realSeconds;
    ShowPassingNotes();
  }
}

// This and UncoverWords are declared CONSTANT, so the words must not change during the stage's
// life.
QString Stage::CoverWords() const { return LabelOf(OtherId(OtherKind::Low_cpu_mode)); }
QString Stage::UncoverWords() const { return LabelText(Name(OtherId(OtherKind::exitLowCpuMode))); }

void Stage::ShowWindows() {
  std::vector<WindowRow> rows;
  for (const Windows::Window& window : _windows.Open()) rows.push_back(MakeRow(window));
  _windowRows.Set(std::move(rows));
}

void Stage::ShowTip() {
  // An open window hides the tooltip.
  const PopUp* const shown = _windows.Open().empty() ? _popUp.Shown() : nullptr;
  Tip tip = shown ? MakeTip(*shown) : Tip();
  // The tip is built anew in each frame; comparing it keeps the page from being told when nothing
  // has changed.
  if (tip == _tip) return;
  _tip = std::move(tip);
  emit tipChanged();
}

// The newest stands first. Two show at a time; the others wait their turn, up to a limit.
void Stage::ShowPassingNotes() {
  // In seconds of _noteSeconds: a note born at 10 fades from 14 and is removed at 14.5.
  constexpr double Stay = 4, Fade = 0.5;
  constexpr size_t Most = 2;
  constexpr int64_t MostWaiting = 12;
  std::vector<PassingNote> notes = _passingNotes.All();
  for (PassingNote& note : notes) note.fading = _noteSeconds - note.born >= Stay;
  std::erase_if(notes, [&](const PassingNote& note) { return _noteSeconds - note.born >= Stay + Fade; });
  const auto& lines = _log.Lines();
  // Of a long queue only the last 12 lines still get a turn: with a Count of 100 and 80 passed, it
  // goes on at 88. With 5 lines the difference is -7, and the max keeps _notesPassed where it was.
  _notesPassed = std::max<int64_t>(_notesPassed, _log.Count() - MostWaiting);
  for (; _notesPassed < _log.Count(); ++_notesPassed) {
    // Turns a number counted from the log's beginning into a place among the lines it still holds.
    const auto fromEnd = static_cast<size_t>(_log.Count() - _notesPassed);
    if (fromEnd > lines.size()) continue;  // written and forgotten in the same moment
    const size_t place = lines.size() - fromEnd, times = Repeats(_log, place);
    // A repeated line takes the place of the one before, and so never waits.
    const bool isCounted = times > 1 && std::erase_if(notes, [&](const PassingNote& note) {
                                          return note.id == _notesPassed - 1;
                                        }) > 0;
    // What keeps coming by itself passes by only once. The answer to a press is always shown.
    if (!isCounted && _noteSeconds - _lastPress > 1 && IsOldNews(_log, place)) continue;
    // Leaves the loop without counting the line, so it is tried again in the next frame. Old news
    // is skipped before this and doesn't hold up the queue; a repeated line has just freed a
    // place.
    if (notes.size() >= Most) break;
    notes.insert(notes.begin(),
                 {.id = static_cast<int>(_notesPassed),
                  .text = LabelText(WithCount(FirstParagraph(lines[place]), times), Ground::night),
                  .born = _noteSeconds});
  }
  _passingNotes.Set(std::move(notes));
}

void Stage::hideTip() { _popUp.SetActiveFalse(); }

void Stage::dismiss(int note) {
  std::vector<PassingNote> notes = _passingNotes.All();
  // The id is the line's number in the log, so it fits one note at most, and an id that has gone
  // removes nothing.
  std::erase_if(notes, [=](const PassingNote& each) { return each.id == note; });
  _passingNotes.Set(std::move(notes));
}

void Stage::confirm(int window, const QString& typed) {
  _windows.Confirm(window, typed.toStdString());
  // Rebuilt here so that the page shows the result without waiting for Frame.
  ShowWindows();
}

void Stage::submit(int window, const QStringList& typed) {
  Form::Texts texts;
  for (const QString& text : typed) texts.push_back(text.toStdString());
  // Find can come back empty if the window has closed in the meantime, and a window need not have
  // a form.
  if (const Windows::Window* open = _windows.Find(window); open && open->form) open->form->Submit(texts);
  ShowWindows();
}

void Stage::switchForm(int window) {
  if (const Windows::Window* open = _windows.Find(window); open && open->form) open->form->Switch();
  ShowWindows();
}

void Stage::cancel(int window) {
  _windows.Cancel(window);
  ShowWindows();
}
